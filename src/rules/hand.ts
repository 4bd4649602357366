import { ECardNumber, rankOf } from "./cards";
import { type Deal, isWild, worth } from "./deal";
import type { PlayCard } from "./play";

/** Cards as the finders look at them: the wild ones apart, the others by rank in the order given. */
export interface Hand {
  deal: Deal;
  plain: readonly PlayCard[];
  wild: readonly PlayCard[];
  ranks: ReadonlyMap<ECardNumber, readonly PlayCard[]>;
}

/** Lists by key; the keys stay in the order in which they were first met. */
export function groupBy<T, K>(items: Iterable<T>, keyOf: (item: T) => K): Map<K, T[]> {
  const groups = new Map<K, T[]>();
  for (const item of items) {
    const key = keyOf(item);
    const group = groups.get(key);
    if (group) group.push(item);
    else groups.set(key, [item]);
  }
  return groups;
}

/** The cards of a list that the finders may use; a byte that is no card is left out. */
export const pickUp = (cards: readonly number[], deal: Deal): PlayCard[] =>
  cards
    .map((card, at) => ({ card, at, wild: isWild(card, deal) }))
    .filter(({ card }) => rankOf(card) !== ECardNumber.eInvalid);

export function handOf(cards: readonly PlayCard[], deal: Deal): Hand {
  const plain = cards.filter((card) => !card.wild);
  const wild = cards.filter((card) => card.wild);
  return { deal, plain, wild, ranks: groupBy(plain, ({ card }) => rankOf(card)) };
}

/** The ranks held, from the lowest to the jokers, with the level cards above the aces. */
export const ranksByWorth = ({ deal, ranks }: Hand) =>
  [...ranks].sort(([a], [b]) => worth(a, deal) - worth(b, deal));
