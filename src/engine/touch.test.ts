/*
 * Puts nodes on the real stage, lays fingers on them through `touch` and compares the order of the
 * events that were heard. `put` places squares by their middle, so a size of 100 at 400 reaches
 * from 350 to 450, and `listen` writes what a node hears into a shared list.
 */
import { describe, expect, test, vi } from "vitest";
import { BlockInput } from "./controls/BlockInput";
import { Mask } from "./display/Mask";
import { Node } from "./Node";
import { stage } from "./stage";
import { press, touch } from "./touch";

/** A node in the middle of its parent's space, or elsewhere. */
function put(name: string, size: number, x = 400, y = 400, parent: Node = stage): Node {
  const node = parent.addChild(new Node(name));
  node.setSize(size, size);
  node.setPosition(x, y);
  return node;
}

function listen(node: Node, told: string[]): Node {
  node.on("touchStart", ({ position: { x, y } }) => told.push(`${node.name} start ${x},${y}`));
  node.on("touchMove", ({ delta: { x, y } }) => told.push(`${node.name} move ${x},${y}`));
  node.on("touchEnd", () => told.push(`${node.name} end`));
  node.on("touchCancel", () => told.push(`${node.name} cancel`));
  return node;
}

describe("a touch", () => {
  test("belongs to the topmost node where it began, wherever the finger goes", () => {
    const told: string[] = [];
    listen(put("low", 300), told);
    listen(put("top", 100), told);
    // It lies over both others but listens to nothing, so the search for a hit passes it by.
    put("deaf", 300);
    touch.down(410, 410);
    touch.move(900, 400);
    // A second finger with its own id: 300 is outside the top node, which starts at 350, but
    // inside the low one, which starts at 250.
    touch.down(300, 300, 1);
    touch.up();
    touch.cancel(1);
    expect(told).toEqual([
      "top start 410,410",
      "top move 490,-10",
      "low start 300,300",
      "top end",
      "low cancel",
    ]);
  });

  test("ends with its node, and is taken from a node that is hidden under the finger", () => {
    const told: string[] = [];
    listen(put("below", 300), told);
    const gone = listen(put("gone", 100), told);
    touch.down(400, 400);
    // The finger stays down without a living owner, so the move and the lift tell nobody, not even
    // the node below.
    gone.destroy();
    touch.move(410, 400);
    touch.up();
    const parent = put("parent", 100);
    listen(put("hidden", 100, 0, 0, parent), told);
    touch.down(400, 400);
    parent.active = false;
    touch.up();
    expect(told).toEqual(["gone start 400,400", "hidden start 400,400", "hidden cancel"]);
  });

  // The child sits at 50, 20 in a parent at 400, 400. Mirrored that is 400 - 50 = 350, doubled it
  // is 400 + 100 and 400 + 40, and a quarter turn makes it -20, 50.
  test.each([
    ["mirrored", { scaleX: -1 }, 350, 420],
    ["doubled", { scale: 2 }, 500, 440],
    ["turned", { angle: 90 }, 380, 450],
  ])("finds a node whose parent is %s", (_, values, x, y) => {
    const told: string[] = [];
    const parent = Object.assign(put("parent", 0), values);
    listen(put("child", 20, 50, 20, parent), told);
    touch.down(x, y);
    expect(told).toEqual([`child start ${x},${y}`]);
  });

  test("stops at a blocker, and at what a mask hides", () => {
    const told: string[] = [];
    listen(put("low", 400), told);
    const view = put("view", 100);
    view.add(Mask);
    // The row reaches from 450 to 550 and the mask ends at 450, so a finger at 500 goes through to
    // the low node.
    listen(put("row", 100, 0, 100, view), told);
    touch.down(400, 500);
    touch.up();
    // The second touch adds nothing to the list, since the blocker takes it from the low node.
    put("blocker", 400).add(BlockInput);
    touch.down(400, 500);
    touch.up();
    expect(told).toEqual(["low start 400,500", "low end"]);
  });

  test("beside a small node means the node, unless another control lies there", () => {
    const told: string[] = [];
    const sheet = listen(put("sheet", 400), told);
    listen(put("close", 40), told);
    // The small node ends at 420. A finger 10 beyond still means it, though the sheet lies there
    // too; 20 beyond is the sheet's.
    touch.down(400, 430);
    touch.down(400, 440, 1);
    // The sheet's edge is now at 422, clear of the small node, and the point at 430 that went to
    // the small node before goes to the sheet.
    sheet.setPosition(400, 622);
    touch.down(400, 430, 2);
    expect(told.filter((line) => line.includes("start"))).toEqual([
      "close start 400,430",
      "sheet start 400,440",
      "sheet start 400,430",
    ]);
  });
});

test("press fails where a finger would not reach the node", () => {
  const heard = vi.fn();
  const target = put("target", 100);
  expect(() => press(target)).toThrow("nothing there listens");
  target.on("touchEnd", heard);
  // The label itself hears nothing. The hit is its parent, which counts because it is in the
  // label's lineage.
  press(put("label", 20, 0, 0, target));
  expect(heard).toHaveBeenCalledOnce();
  put("cover", 200).add(BlockInput);
  expect(() => press(target)).toThrow('"target" cannot be touched: "cover" lies over it');
});
