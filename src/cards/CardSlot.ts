import { Component } from "../engine";
import { ESortCardType, type HandSlot, type SortInfo } from "./arrangement";
import type { Card } from "./Card";

/** A card on the screen, whatever it looks like. It knows where it lies in its hand, and in which group. */
export abstract class CardSlot extends Component implements HandSlot {
  sortInfo: SortInfo = { cardType: ESortCardType.eInvalid, maxNum: 0, key: 0, pokerCnt: 0 };

  protected card!: Card;

  getCard(): Card {
    return this.card;
  }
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
    return this.card.name || this.node.name;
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
  setCardSortInfo(cardType: ESortCardType, maxNum = 0, key = 0, pokerCnt = 0): void {
    this.sortInfo = { cardType, maxNum, key, pokerCnt };
    if (cardType === ESortCardType.eInvalid) this.card.laiziValue = 0;
  }

  abstract select(on: boolean): void;
  /** In a high column less of each card shows. */
  abstract setStrip(strip: number, usual: number): void;
}
