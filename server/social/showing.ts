import { GameZoneChatMsgSchema, InteracMagicMsgSchema } from "../../src/wire/messages";
import { type EFromWay, PRESET_CHAT } from "../../src/wire/table";
import type { Seat } from "../table/deal";
import type { Table } from "../table/Table";
import { phrases } from "./content";

/** Lets everybody at the table hear a phrase. */
export function say(table: Table, seat: Seat, msgId: number) {
  const line = { msgType: PRESET_CHAT, msgId, content: phrases[msgId] };
  table.tellAll(GameZoneChatMsgSchema, () => ({ ...line, playId: table.playId, userId: table.idOf(seat) }));
}

/** Lets everybody at the table see an item fly. */
export function fly(table: Table, from: Seat, toUserId: number, fid: number, fromWay: EFromWay) {
  const item = { magicId: fid, fid, count: 1, fromWay };
  table.tellAll(InteracMagicMsgSchema, () => ({
    ...item,
    playId: table.playId,
    fromUserId: table.idOf(from),
    toUserId,
  }));
}
