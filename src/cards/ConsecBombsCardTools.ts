import { CONSEC_NUM_TO_BOMB_TYPE, consecutiveBombs } from "../rules";
import { bind } from "./bind";

/** The ranks of each type. The play types and the arrangement types of consecutive bombs have the same values. */
export const BOMB_TYPE_TO_CONSEC_NUM: Readonly<Record<number, number>> = Object.fromEntries(
  Object.entries(CONSEC_NUM_TO_BOMB_TYPE).map(([ranks, type]) => [type, Number(ranks)]),
);

/** Adjacent bombs of equal size, played as one. */
export class ConsecBombsCardTools {
  /** The strongest first; none outside their own play type. */
  static readonly findAllSeqBomb = bind(consecutiveBombs);

  static isSeqBomb(type: number): boolean {
    return type in BOMB_TYPE_TO_CONSEC_NUM;
  }

  /** The cards of each rank, 0 for other types. */
  static getBombSize(type: number, cardCount: number): number {
    const ranks = BOMB_TYPE_TO_CONSEC_NUM[type];
    return ranks ? cardCount / ranks : 0;
  }
}
