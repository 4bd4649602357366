import { expect, test } from "vitest";
import { newPopLayer } from "../../test/popLayer";
import { edition } from "../core/kit";
import { scenes } from "../engine";
import { fitStage } from "../engine/stage";
import layout from "./HallContent.prefab";

test.each([
  [2.17, 1, 1],
  [16 / 9, 1, 0.978],
  [4 / 3, 1, 0.733],
])("on a screen of %f the parts fit", async (ratio, whole, middle) => {
  await newPopLayer();
  fitStage({ width: 750 * ratio, height: 750 });
  const content = layout(edition());
  scenes.show(content);
  expect(content.scale).toBeCloseTo(whole);
  const parts = ["hall_top_menu", "hall_bottom_menu", "hall_middle"].map((name) => content.child(name)!);
  expect(parts[2]!.scale).toBeCloseTo(middle);
  const screen = { left: 0, right: 750 * ratio };
  for (const { worldBox } of parts) {
    expect(worldBox.x).toBeGreaterThanOrEqual(screen.left - 1);
    expect(worldBox.x + worldBox.width).toBeLessThanOrEqual(screen.right + 1);
  }
});
