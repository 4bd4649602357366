import type { Plan } from "../Plan";
import type { Play } from "./Play";

/** Milliseconds from one thing to the next, so that clients can show what lies between. */
export const UNTIL = {
  /** From the call to the table. */
  firstDeal: 5000,
  /** While the last one's result is shown. */
  nextDeal: 12_000,
  nextRound: 25_000,
  /** From one standing to the next, for those who only wait. */
  nextNews: 2000,
};

const MINUTE_MS = 60_000;

/** As long as a deal usually takes. */
const DEAL_MS = 3 * MINUTE_MS;

/** The last table's players look at their result before they see the count-down to the next round. */
const LATE_SCREEN_MS = 10_000;

/** When those who rest hear again how long they still may. */
export const newsIn = (rest: number) =>
  [LATE_SCREEN_MS, rest - MINUTE_MS].filter((wait) => 0 < wait && wait < rest);

export const restAfter = (round: number, { builder }: Plan): number =>
  (builder?.rests[round - 1] ?? 0) * MINUTE_MS || UNTIL.nextRound;

/** When something happens next by itself. */
export const nextDue = ({ nextRound, tables }: Play): number =>
  Math.min(...[nextRound, ...tables.map(({ due }) => due)].map((time) => time ?? Number.POSITIVE_INFINITY));

/** How long the tables that still play will probably need; nothing once nobody can tell. */
export const timeLeft = ({ began }: Play, { deals }: Plan, now: number): number =>
  Math.max(0, began + deals * DEAL_MS - now);
