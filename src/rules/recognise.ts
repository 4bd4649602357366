import { bombs } from "./bombs";
import type { Deal } from "./deal";
import { fullHouses } from "./fullHouses";
import { type Hand, handOf, pickUp } from "./hand";
import { ECardType, type Play, type PlayCard } from "./play";
import { consecutiveBombs, plates, straights, threePairs } from "./runs";
import { pairs, singles, triples } from "./sets";

export type Finder = (hand: Hand) => Play[];

/** As many cards as a player is dealt. */
const MOST_CARDS = 27;

/** What so many cards may be when they are no bomb, the preferred reading first. */
const READINGS: Readonly<Record<number, readonly Finder[]>> = {
  1: [singles],
  2: [pairs],
  3: [triples],
  5: [fullHouses, straights],
  6: [plates, threePairs],
};

/**
 * The one play that all the cards make together. Six cards with wild ones can be a plate and three pairs at once:
 * they are a plate, unless another play than a plate has to be beaten.
 */
export const recognise = (cards: readonly number[], deal: Deal, against = ECardType.eInvalid) =>
  cards.length <= MOST_CARDS ? recogniseAll(pickUp(cards, deal), cards.length, deal, against) : undefined;

/** A play on the table: its wild cards have become the cards they stood for, so none counts as wild again. */
export const recogniseTable = (cards: readonly number[], deal: Deal): Play | undefined =>
  recogniseAll(
    pickUp(cards, deal).map((card) => ({ ...card, wild: false })),
    cards.length,
    deal,
  ) ?? recognise(cards, deal);

export function recogniseAll(
  cards: readonly PlayCard[],
  size: number,
  deal: Deal,
  against = ECardType.eInvalid,
) {
  const hand = handOf(cards, deal);
  const platesAllowed = against === ECardType.eInvalid || against === ECardType.eTHREES;
  for (const find of [consecutiveBombs, bombs, ...(READINGS[size] ?? [])]) {
    if (find === plates && !platesAllowed) continue;
    const plays = find(hand).filter((play) => play.size === size);
    if (plays.length > 0) return plays.reduce((best, play) => (play.value > best.value ? play : best));
  }
  return undefined;
}
