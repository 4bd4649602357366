import type { Card } from "../cards/Card";

const LONGEST_ROW = 12;
const SMALLEST_BOMB = 4;

/** The rows in which the sorted cards of a play lie on the table. No bomb is torn apart. */
export function rowsOf(cards: readonly Card[]): Card[][] {
  if (cards.length <= LONGEST_ROW) return [[...cards]];
  const rows: Card[][] = [];
  for (const group of analyzeBombGroups(cards)) {
    const row = rows.at(-1);
    if (row && row.length + group.length <= LONGEST_ROW) row.push(...group);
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
