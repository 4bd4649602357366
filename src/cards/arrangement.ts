import { type CardByte, ECardType } from "../rules";
import type { Values } from "../wire/values";
import type { Card } from "./Card";

/** What a group of arranged cards is. The hand shows the groups in this order, the highest first. */
export const ESortCardType = {
  eTHREE_PAIR: 1,
  ePAIRS: 2,
  eTHREES: 3,
  eSEQ: 4,
  /** Loose cards stand between the bombs and the ordinary groups. */
  eInvalid: 5,
  eBOMB_4: 9,
  eBOMB_5: 10,
  eFLUSH: 11,
  eBOMB_6: 12,
  eBOMB_7: 13,
  eBOMB_8: 14,
  eBOMB_9: 15,
  eBOMB_10: 16,
  eBOMB_S2: 17,
  eBOMB_S3: 18,
  eBOMB_S4: 19,
  eBOMB_S5: 20,
  eBOMB_S6: 21,
  eROCKET: 100,
} as const;
export type ESortCardType = Values<typeof ESortCardType>;

const SORT_TYPES: Readonly<Record<number, ESortCardType>> = {
  [ECardType.ePAIRS]: ESortCardType.ePAIRS,
  [ECardType.eTHREES]: ESortCardType.eTHREES,
  [ECardType.eTHREE_PAIR]: ESortCardType.eTHREE_PAIR,
  [ECardType.eSEQ]: ESortCardType.eSEQ,
  [ECardType.eFLUSH_BOMB]: ESortCardType.eFLUSH,
  [ECardType.eROCKET_BOMB]: ESortCardType.eROCKET,
  [ECardType.eBOMB_S2]: ESortCardType.eBOMB_S2,
  [ECardType.eBOMB_S3]: ESortCardType.eBOMB_S3,
  [ECardType.eBOMB_S4]: ESortCardType.eBOMB_S4,
  [ECardType.eBOMB_S5]: ESortCardType.eBOMB_S5,
  [ECardType.eBOMB_S6]: ESortCardType.eBOMB_S6,
};

const BOMB_SORT_TYPES: Readonly<Record<number, ESortCardType>> = {
  4: ESortCardType.eBOMB_4,
  5: ESortCardType.eBOMB_5,
  6: ESortCardType.eBOMB_6,
  7: ESortCardType.eBOMB_7,
  8: ESortCardType.eBOMB_8,
  9: ESortCardType.eBOMB_9,
  10: ESortCardType.eBOMB_10,
};

/** What a play of so many cards is as a group; singles, pairs and triples are never arranged. */
export function cardTypeToSortType(type: number, cardCount: number): ESortCardType {
  const sortType = type === ECardType.eBOMB ? BOMB_SORT_TYPES[cardCount] : SORT_TYPES[type];
  return sortType ?? ESortCardType.eInvalid;
}

/** What all cards of an arranged group know of it. */
export interface SortInfo {
  cardType: ESortCardType;
  maxNum: number;
  /** Positive and larger for a later group; 0 for loose cards. */
  key: number;
  pokerCnt: number;
}

/** A place of the hand with its card. */
export interface HandSlot {
  readonly cardValue: CardByte;
  readonly cardNum: number;
  readonly cardSuit: number;
  cardName: string;
  /** Columns count from 0 at the left, rows from 1 at the foot. */
  col: number;
  row: number;
  readonly sortCardType: ESortCardType;
  readonly sortMaxNum: number;
  readonly sortKey: number;
  readonly sortCardsCnt: number;
  /** What shows the slot. */
  readonly node: { destroy(): void };
  getCard(): Card;
  /** A wild card that turns loose stands for nothing any more. */
  setCardSortInfo(type: ESortCardType, maxNum?: number, key?: number, pokerCnt?: number): void;
}

export const isLoose = ({ sortCardType }: HandSlot) => sortCardType === ESortCardType.eInvalid;
