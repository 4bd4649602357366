import { DECK, type DealRules, rankOf, worth } from "../../../src/rules";
import type { Deal } from "./Deal";
import { SEATS, type Seat } from "./seats";

/** What a card counts outside runs. */
export const worthOf = (card: number, deal: DealRules) => worth(rankOf(card), deal);

/** The hand without the given cards; nothing when one of them isn't in it. */
export function without(hand: readonly number[], cards: readonly number[]): number[] | undefined {
  const left = [...hand];
  for (const card of cards) {
    const at = left.indexOf(card);
    if (at < 0) return undefined;
    left.splice(at, 1);
  }
  return left;
}

/** Whether a player has shown any of his cards. */
export const hasPlayed = ({ phase, hands }: Deal, seat: Seat): boolean =>
  phase === "play" && hands[seat]!.length < DECK.length / SEATS.length;
