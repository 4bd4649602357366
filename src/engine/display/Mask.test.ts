/*
 * Checks that the clip of a mask follows the zoom of a node above it.
 */
import { expect, test } from "vitest";
import { node } from "../make";
import { stage } from "../stage";
import type { Clip } from "../textures/ClipPipe";
import { mask } from "./Mask";

test("a list on a panel that springs up is cut off where it is drawn", () => {
  const list = mask("list", { box: [0, 0, 200, 100] });
  const panel = stage.addChild(node("panel", [list]));
  panel.setPosition(300, 200);
  list.setPosition(50, 0);
  const [clip] = list.container.effects as [Clip];
  const edges = () => {
    const { x, y, width, height } = clip.box();
    return [x, y, x + width, y + height].map(Math.round);
  };
  expect(edges()).toEqual([250, 150, 450, 250]);
  panel.zoom = 1.1;
  // Scaled about the panel's origin at (300, 200): left is 300 + 1.1 * (250 - 300) = 245, right is
  // 300 + 1.1 * (450 - 300) = 465.
  expect(edges()).toEqual([245, 145, 465, 255]);
});
