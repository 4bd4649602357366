/*
 * Builds small trees of nodes and checks what their components live through, how they are found
 * and in which order children are drawn. Diarist is the probe: its callbacks write into one static
 * diary, which a test reads after each step. Some callbacks run at once, as when a node joins or
 * leaves the stage; start and update wait for a frame, made by clock.advance. Diary, stage and
 * clock are shared by the tests, and only the diary is emptied between them.
 */
import { Container, Sprite, Texture } from "pixi.js";
import { beforeEach, expect, test, vi } from "vitest";
import { Component, clock, Node, stage } from "./index";

/** Writes down what it lives through. */
class Diarist extends Component {
  static diary: string[] = [];

  static read(): string {
    // Taking the entries out empties the diary, so the next read tells only what came after this
    // one.
    return Diarist.diary.splice(0).join(", ");
  }

  override onLoad() {
    this.#note("load");
  }
  override onEnable() {
    this.#note("enable");
  }
  override start() {
    this.#note("start");
  }
  override update() {
    this.#note("update");
  }
  override onDisable() {
    this.#note("disable");
  }
  override onDestroy() {
    this.#note("destroy");
  }

  #note(event: string) {
    Diarist.diary.push(`${event} ${this.node.name}`);
  }
}

beforeEach(() => void Diarist.read());

function diarist(name: string, ...children: Node[]): Node {
  const node = new Node(name);
  node.add(Diarist);
  for (const child of children) node.addChild(child);
  return node;
}

test("components live through their callbacks in order, those above first", () => {
  const child = diarist("child");
  const top = diarist("top", child);
  expect(Diarist.read()).toBe("");
  stage.addChild(top);
  expect(Diarist.read()).toBe("load top, load child, enable top, enable child");
  clock.advance(0.01);
  expect(Diarist.read()).toBe("start top, start child, update top, update child");
  child.active = false;
  clock.advance(0.01);
  expect(Diarist.read()).toBe("disable child, update top");
  child.active = true;
  clock.advance(0.01);
  expect(Diarist.read()).toBe("enable child, update top, update child");
  // The whole branch is marked invalid first, then leaving the stage disables both, and only then
  // are both ended; each pass goes from the top down.
  top.destroy();
  clock.advance(0.01);
  expect(Diarist.read()).toBe("disable top, disable child, destroy top, destroy child");
  expect([top.isValid, child.isValid, stage.children.length]).toEqual([false, false, 0]);
});

test("a hidden or disabled component loads late, and one that never lived is not destroyed", () => {
  const hidden = diarist("hidden");
  hidden.active = false;
  const idle = diarist("idle");
  // On an active node a disabled component is still loaded with the rest, and only its enable
  // waits. On an inactive node neither runs.
  idle.get(Diarist)!.enabled = false;
  stage.addChild(diarist("top", hidden, idle));
  expect(Diarist.read()).toBe("load top, load idle, enable top");
  hidden.destroy();
  expect(Diarist.read()).toBe("");
  idle.get(Diarist)!.enabled = true;
  expect(Diarist.read()).toBe("enable idle");
});

test("what a callback does to the tree holds at once", () => {
  class Gardener extends Component {
    override onLoad() {
      // The garden is already live while it loads, so the planted node wakes inside this call. The
      // weed goes before its own turn to load and so writes nothing.
      this.node.addChild(diarist("planted"));
      this.node.child("weed")?.destroy();
    }
  }
  const garden = new Node("garden");
  garden.addChild(diarist("weed"));
  garden.add(Gardener);
  stage.addChild(garden);
  expect(Diarist.read()).toBe("load planted, enable planted");
});

test("a fault in a callback is logged and harms nobody else", () => {
  const log = vi.spyOn(console, "error").mockImplementation(() => {});
  class Clumsy extends Component {
    override async onLoad() {
      throw new Error("late");
    }
    override update() {
      throw new Error("now");
    }
  }
  stage.addChild(new Node("a")).add(Clumsy);
  stage.addChild(diarist("b"));
  clock.advance(0.01);
  // The same frame also writes the start of b, so the text is not compared whole.
  expect(Diarist.read()).toContain("update b");
  expect(log).toHaveBeenCalledTimes(1);
  log.mockRestore();
});

test("components are found by class, by subclass and by name", () => {
  class Base extends Component {}
  class Special extends Base {}
  const top = new Node("top");
  const inner = top.addChild(new Node("body")).addChild(new Node("inner"));
  const special = inner.add(Special);
  expect([inner.get(Base), inner.get("Special"), inner.get("Base")]).toEqual([special, special, special]);
  // Asked before top gets a Base of its own, which would come first in this list.
  expect(top.inChildren(Base)).toEqual([special]);
  expect(top.add(Base).part("body/inner", Special)).toBe(special);
  expect(() => top.get(Base)!.at("body/outer")).toThrow('"top" has no node "body/outer"');
});

test("children are drawn in their order, also around a picture", () => {
  const names = (node: Node) => node.children.map((child) => child.name).join("");
  const drawn = (node: Node) => node.children.map((child) => node.container.children.indexOf(child.view));
  const parent = new Node();
  parent.picture = { view: new Sprite(Texture.EMPTY), fit: () => ({ x: 1, y: 1 }) };
  expect(parent.view).toBe(parent.picture.view);
  for (const name of "abc") parent.addChild(new Node(name));
  parent.child("c")!.siblingIndex = 0;
  // From "cab", a is taken out first; two are left, so 99 is cut to 2 and gives "cba".
  parent.child("a")!.siblingIndex = 99;
  expect(names(parent)).toBe("cba");
  // Places are counted from the container's end, which keeps the children behind index 0, where
  // the picture is.
  expect(drawn(parent)).toEqual([1, 2, 3]);
  new Node().addChild(parent.child("b")!);
  expect(names(parent)).toBe("ca");
  parent.child("c")!.picture = { view: new Container(), fit: () => ({ x: 1, y: 1 }) };
  expect(drawn(parent)).toEqual([1, 2]);
});
