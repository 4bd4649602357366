import { type ECardSuit, ECardType, flushes, flushesBySuit, straights } from "../rules";
import { bind, toHand, toTip } from "./bind";
import type { Card } from "./Card";
import type { PlayTipInfo } from "./PlayTipInfo";

const FIVE = 5;

export class StraightsCardTools {
  static readonly findAllOnlyRegularStraights = bind(straights);
  static readonly findAllFlushStraights = bind(flushes);

  /** Suits with too few cards are missing; others may have an empty list. */
  static findFlushStraightsGroupBySuit(cards: readonly Card[]): Map<ECardSuit, PlayTipInfo[]> {
    const found = [...flushesBySuit(toHand(cards))];
    return new Map(found.map(([suit, plays]) => [suit, plays.map((play) => toTip(play, cards))]));
  }

  /** The straight or straight flush that five cards form. */
  static getBestStraightSuggestion(cards: readonly Card[]): PlayTipInfo | undefined {
    return cards.length === FIVE ? StraightsCardTools.findAllOnlyRegularStraights(cards)[0] : undefined;
  }

  static isFlush({ cardType }: PlayTipInfo): boolean {
    return cardType === ECardType.eFLUSH_BOMB;
  }
}
