import { ECardNumber, ECardSuit, suitOf } from "./cards";
import { compose, type Place } from "./compose";
import { groupBy } from "./groupBy";
import { type Hand, handOf } from "./hand";
import { ECardType, type Play, SMALLEST_BOMB } from "./play";

/** Adjacent ranks with the same number of cards of each. */
interface Shape {
  type: ECardType;
  ranks: number;
  each: number;
  /** Ranks of four and more cards stay whole; wild cards take their place. */
  sparesBombs?: boolean;
}

const THREE_PAIRS: Shape = { type: ECardType.ePAIRS, ranks: 3, each: 2, sparesBombs: true };
const PLATE: Shape = { type: ECardType.eTHREES, ranks: 2, each: 3, sparesBombs: true };
const STRAIGHT: Shape = { type: ECardType.eSEQ, ranks: 5, each: 1 };

export const CONSEC_NUM_TO_BOMB_TYPE: Readonly<Record<number, ECardType>> = {
  2: ECardType.eBOMB_S2,
  3: ECardType.eBOMB_S3,
  4: ECardType.eBOMB_S4,
  5: ECardType.eBOMB_S5,
  6: ECardType.eBOMB_S6,
};

/** From the strongest to the weakest: more ranks count first, then more cards of each. */
const CONSECUTIVE_BOMBS: readonly Shape[] = [6, 5, 4, 3, 2].flatMap((ranks) =>
  [9, 8, 7, 6, 5, 4].map((each) => ({ type: CONSEC_NUM_TO_BOMB_TYPE[ranks]!, ranks, each })),
);

export const threePairs = (hand: Hand) => runs(hand, THREE_PAIRS).sort(naturalFirst);
export const plates = (hand: Hand) => runs(hand, PLATE).sort(naturalFirst);

/** A straight whose cards happen to share a suit counts as the straight flush that it is. */
export const straights = (hand: Hand) =>
  runs({ ...hand, ranks: new Map([...hand.ranks].sort(([a], [b]) => a - b)) }, STRAIGHT);

export function consecutiveBombs(hand: Hand): Play[] {
  if (!hand.deal.bombSequence) return [];
  // Nearly every shape is out at a glance: too few ranks come close to its size.
  const reach = [...hand.ranks.values()].map((held) => held.length + hand.wild.length);
  const possible = CONSECUTIVE_BOMBS.filter(
    ({ ranks, each }) => reach.filter((count) => count >= each).length >= ranks,
  );
  return possible.flatMap((shape) => runs(hand, shape).sort((a, b) => b.value - a.value));
}

/** The straight flushes of each suit that has cards enough for one. */
export function flushesBySuit({ deal, plain, wild }: Hand): Map<ECardSuit, Play[]> {
  const flushes = new Map<ECardSuit, Play[]>();
  for (const [suit, cards] of groupBy(plain, ({ card }) => suitOf(card))) {
    if (suit === ECardSuit.eJoker || cards.length + wild.length < STRAIGHT.ranks) continue;
    flushes.set(suit, runs(handOf([...cards, ...wild], deal), STRAIGHT));
  }
  return flushes;
}

export const flushes = (hand: Hand) =>
  [...flushesBySuit(hand).values()].flat().sort((a, b) => a.value - b.value);

const naturalFirst = (a: Play, b: Play) => Number(a.wild) - Number(b.wild) || a.value - b.value;

/** Every run of the shape that the hand can fill, those without wild cards first. */
function runs(hand: Hand, shape: Shape): Play[] {
  const plays = [...starts(hand, shape)].map((start) => runFrom(start, hand, shape)).filter((play) => !!play);
  return [...plays.filter((play) => !play.wild), ...plays.filter((play) => play.wild)];
}

/**
 * Runs start at the ranks that are held, in the order of the hand. A rank too high for a run of its own belongs to the one
 * that ends with the ace, and the ace to the lowest one as well.
 */
function starts({ ranks }: Hand, shape: Shape): Set<ECardNumber> {
  const highest = ECardNumber.eRA - shape.ranks + 1;
  const found = new Set<ECardNumber>();
  for (const rank of ranks.keys()) {
    if (rank === ECardNumber.eRA) found.add(ECardNumber.eR1);
    if (rank <= ECardNumber.eRA) found.add(Math.min(rank, highest));
  }
  return found;
}

function runFrom(
  start: ECardNumber,
  hand: Hand,
  { type, ranks, each, sparesBombs }: Shape,
): Play | undefined {
  const places: Place[] = [];
  let suit: ECardSuit = ECardSuit.eInvalid;
  for (let rank = start; rank < start + ranks; rank++) {
    const natural = rank === ECardNumber.eR1 ? ECardNumber.eRA : rank;
    const held = hand.ranks.get(natural) ?? [];
    if (held[0]) suit ||= suitOf(held[0].card);
    places.push({ rank: natural, size: each, held: sparesBombs && held.length >= SMALLEST_BOMB ? [] : held });
  }

  const play = compose(hand, type, start + ranks - 1, places, suit);
  if (play?.type === ECardType.eSEQ && play.cards.every(({ card }) => suitOf(card) === suit)) {
    play.type = ECardType.eFLUSH_BOMB;
  }
  return play;
}
