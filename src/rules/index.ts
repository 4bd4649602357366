/**
 * The rules of the game, for whoever plays or judges it. Cards are bytes. `recognise` tells what a selection is,
 * `beats` whether it may be played, `hints` what a hand could play. Below them, the finders list all plays of one
 * kind; each says which cards a play needs, and `compose` lets wild cards fill the gaps.
 */
export { beats, byPower } from "./beats";
export { bombs } from "./bombs";
export { type CardByte, cardOf, DECK, ECardNumber, ECardSuit, RED_JOKER, rankOf, suitOf } from "./cards";
export { type DealRules, isWild, worth } from "./deal";
export { fullHouses } from "./fullHouses";
export { groupBy } from "./groupBy";
export { type Finder, pickUp } from "./hand";
export { hints, type Layout } from "./hints";
export { pairs, singles, triples } from "./ofAKind";
export { ECardType, type Play, SMALLEST_BOMB, type Strength } from "./play";
export { recognise, recogniseTable } from "./recognise";
export {
  CONSEC_NUM_TO_BOMB_TYPE,
  consecutiveBombs,
  flushes,
  flushesBySuit,
  plates,
  straights,
  threePairs,
} from "./runs";
