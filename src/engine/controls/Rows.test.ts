/*
 * Runs Rows inside a real stage, with touches and a clock driven by hand. Setting items arranges
 * the rows at once, whereas a change of scroll offset reaches them with the next clock step. The
 * tests read the result from the content's children, where idle rows remain as inactive nodes.
 * Most use the two-column list built before each test; the last replaces it with one of mixed
 * kinds.
 */
import { beforeEach, expect, test } from "vitest";
import { Component } from "../Component";
import { clock } from "../clock";
import { Label, label } from "../display/Label";
import { node, owned } from "../make";
import type { Node } from "../Node";
import { stage } from "../stage";
import { press, touch } from "../touch";
import { button } from "./Button";
import { Rows, rows } from "./Rows";

const tapped: string[] = [];

/**
 * Rows are made after the page is bound, yet their click still has to reach its tap method.
 */
class Page extends Component {
  override onLoad() {
    this.part("list", Rows<string>).fill = (row, text) => {
      row.child("txt")!.get(Label)!.text = text;
    };
  }
  tap(_: string, { node }: Component) {
    tapped.push(textOf(node));
  }
}

const textOf = (row: Node) => row.child("txt")!.get(Label)!.text;
const entries = (count: number, letter = "a") => Array.from({ length: count }, (_, i) => `${letter}${i}`);

/** A list of 400 x 300 with rows of 190 x 90, two in a line. */
function makeList() {
  const options = { box: [0, 0, 400, 300], columns: 2, spacing: 10, padding: 5 } as const;
  const makeRow = () =>
    button("row", undefined, { box: [0, 0, 190, 90], click: "tap" }, [label("txt", "", { at: [95, 45] })]);
  const page = owned(Page, node("page", { box: [0, 0, 400, 300] }, [rows("list", options, makeRow)]));
  stage.addChild(page).setPosition(600, 400);
  return page.get(Page)!.part("list", Rows<string>);
}

let list: Rows<string>;
/**
 * Recycled rows keep their old place among the children, so reading order comes from position; y
 * grows upwards.
 */
const shown = () =>
  list.scroll.content.children
    .filter(({ active }) => active)
    .toSorted((a, b) => b.y - a.y || a.x - b.x)
    .map(textOf);
beforeEach(() => {
  tapped.length = 0;
  list = makeList();
});

test("of many entries only those in sight have rows, wherever the list is thrown", () => {
  list.items = entries(1000);
  expect(shown()).toEqual(entries(8));
  // The row made for measuring is the first child and is reused for entry 0: x is 5 + 190 / 2, y
  // is -(5 + 90 / 2).
  const [first] = list.scroll.content.children;
  expect([first!.x, first!.y]).toEqual([100, -50]);

  touch.down(600, 300);
  for (let i = 1; i <= 5; i++) {
    // 60 pixels in 0.016 seconds is 3750 a second, enough to glide some 1700 further.
    touch.move(600, 300 + 60 * i);
    clock.advance(0.016, 0.016);
  }
  touch.up();
  let most = 0;
  for (let i = 0; i < 120; i++) {
    clock.advance(0.016, 0.016);
    // Lines begin every 100 pixels after the padding: at offset 1234 the top line is 12, its first
    // entry a24, and a29 ends the third line.
    const top = Math.floor((list.scroll.offset.y - 5) / 100) * 2;
    expect(shown()).toContain(`a${top}`);
    expect(shown()).toContain(`a${top + 5}`);
    most = Math.max(most, list.scroll.content.children.length);
  }
  expect(list.scroll.offset.y).toBeGreaterThan(1000);
  expect(most).toBeLessThanOrEqual(12);

  list.scroll.scrollToBottom();
  clock.advance(0.1);
  expect(shown().at(-1)).toBe("a999");
});

test("other entries come in while the list is scrolled, and no finger taps what it hasn't seen", () => {
  list.items = entries(100);
  list.scroll.offset = { x: 0, y: 2000 };
  clock.advance(0.1);
  expect(shown()).toContain("a42");
  const row = list.scroll.content.children.find((row) => textOf(row) === "a42")!;
  const { x, y } = row.toWorld({ x: 0, y: 0 });
  touch.down(x, y);
  // Row 42 stays at its index but gets another entry, so it is switched off and on, which costs
  // the finger its touch.
  list.items = entries(90, "b");
  touch.up();
  expect([shown().includes("b42"), tapped]).toEqual([true, []]);
  press(row);
  expect(tapped).toEqual(["b42"]);

  list.items = entries(3, "c");
  clock.advance(0.1);
  expect([shown(), list.scroll.offset.y]).toEqual([["c0", "c1", "c2"], 0]);
  list.items = [];
  expect([shown(), list.below]).toEqual([[], 0]);
});

test("rows of several kinds stand below each other, and make room for what is opened between them", () => {
  const HEIGHTS: Record<string, number> = { room: 60, game: 30 };
  const places = node("kinds", { box: [0, 0, 400, 300] }, [
    rows("list", { box: [0, 0, 400, 300], spacing: 10 }, (kind) =>
      node(kind, { box: [0, 0, 400, HEIGHTS[kind]!] }, [label("txt", "")]),
    ),
  ]);
  stage.addChild(places);
  list = places.child("list")!.get(Rows<string>)!;
  // Must be set before items, whose setter measures at once: HEIGHTS has no entry for the default
  // kind "".
  list.kindOf = (text) => text.split(" ")[0]!;
  list.fill = (row, text) => {
    row.child("txt")!.get(Label)!.text = text;
  };
  // Turns a row's centre back into the distance of its upper edge from the content's top.
  const tops = () =>
    list.scroll.content.children
      .filter(({ active }) => active)
      .map((row) => [textOf(row), -row.y - row.height / 2])
      .sort(([, a], [, b]) => Number(a) - Number(b));

  list.items = ["room a", "room b"];
  expect(tops()).toEqual([
    ["room a", 0],
    ["room b", 70],
  ]);
  // Index 1 changes kind, so its room row goes idle and serves "room b" again at index 3.
  list.items = ["room a", "game 1", "game 2", "room b"];
  expect(tops()).toEqual([
    ["room a", 0],
    ["game 1", 70],
    ["game 2", 110],
    ["room b", 150],
  ]);
  // The last row begins at 150 and is 60 high; no spacing follows it.
  expect(list.scroll.content.height).toBe(210);

  list.items = ["room a", ...Array.from({ length: 300 }, (_, i) => `game ${i}`), "room b"];
  list.scroll.scrollToBottom();
  clock.advance(0.1);
  expect(tops().at(-1)).toEqual(["room b", 70 + 300 * 40]);
  expect(list.scroll.content.children.length).toBeLessThan(30);
});
