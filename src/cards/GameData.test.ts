/*
 * Follows the store of a session through a deal: which deal sets the card rules, what is queued
 * for the end, which match notices survive, who shares a table in a duplicate room, and what a
 * result does to the gold. Each test takes a new session and feeds it built messages, then reads
 * the store back. Starting a deal fills `startData`, on which most of the later answers rest.
 */
import { create } from "@bufbuild/protobuf";
import { beforeEach, expect, test, vi } from "vitest";
import { PLAYERS, startDeal, startMessage } from "../../test/unit/deal";
import { newSession } from "../../test/unit/session";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import {
  GDBuddyRoomPlayerSchema,
  GuandanGameOverMsgSchema,
  RespChargeMenuItemListSchema,
  RspGDBuddyRoomInfoSchema,
  RspGDMatchNoticeSchema,
  RspOtherBonusListSchema,
  UseMagicNotifySchema,
} from "../wire/messages";
import { Card } from "./Card";
import { GameOverData } from "./GameOverData";
import { GameStartData } from "./GameStartData";

const HEART_NINE = 0x37;

let session: ReturnType<typeof newSession>;
beforeEach(() => {
  session = newSession();
});

test("cards are of the deal at the table, and of the replayed one before it", () => {
  const { GAME_DATA } = session;
  expect(new Card(HEART_NINE).isLaizi).toBe(false);
  GAME_DATA.replayData = new GameStartData(startMessage({ level: 9 }), true);
  startDeal({ level: 5, gameZoneInfo: { playType: 5 } });
  // The replay's level 9 wins over the table's 5, although the table's deal was started later.
  expect(new Card(HEART_NINE).isLaizi).toBe(true);
  // The kind getters are true if either deal is of that kind, so both hold here. `bombSequence`,
  // which the card rules use, asks the replay alone.
  expect(GAME_DATA).toMatchObject({ level: 9, isBombSeq: true, isClassic: true, bombSequence: false });
  GAME_DATA.replayData = undefined;
  expect(GAME_DATA).toMatchObject({ level: 5, isBombSeq: true, isClassic: false, bombSequence: true });
});

const bonus = (reqType: number) => create(RspOtherBonusListSchema, { reqType });
/**
 * The item's ID is what a removal goes by; `instMenu` plays no part in it.
 */
const menu = (reqType: number, instMenu = 0, menuItemID = 1) =>
  create(RespChargeMenuItemListSchema, { reqType, menuItemList: [{ menuItemID, instMenu }] });
const notice = (issueType: number) => create(UseMagicNotifySchema, { issueType });

test("what waits for the end of a deal", () => {
  const { GAME_DATA } = session;
  Object.assign(kl.CONFIG, { USE_VIDEO_AD: false });
  for (const info of [bonus(30), bonus(35), bonus(1), menu(7), notice(1111), menu(13)]) {
    GAME_DATA.saveGamePopInfo(info);
  }
  // With video ads off, the lists 35 and 1 are not kept; the others stay in order of arrival.
  expect(GAME_DATA.getGamePopInfoQueue()).toEqual([bonus(30), menu(7), notice(1111), menu(13)]);
  expect(GAME_DATA.getGamePopInfo(-1)).toBeUndefined();

  const startedAnew = vi.fn();
  EventMgr.once(EventDefs.Guandan.reset_over_pop, startedAnew);
  // This list is not queued itself. It drops the entries that are not lasting and emits the event,
  // so the listener has to be there first.
  GAME_DATA.saveGamePopInfo(bonus(34));
  expect(GAME_DATA.getGamePopInfoQueue()).toEqual([notice(1111), menu(13)]);
  expect(startedAnew).toHaveBeenCalled();

  GAME_DATA.saveGamePopInfo(menu(3, 6, 8));
  // Finds the offer by its item ID 8, though its `instMenu` is 0 and the stored one has 6.
  GAME_DATA.removeDegradePopChargeMenu(menu(3, 0, 8));
  GAME_DATA.removeAwardResultPopInfo(1111);
  expect(GAME_DATA.getGamePopInfoQueue()).toEqual([menu(13)]);
  Object.assign(kl.CONFIG, { USE_PAY: false });
  // Without payment the menu that was accepted above is turned away, and the size stays 1.
  GAME_DATA.saveGamePopInfo(menu(7));
  expect(GAME_DATA.getGamePopInfoSize()).toBe(1);
});

