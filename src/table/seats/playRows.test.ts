/*
 * Checks how rowsOf divides a sorted play into rows and how fanOf sizes them. The first test works
 * on card texts, the second on row lengths alone.
 */
import { expect, test } from "vitest";
import { toCards } from "../../cards/hand.fixture";
import { written } from "../hand/ownSeat.fixture";
import { fanOf, rowsOf } from "./playRows";

const rows = (text: string) =>
  rowsOf(toCards(text)).map((row) => written(row.map((card) => ({ getCard: () => card }))));

test.each([
  ["3S 3H 3C 3D 4S 4H 4C 4D 5S 5H 5C 5D", [12]],
  ["3S 3H 3C 3D 4S 4H 4C 4D 5S 5H 5C 5D 6S 6H 6C 6D", [8, 8]],
  ["3S 3H 3C 3D 3S 4S 4H 4C 4D 4S 5S 5H 5C 5D 5S", [10, 5]],
])("%s lies in rows of %j cards, and no bomb is torn apart", (text, lengths) => {
  // Fifteen cards aim at ceil(15 / 2) = 8 a row, but bombs of five move whole, so the first row
  // grows to 10 and the second keeps 5.
  expect(rows(text).map((row) => row.split(" ").length)).toEqual(lengths);
  expect(rows(text).join(" ")).toBe(text);
});

test.each([
  [[1], 114],
  [[5], 114],
  [[12], 114],
  [[12, 12, 3], 69],
])("rows of %j cards fit their field with all ranks in sight", (lengths, height) => {
  const space = { width: 422, height: 114 };
  const fan = fanOf(lengths, space, 114, 0.8);
  const most = Math.max(...lengths) - 1;
  expect(fan.width + most * fan.stepX).toBeLessThanOrEqual(space.width + 0.01);
  expect(fan.height).toBeCloseTo(height, 0);
  expect(fan.stepX / fan.width).toBeGreaterThan(0.35);
});
