/*
 * Checks how HallMgr picks a zone by the player's gold, words a dismissal and guards the points
 * store. The tests share one HallMgr, so before each of them a new session is made and three zones
 * with adjoining gold ranges are saved in it. The tests then change gold, last zone or play type
 * and look at the answer.
 */
import { create } from "@bufbuild/protobuf";
import { beforeEach, expect, test, vi } from "vitest";
import { newSession } from "../../../test/unit/session";
import { ESuitGameZoneInfoState } from "../../cards/GameEnums";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { saveSubjectContent } from "../../core/utils/subjects";
import { ESubjectID } from "../../wire/help";
import { GameZoneInfoSchema } from "../../wire/messages";
import { HallMgr } from "./HallMgr";

const { eNormal, eUpgrade, eDegrade, eBankruptcy, eUnknown } = ESuitGameZoneInfoState;
const hall = HallMgr.instance;

/**
 * The given fields come last and so override the defaults, as with zoneWin or playType below.
 */
const zone = (zoneAdaptID: number, fortuneMin: number, fortuneMax: number, fields = {}) =>
  create(GameZoneInfoSchema, { zoneAdaptID, fortuneMin, fortuneMax, playType: 1, zoneWin: 2, ...fields });

/**
 * Neighbours share a bound: 1000 suits both low and middle, 5000 both middle and high. The tests
 * use these amounts to see which zone wins.
 */
const low = zone(1, 100, 1000);
const middle = zone(2, 1000, 5000);
const high = zone(3, 5000, 9000);
/**
 * Isn't saved with the others, and is expected to get no verdict on the player's gold.
 */
const forPoints = zone(4, 0, 0, { zoneWin: 1 });

let session: ReturnType<typeof newSession>;
beforeEach(() => {
  session = newSession();
  for (const each of [low, middle, high]) session.HALL_DATA.saveGameZoneInfo(each);
});

// Bounds are inclusive, so 1000 may stay in low, but 1001 may not. Someone who has to move up goes
// to the richest zone that takes him: 5000 leads from low to high, though middle would take it
// too. 99 and 9001 suit none of the three zones; both give eBankruptcy and the zone that was asked
// about.
test.each([
  [1000, low, eNormal, low],
  [1001, low, eUpgrade, middle],
  [5000, low, eUpgrade, high],
  [600, high, eDegrade, low],
  [99, middle, eBankruptcy, middle],
  [9001, high, eBankruptcy, high],
  [600, forPoints, eUnknown, forPoints],
])("with %i gold", (gold, { zoneAdaptID: id }, state, { zoneAdaptID: suitId }) => {
  session.USER_DATA.gold = gold;
  const wanted = [low, middle, high, forPoints].find(({ zoneAdaptID }) => zoneAdaptID === id);
  expect(hall.getSuitZoneData(wanted)).toMatchObject({ state, suitRoom: { zoneAdaptID: suitId } });
});

test("a quick start leads where the player was, as long as that suits him", () => {
  const { COMMON_DATA, HALL_DATA, USER_DATA } = session;
  USER_DATA.gold = 1000;
  COMMON_DATA.saveLastZoneInfo(low);
  // The last zone alone isn't enough: without a default play type nothing is found.
  expect(hall.findLastSuitGameZone()).toBeUndefined();
  HALL_DATA.defaultPlayType = 1;
  // 1000 would suit middle too, but the last zone comes first as long as it fits.
  expect(hall.findLastSuitGameZone()).toBe(low);
  USER_DATA.gold = 5000;
  expect(hall.findLastSuitGameZone()).toBe(high);
  USER_DATA.gold = 1;
  // One coin suits no zone, and the answer is still the last one.
  expect(hall.findLastSuitGameZone()).toBe(low);
  // This zone has another play type than the default and isn't among the saved ones, so it leads
  // nowhere.
  COMMON_DATA.saveLastZoneInfo(zone(9, 0, 0, { playType: 4 }));
  expect(hall.findLastSuitGameZone()).toBeUndefined();
});

test("the next zone is a richer one that the player can afford", () => {
  session.USER_DATA.gold = 5000;
  // High would take 5000 as well, but here the nearest richer zone is wanted, unlike in
  // getSuitZoneData.
  expect(hall.getNextSuitZoneInfo(low)).toBe(middle);
  expect(hall.getNextSuitZoneInfo(high)).toBeUndefined();
  expect(hall.getNextSuitZoneInfo(forPoints)).toBeUndefined();
});

test("why a room was dismissed", () => {
  session.USER_DATA.userID = 5;
  // With the same first argument the text depends on the second: the player's own id gives a
  // success, no id names the room's owner. The 9 gets the general wording.
  expect([hall.getDismissDesc(1, 5), hall.getDismissDesc(1), hall.getDismissDesc(9)]).toEqual([
    "房间解散成功",
    "房间已被房主解散",
    "房间已解散",
  ]);
});

test("the points store opens after its agreement, which is accepted once", () => {
  const showBigTextDialog = vi.fn();
  const otherBonusReq = vi.fn();
  const opened = vi.fn();
  // Dialog and request are replaced by fakes, so that the test can press the button itself and
  // count the requests.
  Object.assign(session.popLayer, { showBigTextDialog });
  Object.assign(kl.NET, { OTHERMSG_PROXY: { otherBonusReq } });
  EventMgr.on(EventDefs.Dialog.show_exchange_dialog, opened);
  saveSubjectContent(ESubjectID.eExchangeIntegral, "agreement");

  hall.showExchangeDialog({ from: 1 });
  // The first attempt brings up the agreement and holds the store back.
  expect([showBigTextDialog.mock.calls.length, opened.mock.calls]).toEqual([1, []]);
  // Accepting opens the store with the arguments of the attempt that was held back, which is why {
  // from: 1 } is expected first.
  showBigTextDialog.mock.lastCall![0].rightCallback();
  hall.showExchangeDialog({ from: 2 });
  // Taken off before the last checks, so that it doesn't stay behind if one of them fails.
  EventMgr.off(EventDefs.Dialog.show_exchange_dialog, opened);
  expect(opened.mock.calls).toEqual([[{ from: 1 }], [{ from: 2 }]]);
  expect([showBigTextDialog, otherBonusReq].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
});
