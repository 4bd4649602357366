/*
 * Runs the player's record through ids, held items, VIP and month cards, with a new session's
 * USER_DATA before each test. The helpers fill it with wire messages whose expiry is counted in
 * hours from the device's clock, and the getters then judge them by the server's clock. The two
 * agree until a test changes theDifTime.
 */
import { create } from "@bufbuild/protobuf";
import { beforeEach, expect, test, vi } from "vitest";
import { newSession } from "../../../test/unit/session";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { formatDate } from "../../core/utils/dates";
import { EMagicFid } from "../../wire/items";
import {
  RespUserMagicInfoSchema,
  UserMagicInfoSchema,
  UserPrivilegeCardsSchema,
  UserVipInfoSchema,
} from "../../wire/messages";
import type { UserData } from "./UserData";

const RECORDER = EMagicFid.eFid_Gd_JPQ_CNT;
const HOUR_MS = 3_600_000;

let user: UserData;

beforeEach(() => {
  user = newSession().USER_DATA;
});

/**
 * Each call replaces the whole list, so a second one in the same test starts over. Negative hours
 * give an item that has already ended.
 */
function hold(...items: { id: number; fid?: number; count?: number; status?: number; hours?: number }[]) {
  user.putUserMagicList(
    items.map(({ id, fid = RECORDER, count = 1, status = 0, hours = 1 }) =>
      create(UserMagicInfoSchema, {
        userMagicID: id,
        fid,
        status,
        magicCount: count,
        expireTime: formatDate(Date.now() + hours * HOUR_MS),
      }),
    ),
  );
}

/**
 * Sets the field only; no event goes out until checkVipGradeUpAndTriggerEvent is called.
 */
function setVip(vipGrade: number, hours: number, privilegeConf = "") {
  const gradeInfos = [{ vipGrade, privilegeConf }];
  user.userVipInfo = create(UserVipInfoSchema, {
    vipGrade,
    expTime: Date.now() + hours * HOUR_MS,
    gradeInfos,
  });
}

test("ids compare as numbers, and an absent one is nobody's", () => {
  // Number turns blank text into 0, which is also userID before a login, so isMyUserId has to turn
  // blanks down before it compares.
  expect([0, undefined, ""].map((id) => user.isMyUserId(id))).toEqual([true, false, false]);
  user.userID = 1234;
  expect(["1234", 1234, "12345"].map((id) => user.isMyUserId(id))).toEqual([true, true, false]);
});

test("a negative head id changes nothing", () => {
  user.iconID = 7;
  user.iconID = -1;
  expect(user.iconID).toBe(7);
});

test("what is in use doesn't count as held", () => {
  // The count is 2 + 3; the 9 in use are left out, yet a lookup by id still finds them.
  hold({ id: 1, count: 2 }, { id: 2, count: 3 }, { id: 3, count: 9, status: 1 });
  expect(user.getTimesCardRecorderCount()).toBe(5);
  expect(user.getUserMagicByUserMagicID(3)?.magicCount).toBe(9);
});

test("items are used up and replaced, never invented", () => {
  hold({ id: 1, count: 2 }, { id: 2, count: 3 });
  // Taking 5 from 2 leaves -3, so the entry goes; id 9 isn't held, and id 2 keeps 3 - 1 = 2.
  user.removeUserMagic(1, 5);
  user.removeUserMagic(9, 1);
  user.removeUserMagic(2, 1);
  expect(user.userMagicInfoList.map((item) => [item.userMagicID, item.magicCount])).toEqual([[2, 2]]);

  const answer = (userMagicID: number, result = 1) =>
    create(RespUserMagicInfoSchema, { result, magicInfo: { userMagicID, magicCount: 7 } });
  // Item 1 is gone, result 0 isn't a success and undefined carries nothing, so the list stays as
  // it was.
  for (const late of [answer(1), answer(2, 0), undefined]) user.updateUserMagicInfo(late);
  expect(user.userMagicInfoList.map(({ magicCount }) => magicCount)).toEqual([2]);
  user.updateUserMagicInfo(answer(2));
  expect(user.userMagicInfoList.map(({ magicCount }) => magicCount)).toEqual([7]);
});

