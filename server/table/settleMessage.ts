/*
 * Turns a hand into the grouping that robots use for themselves, and tells it twice: as one row of
 * cards, and group by group with type and value.
 */
import type { MessageInitShape } from "@bufbuild/protobuf";
import type { DealRules } from "../../src/rules";
import type { GuandanSettleCardSchema } from "../../src/wire/messages";
import { arrange } from "./robots/arrange";

/** A player's hand, sorted by the server. */
export function settleMessage(
  playId: number,
  playUserId: number,
  hand: readonly number[],
  deal: DealRules,
): MessageInitShape<typeof GuandanSettleCardSchema> {
  // Row and tips come from this one result, so they list the cards in the same order.
  const groups = arrange(hand, deal);
  return {
    playId,
    playUserId,
    cards: Uint8Array.from(groups.flatMap(({ cards }) => cards)),
    playCardTips: groups.map(({ type, value, cards }) => ({
      playCardType: type,
      playCardValue: value,
      playSrcCard: Uint8Array.from(cards),
    })),
  };
}
