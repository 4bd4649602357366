import { DECK } from "../../../src/rules";
import { pick, type Random } from "../../random";
import type { Deal, TrumpCard } from "./Deal";
import { nextTo, partnerOf, SEATS, type Seat } from "./seats";

/** Turns a card up. The two players who hold its copies become partners, for which one may have to change seats. */
export function turnUp(hands: readonly (readonly number[])[], random: Random): TrumpCard {
  const card = pick(DECK, random);
  const holders = SEATS.filter((seat) => hands[seat]!.includes(card));
  const [one, other] = holders as [Seat, Seat?];
  if (other === undefined || other === partnerOf(one)) return { card, holders };

  // As every client does it for itself: with the next player, or when that is his new partner, with the one before.
  const neighbour = nextTo(other) === one ? partnerOf(nextTo(other)) : nextTo(other);
  return { card, holders, moved: { seat: other, with: neighbour } };
}

/** In three deals a player has each of the others for his partner once. The first deal is played as they sit. */
export function takeTurns(deals: number): TrumpCard | undefined {
  if (deals === 0) return undefined;
  const seat = deals % 2 ? 1 : 3;
  return { card: 0, holders: [0, seat], moved: { seat, with: 2 } };
}

/** The same list after two players have changed seats. */
export function changeSeats<T>(bySeat: readonly T[], { moved }: TrumpCard): T[] {
  const changed = [...bySeat];
  if (moved) {
    changed[moved.seat] = bySeat[moved.with]!;
    changed[moved.with] = bySeat[moved.seat]!;
  }
  return changed;
}

/** Who plays at each seat, by where he sat before the cards were dealt. */
export const seatedIn = ({ trump }: Pick<Deal, "trump">): readonly Seat[] =>
  trump ? changeSeats(SEATS, trump) : SEATS;
