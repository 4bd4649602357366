import { houseRules } from "../rules";
import type { Deal } from "./Deal";
import { SEATS, type Seat, sideOf } from "./seats";
import { winOf } from "./win";

const { doublesOver } = houseRules;

const doubleOf = ({ doubled }: Deal, seat: Seat) => (doubled[seat] ? 2 : 1);

/** What a player's own doubling and that of his opponents multiply his stake by. */
export function doublesOf(deal: Deal, seat: Seat): number {
  const opponents = SEATS.filter((other) => sideOf(other) !== sideOf(seat));
  const theirs = opponents.reduce((sum, other) => sum + doubleOf(deal, other), 0);
  return (doubleOf(deal, seat) * theirs) / doublesOver;
}

/** What everybody wins or loses when each loser pays each winner, with no more than he has. */
export function settle(deal: Deal, stake: number, purses: readonly number[]): number[] {
  const { first, partner, multiple } = winOf(deal);
  const changes = SEATS.map(() => 0);
  for (const loser of SEATS.filter((seat) => seat !== first && seat !== partner)) {
    const [toFirst, toPartner] = [first, partner].map(
      (winner) =>
        (stake * deal.bombs * multiple * doubleOf(deal, loser) * doubleOf(deal, winner)) / doublesOver,
    ) as [number, number];
    const paid = Math.min(purses[loser]!, Math.floor(toFirst + toPartner));
    const share = Math.floor((paid * toPartner) / (toFirst + toPartner));
    changes[loser]! -= paid;
    changes[partner]! += share;
    changes[first]! += paid - share;
  }
  return changes;
}
