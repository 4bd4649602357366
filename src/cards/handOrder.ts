import { ECardNumber, ECardSuit, ECardType, worth } from "../rules";
import { cardTypeToSortType, ESortCardType, type HandSlot, isLoose } from "./arrangement";
import type { Card } from "./Card";
import { BOMB_TYPE_TO_CONSEC_NUM, ConsecBombsCardTools } from "./ConsecBombsCardTools";
import { currentDeal } from "./deal";

const WILD = 10;
const SUIT_ORDER: Readonly<Record<ECardSuit, number>> = {
  [ECardSuit.eHeart]: 9,
  [ECardSuit.eSpade]: 8,
  [ECardSuit.eDiamond]: 7,
  [ECardSuit.eClub]: 5,
  [ECardSuit.eJoker]: 5,
};

/** The ranks of each run. One that ends at the rank of its own length begins with the ace. */
const RUN_LENGTH: Readonly<Record<number, number>> = {
  [ESortCardType.eSEQ]: 5,
  [ESortCardType.eFLUSH]: 5,
  [ESortCardType.ePAIRS]: 3,
  [ESortCardType.eTHREES]: 2,
  ...BOMB_TYPE_TO_CONSEC_NUM,
};

/** Orders cards of equal rank. Wild cards are above all suits. */
const bySuit = (a: Card, b: Card) => suitOrder(a) - suitOrder(b);

const suitOrder = ({ isLaizi, changeValue, suit }: Card) =>
  isLaizi || changeValue ? WILD : (SUIT_ORDER[suit] ?? 0);

/** What a card counts in a combination: the ace may be low, and a triple stands above its pair. */
function valueIn(type: ESortCardType, maxNum: number, { changeNum }: Card): number {
  if (changeNum === ECardNumber.eRA && maxNum === RUN_LENGTH[type]) return ECardNumber.eR1;
  if (type !== ESortCardType.eTHREE_PAIR) return changeNum;
  return worth(changeNum, currentDeal()) === maxNum ? maxNum : 0;
}

/** Puts the hand in its order from left to right: bombs, loose cards, other groups. */
export function sortHandCards<Slot extends HandSlot>(slots: Slot[]): Slot[] {
  return slots.sort(
    (a, b) =>
      b.sortCardType - a.sortCardType ||
      b.sortCardsCnt - a.sortCardsCnt ||
      b.sortMaxNum - a.sortMaxNum ||
      b.sortKey - a.sortKey ||
      byValue(a, b) ||
      bySuit(b.getCard(), a.getCard()),
  );
}

/** Loose cards and consecutive bombs fall from left to right, the cards of other groups rise. */
function byValue(a: HandSlot, b: HandSlot): number {
  if (isLoose(a)) return b.getCard().worth - a.getCard().worth;
  const rise =
    valueIn(a.sortCardType, a.sortMaxNum, a.getCard()) - valueIn(b.sortCardType, b.sortMaxNum, b.getCard());
  return ConsecBombsCardTools.isSeqBomb(a.sortCardType) ? -rise : rise;
}

/** Puts the cards of a play in the order in which they are shown: they rise, but a triple comes before its pair. */
export function sortOutCard(cards: Card[], type: number, maxNum: number): Card[] {
  const sortType = cardTypeToSortType(type, cards.length);
  const value = (card: Card) => (type === ECardType.eInvalid ? card.worth : valueIn(sortType, maxNum, card));
  const direction = type === ECardType.eTHREE_PAIR ? -1 : 1;
  return cards.sort((a, b) => direction * (value(a) - value(b)) || bySuit(a, b));
}
