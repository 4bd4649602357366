import { cardOf, ECardNumber, ECardSuit, isWild, rankOf, type Deal as Rank, worth } from "../../../src/rules";
import { houseRules } from "../rules";
import type { Deal, Gift, Tribute } from "./Deal";
import { nextTo, partnerOf, type Seat } from "./seats";

export const noTribute: Tribute = { owing: [], given: [], paid: [], resistedBy: [] };

/** What the losers of the last deal owe, given by its seats from the first place to the last. */
export function tributeAfter([first, second, third, last]: readonly Seat[], hands: Deal["hands"]): Tribute {
  if (first === undefined) return noTribute;
  const losers = second === partnerOf(first) ? [third!, last!] : [last!];
  const redJokers = losers.flatMap((seat) => hands[seat]!.filter(isRedJoker).map(() => seat));
  return redJokers.length === 2
    ? { ...noTribute, resistedBy: [...new Set(redJokers)] }
    : { ...noTribute, owing: losers };
}

const isRedJoker = (card: number) => rankOf(card) === ECardNumber.eRedJoker;

export const worthOf = (card: number, deal: Rank) => worth(rankOf(card), deal);

/** The cards that a player may give who owes one. */
export function cardsToGive(deal: Deal, seat: Seat): number[] {
  const hand = deal.hands[seat]!.filter((card) => !isWild(card, deal));
  const values = hand.map((card) => worthOf(card, deal));
  if (deal.phase === "tribute") return hand.filter((_, i) => values[i] === Math.max(...values));
  const limit = Math.max(houseRules.highestReturn, Math.min(...values));
  return hand.filter((_, i) => values[i]! <= limit);
}

/** A player gives the card that he owes. Nothing when he may not; what changes hands, once everybody has given. */
export function give(deal: Deal, seat: Seat, card: number): readonly Gift[] | undefined {
  const { tribute } = deal;
  if (!tribute.owing.includes(seat) || deal.phase === "doubling") return undefined;
  if (!cardsToGive(deal, seat).includes(card)) return undefined;

  deal.hands[seat] = without(deal.hands[seat]!, [card]);
  const to = tribute.paid.find((gift) => gift.to === seat)?.from ?? seat;
  const owing = tribute.owing.filter((other) => other !== seat);
  deal.tribute = { ...tribute, owing, given: [...tribute.given, { from: seat, to, card }] };
  return owing.length ? [] : exchange(deal);
}
