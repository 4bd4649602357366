import { create } from "@bufbuild/protobuf";
import { expect } from "vitest";
import { EInviteRoomAction, ERoomPlayerActionType } from "../../src/wire/kinds";
import {
  GDBuddyRoomRuleSchema,
  ReqGDBuddyCreateRoomSchema,
  ReqGDBuddyRoomActionSchema,
  RspGDBuddyRoomInfoSchema,
  RspGDBuddyRoomPlayerSchema,
} from "../../src/wire/messages";
import type { TestClient } from "../TestClient";
import { test } from "../testServer";

const rule = create(GDBuddyRoomRuleSchema, { playType: 1, overNum: 6, doubleDownLevel: 3, mandateFlag: 1 });

const open = (client: TestClient, changes = {}) =>
  client.ask(ReqGDBuddyCreateRoomSchema, { roomRule: { ...rule, ...changes } }, RspGDBuddyRoomInfoSchema);

const enter = (client: TestClient, roomNo: number) =>
  client.ask(
    ReqGDBuddyRoomActionSchema,
    { reqType: EInviteRoomAction.eEnterRoom, roomNo },
    RspGDBuddyRoomInfoSchema,
  );

test("friends meet in a room by its number", async ({ join }) => {
  const [master, friend] = [await join(), await join()];
  const { roomNo, masterId, mySeatNo } = await open(master);
  expect([masterId, mySeatNo]).toEqual([master.userId, 1]);
  expect(await enter(friend, roomNo)).toMatchObject({
    mySeatNo: 2,
    roomRule: rule,
    roomPlayers: [{ userId: master.userId }, { userId: friend.userId }],
  });
  expect(await master.next(RspGDBuddyRoomPlayerSchema)).toMatchObject({
    action: ERoomPlayerActionType.eEnterRoom,
    roomPlayer: { userId: friend.userId, seatNo: 2 },
  });
});
