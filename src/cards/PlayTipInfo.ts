import { ECardNumber, ECardType } from "../rules";
import type { Card } from "./Card";

/** A play of the current deal: what a selection is, or what a hand could play. */
export class PlayTipInfo {
  readonly pokerCnt: number;
  /** The ranks of `cards`, with `eLaizi` for those that a wild card stands for. */
  readonly cardNums: readonly ECardNumber[];
  /** The worth of the pair in a triple with a pair. */
  pairNum: ECardNumber = ECardNumber.eInvalid;
  /** The play breaks up cards of equal rank or takes a wild card. */
  isSplit = false;

  /**
   * `cards` are the cards as they count, `srcCards` the hand cards they came from. With `writeBack` the wild cards of
   * the hand learn what they stand for, and show and sort as that from then on.
   */
  constructor(
    readonly cardType: ECardType = ECardType.eInvalid,
    readonly maxNum: ECardNumber = ECardNumber.eInvalid,
    readonly cards: readonly Card[] = [],
    readonly srcCards: readonly Card[] = [],
    writeBack = true,
  ) {
    this.pokerCnt = cards.length;
    this.cardNums = cards.map((card) => (card.changeValue ? ECardNumber.eLaizi : card.num));
    if (writeBack) this.#tellWildCards();
  }

  get includeLaizi() {
    return this.cardNums.includes(ECardNumber.eLaizi);
  }

  #tellWildCards() {
    const standIns = this.cards.filter((card) => card.changeValue);
    const wild = this.srcCards.filter((card) => card.isLaizi);
    standIns.slice(0, wild.length).forEach((card, i) => {
      wild[i]!.laiziValue = card.changeValue;
    });
  }
}
