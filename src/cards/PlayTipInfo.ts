import { ECardNumber, ECardType } from "../rules";
import type { Card } from "./Card";

/** A play of the current deal: what a selection is, or what a hand could play. Without arguments it is none. */
export class PlayTipInfo {
  /** The ranks of `cards`, with `eLaizi` for those that a wild card stands for. */
  readonly cardNums: readonly ECardNumber[];

  /** `cards` are the cards as they count, and `srcCards` the hand cards behind them, one for one. */
  constructor(
    readonly cardType: ECardType = ECardType.eInvalid,
    readonly maxNum: ECardNumber = ECardNumber.eInvalid,
    readonly cards: readonly Card[] = [],
    readonly srcCards: readonly Card[] = [],
  ) {
    this.cardNums = cards.map((card) => (card.changeValue ? ECardNumber.eLaizi : card.num));
  }

  /** The wild cards of the hand learn what they stand for, and show and sort as that from then on. */
  tellWildCards() {
    this.srcCards.forEach((card, i) => {
      if (card.isLaizi) card.laiziValue = this.cards[i]!.changeValue;
    });
  }
}
