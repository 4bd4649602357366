import { bombs } from "./bombs";
import type { CardByte } from "./cards";
import type { DealRules } from "./deal";
import { fullHouses } from "./fullHouses";
import { type Finder, FULL_HAND, type Hand, handOf, pickUp, playCardsOf } from "./hand";
import { pairs, singles, triples } from "./ofAKind";
import { ECardType, type Play } from "./play";
import { consecutiveBombs, plates, straights, threePairs } from "./runs";

/** The longest run, of consecutive bombs, has six ranks. */
const MOST_RANKS = 6;

/** What so many cards may be when they are no bomb, the preferred reading first. */
const READINGS: Readonly<Record<number, readonly Finder[]>> = {
  1: [singles],
  2: [pairs],
  3: [triples],
  5: [fullHouses, straights],
  6: [plates, threePairs],
};

/** With wild cards, six cards can be both a plate and three pairs: they are what the table asks for. */
function readings(size: number, against: ECardType): readonly Finder[] {
  const onlyPairs = size === 6 && against !== ECardType.eInvalid && against !== ECardType.eTHREES;
  return onlyPairs ? [threePairs] : (READINGS[size] ?? []);
}

/** The one play that all cards of the hand make together, if they make one. */
export function readWhole(hand: Hand, against: ECardType = ECardType.eInvalid): Play | undefined {
  if (hand.size > FULL_HAND || hand.ranks.size > MOST_RANKS) return undefined;
  for (const find of [consecutiveBombs, bombs, ...readings(hand.size, against)]) {
    const plays = find(hand).filter(({ size }) => size === hand.size);
    if (plays.length > 0) return plays.reduce((best, play) => (play.value > best.value ? play : best));
  }
  return undefined;
}

/** Recognises a selection that is to be played on a play of the type `against`, or to lead. */
export const recognise = (cards: readonly CardByte[], deal: DealRules, against?: ECardType) =>
  readWhole(pickUp(cards, deal), against);

/**
 * Recognises the play on the table from its cards as they were counted. Its wild cards have become the cards that
 * they stood for; one that stood for a heart level card must not be taken for wild again. Only cards that make no
 * play this way are read like a selection.
 */
export function recogniseTable(cards: readonly CardByte[], deal: DealRules): Play | undefined {
  const counted = playCardsOf(cards, deal).map((card) => ({ ...card, wild: false }));
  return readWhole(handOf(counted, deal)) ?? recognise(cards, deal);
}
