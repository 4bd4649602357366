export const ECardSuit = {
  eInvalid: 0,
  eDiamond: 1,
  eClub: 2,
  eHeart: 3,
  eSpade: 4,
  eJoker: 5,
} as const;
export type ECardSuit = number;

export const ECardNumber = {
  eInvalid: 0,
  /** The ace at the bottom of a run. */
  eR1: 1,
  eR2: 2,
  eR3: 3,
  eR4: 4,
  eR5: 5,
  eR6: 6,
  eR7: 7,
  eR8: 8,
  eR9: 9,
  eR10: 10,
  eRJ: 11,
  eRQ: 12,
  eRK: 13,
  eRA: 14,
  /** What a level card is worth outside runs. */
  eRLevel: 15,
  eBlackJoker: 16,
  eRedJoker: 17,
  /** A wild card that stands for another card. */
  eLaizi: 18,
} as const;
/** Ranks are added and subtracted, so the type takes any number. */
export type ECardNumber = number;

/** Its suit in the high four bits; 1 to 12 for the ranks 3 to A and 13 for the 2 below. */
export type CardByte = number;

const TWO = 13;
const BLACK_JOKER: CardByte = 0x51;
export const RED_JOKER: CardByte = 0x52;

export const suitOf = (card: CardByte): ECardSuit => card >> 4;

/** `eInvalid` for a byte that is no card. */
export function rankOf(card: CardByte): ECardNumber {
  const suit = suitOf(card);
  const place = card & 0xf;
  if (suit === ECardSuit.eJoker) {
    return card === RED_JOKER ? ECardNumber.eRedJoker : ECardNumber.eBlackJoker;
  }
  if (suit < ECardSuit.eDiamond || suit > ECardSuit.eJoker || place < 1 || place > TWO) {
    return ECardNumber.eInvalid;
  }
  return place === TWO ? ECardNumber.eR2 : place + 2;
}

/** The card of a suited rank from 2 to A. */
export const cardOf = (rank: ECardNumber, suit: ECardSuit): CardByte =>
  (suit << 4) | (rank === ECardNumber.eR2 ? TWO : rank - 2);

/** Two decks with their jokers. */
export const DECK: readonly CardByte[] = [
  ...[ECardSuit.eDiamond, ECardSuit.eClub, ECardSuit.eHeart, ECardSuit.eSpade].flatMap((suit) =>
    Array.from({ length: TWO }, (_, i) => cardOf(ECardNumber.eR2 + i, suit)),
  ),
  BLACK_JOKER,
  RED_JOKER,
].flatMap((card) => [card, card]);
