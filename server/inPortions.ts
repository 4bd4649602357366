import type { Clock } from "./Clock";

/** So many at once cost a few milliseconds. */
export const PORTION = 50;
export const PAUSE_MS = 20;

/** Does something with each of many, with some after the others: between them the server has time for answers. */
export function inPortions<One>(clock: Clock, many: readonly One[], act: (one: One) => void, begin = 0) {
  for (const one of many.slice(begin, begin + PORTION)) act(one);
  const next = begin + PORTION;
  if (next < many.length) clock.after(PAUSE_MS, () => inPortions(clock, many, act, next));
}
