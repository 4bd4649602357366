import type { Card } from "../../cards/Card";
import { ECardLayout } from "../../cards/GameEnums";
import type { Size } from "../../engine";
import { SMALLEST_BOMB } from "../../rules";

const SHAPE = ECardLayout.eCardWidth / ECardLayout.eCardHeight;
const LONGEST_ROW = 12;

/** The rows in which the sorted cards of a play lie on the table, about equally long. No bomb is torn apart. */
export function rowsOf(cards: readonly Card[]): Card[][] {
  const length = Math.ceil(cards.length / Math.ceil(cards.length / LONGEST_ROW));
  if (length === cards.length) return [[...cards]];
  const rows: Card[][] = [];
  for (const group of analyzeBombGroups(cards)) {
    const row = rows.at(-1);
    if (row && row.length < length && row.length + group.length <= LONGEST_ROW) row.push(...group);
    else rows.push([...group]);
  }
  return rows;
}

/** Neighbours of one rank that are enough for a bomb stay together, every other card is on its own. */
function analyzeBombGroups(cards: readonly Card[]): Card[][] {
  const runs: Card[][] = [];
  for (const card of cards) {
    const run = runs.at(-1);
    if (run && run[0]!.changeNum === card.changeNum) run.push(card);
    else runs.push([card]);
  }
  return runs.flatMap((run) => (run.length < SMALLEST_BOMB ? run.map((card) => [card]) : [run]));
}

/** The part of a card that tells what it is, from its upper left corner. */
const TELLING = { width: 42 / ECardLayout.eCardWidth, height: 52 / ECardLayout.eCardHeight };

/** How high the cards of a fan are, and how far they lie apart. */
export interface Fan extends Size {
  stepX: number;
  stepY: number;
}

/**
 * Fits rows of cards into a space. They lie `step` of their width apart; in a short space closer, and smaller rather
 * than with covered ranks.
 */
export function fanOf(lengths: readonly number[], space: Size, largest: number, step: number): Fan {
  const most = Math.max(...lengths) - 1;
  const tall = Math.min(largest, space.height / (1 + (lengths.length - 1) * TELLING.height));
  const narrowest = tall * SHAPE * (1 + most * TELLING.width);
  const height = tall * Math.min(1, space.width / narrowest);
  const width = height * SHAPE;
  const stepX = Math.min(width * step, (space.width - width) / Math.max(1, most));
  return { width, height, stepX, stepY: height * TELLING.height };
}
