import type { MessageInitShape } from "@bufbuild/protobuf";
import type { GuandanSettleCardSchema } from "../../src/wire/messages";
import type { Seat } from "./deal";
import { arrange } from "./robots/arrange";
import type { Table } from "./Table";

/** A player's hand, sorted by the server. */
export function settleMessage(
  { playId, deal, idOf }: Table,
  seat: Seat,
): MessageInitShape<typeof GuandanSettleCardSchema> {
  const groups = arrange(deal.hands[seat]!, deal);
  return {
    playId,
    playUserId: idOf(seat),
    cards: Uint8Array.from(groups.flatMap(({ cards }) => cards)),
    playCardTips: groups.map(({ type, value, cards }) => ({
      playCardType: type,
      playCardValue: value,
      playSrcCard: Uint8Array.from(cards),
    })),
  };
}
