/*
 * Plays the server towards the hall's proxy and checks what the proxy leaves in the session's data
 * and what it tells through EventMgr. A fresh session and a fresh proxy stand before each test.
 * `receive` brings a message in, so the handlers are reached through the events that they listen
 * for and not by a direct call.
 */
import { create } from "@bufbuild/protobuf";
import { beforeEach, expect, test } from "vitest";
import { newSession, receive } from "../../test/unit/session";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { ERoomType } from "../core/TypeDefs";
import { headOf } from "../wire/envelope";
import { EHallModuleId } from "../wire/hall";
import {
  GameZoneChatListSchema,
  NetMsgSchema,
  RespGameZoneListSchema,
  RspGamePlayTypeMsgSchema,
  RspModuleEntryInfoSchema,
} from "../wire/messages";
import { GameLobbyProxy } from "./GameLobbyProxy";
import { toNetEvent } from "./toNetEvent";

const { Lobby } = EventDefs;

let session: ReturnType<typeof newSession>;

beforeEach(() => {
  session = newSession();
  new GameLobbyProxy();
});

test("a zone list without zones is a failure, and the former zones stay", () => {
  const { HALL_DATA } = session;
  const failures: string[] = [];
  EventMgr.on(Lobby.game_zone_list_fail, (reason) => failures.push(reason));
  // The two zones differ in play type, so just one of them is in the classic room's list that is
  // counted below.
  receive(RespGameZoneListSchema, { zoneInfos: [{ zoneAdaptID: 1 }, { zoneAdaptID: 2, playType: 5 }] });
  receive(RespGameZoneListSchema, { defaultPlayType: 3 });
  // A head without a body takes the way of a failed answer, whose reason differs from that of an
  // empty list.
  const head = headOf(RespGameZoneListSchema);
  EventMgr.emit(toNetEvent(head), create(NetMsgSchema, { head }));
  expect(failures).toEqual(["房间列表为空", "房间列表获取失败，请退出游戏再试试"]);
  expect(HALL_DATA.getGameZoneInfoList(ERoomType.eClassicRoom)).toHaveLength(1);
  // The answer without zones still brought its default, since that is stored before the zones are
  // looked at.
  expect(HALL_DATA.defaultPlayType).toBe(3);
});

test("entries come in their order; those of matches say whether there are prizes", () => {
  const { eMatchNormal, eMatchPrize } = EHallModuleId;
  const orders: number[][] = [];
  EventMgr.on(Lobby.module_entry_list, ({ moduleEntry }) => {
    orders.push(moduleEntry.map(({ moduleId }) => moduleId));
  });
  const moduleEntry = [
    { moduleId: eMatchPrize, showOrder: 2 },
    { moduleId: eMatchNormal, showOrder: 1 },
  ];
  receive(RspModuleEntryInfoSchema, { category: 1, moduleEntry });
  expect(orders).toEqual([[eMatchNormal, eMatchPrize]]);
  expect(session.HALL_DATA.hasPrizeMatchEntry).toBe(true);
  receive(RspModuleEntryInfoSchema, { category: 0 });
  expect(session.HALL_DATA.hasPrizeMatchEntry).toBe(true);
  // The prize entry stands first in this array, so `slice(1)` leaves the normal match alone and
  // the flag falls back to false. The answer of category 0 before it had to leave the flag as it
  // was.
  receive(RspModuleEntryInfoSchema, { category: 1, moduleEntry: moduleEntry.slice(1) });
  expect(session.HALL_DATA.hasPrizeMatchEntry).toBe(false);
});

test("pop-ups wait for the moment that they were asked for, also when a later answer brings none", () => {
  receive(RspGamePlayTypeMsgSchema, { popUpIds: [101] });
  receive(RspGamePlayTypeMsgSchema, { popUpIds: [202], param: 1 });
  // No ids come this time, so the 202 kept for the same moment must survive. Pop-ups without
  // `param` are kept under 2, those with 1 under 3.
  receive(RspGamePlayTypeMsgSchema, { param: 1 });
  expect(session.USER_DATA.popUpIdsMap).toMatchObject({ 2: [101], 3: [202] });
});

test("quick-chat phrases fit on a line", () => {
  receive(GameZoneChatListSchema, { chat: [{ content: " 快点\n\t吧 " }] });
  expect(session.GAME_DATA.gameChatList).toMatchObject([{ content: "快点吧" }]);
});
