import { EMagicFid } from "../../src/wire/enums";
import { amountOf } from "../goods/catalogue";
import { exchange } from "../goods/exchange";
import type { Player } from "../players/Player";
import type { Services } from "../Services";

/** Uses one of an item, for the deal that the player names if it belongs to one. False when that can't be. */
type Use = (player: Player, playId: number, services: Services) => boolean;

/** What can be used up, by the items' ids. */
export const uses: Partial<Record<number, Use>> = {
  /** One is enough for a deal, however often the player asks. */
  [EMagicFid.eFid_Gd_JPQ_CNT]: (player, playId, { tables }) => {
    const place = tables.find(player, playId);
    if (!place) return false;
    const { table, seat } = place;
    if (table.sitters[seat]!.records) return true;
    if (exchange(player, amountOf(EMagicFid.eFid_Gd_JPQ_CNT, 1), [])) return false;
    table.record(seat);
    return true;
  },
};
