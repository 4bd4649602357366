/*
 * Checks `around` by counting, for each pixel of a small screen, how many of the returned boxes
 * cover it. Random holes from a fixed seed make a failure repeatable.
 */
import { expect, test } from "vitest";
import { type Box, boxContains } from "../../engine/space";
import { randomFrom } from "../../rules/cards.fixture";
import { around } from "./around";

const SCREEN = { width: 100, height: 60 };

/** How many of the boxes cover the middle of each pixel that lies in no hole, and of each in a hole. */
function coverOf(holes: readonly Box[]) {
  const boxes = around(holes, SCREEN);
  const [outside, inside] = [new Set<number>(), new Set<number>()];
  // Holes and screen have whole-numbered edges, so samples at halves never fall on an edge, where
  // two touching boxes could both count.
  for (let x = -49.5; x < 50; x++) {
    for (let y = -29.5; y < 30; y++) {
      const at = (box: Box) => boxContains(box, { x, y });
      (holes.some(at) ? inside : outside).add(boxes.filter(at).length);
    }
  }
  return { outside: [...outside], inside: [...inside] };
}

test("holes stay free and all else is covered once, however the holes lie in, on and beside each other", () => {
  const random = randomFrom(1);
  const number = (most: number) => Math.floor(random() * most);
  for (let round = 0; round < 200; round++) {
    const holes = Array.from({ length: 1 + number(6) }, () => {
      // Holes may hang over the screen's edge or miss it: x = -60 with a width of 5 ends at -55,
      // left of -50.
      return { x: number(120) - 60, y: number(80) - 40, width: 1 + number(60), height: 1 + number(40) };
    });
    const { outside, inside } = coverOf(holes);
    expect(outside.filter((times) => times !== 1)).toEqual([]);
    expect(inside.filter((times) => times !== 0)).toEqual([]);
  }
});

test("without holes one box covers the screen", () => {
  expect(around([], SCREEN)).toEqual([{ x: -50, y: -30, ...SCREEN }]);
});
