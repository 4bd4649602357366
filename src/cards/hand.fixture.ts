import { cards as bytes } from "../rules/cards.fixture";
import { ESortCardType, type HandSlot, isLoose, type SortInfo } from "./arrangement";
import { Card } from "./Card";
import { sortHandCards } from "./handOrder";

/** A hand slot without a view. */
export class Slot implements HandSlot {
  destroyed = false;
  readonly node = {
    destroy: () => {
      this.destroyed = true;
    },
  };
  sortInfo: SortInfo = { cardType: ESortCardType.eInvalid, maxNum: 0, key: 0, pokerCnt: 0 };

  constructor(private readonly card: Card) {}

  getCard = () => this.card;
  get cardValue() {
    return this.card.cardValue;
  }
  get cardNum() {
    return this.card.changeNum;
  }
  get cardSuit() {
    return this.card.suit;
  }
  get cardName() {
    return this.card.name;
  }
  set cardName(name) {
    this.card.name = name;
  }
  get col() {
    return this.card.col;
  }
  set col(col) {
    this.card.col = col;
  }
  get row() {
    return this.card.row;
  }
  set row(row) {
    this.card.row = row;
  }
  get sortCardType() {
    return this.sortInfo.cardType;
  }
  get sortMaxNum() {
    return this.sortInfo.maxNum;
  }
  get sortKey() {
    return this.sortInfo.key;
  }
  get sortCardsCnt() {
    return this.sortInfo.pokerCnt;
  }
  setCardSortInfo(cardType: ESortCardType, maxNum = 0, key = 0, pokerCnt = 0) {
    this.sortInfo = { cardType, maxNum, key, pokerCnt };
    if (cardType === ESortCardType.eInvalid) this.card.laiziValue = 0;
  }
}

export const toCards = (text: string) => bytes(text).map((byte) => new Card(byte));
export const loose = (text: string) => toCards(text).map((card) => new Slot(card));

let lastKey = 1000;
export function arranged(text: string, type: ESortCardType, maxNum: number) {
  const slots = loose(text);
  lastKey++;
  for (const slot of slots) slot.setCardSortInfo(type, maxNum, lastKey, slots.length);
  return slots;
}

/** Sorts the slots and gives each its name, column and row, as the table does. */
export function layOut(...slots: Slot[]): Slot[] {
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
