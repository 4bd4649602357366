import { LONGEST_PAGE } from "../../src/wire/matches";

/** What a request says of the part of a list that it wants. The first entry has the number 1. */
export interface Page {
  startNo: number;
  count: number;
}

const USUAL = 10;

export function pageOf<Item>(list: readonly Item[], { startNo, count }: Page): Item[] {
  const start = Math.max(0, startNo - 1);
  return list.slice(start, start + Math.min(count || USUAL, LONGEST_PAGE));
}
