import type { CardByte, ECardNumber } from "./cards";

/** All bombs come after the other plays. */
export const ECardType = {
  eInvalid: 0,
  eONE: 1,
  ePAIR: 2,
  eTHREE: 3,
  /** Three consecutive pairs. */
  ePAIRS: 4,
  /** Two consecutive triples, the plate. */
  eTHREES: 5,
  eTHREE_PAIR: 6,
  eSEQ: 7,
  /** Four to ten cards of one rank. */
  eBOMB: 8,
  eFLUSH_BOMB: 9,
  /** The four jokers. */
  eROCKET_BOMB: 10,
  /** Two to six adjacent bombs of equal size. */
  eBOMB_S2: 17,
  eBOMB_S3: 18,
  eBOMB_S4: 19,
  eBOMB_S5: 20,
  eBOMB_S6: 21,
} as const;
export type ECardType = (typeof ECardType)[keyof typeof ECardType];

/** So many cards of one rank are a bomb. Only straights break one up. */
export const SMALLEST_BOMB = 4;

/** A card as a play counts it. */
export interface PlayCard {
  /** For a wild card the one that it stands for. */
  card: CardByte;
  /** The index of the card it really is, among the cards that the play was found in. */
  at: number;
  wild: boolean;
}

/** All that decides which of two plays is the stronger. */
export interface Strength {
  type: ECardType;
  /** The rank that counts: 15 for level cards, in runs the natural rank of the run's top. */
  value: ECardNumber;
  /** The number of cards. */
  size: number;
}

export interface Play extends Strength {
  cards: readonly PlayCard[];
  /** A wild card stands in. */
  wild: boolean;
  /** It takes a wild card or breaks up cards of equal rank. */
  split: boolean;
}
