/*
 * Feeds server messages into the records of a fresh session and checks where `OtherMsgProxy` files
 * them. The choice depends on what those records already hold, so the tests set up a deal, a
 * clicked zone or a date before the message comes.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { newSession, receive } from "../../test/unit/session";
import type { GameStartData } from "../cards/GameStartData";
import type { ConfigDef } from "../core/ConfigDef";
import { kl } from "../core/kl";
import { SystemMgr } from "../core/phone/SystemMgr";
import { calendar } from "../core/utils/dates";
import { EAdResourceType, EBonusListType } from "../wire/bonuses";
import { RspCldSignInConfSchema, RspOtherBonusListSchema } from "../wire/messages";
import { OtherMsgProxy } from "./OtherMsgProxy";

let session: ReturnType<typeof newSession>;
let proxy: OtherMsgProxy;

beforeEach(() => {
  session = newSession();
  // Most tests don't touch this object; they need the handlers that its constructor registers.
  proxy = new OtherMsgProxy();
});

test("a list of videos belongs to the game or to the hall", () => {
  const { GAME_DATA, HALL_DATA } = session;
  const reqType = EBonusListType.eBrokenDoubleVideoAd;
  const lists = () => [HALL_DATA.bankruptcyBonusInfo?.keepCount, GAME_DATA.bankruptcyBonusInfo?.keepCount];
  receive(RspOtherBonusListSchema, { reqType, keepCount: 1 });
  expect(lists()).toEqual([1, undefined]);
  // A `gamePlayID` above 0 sends the second list to the game, while the hall keeps its count of 1.
  GAME_DATA.startData = { gamePlayID: 5 } as GameStartData;
  receive(RspOtherBonusListSchema, { reqType, keepCount: 2 });
  expect(lists()).toEqual([1, 2]);
});

test("an offer waits for the end of the deal only on the way to or from a table", () => {
  const { GAME_DATA, HALL_DATA } = session;
  const offer = { reqType: EBonusListType.eNoGoldGift };
  receive(RspOtherBonusListSchema, offer);
  expect(GAME_DATA.getGamePopInfoSize()).toBe(0);
  // Only its presence counts, so an empty object will do.
  HALL_DATA.clickZoneInfo = {} as never;
  receive(RspOtherBonusListSchema, offer);
  expect(GAME_DATA.getGamePopInfoSize()).toBe(1);
});

test("today's place in the week or the month says whether the player has signed in", () => {
  const { COMMON_DATA, USER_DATA } = session;
  COMMON_DATA.nowTime = calendar.parse("2024-09-01 12:00")!;
  const week = (...multiple: number[]) => {
    const item = multiple.map((times) => ({ multiple: times }));
    receive(RspOtherBonusListSchema, { reqType: EBonusListType.eSign, item });
    return USER_DATA.todayIsSignin;
  };
  // This date is a Sunday, the seventh place. The first list has a 1 there, the second a 0, and
  // the third ends before it, which counts as not signed in.
  expect([week(0, 0, 0, 0, 0, 0, 1), week(1, 1, 1, 1, 1, 1, 0), week(1)]).toEqual([true, false, false]);
  const month = (...myDailySignInDayNo: number[]) => {
    receive(RspCldSignInConfSchema, { myDailySignInDayNo });
    return USER_DATA.todayIsSignin;
  };
  // It is the 1st. A calendar without that day leaves the flag alone: false stays from the week
  // before, and true survives the empty calendar.
  expect([month(2), month(1, 2), month()]).toEqual([false, true, true]);
});

test("videos come from the channel's own network, if the build has any", () => {
  vi.spyOn(SystemMgr, "isNativeAndroid", "get").mockReturnValue(true);
  const kindFor = (config: Partial<ConfigDef>) => {
    Object.assign(kl, { CONFIG: config });
    return proxy.getAdResourceType();
  };
  // Both channels are set, and the first one tested wins.
  const channels = { isYSDK: true, isAndroidHuawei: true };
  expect(kindFor({ ...channels, USE_VIDEO_AD: true })).toBe(EAdResourceType.eAdResourceType_TX_LMVGD);
  expect(kindFor({ ...channels, USE_VIDEO_AD: false })).toBe(EAdResourceType.eAdResourceType_Unknown);
});
