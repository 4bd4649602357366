import type { Random } from "../random";
import type { Phase } from "./deal";

/** How many seconds a player has for his move. */
export const seconds: Readonly<Record<Phase, number>> = {
  /** Of these the client gives him 5, from when it shows the table. */
  doubling: 15,
  tribute: 15,
  return: 15,
  play: 20,
  over: 0,
};

/** Clients count down by themselves. Only so long after zero the server decides for a player. */
export const GRACE = 2;

/** How long a deal waits for clients that still show how it begins. */
export const BEGINNING = 15;

type Span = readonly [shortest: number, longest: number];

/** How long others seem to need, in seconds. */
export interface Manners {
  /** A robot for its move. */
  thinking: Span;
  /** And before, when a great bomb has been played that everybody looks at. */
  marvelling: Span;
  /** A robot, until it says what it thinks of a play. */
  looking: Span;
  /** The search for a table. */
  searching: Span;
}

export const likePeople: Manners = {
  thinking: [1, 3],
  marvelling: [1.4, 2],
  looking: [0.8, 1.6],
  searching: [1, 2],
};
export const atOnce: Manners = { thinking: [0, 0], marvelling: [0, 0], looking: [0, 0], searching: [0, 0] };

export const within = ([shortest, longest]: Span, random: Random) =>
  shortest + random() * (longest - shortest);
