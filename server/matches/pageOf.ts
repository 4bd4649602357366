import { LONGEST_PAGE } from "../../src/wire/matches";

/** What a request says of the part of a list that it wants. The first entry has the number 1. */
export interface Page {
  startNo: number;
  count: number;
}

const USUAL = 10;

/** Where the part begins and ends in the list. */
export function rangeOf({ startNo, count }: Page): [start: number, end: number] {
  const start = Math.max(0, startNo - 1);
  return [start, start + Math.min(count || USUAL, LONGEST_PAGE)];
}

export const pageOf = <Item>(list: readonly Item[], page: Page): Item[] => list.slice(...rangeOf(page));
