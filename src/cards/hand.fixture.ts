import { ECardType } from "../rules";
import { cards as bytes } from "../rules/cards.fixture";
import { type ESortCardType, isLoose } from "./arrangement";
import { Card } from "./Card";
import { CardSprite } from "./CardSprite";
import { sortHandCards } from "./handOrder";
import { PlayTipInfo } from "./PlayTipInfo";

export const toCards = (text: string) => bytes(text).map((byte) => new Card(byte));
/** A play as the table tells of it; wild cards count as others. */
export const played = (text: string, cardType: ECardType = ECardType.eInvalid, maxNum = 0, counted = text) =>
  new PlayTipInfo(cardType, maxNum, toCards(counted), toCards(text));
export const loose = (text: string) => toCards(text).map((card) => CardSprite.create(card));

let lastKey = 1000;
export function arranged(text: string, type: ESortCardType, maxNum: number) {
  const slots = loose(text);
  lastKey++;
  for (const slot of slots) slot.setCardSortInfo(type, maxNum, lastKey, slots.length);
  return slots;
}

/** Sorts the slots and gives each its name, column and row, as the table does. */
export function layOut(...slots: CardSprite[]): CardSprite[] {
  let col = -1;
  let row = 0;
  let pile = "";
  sortHandCards(slots).forEach((slot, i) => {
    const own = isLoose(slot) ? `rank ${slot.cardNum}` : `group ${slot.sortKey}`;
    if (own !== pile) {
      col++;
      row = 0;
    }
    pile = own;
    row++;
    Object.assign(slot, { cardName: String(i), col, row });
  });
  return slots;
}

const RANKS = "  23456789TJQKA br";
/** Cards by their ranks alone. */
export const ranks = (cards: Iterable<Card>) => Array.from(cards, (card) => RANKS[card.changeNum]).join("");
