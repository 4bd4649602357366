import {
  type DealRules,
  ECardNumber,
  ECardSuit,
  ECardType,
  isWild,
  rankOf,
  SMALLEST_BOMB,
  suitOf,
  worth,
} from "../../../src/rules";
import { chainBombs } from "./chainBombs";
import type { Group } from "./Group";

const { eR1, eR2, eRA, eRLevel, eBlackJoker, eRedJoker } = ECardNumber;
const { eONE, ePAIR, eTHREE, eTHREE_PAIR, ePAIRS, eTHREES, eSEQ, eBOMB, eFLUSH_BOMB, eROCKET_BOMB } =
  ECardType;

const STRAIGHT = 5;
/** So many cards without company are worth a straight that breaks up pairs. */
const LONELY = 3;
/** A pair from here on is better kept than spent on a triple. */
const SMALL_PAIR = ECardNumber.eRA;

const SUITS = [ECardSuit.eDiamond, ECardSuit.eClub, ECardSuit.eHeart, ECardSuit.eSpade];

interface Run {
  top: number;
  ranks: readonly number[];
}

/** The runs of so many ranks, the highest first. In the lowest the ace stands below the 2. */
const runsOf = (length: number): Run[] =>
  Array.from({ length: eRA - length + 1 }, (_, i) => {
    const top = eRA - i;
    return { top, ranks: Array.from({ length }, (_, below) => (top - below === eR1 ? eRA : top - below)) };
  });

const STRAIGHTS = runsOf(STRAIGHT);
const PLATES = runsOf(2);
const THREE_PAIRS = runsOf(3);

/** Cards that have no group yet: a list for each rank, and the wild ones. */
interface Loose {
  deal: DealRules;
  ranks: number[][];
  wild: number[];
}

/**
 * Sorts a hand as players do: bombs first, then runs for cards that have no company, then what is left by rank. Each
 * step takes its cards away from the next ones.
 */
export function arrange(hand: readonly number[], deal: DealRules): Group[] {
  const loose: Loose = { deal, ranks: Array.from({ length: eRedJoker + 1 }, () => []), wild: [] };
  for (const card of hand) (isWild(card, deal) ? loose.wild : loose.ranks[rankOf(card)]!).push(card);
  const groups = steps.flatMap((step) => step(loose));
  return deal.bombSequence ? chainBombs(groups, deal) : groups;
}

const steps: ((loose: Loose) => Group[])[] = [
  fourJokers,
  bombs,
  straightFlushes,
  straights,
  (loose) => takeRuns(loose, eTHREES, PLATES, 3),
  (loose) => takeRuns(loose, ePAIRS, THREE_PAIRS, 2),
  bombsWithWildCards,
  fullHouses,
  whatIsLeft,
];

function fourJokers({ ranks }: Loose): Group[] {
  const jokers = [...ranks[eBlackJoker]!, ...ranks[eRedJoker]!];
  if (jokers.length < SMALLEST_BOMB) return [];
  ranks[eBlackJoker] = [];
  ranks[eRedJoker] = [];
  return [{ type: eROCKET_BOMB, value: eRedJoker, size: jokers.length, cards: jokers }];
}

function bombs(loose: Loose): Group[] {
  return ranksOf(loose, (held) => held.length >= SMALLEST_BOMB).map((rank) => takeRank(loose, eBOMB, rank));
}

function straightFlushes({ ranks }: Loose): Group[] {
  return SUITS.flatMap((suit) => {
    const held = ranks.map((cards) => cards.find((card) => suitOf(card) === suit));
    const run = STRAIGHTS.find(({ ranks }) => ranks.every((rank) => held[rank]));
    if (!run) return [];
    const cards = run.ranks.map((rank) => held[rank]!);
    for (const card of cards) ranks[rankOf(card)]!.splice(ranks[rankOf(card)]!.indexOf(card), 1);
    return [{ type: eFLUSH_BOMB, value: run.top, size: STRAIGHT, cards }];
  });
}

/** The straights that relieve the hand of the most lonely cards, as long as they are worth it. */
function straights(loose: Loose): Group[] {
  const [best] = STRAIGHTS.toSorted((a, b) => lonelyIn(loose, b) - lonelyIn(loose, a)) as [Run];
  if (lonelyIn(loose, best) < LONELY) return [];
  const cards = best.ranks.map((rank) => loose.ranks[rank]!.pop()!);
  return [{ type: eSEQ, value: best.top, size: STRAIGHT, cards }, ...straights(loose)];
}

/** How many of the run's ranks have a single card; none when one is missing. */
function lonelyIn({ ranks }: Loose, run: Run): number {
  let lonely = 0;
  for (const rank of run.ranks) {
    if (!ranks[rank]!.length) return 0;
    if (ranks[rank]!.length === 1) lonely += 1;
  }
  return lonely;
}

/** Adjacent ranks that have just as many cards as they need. */
function takeRuns({ ranks }: Loose, type: Group["type"], runs: readonly Run[], each: number): Group[] {
  return runs.flatMap((run) => {
    if (!run.ranks.every((rank) => ranks[rank]!.length === each)) return [];
    const cards = run.ranks.flatMap((rank) => ranks[rank]!.splice(0));
    return [{ type, value: run.top, size: cards.length, cards }];
  });
}

/** A wild card is at its best as the fourth of a triple. */
function bombsWithWildCards(loose: Loose): Group[] {
  const triples = ranksOf(loose, (held, rank) => held.length === 3 && rank <= eRA).reverse();
  return triples.slice(0, loose.wild.length).map((rank) => {
    loose.ranks[rank]!.push(loose.wild.pop()!);
    return takeRank(loose, eBOMB, rank);
  });
}

function fullHouses(loose: Loose): Group[] {
  const triples = ranksOf(loose, (held) => held.length === 3);
  const pairs = ranksOf(loose, (held, rank) => held.length === 2 && worth(rank, loose.deal) < SMALL_PAIR);
  return triples.slice(0, pairs.length).map((rank, i) => {
    const triple = takeRank(loose, eTHREE, rank);
    const pair = takeRank(loose, ePAIR, pairs[i]!);
    return { ...triple, type: eTHREE_PAIR, size: STRAIGHT, cards: [...triple.cards, ...pair.cards] };
  });
}

function whatIsLeft(loose: Loose): Group[] {
  const byRank = ranksOf(loose, (held) => held.length > 0).map((rank) =>
    takeRank(loose, [eONE, ePAIR, eTHREE][loose.ranks[rank]!.length - 1]!, rank),
  );
  return [...byRank, ...loose.wild.map((card) => ({ type: eONE, value: eRLevel, size: 1, cards: [card] }))];
}

/** The ranks that pass, from the weakest to the strongest. */
function ranksOf(
  { deal, ranks }: Loose,
  passes: (held: readonly number[], rank: number) => boolean,
): number[] {
  const found = [...ranks.keys()].filter((rank) => rank >= eR2 && passes(ranks[rank]!, rank));
  return found.sort((a, b) => worth(a, deal) - worth(b, deal));
}

function takeRank({ deal, ranks }: Loose, type: Group["type"], rank: number): Group {
  const cards = ranks[rank]!.splice(0);
  return { type, value: worth(rank, deal), size: cards.length, cards };
}
