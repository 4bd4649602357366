import type { Deal } from "./Deal";
import { SEATS, type Seat, sideOf } from "./seats";
import { winOf } from "./win";

const doubleOf = ({ doubled }: Deal, seat: Seat) => (doubled[seat] ? 2 : 1);

/** What the players' doubling multiplies a player's stake by: his own choice, and the mean of his opponents'. */
export function doublesOf(deal: Deal, seat: Seat): number {
  const opponents = SEATS.filter((other) => sideOf(other) !== sideOf(seat));
  return (doubleOf(deal, seat) * opponents.reduce((sum, other) => sum + doubleOf(deal, other), 0)) / 2;
}

/** What everybody wins or loses. Each loser pays each winner, but no more than he has. */
export function settle(deal: Deal, stake: number, purses: readonly number[]): number[] {
  const { first, partner, multiple } = winOf(deal);
  const changes = SEATS.map(() => 0);
  for (const loser of SEATS.filter((seat) => seat !== first && seat !== partner)) {
    // There are two to pay, so each gets half.
    const half = (stake * multiple * deal.bombs * doubleOf(deal, loser)) / 2;
    const toFirst = half * doubleOf(deal, first);
    const toPartner = half * doubleOf(deal, partner);

    const paid = Math.min(purses[loser]!, Math.floor(toFirst + toPartner));
    const share = Math.floor((paid * toPartner) / (toFirst + toPartner));
    changes[loser]! -= paid;
    changes[partner]! += share;
    changes[first]! += paid - share;
  }
  return changes;
}
