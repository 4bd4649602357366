import {
  type Deal,
  ECardNumber,
  ECardSuit,
  ECardType,
  isWild,
  rankOf,
  type Strength,
  suitOf,
  worth,
} from "../../../src/rules";

/** Cards of a hand that belong together, as the play that they make. */
export interface Group extends Strength {
  cards: readonly number[];
}

const { eR1, eR2, eR10, eRA, eRLevel, eBlackJoker, eRedJoker } = ECardNumber;
const { eONE, ePAIR, eTHREE, eTHREE_PAIR, ePAIRS, eTHREES, eSEQ, eBOMB, eFLUSH_BOMB, eROCKET_BOMB } =
  ECardType;

const BOMB_SIZE = 4;
const STRAIGHT = 5;
/** So many cards without company are worth a straight that breaks up pairs. */
const LONELY = 3;
/** A pair from here on is better kept than spent on a triple. */
const SMALL_PAIR = ECardNumber.eRA;

const SUITS = [ECardSuit.eDiamond, ECardSuit.eClub, ECardSuit.eHeart, ECardSuit.eSpade];

/** Cards that have no group yet: a list for each rank, and the wild ones. */
interface Loose {
  deal: Deal;
  ranks: number[][];
  wild: number[];
}

/**
 * Sorts a hand as players do: bombs first, then runs for cards that have no company, then what is left by rank. Each
 * step takes its cards away from the next ones.
 */
export function arrange(hand: readonly number[], deal: Deal): Group[] {
  const loose: Loose = { deal, ranks: Array.from({ length: eRedJoker + 1 }, () => []), wild: [] };
  for (const card of hand) (isWild(card, deal) ? loose.wild : loose.ranks[rankOf(card)]!).push(card);
  return steps.flatMap((step) => step(loose));
}

const steps: ((loose: Loose) => Group[])[] = [
  fourJokers,
  bombs,
  straightFlushes,
  straights,
  (loose) => runs(loose, eTHREES, 2, 3),
  (loose) => runs(loose, ePAIRS, 3, 2),
  bombsWithWildCards,
  fullHouses,
  whatIsLeft,
];

function fourJokers({ ranks }: Loose): Group[] {
  const jokers = [...ranks[eBlackJoker]!, ...ranks[eRedJoker]!];
  if (jokers.length < BOMB_SIZE) return [];
  ranks[eBlackJoker] = [];
  ranks[eRedJoker] = [];
  return [{ type: eROCKET_BOMB, value: eRedJoker, size: jokers.length, cards: jokers }];
}

function bombs(loose: Loose): Group[] {
  return ranksOf(loose, (held) => held.length >= BOMB_SIZE).map((rank) => takeRank(loose, eBOMB, rank));
}

function straightFlushes({ ranks }: Loose): Group[] {
  return SUITS.flatMap((suit) => {
    const held = (rank: number) => ranks[natural(rank)]!.find((card) => suitOf(card) === suit);
    const start = startsFrom(eR10).find((rank) => runFrom(rank, STRAIGHT).every(held));
    if (!start) return [];
    const cards = runFrom(start, STRAIGHT).map((rank) => held(rank)!);
    for (const card of cards) ranks[rankOf(card)]!.splice(ranks[rankOf(card)]!.indexOf(card), 1);
    return [{ type: eFLUSH_BOMB, value: start + STRAIGHT - 1, size: STRAIGHT, cards }];
  });
}

/** The straights that relieve the hand of the most lonely cards, as long as they are worth it. */
function straights({ ranks }: Loose): Group[] {
  const found: Group[] = [];
  for (;;) {
    const lonely = (start: number) => {
      const held = runFrom(start, STRAIGHT).map((rank) => ranks[natural(rank)]!.length);
      return held.includes(0) ? 0 : held.filter((count) => count === 1).length;
    };
    const best = startsFrom(eR10).reduce((best, start) => (lonely(start) > lonely(best) ? start : best));
    if (lonely(best) < LONELY) return found;
    const cards = runFrom(best, STRAIGHT).map((rank) => ranks[natural(rank)]!.pop()!);
    found.push({ type: eSEQ, value: best + STRAIGHT - 1, size: STRAIGHT, cards });
  }
}

/** Adjacent ranks that have just as many cards as they need. */
function runs({ ranks }: Loose, type: Group["type"], length: number, each: number): Group[] {
  return startsFrom(eRA - length + 1).flatMap((start) => {
    const run = runFrom(start, length).map(natural);
    if (!run.every((rank) => ranks[rank]!.length === each)) return [];
    const cards = run.flatMap((rank) => ranks[rank]!.splice(0));
    return [{ type, value: start + length - 1, size: cards.length, cards }];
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

/** Where runs may start: from the ace at the bottom up to the given rank. */
const startsFrom = (highest: number) => Array.from({ length: highest }, (_, i) => highest - i);
const runFrom = (start: number, length: number) => Array.from({ length }, (_, i) => start + i);
const natural = (rank: number) => (rank === eR1 ? eRA : rank);
