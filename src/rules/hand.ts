import { type CardByte, ECardNumber, rankOf } from "./cards";
import { type DealRules, isWild, worth } from "./deal";
import { groupBy } from "./groupBy";
import type { Play, PlayCard } from "./play";

/** Cards as the finders look at them: the wild ones apart, the others by rank in the order given. */
export interface Hand {
  deal: DealRules;
  size: number;
  plain: readonly PlayCard[];
  wild: readonly PlayCard[];
  ranks: ReadonlyMap<ECardNumber, readonly PlayCard[]>;
}

/** Lists the plays of one kind that a hand holds, each with as few wild cards as it needs. */
export type Finder = (hand: Hand) => Play[];

/** Every player is dealt so many cards, and never has more to play from. */
export const FULL_HAND = 27;

/** Cards for the finders to look through; none when there is a byte among them that is no card. */
export const pickUp = (cards: readonly CardByte[], deal: DealRules): Hand =>
  handOf(playCardsOf(cards, deal), deal);

export const playCardsOf = (cards: readonly CardByte[], deal: DealRules): PlayCard[] =>
  cards.every((card) => rankOf(card) !== ECardNumber.eInvalid)
    ? cards.map((card, at) => ({ card, at, wild: isWild(card, deal) }))
    : [];

export function handOf(cards: readonly PlayCard[], deal: DealRules): Hand {
  const plain = cards.filter(({ wild }) => !wild);
  const wild = cards.filter(({ wild }) => wild);
  return { deal, size: cards.length, plain, wild, ranks: groupBy(plain, ({ card }) => rankOf(card)) };
}

/** The ranks held, from the lowest to the jokers, with the level cards above the aces. */
export const ranksByWorth = ({ deal, ranks }: Hand) =>
  [...ranks].sort(([a], [b]) => worth(a, deal) - worth(b, deal));
