import { cardOf, ECardNumber, ECardSuit } from "./cards";
import type { Hand } from "./hand";
import type { ECardType, Play, PlayCard } from "./play";

/** A rank's share in a play: so many cards, some of which are held. */
export interface Place {
  rank: ECardNumber;
  size: number;
  held: readonly PlayCard[];
}

/**
 * Every play is put together here: each place takes the cards held, and wild cards stand for the missing ones.
 * There is no play when too many are missing, nor when one of them is a joker.
 */
export function compose(
  { wild }: Hand,
  type: ECardType,
  value: ECardNumber,
  places: readonly Place[],
  suit: ECardSuit = ECardSuit.eDiamond,
): Play | undefined {
  const cards: PlayCard[] = [];
  let wildUsed = 0;
  for (const { rank, size, held } of places) {
    const missing = Math.max(0, size - held.length);
    if (missing > 0 && (rank > ECardNumber.eRA || wildUsed + missing > wild.length)) return undefined;

    for (let i = 0; i < size - missing; i++) cards.push(held[i]!);
    for (let i = 0; i < missing; i++) {
      cards.push({ card: cardOf(rank, suit), at: wild[wildUsed++]!.at, wild: true });
    }
  }
  return {
    type,
    value,
    size: cards.length,
    cards,
    wild: wildUsed > 0,
    split: wildUsed > 0 || places.some(({ size, held }) => held.length !== size),
  };
}
