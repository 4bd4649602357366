import { create } from "@bufbuild/protobuf";
import { expect, vi } from "vitest";
import { TestClient } from "../server/TestClient";
import { EInviteRoomAction } from "../src/wire/kinds";
import {
  GDBuddyRoomRuleSchema,
  GuandanGameStartMsgSchema,
  GuandanNoticeSchema,
  ReqGDBuddyCreateRoomSchema,
  ReqGDBuddyRoomActionSchema,
  RspGDBuddyRoomInfoSchema,
} from "../src/wire/messages";
import { ENoticeType } from "../src/wire/table";
import { test as app } from "./app";
import { see, seeOff, tap } from "./eyes/hand";
import { enterHall, type GameServer, PLAYER } from "./seat";

const test = app.extend("options", { hurries: true, seed: 9 });

/** Where somebody practises with robots and is to lead, as long as he likes. */
async function openRoom(server: GameServer) {
  const master = await new TestClient(server).open();
  await master.shakeHands();
  await master.register();
  await master.logIn();
  const rule = { playType: 2, playNum: 5, doubleDownLevel: 3, trainMode: 1, spectator: 1 };
  const roomRule = create(GDBuddyRoomRuleSchema, rule);
  const { roomNo } = await master.ask(ReqGDBuddyCreateRoomSchema, { roomRule }, RspGDBuddyRoomInfoSchema);
  master.send(ReqGDBuddyRoomActionSchema, { reqType: EInviteRoomAction.eTrainModeStartGame, roomNo });
  const { playId } = await master.next(GuandanGameStartMsgSchema);
  master.send(GuandanNoticeSchema, { playId, type: ENoticeType.eReady });
  return server.rooms.of(server.players.get(master.userId)!)!;
}

test("a friend without a seat watches a deal to its end", { timeout: 240_000 }, async ({ page, server }) => {
  await enterHall(page);
  const open = await openRoom(server);
  const isWatched = () => open.isWatchedBy(server.players.get(PLAYER)!);
  await tap(page, "icon_6/hall_icon");
  await tap(page, "btn_enter");
  for (const digit of `${open.room.no}`) await tap(page, `InputPassword/${digit}`);
  await see(page, "player_0/handCardNode");
  expect(isWatched()).toBe(true);
  await tap(page, "btn_change_2");
  await tap(page, "CommonDialog1/btn_right");

  open.houses[0]!.table!.trust(0, true);
  await see(page, "WatchResult/nd_13");
  await tap(page, "WatchResult/btn_back");
  await tap(page, "btn_exit");
  await seeOff(page, "WatchUI");
  await vi.waitUntil(() => !isWatched());
});
