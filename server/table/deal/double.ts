import type { Deal, Phase, Tribute } from "./Deal";
import type { Seat } from "./seats";

/** A player doubles his stake, or doesn't. False when it isn't his to decide. */
export function double(deal: Deal, seat: Seat, yes: boolean): boolean {
  if (deal.phase !== "doubling" || deal.doubled[seat] !== null) return false;
  deal.doubled[seat] = yes;
  if (!deal.doubled.includes(null)) deal.phase = phaseAfterDoubling(deal.tribute);
  return true;
}

export const phaseAfterDoubling = ({ owing }: Tribute): Phase => (owing.length ? "tribute" : "play");
