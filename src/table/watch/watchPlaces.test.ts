/*
 * Lays out the watch table for several screen widths and expects an empty list of faults. A
 * generator gathers the boxes of all four seats and yields a sentence for each breach, so a
 * failing test names the boxes concerned.
 */
import { expect, test } from "vitest";
import type { Box } from "../../engine";
import { overlap } from "../../engine/space";
import { watchPlaces } from "./watchPlaces";

const ROUNDING = 0.1;
const SMALLEST = 28;

function* faultsAt(width: number, corner: number) {
  // A word stands in a place that is still empty.
  const boxes = watchPlaces(width, corner).seats.flatMap(({ word: _, ...seat }, pos) =>
    Object.entries(seat).map(([name, box]): [string, Box] => [`${name} ${pos}`, box]),
  );
  for (const [i, [name, box]] of boxes.entries()) {
    if (Math.min(box.width, box.height) < SMALLEST) yield `${name} is too small`;
    const seen = overlap(box, { x: 0, y: 0, width, height: 750 });
    // A box that sticks out shares less with the screen than its own size.
    if (seen.width < box.width - ROUNDING || seen.height < box.height - ROUNDING)
      yield `${name} leaves the screen`;
    // Only earlier boxes are compared, so each pair is met once.
    for (const [other, below] of boxes.slice(0, i)) {
      const shared = overlap(box, below);
      // Neighbours may share their full height but no width, so both must exceed the tolerance.
      if (shared.width > ROUNDING && shared.height > ROUNDING) yield `${name} lies on ${other}`;
    }
  }
}

const WIDTHS = [937.5, 1000, 1200, 1333.3, 1500, 1666.7, 1750].map((width) => [width, 0] as const);

test.each([...WIDTHS, [1000, 70], [1333.3, 172], [1666.7, 250]] as const)(
  "on a screen %i wide, of which a button takes %i, nothing at the watch table lies on anything else",
  (width, corner) => expect([...faultsAt(width, corner)]).toEqual([]),
);
