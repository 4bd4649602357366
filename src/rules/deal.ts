import { type CardByte, cardOf, ECardNumber, ECardSuit } from "./cards";

/** What the rules must know of the deal that is played. */
export interface Deal {
  /** The rank, 2 to 14, whose cards outrank the aces; in hearts they are wild. */
  level: number;
  /** Adjacent bombs of equal size may be played as one, which beats everything else. */
  bombSequence: boolean;
}

export const isWild = (card: CardByte, { level }: Deal): boolean => card === cardOf(level, ECardSuit.eHeart);

/** What a rank counts outside runs. */
export const worth = (rank: ECardNumber, { level }: Deal): ECardNumber =>
  rank === level ? ECardNumber.eRLevel : rank;
