/*
 * Checks where nodes land when they are built from boxes and holds, and which component their
 * parts are bound to. Boxes are given from the top left of a design 1624 wide and 750 high, while
 * nodes count from their parent's middle with y upwards, so the expected numbers convert between
 * the two. `fitStage` changes a stage that the tests share, so a test that depends on the window's
 * shape fits it itself.
 */
import { expect, test } from "vitest";
import { Component, Node, node, owned, type Place, screen, stage, template, visibleSize } from "./index";
import { whenBound } from "./make";
import { fitStage } from "./stage";

class Screen extends Component {
  close(): void {}
}

/** Left, top, right and bottom margins of a node in the visible area. */
function margins(place: Place, ratio: number): number[] {
  fitStage({ width: ratio, height: 1 });
  const root = screen(Screen, node("root", [node("child", place)]));
  root.setPosition(stage.width / 2, stage.height / 2);
  stage.addChild(root);
  const { x, y, width, height } = root.child("child")!.worldBox;
  // The world's y runs upwards from the bottom edge, so the top margin is what is left of 750
  // above the box.
  return [x, 750 - y - height, stage.width - x - width, y].map(Math.round);
}

const BOX = [100, 50, 200, 40] as const;

// A 4:3 window is 1000 wide. Held right, the box keeps its margin of 1624 - 300 = 1324, which puts
// its left edge at 1000 - 1324 - 200 = -524. Held nowhere, it keeps to the middle and moves by
// half the loss: 100 - 312 = -212.
test.each<{ place: Place; tablet: number[]; phone: number[] }>([
  { place: { box: BOX, hold: "left" }, tablet: [100, 50, 700, 660], phone: [100, 50, 1367, 660] },
  { place: { box: BOX, hold: "top right" }, tablet: [-524, 50, 1324, 660], phone: [143, 50, 1324, 660] },
  { place: { box: BOX }, tablet: [-212, 50, 1012, 660], phone: [121, 50, 1345, 660] },
  {
    place: { box: [100, 50, 1424, 40], hold: "stretch" },
    tablet: [100, 50, 100, 660],
    phone: [100, 50, 100, 660],
  },
  {
    place: { box: BOX, anchor: [0, 1], hold: "left" },
    tablet: [100, 50, 700, 660],
    phone: [100, 50, 1367, 660],
  },
  { place: { at: [812, 100] }, tablet: [500, 100, 500, 650], phone: [833, 100, 833, 650] },
  { place: { fill: true }, tablet: [0, 0, 0, 0], phone: [0, 0, 0, 0] },
])("$place keeps its margins on 4:3 and 20:9", ({ place, tablet, phone }) => {
  expect(margins(place, 4 / 3)).toEqual(tablet);
  expect(margins(place, 20 / 9)).toEqual(phone);
});

test("an open screen follows its window", () => {
  const root = screen(Screen, node("root", [node("child", { box: BOX, hold: "right" })]));
  stage.addChild(root);
  const child = root.child("child")!;
  child.x -= 30;
  root.setPosition(stage.width / 2, stage.height / 2);
  let left: number | undefined;
  // Measured inside the listener: the root must already stand in its new place when "resized" is
  // told, or `left` would not be 0.
  root.on("resized", () => (left = root.worldBox.x));
  fitStage({ width: 2, height: 1 });
  expect([left, root.width]).toEqual([0, 1500]);
  // From the middle, the child starts at 200 - 812 = -612. The 30 it was moved by hand stays, and
  // holding right adds half of the growth of -124, which gives -704.
  expect(child.x).toBe(100 + 100 - 812 - 30 - (1624 - 1500) / 2);
});

test("boxes count from the parent's corner at every depth", () => {
  const inner = node("inner", { box: [10, 20, 30, 40] });
  screen(
    Screen,
    node("root", [false, node("group", [node("panel", { box: [100, 100, 300, 200] }, [inner])])]),
  );
  // The panel's half width of 150 and half height of 100 lead from its middle to its corner; 15
  // and 20 are the halves of the inner box. The group without a box shifts nothing.
  expect([inner.x, inner.y]).toEqual([10 + 15 - 150, 100 - 20 - 20]);
});

test("templates are copied, and what waits for a component gets the one that leads its part", () => {
  const bound: string[] = [];
  class Row extends Component {}
  const button = (name: string) => {
    const made = new Node(name);
    whenBound(made, (leader) => bound.push(`${name}: ${leader.constructor.name}`));
    return made;
  };
  const list = node("list", { box: [0, 0, 200, 400] }, [
    template("row", () => node("row", { box: [0, 0, 200, 50] }, [button("inRow")])),
    template("ledRow", () => owned(Row, node("ledRow", [button("inLedRow")]))),
  ]);
  const leader = screen(Screen, node("root", [list, button("ok")])).get(Screen)!;
  const rows = [leader.template("row"), leader.template("row"), leader.template("ledRow")];
  // Building the screen binds only "ok"; a button in a template waits until a copy is made, and
  // then is bound once per copy. The ledRow has its own Row, which comes before the screen that
  // asked for the copy.
  expect(bound).toEqual(["ok: Screen", "inRow: Screen", "inRow: Screen", "inLedRow: Row"]);
  // A row's middle lies at 200 - 25 = 175 in the list, 400 high, though the copy is not yet a
  // child of it. The ledRow names no box and gets the list's full height.
  expect(rows.map(({ y, height }) => [y, height])).toEqual([
    [175, 50],
    [175, 50],
    [0, 400],
  ]);
  expect(list.children).toHaveLength(0);
  expect(() => leader.template("column")).toThrow('no template "column"');
});

test("copies that are made when the window has changed suit those before it", () => {
  const row = template("row", () => node("row", { box: [0, 0, visibleSize().width / 2, 50] }));
  const leader = stage.addChild(screen(Screen, node("root", [row]))).get(Screen)!;
  const widths = [leader.template("row").width];
  fitStage({ width: 4, height: 3 });
  widths.push(leader.template("row").width);
  // Both copies are 812 wide, half of 1624, although the window is 1000 wide when the second is
  // made; measuring that window would have given 500.
  expect([...widths, visibleSize().width]).toEqual([812, 812, 1000]);
});
