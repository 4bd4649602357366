/*
 * Checks which quick taps count, by sending presses at one spot of the window and moving the
 * game's clock by hand. Nodes put there later lie above the earlier ones and note their names when
 * touched. A press is dropped if it follows a tap closely and the topmost node at that tap's place
 * has changed since.
 */
import { expect, test } from "vitest";
import { clock } from "./clock";
import { Button } from "./controls/Button";
import { ScrollView, scrollView } from "./controls/ScrollView";
import { node, use } from "./make";
import { Node } from "./Node";
import { pointers } from "./pointer";
import { stage } from "./stage";
import { fromWindow } from "./viewport";

const PLACE = [400, 300] as const;

function put(name: string, heard: string[]) {
  const node = stage.addChild(new Node(name));
  node.setSize(100, 100);
  const { x, y } = fromWindow(...PLACE);
  node.setPosition(x, y);
  node.on("touchEnd", () => heard.push(name));
  return node;
}

function tap([x, y]: readonly [number, number] = PLACE) {
  pointers.down(x, y, 1);
  pointers.up(1);
}

test("the second of two quick taps meets neither what lay behind the first one's page nor what has come over it", () => {
  const heard: string[] = [];
  clock.advance(1, 1);
  put("below", heard);
  const page = put("page", heard);
  tap();
  tap();
  // Until now the same node lay on top, so both taps counted. With the page gone the next one
  // would meet "below", and is dropped.
  page.destroy();
  tap();
  expect(heard).toEqual(["page", "page"]);
  // Outlasts the 300 ms of a double, so "below" can be meant now.
  clock.advance(0.4);
  tap();
  tap();
  expect(heard).toEqual(["page", "page", "below", "below"]);
  put("question", heard);
  tap();
  expect(heard).toHaveLength(4);
  clock.advance(0.4);
  tap();
  expect(heard.at(-1)).toBe("question");
});

test("a tap in which the finger rolls has a double like any other", () => {
  const heard: string[] = [];
  const [x, y] = PLACE;
  clock.advance(1, 1);
  put("below", heard);
  const page = put("page", heard);
  page.on("touchEnd", () => page.destroy());
  // The tap keeps the place where the finger went down. Rolling 20 pixels neither moves it nor
  // makes the tap a scroll, which would have no double.
  pointers.down(x, y, 1);
  pointers.move(x + 20, y, 1);
  pointers.up(1);
  tap();
  expect(heard).toEqual(["page"]);
});

test("a slow phone has to show what a tap has closed before the next one can mean what lay behind", () => {
  const heard: string[] = [];
  // One such frame is longer than the 300 ms of a double. But the count starts anew in each of the
  // two frames after a tap, so 0.7 s can pass with none of it used up.
  const SLOW_FRAME = 0.35;
  put("below", heard);
  const page = put("page", heard);
  page.on("touchEnd", () => page.destroy());
  tap();
  clock.advance(2 * SLOW_FRAME, SLOW_FRAME);
  tap();
  expect(heard).toEqual(["page"]);
  clock.advance(SLOW_FRAME, SLOW_FRAME);
  tap();
  expect(heard).toEqual(["page", "below"]);
});

test("a list that has just been thrown can be caught, and thrown on", () => {
  const rows = Array.from({ length: 50 }, () => node("row", { box: [0, 0, 400, 100], with: [use(Button)] }));
  const list = stage.addChild(scrollView("list", { box: [0, 0, 400, 300] }, rows));
  const [x, y] = PLACE;
  const place = fromWindow(x, y);
  list.setPosition(place.x, place.y);
  clock.advance(1, 1);
  pointers.down(x, y, 1);
  for (let step = 1; step <= 5; step++) {
    pointers.move(x, y - 8 * step, 1);
    clock.advance(0.02, 0.02);
  }
  pointers.up(1);
  clock.advance(0.1, 0.02);
  // Near and soon enough for a double, but lifting a finger that scrolled clears the tap's node,
  // so this press gets through.
  pointers.down(x, y, 1);
  const { offset } = list.get(ScrollView)!;
  // The finger went 5 × 8 = 40 window pixels; what lies beyond is the list's own movement after
  // the release.
  expect(offset.y).toBeGreaterThan(40);
  clock.advance(0.1, 0.02);
  expect(list.get(ScrollView)!.offset).toEqual(offset);
});
