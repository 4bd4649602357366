import { randomInt } from "node:crypto";

/** A number from 0 on and below 1. */
export type Random = () => number;

const FINENESS = 2 ** 47;

/** Nobody can tell the next card from those before. */
export const unpredictable: Random = () => randomInt(FINENESS) / FINENESS;

export const pick = <T>(from: readonly T[], random: Random): T => from[Math.floor(random() * from.length)]!;

/** One of them by their odds, which add up to 1. */
export function draw<T extends { odds: number }>(from: readonly T[], random: Random): T {
  const at = random();
  let reached = 0;
  for (const one of from) {
    reached += one.odds;
    if (at < reached) return one;
  }
  return from.at(-1)!;
}

/** Of six digits, the first no zero. */
const [FIRST_NO, LAST_NO] = [100_000, 999_999];

/** A number by which players find what belongs to their friends. */
export function newNumber(isTaken: (no: number) => boolean, random: Random): number {
  const no = FIRST_NO + Math.floor(random() * (LAST_NO - FIRST_NO + 1));
  return isTaken(no) ? newNumber(isTaken, random) : no;
}

/** The same numbers for the same seed, so that a test can tell the next card (mulberry32). */
export function seeded(seed: number): Random {
  let state = seed;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
}
