import type { Card } from "../../cards/Card";
import { currentDeal } from "../../cards/deal";
import { ECardNumber, worth } from "../../rules";

/** Cards of one rank, the level cards, the wild cards, or the jokers of one colour. */
export interface KindCount {
  readonly value: ECardNumber;
  num: number;
}

/** In the message the ranks come first, from 2 to A. */
const RANKS = 13;

export const kindOf = (card: Card): ECardNumber => (card.isLaizi ? ECardNumber.eLaizi : card.worth);

/** What a deal begins with, the highest kind first. */
export const unseenKinds = (counts: readonly number[]): KindCount[] =>
  counts.map((num, i) => ({ value: kindAt(i), num })).sort((a, b) => b.value - a.value);

const kindAt = (place: number): ECardNumber =>
  place < RANKS ? worth(ECardNumber.eR2 + place, currentDeal()) : ECardNumber.eBlackJoker + place - RANKS;
