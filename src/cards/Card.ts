import { type CardByte, ECardNumber, ECardSuit, rankOf, suitOf } from "../rules";
import { currentDeal } from "./deal";

/** One playing card. It keeps the level marks of the deal in which it was made. */
export class Card {
  readonly suit: ECardSuit;
  readonly num: ECardNumber;
  readonly isLevelCard: boolean;
  /** A wild card: a level card of hearts. */
  readonly isLaizi: boolean;

  /** Where the card lies in the hand: the name of its slot, its row and its column. */
  name = "";
  row = 0;
  col = 0;
  isClickEnable = true;

  private standsFor: CardByte = 0;

  constructor(readonly cardValue: CardByte) {
    this.suit = suitOf(cardValue);
    this.num = rankOf(cardValue);
    this.isLevelCard = this.num === currentDeal().level;
    this.isLaizi = this.isLevelCard && this.suit === ECardSuit.eHeart;
  }

  /** What the card counts outside runs. */
  get worth(): ECardNumber {
    return this.isLevelCard ? ECardNumber.eRLevel : this.num;
  }

  /** The card that this one stands for, 0 for none. */
  get changeValue() {
    return this.standsFor;
  }

  set laiziValue(cardValue: CardByte) {
    this.standsFor = cardValue;
  }

  get changeNum(): ECardNumber {
    return this.standsFor ? rankOf(this.standsFor) : this.num;
  }

  get changeSuit(): ECardSuit {
    return this.standsFor ? suitOf(this.standsFor) : this.suit;
  }
}
