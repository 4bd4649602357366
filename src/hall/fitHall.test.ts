import { expect, test } from "vitest";
import { newPopLayer } from "../../test/unit/popLayer";
import { edition } from "../core/kit";
import { scenes } from "../engine";
import { fitStage } from "../engine/stage";
import layout from "./HallContent.prefab";

test.each([
  [2.4, 1, 1, 122.7],
  [20 / 9, 1, 1, 44],
  [16 / 9, 1, 0.978, 19.8],
  [4 / 3, 1, 0.733, 14.8],
])("on a screen of %f the parts fit", async (ratio, whole, middle, leftMargin) => {
  await newPopLayer();
  fitStage({ width: 750 * ratio, height: 750 });
  const content = layout(edition());
  scenes.show(content);
  expect(content.scale).toBeCloseTo(whole);
  const parts = ["hall_top_menu", "hall_bottom_menu", "hall_middle"].map((name) => content.child(name)!);
  expect(parts[2]!.scale).toBeCloseTo(middle);
  expect(content.child("hall_left_menu")!.worldBox.x).toBeCloseTo(leftMargin, 1);
  const screen = { left: 0, right: 750 * ratio };
  for (const { worldBox } of parts) {
    expect(worldBox.x).toBeGreaterThanOrEqual(screen.left - 1);
    expect(worldBox.x + worldBox.width).toBeLessThanOrEqual(screen.right + 1);
  }
});
