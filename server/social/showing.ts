/*
 * Sends phrases and flying items to those who are to see them. Nothing is checked, charged or
 * limited here, so callers do that first.
 */
import { GameZoneChatMsgSchema, InteracMagicMsgSchema } from "../../src/wire/messages";
import { type EFromWay, PRESET_CHAT } from "../../src/wire/table";
import type { Seat } from "../table/deal";
import type { Table } from "../table/Table";
import type { Company } from "./company";
import { phrases } from "./content";

/** Lets everybody at the table hear a phrase. */
export function say(table: Table, seat: Seat, msgId: number) {
  // The text comes from the list by its number, never from a client.
  const line = { msgType: PRESET_CHAT, msgId, content: phrases[msgId] };
  table.tellAll(GameZoneChatMsgSchema, () => ({ ...line, playId: table.playId, userId: table.idOf(seat) }));
}

/** Lets everybody there see an item fly. */
export function fly(
  { at, tell }: Company,
  fromUserId: number,
  toUserId: number,
  fid: number,
  fromWay: EFromWay,
) {
  // Carries the playId of a table or the roomNo of a room, whichever the company has.
  tell(InteracMagicMsgSchema, { ...at, magicId: fid, fid, count: 1, fromWay, fromUserId, toUserId });
}
