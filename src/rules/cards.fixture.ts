/*
 * Lets tests write cards and plays as short texts, and draw hands that come out the same on each
 * run.
 */
import { cardOf, DECK, type ECardNumber, ECardSuit, rankOf } from "./cards";
import type { DealRules } from "./deal";
import { ECardType, type Play } from "./play";

/**
 * A letter's index is its rank: the two blanks push 2 to index 2 and A to 14.
 */
const RANKS = "  23456789TJQKA";
const SUITS = " DCHS";
const JOKERS: Record<string, number> = { bj: 0x51, rj: 0x52 };

/** Cards as one writes them down: "5D TS AH bj rj". */
export const cards = (text: string): number[] =>
  text
    .split(" ")
    .filter(Boolean)
    .map((card) => JOKERS[card] ?? cardOf(RANKS.indexOf(card[0]!), SUITS.indexOf(card[1]!)));

/**
 * Joker ranks 16 and 17 lie past the end of RANKS, so they fall through to the letters r and b.
 */
const rankText = (card: number) => RANKS[rankOf(card)] ?? (card === JOKERS.rj ? "r" : "b");

const typeText = (type: ECardType) => Object.entries(ECardType).find(([, value]) => value === type)?.[0];

/** A play in short, wild cards with a star: "eTHREE_PAIR 6: 6 6 6* 5 5". */
export const brief = (play: Play | undefined) =>
  play &&
  `${typeText(play.type)} ${play.value}: ${play.cards.map(({ card, wild }) => rankText(card) + (wild ? "*" : "")).join(" ")}`;

export const dealAt = (level: ECardNumber, bombSequence = false): DealRules => ({ level, bombSequence });

/** The same numbers below 1 for the same seed. */
export function randomFrom(seed: number): () => number {
  let state = seed;
  return () => {
    // The product stays far below 2 to the 53rd, so it is exact. A seed of 0 would yield 0 for
    // ever.
    state = (state * 48271) % 2147483647;
    return state / 2147483647;
  };
}

export function draw(count: number, random: () => number, from: readonly number[] = DECK): number[] {
  // Cards are taken out of a copy, which keeps DECK intact and stops one card from being drawn
  // twice.
  const left = [...from];
  return Array.from({ length: count }, () => left.splice(Math.floor(random() * left.length), 1)[0]!);
}

export const heart = (rank: ECardNumber) => cardOf(rank, ECardSuit.eHeart);
