/*
 * Drives a list of twenty rows by finger, by wheel and from code, and checks where its content
 * comes to stand and which events it raises. Each test starts with a fresh `list` centred at (600,
 * 400) and an empty `told`, to which the listeners add the names of events in order. `touch` gives
 * the input and `clock.advance` the time in which a throw, a pull back or a timed scroll runs, so
 * the order of these calls is part of each case.
 */
import { beforeEach, describe, expect, test, vi } from "vitest";
import { clock } from "../clock";
import { node, use } from "../make";
import type { Node } from "../Node";
import { stage } from "../stage";
import { press, touch } from "../touch";
import { Button } from "./Button";
import { ScrollView, scrollView } from "./ScrollView";

let list: ScrollView;
let told: string[];

/** A column of rows, 100 high each, in a view of 400 by 300. */
function makeList(rows: number): ScrollView {
  const made = Array.from({ length: rows }, (_, index) => makeRow(`row${index}`));
  return scrollView("list", { box: [0, 0, 400, 300] }, made).get(ScrollView)!;
}

function makeRow(name: string): Node {
  return node(name, { box: [0, 0, 400, 100], with: [use(Button)] });
}

function row(index: number): Node {
  return list.content.children[index]!;
}

/** Drags upwards by `way` in a given time and lets go. */
function drag(way: number, seconds = 0.2, x = 600, y = 400): void {
  touch.down(x, y);
  // Time passes after each move, which gives the list a speed to be thrown with: `drag(200)` goes
  // 20 in every 0.02 seconds. A negative way pulls the content down.
  for (let i = 1; i <= 10; i++) {
    touch.move(x, y + (way * i) / 10);
    clock.advance(seconds / 10, seconds / 10);
  }
  touch.up();
}

beforeEach(() => {
  list = makeList(20);
  stage.addChild(list.node);
  list.node.setPosition(600, 400);
  told = [];
  for (const event of ["begin", "end", "bounceTop", "bounceBottom"] as const) {
    list.on(event, () => told.push(event));
  }
});

describe("a finger on a list", () => {
  test("still taps the buttons inside", () => {
    const tapped = vi.fn();
    row(1).get(Button)?.onClick(tapped);
    press(row(1));
    touch.down(600, 400);
    // So short a way still counts as a tap, the second one after `press`.
    touch.move(605, 408);
    touch.up();
    expect(tapped).toHaveBeenCalledTimes(2);
    expect(list.offset.y).toBe(0);
  });

  test("that drags scrolls instead, and throws the list on", () => {
    const tapped = vi.fn();
    row(1).get(Button)?.onClick(tapped);
    drag(200);
    const dropped = list.offset.y;
    expect(dropped).toBeGreaterThan(150);
    clock.advance(3);
    expect(list.offset.y).toBeGreaterThan(dropped + 200);
    expect(tapped).not.toHaveBeenCalled();
    expect(told).toEqual(["begin", "end"]);
  });

  test("that stops a running list taps nothing", () => {
    const tapped = vi.fn();
    // All rows listen, since the throw decides which of them lies under the finger.
    for (const child of list.content.children) child.get(Button)?.onClick(tapped);
    drag(200);
    clock.advance(0.1);
    touch.down(600, 400);
    // The getter makes a new point at each call, so this one keeps the place where the finger
    // stopped the list.
    const { offset } = list;
    clock.advance(0.5);
    touch.up();
    clock.advance(0.5);
    expect(list.offset).toEqual(offset);
    expect(tapped).not.toHaveBeenCalled();
  });

  test("moves it by its own way, however the list is scaled or turned", () => {
    Object.assign(list.node, { scale: 2, angle: 180 });
    touch.down(600, 400);
    // This move only begins the drag. The next one goes 100 on the screen, which is 50 in a list
    // of twice the size, and downwards counts as upwards after half a turn.
    touch.move(600, 380);
    touch.move(600, 280);
    expect(list.offset.y).toBeCloseTo(50);
  });

  test("goes through a list that lies the other way inside another one", () => {
    const made = scrollView("pages", { box: [0, 0, 400, 300], direction: "horizontal", size: [800, 300] });
    const pages = stage.addChild(made).get(ScrollView)!;
    made.setPosition(600, 400);
    pages.content.addChild(list.node);
    list.node.setPosition(200, -150);
    touch.down(600, 400);
    touch.move(580, 400);
    touch.move(500, 400);
    touch.up();
    clock.advance(2);
    touch.down(600, 400);
    touch.move(600, 420);
    touch.move(600, 500);
    // Each list takes only the 80 that follow the first 20 of its own drag: the sideways one moves
    // the pages, the upright one the rows.
    expect([pages.offset.x, pages.offset.y, list.offset.x, list.offset.y]).toEqual([80, 0, 0, 80]);
  });
});

