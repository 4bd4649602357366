import type { DealRules } from "../../../src/rules";
import { inForce } from "../rules";
import type { Deal, Phase, Top } from "./Deal";
import { partnerOf, type Seat } from "./seats";

/** What a player can see of a deal. */
export interface View extends DealRules {
  seat: Seat;
  phase: Phase;
  hand: readonly number[];
  /** How many cards each seat holds. */
  counts: readonly number[];
  places: readonly number[];
  top: Top | undefined;
  /** No higher card is returned for a tribute. */
  highestReturn: number;
  /** His partner's cards, once he has none himself. */
  partnersHand: readonly number[];
}

export function viewOf(deal: Deal, seat: Seat): View {
  const { level, bombSequence, phase, hands, places, top, rules } = deal;
  const partnersHand = places[seat] ? hands[partnerOf(seat)]! : [];
  const counts = hands.map((hand) => hand.length);
  const { highestReturn } = inForce(rules);
  const seen = { hand: hands[seat]!, counts, places, top, partnersHand };
  return { level, bombSequence, seat, phase, highestReturn, ...seen };
}
