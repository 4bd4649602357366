import { inForce } from "../rules";
import type { Deal } from "./Deal";
import { partnerOf, SEATS, type Seat, sideOf } from "./seats";

/** How a deal was won. */
export interface Win {
  first: Seat;
  partner: Seat;
  side: number;
  /** Decides what the win is worth: levels to climb, and a multiple of the stake. */
  partnerPlace: number;
  levels: number;
  multiple: number;
}

export function winOf({ places, rules }: Deal): Win {
  const { levelsWon, stakesWon } = inForce(rules);
  const first = places.indexOf(1);
  const partner = partnerOf(first);
  const partnerPlace = places[partner]!;
  return {
    first,
    partner,
    side: sideOf(first),
    partnerPlace,
    levels: levelsWon[partnerPlace]!,
    multiple: stakesWon[partnerPlace]!,
  };
}

/** The seats from the first place to the last. */
export const finishedOf = ({ places }: Deal): Seat[] => [...SEATS].sort((a, b) => places[a]! - places[b]!);
