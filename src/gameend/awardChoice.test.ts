/*
 * Checks which buttons, tip and count the award dialog gets for offers, notices and items. Each
 * test starts from a new session with 900 gold, a zone that takes 1000 to 5000, and videos
 * switched on; the helpers build the wire messages with just the fields that a case needs.
 */
import { create, type MessageInitShape } from "@bufbuild/protobuf";
import { beforeEach, expect, test } from "vitest";
import { newSession } from "../../test/unit/session";
import { kl } from "../core/kl";
import type { AwardData } from "../core/popups/awards";
import { EMagicType } from "../wire/items";
import {
  GameZoneInfoSchema,
  MagicCountInfoSchema,
  RspOtherBonusListSchema,
  UseMagicNotifySchema,
} from "../wire/messages";
import { buttonsFor, shownCount, tipFor } from "./awardChoice";

const zoneInfo = create(GameZoneInfoSchema, { zoneAdaptID: 1, fortuneMin: 1000, fortuneMax: 5000 });

beforeEach(() => {
  const { GAME_DATA, USER_DATA } = newSession();
  GAME_DATA.zoneInfo = zoneInfo;
  USER_DATA.gold = 900;
  // Set again before each test, because one test below switches videos off in the shared
  // configuration.
  Object.assign(kl.CONFIG, { USE_VIDEO_AD: true });
});

/**
 * The extra fields are spread last, so a case could also replace the item list.
 */
const offer = (magicData: number, fields: MessageInitShape<typeof RspOtherBonusListSchema> = {}) =>
  create(RspOtherBonusListSchema, { item: [{ magicData }], ...(fields as object) });
const item = (magicType: number) => create(MagicCountInfoSchema, { count: 1, magicInfo: { magicType } });
const notice = (issueType: number, eventSubType = 0, eventId = 0) =>
  create(UseMagicNotifySchema, { issueType, eventSubType, eventId });

const GOODS = item(EMagicType.eMaterial);
const CLOTHES = item(EMagicType.eDressUp);

// The first three rows probe the zone's limits: 900 + 100 = 1000 just gets in, 900 + 99 = 999
// falls short, and 900 + 5000 = 5900 is too much.
test.each<[string, AwardData, buttons: string, tip: string]>([
  [
    "gold that suffices to play",
    { bonusInfo: offer(100), zoneInfo },
    "btn_take_and_play_game btn_close_take",
    "",
  ],
  ["too little gold", { bonusInfo: offer(99), zoneInfo }, "btn_take_broken", ""],
  ["too much gold", { bonusInfo: offer(5000), zoneInfo }, "btn_take_broken", ""],
  [
    "gold that a video doubles",
    { bonusInfo: offer(50, { param: "2" }), zoneInfo },
    "btn_broken_double2 btn_take_broken",
    "看视频可领双倍金币~",
  ],
  [
    "help that a video triples",
    { bankruptcyBonusInfo: offer(500, { param: "3", keepCount: 1, prospect: 3 }), zoneInfo },
    "btn_broken_double4 btn_take_broken",
    "看视频可领3倍破产补助~（还可领取1/3)",
  ],
  ["an award", { magics: [], msg: notice(2101) }, "btn_ok", "完成活动任务，奖励"],
  ["an invited friend", { magics: [], msg: notice(2102, 0, 102001) }, "btn_ok", "成功邀请一位用户，奖励"],
  ["a turn of the wheel", { magics: [], msg: notice(1002, 32) }, "btn_video_double btn_ok", ""],
  ["relief that isn't enough to play", { magics: [], msg: notice(1107, 40) }, "btn_ok", ""],
  [
    "real goods among clothes",
    { magics: [CLOTHES, GOODS], msg: notice(0) },
    "btn_take_real btn_ok btn_box",
    "可前往背包换装查看",
  ],
  ["clothes", { magics: [CLOTHES], msg: notice(0) }, "btn_up_dress btn_close", "可前往背包换装查看"],
  ["a times card", { magics: [], bonusReqType: 401 }, "btn_take_timescard", "超值次卡奖励:0/0次"],
])("%s", (_, data, buttons, tip) => {
  // The buttons are joined in the order returned, so a change of order fails as well.
  expect([buttonsFor(data).join(" "), tipFor(data)]).toEqual([buttons, tip]);
});

test("relief that suffices leads on", () => {
  // Exactly the zone's minimum. The same notice with 900 gold gives just btn_ok in the table
  // above.
  kl.DATACENTER.USER_DATA.gold = 1000;
  expect(buttonsFor({ magics: [], msg: notice(1107, 40) })).toEqual(["btn_play_game", "btn_close"]);
});

test("without videos nothing is doubled", () => {
  // Two separate branches read this switch, one for offers and one for awards, so both are tried.
  Object.assign(kl.CONFIG, { USE_VIDEO_AD: false });
  expect(buttonsFor({ bonusInfo: offer(50, { param: "2" }), zoneInfo })).toEqual(["btn_take_broken"]);
  expect(buttonsFor({ magics: [], msg: notice(1002, 32) })).toEqual(["btn_ok"]);
});

test("a sign-in that a video has doubled counts twice", () => {
  // Same item and issue type; the sub type alone makes the count 2 instead of 1.
  expect([shownCount(GOODS, notice(1002, 40)), shownCount(GOODS, notice(1002, 31))]).toEqual([2, 1]);
});
