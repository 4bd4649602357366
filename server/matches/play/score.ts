import type { Win } from "../../table/deal";

/** What a contender has won, in one deal or in many. */
export interface Score {
  points: number;
  /** Levels climbed, and those that the opponents have climbed meanwhile. */
  levels: number;
  against: number;
}

export const POINTS_FOR_A_WIN = 2;

/** What counts of a deal. */
export type Won = Pick<Win, "side" | "levels" | "multiple">;

export const nothing: Score = { points: 0, levels: 0, against: 0 };

export const add = (a: Score, b: Score): Score => ({
  points: a.points + b.points,
  levels: a.levels + b.levels,
  against: a.against + b.against,
});

export function scoreOf({ side, levels, multiple }: Won, of: number, basePoint = 0): Score {
  if (side !== of) return { points: 0, levels: 0, against: levels };
  return { points: basePoint * multiple || POINTS_FOR_A_WIN, levels, against: 0 };
}

export const leadOf = ({ levels, against }: Score) => levels - against;

/** Sorts the best to the front. */
export const byScore = (a: Score, b: Score) =>
  b.points - a.points || leadOf(b) - leadOf(a) || b.levels - a.levels;
