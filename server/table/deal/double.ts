import type { Deal } from "./Deal";
import type { Seat } from "./seats";

/** A player doubles his stake, or doesn't. False when it isn't his to decide. */
export function double(deal: Deal, seat: Seat, yes: boolean): boolean {
  if (deal.phase !== "doubling" || deal.doubled[seat] !== undefined) return false;
  deal.doubled[seat] = yes;
  if (!deal.doubled.includes(undefined)) deal.phase = afterDoubling(deal);
  return true;
}

export const afterDoubling = ({ tribute }: Deal) => (tribute.owing.length ? "tribute" : "play");
