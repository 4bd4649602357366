import { type ECardSuit, flushesBySuit } from "../rules";
import { toHand, toTip } from "./bind";
import type { Card } from "./Card";
import type { PlayTipInfo } from "./PlayTipInfo";

export class StraightsCardTools {
  /** All straight flushes. Suits with too few cards are missing; others may have an empty list. */
  static findFlushStraightsGroupBySuit(cards: readonly Card[]): Map<ECardSuit, PlayTipInfo[]> {
    const found = [...flushesBySuit(toHand(cards))];
    return new Map(found.map(([suit, plays]) => [suit, plays.map((play) => toTip(play, cards))]));
  }
}
