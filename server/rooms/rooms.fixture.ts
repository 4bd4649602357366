/*
 * Gives the room tests their usual rule and short ways to send a guest's wishes. `open` and
 * `enter` answer with the room, `want` with the bare result, so refusals can be looked at, too. A
 * deal needs `getReady` first and then `sitThrough` for each friend.
 */
import { create } from "@bufbuild/protobuf";
import {
  GameZoneMandateMsgSchema,
  GDBuddyRoomRuleSchema,
  GuandanGameStartMsgSchema,
  GuandanNoticeSchema,
  ReqGDBuddyCreateRoomSchema,
  ReqGDBuddyRoomActionSchema,
  RspGDBuddyRoomInfoSchema,
} from "../../src/wire/messages";
import { EInviteRoomAction as Wants } from "../../src/wire/rooms";
import { EMandateType, ENoticeType } from "../../src/wire/table";
import type { TestClient } from "../TestClient";

/**
 * Five deals end a room, which the tests count on through `rule.playNum`.
 */
export const rule = create(GDBuddyRoomRuleSchema, {
  playType: 2,
  playNum: 5,
  doubleDownLevel: 3,
  mandateFlag: 1,
  dismissTimeOut: 1,
  allowAI: true,
});

export type Choice = Partial<Omit<typeof rule, "$typeName">>;

/**
 * The changes are spread last and so win over the usual rule.
 */
export const open = (client: TestClient, changes: Choice = {}) =>
  client.ask(ReqGDBuddyCreateRoomSchema, { roomRule: { ...rule, ...changes } }, RspGDBuddyRoomInfoSchema);

export const want = (client: TestClient, reqType: Wants, roomNo = 0, reqData = "") =>
  client.resultOf(ReqGDBuddyRoomActionSchema, { reqType, roomNo, reqData: String(reqData) });

export const enter = (client: TestClient, roomNo: number) =>
  client.ask(ReqGDBuddyRoomActionSchema, { reqType: Wants.eEnterRoom, roomNo }, RspGDBuddyRoomInfoSchema);

/** Shows the deal and lets the server play it. */
export async function sitThrough(client: TestClient) {
  // The start must come first, since both messages after it name its `playId`.
  const start = await client.next(GuandanGameStartMsgSchema);
  const { playId } = start;
  client.send(GuandanNoticeSchema, { playId, type: ENoticeType.eReady });
  client.send(GameZoneMandateMsgSchema, { playId, type: EMandateType.eOn });
  return start;
}

export const getReady = async (roomNo: number, ...clients: TestClient[]) => {
  // One after the other, so that each is answered before the next is sent.
  for (const client of clients) await want(client, Wants.eReady, roomNo);
};
