/*
 * Lays out nodes around the upper right corner and measures how far each stays from the stage's
 * right edge once the device's button takes room there. `open` returns a function that runs one
 * frame, in which the nodes make way, and then measures them.
 */
import { expect, test } from "vitest";
import { clearCorner } from "./corner";
import { Component, clock, DESIGN, node, screen, stage } from "./index";
import { fitStage } from "./stage";

class Screen extends Component {}

const BUTTON = { width: 200, height: 88 };
/** So much nearer to the button than to the edge. */
const WAY = 200 - 28;

/** Two buttons at the top, one in a bar that is drawn smaller, and others that are not in the way. */
function open(delay = 0) {
  const root = screen(
    Screen,
    node("root", [
      node("bar", { box: [0, 0, 1624, 100], hold: "stretch" }, [
        node("first", { box: [1408, 12, 76, 76], hold: "right" }),
        node("last", { box: [1504, 12, 76, 76], hold: "right" }),
        node("left", { box: [44, 12, 76, 76], hold: "left" }),
      ]),
      node("below", { box: [1504, 112, 76, 76], hold: "top right" }),
      node("small", { box: [0, 0, 1624, 750] }, [
        node("inSmall", { box: [1504, 12, 76, 76], hold: "top right" }),
      ]),
    ]),
  );
  clock.advance(delay);
  root.setPosition(stage.width / 2, stage.height / 2);
  stage.addChild(root);
  const small = root.child("small")!;
  small.scale = 0.5;
  // At half scale this covers the whole stage, so `inSmall` stands 44 / 2 = 22 from the edge.
  small.setSize(2 * stage.width, 2 * stage.height);
  const nodes = [...root.find("bar")!.children, root.child("below")!, ...small.children];
  return () => {
    clock.frame(1 / 60);
    return nodes.map(({ worldBox: { x, width } }) => Math.round(stage.width - x - width));
  };
}

const DRAWN = [140, 44, 1504, 44, 22];
/**
 * `left` does not hold to the right, and `below` starts at 112, under the button's 88, so both
 * stay.
 */
const MOVED = [140 + WAY, 44 + WAY, 1504, 44, 22 + WAY];

test("what holds to the right edge makes way for the device's button beside it", () => {
  fitStage(DESIGN, BUTTON);
  expect(open()()).toEqual(MOVED);
  expect(open(1)(), "on a screen that was made before").toEqual(MOVED);
});

test("a button of which the device tells late is made way for, and a window may change with it", () => {
  const margins = open();
  expect(margins()).toEqual(DRAWN);
  const size = { width: 2 * DESIGN.width, height: 2 * DESIGN.height };
  // The second round must change nothing: a node's earlier way is taken back before the new one is
  // applied, so the ways do not add up.
  for (let times = 0; times < 2; times++) {
    fitStage(size, { width: 2 * BUTTON.width, height: 2 * BUTTON.height });
    clearCorner();
    expect(margins()).toEqual(MOVED);
  }
  fitStage({ width: 1800, height: 750 }, BUTTON);
  clearCorner();
  // Only the two in the stretched bar are compared, since the margin of `left` depends on the
  // stage's width.
  expect(margins().slice(0, 2)).toEqual(MOVED.slice(0, 2));
});
