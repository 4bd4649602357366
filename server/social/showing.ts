import { GameZoneChatMsgSchema, InteracMagicMsgSchema } from "../../src/wire/messages";
import type { Seat } from "../table/deal";
import type { Table } from "../table/Table";
import { phrases } from "./content";

/** The `msgType` of a phrase from the list. */
export const PHRASE = 1;

/** Where a thrown item comes from: clients take the price of a bought one off the gold that they show. */
export const EFromWay = { eOwned: 1, eBought: 2 } as const;
type EFromWay = (typeof EFromWay)[keyof typeof EFromWay];

/** Lets everybody at the table hear a phrase. */
export function say(table: Table, seat: Seat, msgId: number) {
  const line = { msgType: PHRASE, msgId, content: phrases[msgId] };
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
