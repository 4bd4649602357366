import type { CardByte, ECardType } from "../rules";
import type { GuandanPlayCard } from "../wire/messages";
import { type HandSlot, isLoose } from "./arrangement";
import { Card } from "./Card";
import { PlayTipInfo } from "./PlayTipInfo";

/** So many rows are always kept free above the hand. */
const LEAST_ROWS = 4;

export const getMaxRowNum = (slots: readonly HandSlot[]) =>
  Math.max(LEAST_ROWS, ...slots.map(({ row }) => row));

export const getNoSortedCardNodes = <Slot extends HandSlot>(slots: readonly Slot[]) => slots.filter(isLoose);

export const cardNodesToCards = (slots: readonly HandSlot[]) => slots.map((slot) => slot.getCard());

/** Of cards as well as of slots. */
export const bytesOf = (cards: readonly { readonly cardValue: CardByte }[]) =>
  cards.map(({ cardValue }) => cardValue);

/** A byte of 0 is no card. */
export const cardValuesToCards = (bytes: Iterable<CardByte> = []) =>
  [...bytes].filter((cardValue) => cardValue !== 0).map((cardValue) => new Card(cardValue));

/** A play as the table keeps it: whose it is, the hand cards, and the cards as they count. */
export const createPlayCardData = (msg: GuandanPlayCard) => ({
  userId: msg.playUserId,
  srcCards: cardValuesToCards(msg.playSrcCard),
  playCards: cardValuesToCards(msg.playCard),
  msg,
});
export type PlayCardData = ReturnType<typeof createPlayCardData>;

/** A play from the table, told like one that the rules have found. */
export const playOf = ({ srcCards, playCards, msg }: PlayCardData) =>
  new PlayTipInfo(
    msg.playCardType as ECardType,
    msg.playCardValue,
    playCards.length > 0 ? playCards : srcCards,
    srcCards,
  );

type Valued = CardByte | { readonly cardValue: CardByte };

/** Whether two lists hold the same cards, in any order. */
export function compareCardValues(a: readonly Valued[], b: readonly Valued[]): boolean {
  const sorted = (list: readonly Valued[]) =>
    list.map((item) => (typeof item === "number" ? item : item.cardValue)).sort((x, y) => x - y);
  return sorted(a).join() === sorted(b).join();
}
