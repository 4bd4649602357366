import { type CardByte, type Finder, type Play, pickUp } from "../rules";
import { Card } from "./Card";
import { currentDeal } from "./deal";
import { PlayTipInfo } from "./PlayTipInfo";
import { bytesOf } from "./slots";

/** Cards of the current deal for the finders of the rules. */
export const toHand = (cards: readonly Card[]) => pickUp(bytesOf(cards), currentDeal());

/** A finder of the rules for cards of the current deal. */
export const bind =
  (find: Finder) =>
  (cards: readonly Card[]): PlayTipInfo[] =>
    find(toHand(cards)).map((play) => toTip(play, cards));

/** A play that the rules found in `cards`, told in these cards. */
export function toTip({ type, value, cards: counted }: Play, cards: readonly Card[]): PlayTipInfo {
  const srcCards = counted.map(({ at }) => cards[at]!);
  const playCards = counted.map(({ card, wild }, i) => (wild ? standIn(card, srcCards[i]!) : srcCards[i]!));
  return new PlayTipInfo(type, value, playCards, srcCards);
}

/** The card that a wild card stands for, in the wild card's place. */
const standIn = (cardValue: CardByte, { name, row, col }: Card) =>
  Object.assign(new Card(cardValue), { name, row, col, laiziValue: cardValue });