describe("the ends", () => {
  test.each([
    ["top", 20, -150, "bounceTop"],
    ["top of a short list", 1, -150, "bounceTop"],
    ["bottom of a short list", 1, 150, "bounceBottom"],
    ["bottom of an empty list", 0, 150, "bounceBottom"],
  ])("pull back at the %s", (_, rows, way, event) => {
    // `slice` copies the children, so destroying them does not upset the loop. One row of 100 in a
    // view of 300 leaves a range of 0, so both ends of a short list lie at offset 0.
    for (const child of list.content.children.slice(rows)) child.destroy();
    clock.advance(0.1);
    drag(way);
    expect(Math.abs(list.offset.y)).toBeGreaterThan(40);
    clock.advance(2);
    expect(told).toEqual(["begin", event, "end"]);
    expect(list.offset.y).toBeCloseTo(0);
  });

  test("hold what code has put beyond them, also when it does so as they pull back", () => {
    list.content.y = -100;
    clock.advance(1);
    expect(list.offset.y).toBe(-100);
    // Runs in the midst of the pull back, whose goal must then give way to the new offset, while
    // "end" is still told.
    list.on("bounceTop", () => {
      list.offset = { x: 0, y: -100 };
    });
    drag(-100);
    clock.advance(2);
    expect(list.offset.y).toBe(-100);
    expect(told).toEqual(["begin", "bounceTop", "end"]);
  });

  test("follow the content when rows go", () => {
    list.scrollToBottom();
    // 20 rows of 100 less the view's 300. With 5 rows left the range is 500 - 300 = 200.
    expect(list.offset.y).toBe(1700);
    for (const child of list.content.children.slice(5)) child.destroy();
    clock.advance(0.1);
    expect(list.offset.y).toBe(200);
  });
});

test("code goes to a part of the list at once or in a given time", () => {
  list.content.addChild(makeRow("late"));
  // Measures the new row without waiting for the clock, since `scrollTo` applies the layout first:
  // 21 rows give a range of 1800, half of it 900. This jump raises no events; "begin" and "end"
  // come from the timed scroll.
  list.scrollTo({ y: 0.5 });
  expect(list.offset.y).toBe(900);
  list.scrollToTop(0.1);
  clock.advance(0.05);
  expect(list.offset.y).toBeGreaterThan(0);
  clock.advance(0.1);
  expect(list.offset.y).toBe(0);
  expect(told).toEqual(["begin", "end"]);
});

test("a list that is where it is sent hears a tap at once", () => {
  const tapped = vi.fn();
  row(1).get(Button)?.onClick(tapped);
  // Already at offset 0, so no motion starts; a running one would swallow the tap.
  list.scrollToTop(0.8);
  clock.advance(0.1);
  touch.down(600, 400);
  touch.up();
  expect(tapped).toHaveBeenCalledOnce();
});

test("the wheel turns the list and knocks at its end, so that a paged list goes on", () => {
  touch.wheel(600, 400, { x: 0, y: -120 });
  touch.wheel(600, 400, { x: 0, y: -120 });
  clock.advance(1);
  expect(list.offset.y).toBe(240);
  list.scrollToBottom();
  // The list cannot go further down, yet the turn is told as a scroll of its own with
  // "bounceBottom" in it.
  touch.wheel(600, 400, { x: 0, y: -120 });
  clock.advance(1);
  expect(told).toEqual(["begin", "end", "begin", "bounceBottom", "end"]);
});

test("only what shows is drawn and touched", () => {
  list.scrollTo({ y: 0.5 });
  clock.advance(0.1);
  const drawn = list.content.children.filter((child) => !child.view.culled).map((child) => child.name);
  // Offset 850 shows 850 to 1150 of the content, which is rows 8 to 11. The overhang of 60 lets
  // rows 7 and 12 be drawn as well, though row 12 begins at 1200, outside the view.
  expect(drawn).toEqual(["row7", "row8", "row9", "row10", "row11", "row12"]);
  expect(() => press(row(12))).toThrow("cannot be touched");
});
