import { type Finder, handOf, type Play, pickUp } from "../rules";
import { Card } from "./Card";
import { currentDeal } from "./deal";
import { PlayTipInfo } from "./PlayTipInfo";

export const bytesOf = (cards: readonly Card[]) => cards.map((card) => card.cardValue);

/** Cards of the current deal as the finders of the rules take them. */
export function toHand(cards: readonly Card[]) {
  const deal = currentDeal();
  return handOf(pickUp(bytesOf(cards), deal), deal);
}

/** A play that the rules found in `cards`, told in these cards. */
export function toTip(play: Play, cards: readonly Card[], srcCards: readonly Card[] = [], writeBack = false) {
  const counted = play.cards.map(({ card, at, wild }) => (wild ? standIn(card, cards[at]!) : cards[at]!));
  const tip = new PlayTipInfo(play.type, play.value, counted, srcCards, writeBack);
  tip.pairNum = play.pairValue;
  tip.isSplit = play.split;
  return tip;
}

/** A finder of the rules for cards of the current deal. */
export const bind = (find: Finder) => (cards: readonly Card[]) =>
  find(toHand(cards)).map((play) => toTip(play, cards));

/** The card that a wild card stands for, in the wild card's place. */
const standIn = (cardValue: number, { name, row, col }: Card) =>
  Object.assign(new Card(cardValue), { name, row, col, laiziValue: cardValue });
