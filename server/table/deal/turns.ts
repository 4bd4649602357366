import type { Deal } from "./Deal";
import { SEATS, type Seat } from "./seats";

/** Who has to do something before the deal goes on. */
export function mustMove({ phase, doubled, tribute, turn }: Deal): readonly Seat[] {
  if (phase === "doubling") return SEATS.filter((seat) => doubled[seat] === null);
  if (phase === "play") return [turn];
  return tribute.owing;
}
