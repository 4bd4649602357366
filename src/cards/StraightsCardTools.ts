import { type ECardSuit, flushes, flushesBySuit, straights } from "../rules";
import { bind, toHand, toTip } from "./bind";
import type { Card } from "./Card";
import type { PlayTipInfo } from "./PlayTipInfo";

export class StraightsCardTools {
  static readonly findAllOnlyRegularStraights = bind(straights);
  static readonly findAllFlushStraights = bind(flushes);

  /** All straight flushes. Suits with too few cards are missing; others may have an empty list. */
  static findFlushStraightsGroupBySuit(cards: readonly Card[]): Map<ECardSuit, PlayTipInfo[]> {
    const found = [...flushesBySuit(toHand(cards))];
    return new Map(found.map(([suit, plays]) => [suit, plays.map((play) => toTip(play, cards))]));
  }
}
