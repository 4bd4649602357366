import { EMagicFid } from "../../src/wire/enums";
import { amountOf } from "../goods/catalogue";
import { exchange } from "../goods/exchange";
import type { Player } from "../players/Player";
import type { Services } from "../Services";
import { hasPlayed, type Seat } from "../table/deal";
import type { Table } from "../table/Table";

/** Uses one of an item, for the deal that the player names if it belongs to one. False when that can't be. */
type Use = (player: Player, playId: number, services: Services) => boolean;

/** One is enough for a deal, however often the player asks. */
function forDeal(
  item: number,
  effect: Parameters<Table["use"]>[1],
  isAllowed: (table: Table, seat: Seat) => boolean = () => true,
): Use {
  return (player, playId, { tables }) => {
    const place = tables.find(player, playId);
    if (!place) return false;
    const { table, seat } = place;
    if (table.sitters[seat]![effect]) return true;
    if (!isAllowed(table, seat) || exchange(player, amountOf(item, 1), [])) return false;
    table.use(seat, effect);
    return true;
  };
}

const { eFid_Gd_JPQ_CNT, eFid_Win_Dbl_Card } = EMagicFid;

/** What can be used up, by the items' ids. */
export const uses: Partial<Record<number, Use>> = {
  [eFid_Gd_JPQ_CNT]: forDeal(eFid_Gd_JPQ_CNT, "records"),
  /** Who has played has seen how the deal goes. */
  [eFid_Win_Dbl_Card]: forDeal(
    eFid_Win_Dbl_Card,
    "doublesWin",
    ({ house, deal }, seat) => !!house.doublesWins && !hasPlayed(deal, seat),
  ),
};
