/*
 * Checks on four screen shapes that the title picture fits beside the age label.
 */
import { expect, test, vi } from "vitest";
import { newSession } from "../../test/unit/session";
import { edition } from "../core/kit";
import { scenes } from "../engine";
import { fitStage } from "../engine/stage";
import { FirstScene } from "./FirstScene";
import layout from "./FirstScene.prefab";

test.each([20 / 9, 16 / 9, 16 / 10, 4 / 3])("on a screen of %f nothing is cut or covered", (ratio) => {
  newSession();
  // At 4:3 this is 1000, the only width here at which TitlePicture shrinks the picture, to 956 /
  // 1154.
  const width = 750 * ratio;
  fitStage({ width, height: 750 });
  vi.spyOn(FirstScene.prototype, "onLoad").mockReturnValue();
  const scene = layout(edition());
  scenes.show(scene);
  const [mascot, logo, tip] = ["title/mascot", "title/logo", "tip"].map((path) => scene.find(path)!.worldBox);
  expect(mascot!.x).toBeGreaterThanOrEqual(0);
  expect(logo!.x + logo!.width).toBeLessThanOrEqual(width);
  // Here y grows upwards, so the label lies above the mascot.
  expect(tip!.y).toBeGreaterThan(mascot!.y + mascot!.height);
  expect(tip!.x + tip!.width).toBeLessThan(logo!.x);
});
