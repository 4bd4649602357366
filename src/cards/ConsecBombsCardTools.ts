import { CONSEC_NUM_TO_BOMB_TYPE, consecutiveBombs, groupBy } from "../rules";
import { bind } from "./bind";
import type { Card } from "./Card";
import { currentDeal } from "./deal";
import type { PlayTipInfo } from "./PlayTipInfo";

/** The play types and the arrangement types of consecutive bombs have the same values. */
export const BOMB_TYPE_TO_CONSEC_NUM: Readonly<Record<number, number>> = Object.fromEntries(
  Object.entries(CONSEC_NUM_TO_BOMB_TYPE).map(([ranks, type]) => [type, Number(ranks)]),
);

/** Adjacent bombs of equal size, played as one. */
export class ConsecBombsCardTools {
  /** The strongest first. */
  static readonly findAllSeqBomb = bind(consecutiveBombs);

  static get isSupportSeqBomb(): boolean {
    return currentDeal().bombSequence;
  }

  static isSeqBomb(type: number): boolean {
    return type in BOMB_TYPE_TO_CONSEC_NUM;
  }

  /** The number of ranks, 0 for other types. */
  static getConsecCnt(type: number): number {
    return BOMB_TYPE_TO_CONSEC_NUM[type] ?? 0;
  }

  /** The cards of each rank, 0 for other types. */
  static getBombSize(type: number, cardCount: number): number {
    const ranks = ConsecBombsCardTools.getConsecCnt(type);
    return ranks ? cardCount / ranks : 0;
  }

  /** The strongest one, on request only if the hand already shows it as adjacent columns of equal height. */
  static findBestSeqBomb(cards: readonly Card[], laidOut = false): PlayTipInfo | undefined {
    const bombs = ConsecBombsCardTools.findAllSeqBomb(cards);
    return laidOut ? bombs.find((bomb) => standsInColumns(bomb.cards)) : bombs[0];
  }
}

function standsInColumns(cards: readonly Card[]): boolean {
  const columns = [...groupBy(cards, ({ col }) => col)];
  return columns.every(
    ([col, column], i) =>
      (i === 0 || Math.abs(col - columns[i - 1]![0]) === 1) &&
      column.length === columns[0]![1].length &&
      column.some(({ row }) => row === 1),
  );
}
