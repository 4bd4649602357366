import { type CardByte, cardOf, ECardNumber, ECardSuit } from "./cards";

/** By what the cards of a deal are judged. */
export interface DealRules {
  /** The rank, 2 to 14, whose cards outrank the aces; in hearts they are wild. */
  level: number;
  /** Adjacent bombs of equal size may be played as one, which beats everything else. */
  bombSequence: boolean;
}

export const isWild = (card: CardByte, { level }: DealRules) => card === cardOf(level, ECardSuit.eHeart);

/** What a rank counts outside runs. */
export const worth = (rank: ECardNumber, { level }: DealRules): ECardNumber =>
  rank === level ? ECardNumber.eRLevel : rank;
