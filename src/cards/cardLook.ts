/*
 * Holds the tables from which a card's face is put together: where each part lies and which
 * picture it shows. A box gives left, top, width and height on the face, and LETTERS names only
 * the parts whose boxes differ in the own hand. Pictures are looked up by rank, by suit or by the
 * type of an arranged group. These picture tables are partial, so a key without an entry, such as
 * eInvalid for loose cards in FLAGS, gives undefined.
 */
import type { PictureName, PlaceBox } from "../engine";
import { ECardNumber, ECardSuit } from "../rules";
import { ESortCardType } from "./arrangement";

const WHOLE: PlaceBox = [0, 0, 119, 158];
/**
 * Reaches from 122 to 152 of the height of 158. The big suit, from 82 to 146, overlaps it, so
 * cardTypeFlag has to come after suit_big in PARTS to lie in front.
 */
const FOOT: PlaceBox = [11, 122, 84, 30];

/** What lies on the face of a card, which is 119 x 158, from the back to the front. */
export const PARTS = {
  num: [7, 6, 35, 42],
  suit_small: [46, 13, 28, 28],
  suit_big: [45, 82, 64, 64],
  flag_level: [74, 14, 26, 26],
  flag_laizi: WHOLE,
  cardGreyFlag: WHOLE,
  cardTypeFlag: FOOT,
  flag_hook: [42, 120, 34, 34],
} as const satisfies Record<string, PlaceBox>;
/**
 * The names stay exact because PARTS is checked with `satisfies`; a type annotation would widen
 * them to any string, and LETTERS could then name a part that does not exist.
 */
export type Part = keyof typeof PARTS;

/** Letters and suits of the own hand, in the size that the player has chosen. */
export const LETTERS: Record<"normal" | "big", Partial<Record<Part, PlaceBox>>> = {
  normal: { num: [7, 7, 33.25, 39.9] },
  big: { num: [6, 5, 40.25, 48.3], suit_small: [50, 15, 28, 28], suit_big: [39, 74, 73.6, 73.6] },
};

/**
 * Jokers have no entry here but one in FACES, and no rank stands in both tables.
 */
export const RANKS: Partial<Record<ECardNumber, PictureName>> = {
  [ECardNumber.eR2]: "cards/rank-2",
  [ECardNumber.eR3]: "cards/rank-3",
  [ECardNumber.eR4]: "cards/rank-4",
  [ECardNumber.eR5]: "cards/rank-5",
  [ECardNumber.eR6]: "cards/rank-6",
  [ECardNumber.eR7]: "cards/rank-7",
  [ECardNumber.eR8]: "cards/rank-8",
  [ECardNumber.eR9]: "cards/rank-9",
  [ECardNumber.eR10]: "cards/rank-10",
  [ECardNumber.eRJ]: "cards/rank-j",
  [ECardNumber.eRQ]: "cards/rank-q",
  [ECardNumber.eRK]: "cards/rank-k",
  [ECardNumber.eRA]: "cards/rank-a",
};

export const FACES: Partial<Record<ECardNumber, PictureName>> = {
  [ECardNumber.eBlackJoker]: "cards/joker-black",
  [ECardNumber.eRedJoker]: "cards/joker-red",
};

/**
 * An entry that overrides another replaces it whole, so it has to repeat the colour too.
 */
interface SuitLook {
  big: PictureName;
  small: PictureName;
  color: string;
}

const RED = "#9B0000";
const BLACK = "#000000";

/**
 * FOUR_COLOURS spreads this table and replaces diamond and club alone: a change to heart or spade
 * here shows in both styles.
 */
export const SUITS: Partial<Record<ECardSuit, SuitLook>> = {
  [ECardSuit.eDiamond]: { big: "cards/suit-diamond", small: "cards/suit-diamond-small", color: RED },
  [ECardSuit.eClub]: { big: "cards/suit-club", small: "cards/suit-club-small", color: BLACK },
  [ECardSuit.eHeart]: { big: "cards/suit-heart", small: "cards/suit-heart-small", color: RED },
  [ECardSuit.eSpade]: { big: "cards/suit-spade", small: "cards/suit-spade-small", color: BLACK },
};

/** In the second style each suit has a colour of its own. */
export const FOUR_COLOURS: typeof SUITS = {
  ...SUITS,
  [ECardSuit.eDiamond]: {
    big: "cards/suit-diamond-blue",
    small: "cards/suit-diamond-blue-small",
    color: RED,
  },
  [ECardSuit.eClub]: { big: "cards/suit-club-green", small: "cards/suit-club-green-small", color: BLACK },
};

/** What stands at the foot of an arranged group's first card. */
export const FLAGS: Partial<Record<ESortCardType, PictureName>> = {
  [ESortCardType.eTHREE_PAIR]: "cards/flag-full",
  [ESortCardType.ePAIRS]: "cards/flag-pairs",
  [ESortCardType.eTHREES]: "cards/flag-plate",
  [ESortCardType.eSEQ]: "cards/flag-straight",
  [ESortCardType.eFLUSH]: "cards/flag-flush",
  [ESortCardType.eROCKET]: "cards/flag-rocket",
  [ESortCardType.eBOMB_4]: "cards/flag-bomb-4",
  [ESortCardType.eBOMB_5]: "cards/flag-bomb-5",
  [ESortCardType.eBOMB_6]: "cards/flag-bomb-6",
  [ESortCardType.eBOMB_7]: "cards/flag-bomb-7",
  [ESortCardType.eBOMB_8]: "cards/flag-bomb-8",
  [ESortCardType.eBOMB_9]: "cards/flag-bomb-9",
  [ESortCardType.eBOMB_10]: "cards/flag-bomb-10",
  [ESortCardType.eBOMB_S2]: "cards/flag-chain-2",
  [ESortCardType.eBOMB_S3]: "cards/flag-chain-3",
  [ESortCardType.eBOMB_S4]: "cards/flag-chain-4",
  [ESortCardType.eBOMB_S5]: "cards/flag-chain-5",
  [ESortCardType.eBOMB_S6]: "cards/flag-chain-6",
};