test("the card recorder that ends first is used first", () => {
  hold({ id: 1, hours: 5 }, { id: 2, hours: 2 }, { id: 3, hours: 2 });
  // An unreadable time must not win as the earliest. Items 2 and 3 end together, and the one
  // listed first is taken.
  user.userMagicInfoList[0]!.expireTime = "soon";
  expect(user.getLastTimesCardRecorder()?.userMagicID).toBe(2);
});

test("ad cards run out, and an unreadable time has none left", () => {
  expect(user.getAdCardRemainMS()).toBe(0);
  hold({ id: 1, fid: EMagicFid.eFid_AD_Card });
  expect(user.isAdCardValid()).toBe(true);
  hold({ id: 1, fid: EMagicFid.eFid_AD_Card, hours: -1 });
  // An expired card gives a negative rest, an unreadable one 0; isAdCardValid needs more than 0,
  // so neither counts.
  expect(user.getAdCardRemainMS()).toBeLessThan(0);
  user.userMagicInfoList[0]!.expireTime = "soon";
  expect(user.getAdCardRemainMS()).toBe(0);
});

test("what was paid for lasts by the server's clock, whatever the phone's says", () => {
  const { COMMON_DATA } = kl.DATACENTER;
  const monthCard = { hasCard: true, expTime: Date.now() + HOUR_MS };
  user.setUserPrivilegeCards(create(UserPrivilegeCardsSchema, { monthCard }));
  hold({ id: 1, fid: EMagicFid.eFid_AD_Card }, { id: 2, fid: EMagicFid.eFid_PLAY_ANYWAY_Card });
  setVip(5, 1);
  const valid = () => [
    user.isAdCardValid(),
    user.getPlayAnyWayCardRemainMS() > 0,
    user.isVipValid(),
    user.isMonthCardValid(),
  ];
  expect(valid()).toEqual([true, true, true, true]);
  // Everything ends in one hour, so a server clock two hours ahead is an hour past each expiry.
  COMMON_DATA.theDifTime = 2 * HOUR_MS;
  expect(valid()).toEqual([false, false, false, false]);
});

test("a new VIP grade is told once, and never above the highest", () => {
  const told = vi.fn();
  EventMgr.on("User.user_vip_grade_up", told);
  // 15 is capped to 12, which beats 3 and is remembered; the second call compares 12 with 12 and
  // stays silent.
  user.userLastVipGrade = 3;
  setVip(15, 1);
  user.checkVipGradeUpAndTriggerEvent();
  user.checkVipGradeUpAndTriggerEvent();
  EventMgr.off("User.user_vip_grade_up", told);
  expect([told.mock.calls.length, user.userLastVipGrade]).toEqual([1, 12]);
});

test("VIP colours follow the grade; one's own goes with one's VIP time", () => {
  user.userID = 1;
  setVip(5, -1);
  // User 2 is somebody else, so the player's own expired VIP doesn't reset these grades to 0.
  const colors = [0, 1, 6, 7, 12].map((grade) => user.getUserVipNicknameColor(grade, undefined, 2));
  expect(colors).toEqual(["#FBFDFD", "#39ff3e", "#3ab3ff", "#c741ff", "#ffc703"]);
  expect(user.getUserVipNicknameColor(5, "#FFFFFF")).toBe("#FFFFFF");
  setVip(5, 1);
  expect(user.getUserVipNicknameColor()).toBe("#3ab3ff");
});

test.each([
  ['{"exchangeGold":1.5}', 1, 1.5],
  ['{"exchangeGold":1.5}', -1, 1],
  ["{}", 1, 1],
  ["{", 1, 1],
  ["", 1, 1],
])("VIP privileges %j with %d hours left multiply gold by %d", (conf, hours, factor) => {
  // Keeps the output quiet should a malformed text be reported as an error.
  vi.spyOn(console, "error").mockImplementation(() => {});
  setVip(5, hours, conf);
  expect(user.getUserVipExchangeGold()).toBe(factor);
});

test("a month card can only be renewed by who has one", () => {
  user.activateMonthCard();
  expect(user.isMonthCardValid()).toBe(false);
  // activateCard changes a card in place and returns early without one, so even an empty card is
  // enough to start from.
  user.setUserPrivilegeCards({ monthCard: { hasCard: false, expTime: 0 } } as UserData["userPrivilegeCards"]);
  user.activateMonthCard();
  expect(user.isMonthCardValid()).toBe(true);
});
