import type { DealRules, Play } from "../../../src/rules";
import type { PlayTypeRules } from "../rules";
import type { Seat } from "./seats";

export type Phase = "doubling" | "tribute" | "return" | "play" | "over";

/**
 * One deal, from the cards in the hands to the last place. It is plain data, stored as JSON: `double`, `give` and `play` move it on,
 * each when it is that player's turn to do so, and nothing else does. Every list has one entry for each seat.
 */
export interface Deal extends DealRules {
  rules: PlayTypeRules;
  phase: Phase;
  hands: (readonly number[])[];
  /** Null for who has not decided, or was not asked. */
  doubled: (boolean | null)[];
  /** 1 for the first who got rid of his cards; 0 for who still plays. */
  places: number[];
  tribute: Tribute;
  /** Whose turn it is to play, or who leads when nobody pays tribute. */
  turn: Seat;
  /** The play to beat; nothing for who leads. */
  top: Top | undefined;
  /** What the bombs so far multiply the stake by. */
  bombs: number;
  /** The cards played, as they fell. */
  fallen: number[];
  trump: TrumpCard | undefined;
  /** What is still to be played in a lesson, whatever anybody wants. With it the deal ends. */
  script?: (readonly number[])[];
}

export interface Top {
  seat: Seat;
  play: Play;
  /** The cards as they were in the hand, in the order of the play's. */
  cards: readonly number[];
}

export interface Tribute {
  /** Who is paid: the first place, and his partner when he came second. */
  winners: readonly Seat[];
  /** Who must still give a card: the losers their highest, then the winners one in return. */
  owing: readonly Seat[];
  /** Cards on their way. They arrive together. */
  given: readonly { from: Seat; card: number }[];
  /** What the winners got, the highest card first. */
  paid: readonly Gift[];
  /** The losers who hold the two red jokers, and so pay nothing. */
  resistedBy: readonly Seat[];
}

export interface Gift {
  from: Seat;
  to: Seat;
  card: number;
}

/** The card whose two holders are partners. */
export interface TrumpCard {
  /** 0 when it was their turn, and no card was needed. */
  card: number;
  /** One player may hold both copies. */
  holders: readonly Seat[];
  /** The holder who changed seats to sit opposite the other, if he had to, and with whom. */
  moved?: { seat: Seat; with: Seat };
}
