import type { Win } from "../../table/deal";

/** What a contender has won, in one deal or in many. */
export interface Score {
  points: number;
  /** Levels climbed, and those that the opponents have climbed meanwhile. */
  levels: number;
  against: number;
}

const POINTS_FOR_A_WIN = 2;

export const nothing: Score = { points: 0, levels: 0, against: 0 };

export const add = (a: Score, b: Score): Score => ({
  points: a.points + b.points,
  levels: a.levels + b.levels,
  against: a.against + b.against,
});

export const scoreOf = ({ side, levels }: Pick<Win, "side" | "levels">, of: number): Score =>
  side === of ? { points: POINTS_FOR_A_WIN, levels, against: 0 } : { points: 0, levels: 0, against: levels };

export const leadOf = ({ levels, against }: Score) => levels - against;

/** Sorts the best to the front. */
export const byScore = (a: Score, b: Score) =>
  b.points - a.points || leadOf(b) - leadOf(a) || b.levels - a.levels;
