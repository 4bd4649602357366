/*
 * Builds one message for the whole table from the finished deal, the series and the payouts.
 * Payouts, hands, places and sitters are all read by the same seat index, so payouts must come in
 * seat order.
 */
import type { MessageInitShape } from "@bufbuild/protobuf";
import type { GuandanGameOverMsgSchema } from "../../src/wire/messages";
import { doublesOf, nextLevelOf, sideOf, winOf } from "./deal";
import type { Payout } from "./House";
import { seatNoOf } from "./seatNoOf";
import type { Table } from "./Table";

/** How a deal ended, for everybody, with what it has brought each player. */
export function overMessage(
  { playId, house, deal, series, sitters, idOf }: Table,
  payouts: readonly Payout[],
  timestamp: number,
): MessageInitShape<typeof GuandanGameOverMsgSchema> {
  const { first, partner, side, partnerPlace, multiple } = winOf(deal);
  // The factor that all seats share; each player's own doubling comes on top. With bombs at 4 and
  // a multiple of 2 it is 8, and a seat whose doublesOf is 2 is told 16.
  const raised = deal.bombs * multiple;
  return {
    playId,
    players: sitters.map(({ account }, seat) => ({
      ...payouts[seat],
      userId: account.id,
      seatId: seatNoOf(house, seat),
      cards: Uint8Array.from(deal.hands[seat]!),
      ranking: deal.places[seat]!,
      result: {
        ...payouts[seat]!.result,
        win: sideOf(seat) === side,
        ranking: deal.places[seat]!,
        dChangeMultiple: raised * doublesOf(deal, seat),
      },
    })),
    win1UserId: idOf(first),
    win2UserId: idOf(partner),
    win2Ranking: partnerPlace,
    upLevelNum: series.gained,
    nextLevel: nextLevelOf(series),
    changeMultiple: raised,
    upLevelMultiple: multiple,
    timestamp,
  };
}
