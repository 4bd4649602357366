/*
 * Sets the screen to various ratios and checks how far parts, the hand and a background grow.
 */
import { afterEach, expect, test } from "vitest";
import { DESIGN, Node } from "../../engine";
import { fitScreen } from "../../engine/space";
import { adaptBg, getAdaptScale, getMyCardScale } from "./screen";

// The screen's size is shared state, so each test hands it back in the design size.
afterEach(() => void fitScreen(DESIGN));

test.each([
  [2.4, 1, 1],
  [2, 1, 1],
  [1.8, 1, 1.4],
  [1.34, 1.2, 2.32],
  [1, 1.25, 3],
  [0.9, 1, 3.2],
])("at the ratio %d parts grow by %d and the hand by %d", (ratio, parts, hand) => {
  fitScreen({ width: ratio, height: 1 });
  for (const [scale, factor] of [
    [getAdaptScale(), parts],
    [getMyCardScale(), hand],
  ] as const) {
    // Dividing by `minScale` leaves the bare factor; for the hand at 1.8 that is 3 - 2 * 0.8 =
    // 1.4.
    expect(scale.adaptScale / scale.minScale).toBeCloseTo(factor);
    expect(scale.isAdapt).toBe(factor > 1);
  }
});

test("a background covers the screen and keeps its shape", () => {
  const background = new Node();
  background.setSize(1624, 750);
  fitScreen({ width: 2.4, height: 1 });
  adaptBg(background);
  expect(background.scaleX * background.width).toBeCloseTo(1800);
  expect(background.scaleY).toBe(background.scaleX);
});