test("match notices are kept by round, those about the whole match under none", () => {
  const { GAME_DATA } = session;
  const told = (type: number, curRound: number) =>
    create(RspGDMatchNoticeSchema, { type, matchId: 5, curRound });
  for (const each of [told(27, 3), told(24, 3), told(24, 3)]) GAME_DATA.saveMatchNotice(each);
  // A notice about the whole match is found without a round, even though it was sent with round 3.
  expect(GAME_DATA.findMatchNotice(27, 5)).toEqual(told(27, 3));
  expect(GAME_DATA.findMatchNotice(24, 5, 3)).toEqual(told(24, 3));
  // User 999 has no seat in this deal and so watches it; clearing the result then keeps the
  // notices.
  startDeal({}, 999);
  GAME_DATA.clearOverData();
  expect(GAME_DATA.findMatchNotice(27, 5)).toBeDefined();
  // Without a deal nobody is watching, so the next clearing forgets them.
  GAME_DATA.startData = undefined;
  GAME_DATA.clearOverData();
  expect(GAME_DATA.findMatchNotice(27, 5)).toBeUndefined();
});

test("eight players sit at two tables", () => {
  const { GAME_DATA } = session;
  const at = (seatNo: number) => create(GDBuddyRoomPlayerSchema, { seatNo });
  // While the own seat is unknown it counts as 0, which shares a table with nobody.
  expect([1, 5].map(at).some((player) => GAME_DATA.isSameTableWithPlayer(player))).toBe(false);
  const roomPlayers = [2, 5, 8].map(at);
  const tableInfos = [
    { tableNo: 1, playNum: 3 },
    { tableNo: 2, playNum: 4 },
  ];
  // Seat 6 is at the second table, so seats 5 and 8 are with the player and seat 2 is not.
  const room = create(RspGDBuddyRoomInfoSchema, { mySeatNo: 6, roomPlayers, tableInfos });
  GAME_DATA.buddyRoomInfoDuplicate = room;
  expect(GAME_DATA.getSameTableRoomPlayersWithSelf()).toEqual([at(5), at(8)]);
  expect(GAME_DATA.getDuplicatePlayNum(room)).toBe(4);
  // Seat 6 gives (6 - 1) % 4 = 1, the second direction. Seats outside 1 to 8 give an empty string.
  expect([0, 1, 6, 9].map((seat) => GAME_DATA.getDirectionStr(seat))).toEqual(["", "东", "北", ""]);
});

test.each([
  ["a gold zone", 2, 5000],
  ["a zone for points", 1, 10_101],
])("the end of a deal in %s", (_, zoneWin, gold) => {
  const { USER_DATA } = session;
  startDeal({ gameZoneInfo: { playType: 1, zoneWin } });
  // The message has no `playId`, so the zone decides whether the result is in gold. Only then does
  // `totalFortune` replace the 10,101 from the start of the deal.
  const over = new GameOverData(
    create(GuandanGameOverMsgSchema, {
      players: [{ userId: PLAYERS[0], result: { fortune: -400, totalFortune: 5000 } }],
      win1UserId: PLAYERS[1],
      win2UserId: PLAYERS[3],
      win2Ranking: 2,
      upLevelNum: 3,
    }),
  );
  expect(over).toMatchObject({ isMyWin: false, isMyDoubleWin: false, myLostFortune: -400, upLevelNum: 3 });
  expect(USER_DATA.gold).toBe(gold);
});

test("a replay ends as its own deal does, whatever is played elsewhere", () => {
  const { GAME_DATA } = session;
  startDeal({ gameZoneInfo: { playType: 2 } });
  GAME_DATA.replayData = new GameStartData(startMessage(), true);
  const msg = create(GuandanGameOverMsgSchema, { upLevelNum: 3 });
  // Only classic deals give levels: the one at the table is not classic and yields 0, the replayed
  // one yields 3.
  expect([new GameOverData(msg), new GameOverData(msg, true)].map(({ upLevelNum }) => upLevelNum)).toEqual([
    0, 3,
  ]);
});
