/*
 * Checks what the utilities keep in local storage and what they work out from the server's clock.
 * Before each test the date is frozen and a new session is made, so that expected values can be
 * written out. Tests then move the server ahead through theDifTime, in milliseconds, while the
 * device's own date stands still.
 */
import { createHash } from "node:crypto";
import { beforeEach, expect, test, vi } from "vitest";
import { newSession } from "../../../test/unit/session";
import { kl } from "../kl";
import { LocalStorageMgr } from "../storage/LocalStorageMgr";
import { getLocalAccount, removeLocalAccount, saveLocalAccount } from "./account";
import { calendar, DAY_MS } from "./dates";
import { getReadedActivityIdList, saveReadedActivityId } from "./readLists";
import { createWapSign, getDateFromTimeString, getRemainingTimeInSeconds } from "./serverTime";
import { getSubjectContent, saveSubjectContent } from "./subjects";
import {
  isFirstInRoomToday,
  isRejectChallenge,
  saveFirstInRoomToday,
  saveRejectChallenge,
} from "./zoneFlags";

let session: ReturnType<typeof newSession>;

beforeEach(() => {
  // Only Date is faked; timers stay real. The hour, 13, is part of the signature tested below.
  vi.useFakeTimers({ now: calendar.parse("2026-12-21 13:30")!, toFake: ["Date"] });
  session = newSession();
});

test("an account keeps its password when it is saved without one", () => {
  saveLocalAccount(7, "secret");
  saveLocalAccount(8);
  expect(getLocalAccount()).toEqual(["8", "secret"]);
  expect(LocalStorageMgr.getItem("User.pwd")).toBeUndefined();
  removeLocalAccount();
  expect(getLocalAccount()).toEqual(["", ""]);
});

test("a legal text is good for the version that fetched it", () => {
  saveSubjectContent(5, "old");
  saveSubjectContent(8, "old too");
  Object.assign(kl.CONFIG, { GAME_VERSION: "5.0" });
  expect(getSubjectContent(5)).toBeUndefined();
  saveSubjectContent(5, "new");
  // Text 8 was not saved again under 5.0, so it stays gone while text 5 is back.
  expect([getSubjectContent(5), getSubjectContent(8)]).toEqual(["new", undefined]);
});

test("flags of a zone last until the server's midnight", () => {
  const zone = { zoneAdaptID: 31 };
  saveRejectChallenge(zone);
  saveFirstInRoomToday(zone);
  expect([isRejectChallenge(zone), isRejectChallenge({ zoneAdaptID: 32 })]).toEqual([true, false]);
  expect(isFirstInRoomToday(zone)).toBe(false);
  // Twelve hours after 13:30 it is 01:30 of the next day for the server, so the stored day no
  // longer matches.
  session.COMMON_DATA.theDifTime = DAY_MS / 2;
  expect([isRejectChallenge(zone), isFirstInRoomToday(zone)]).toEqual([false, true]);
});

test("read activities are kept once, newest first, and a broken list starts anew", () => {
  // The second 1 changes nothing and stays behind 2, while the text "1" counts as another id and
  // goes to the front.
  for (const id of [1, 2, 1, "1"]) saveReadedActivityId(id);
  expect(getReadedActivityIdList()).toEqual(["1", 2, 1]);
  vi.spyOn(console, "error").mockImplementation(() => {});
  LocalStorageMgr.setItem("Activity.readed_list", '{"length":1}');
  expect(saveReadedActivityId(3)).toEqual([3]);
});

test("the signature covers the sorted fields and the server's hour", () => {
  // The hour follows the last field without a separator: "user_id=5", then "2026122113".
  const expected = createHash("md5").update("env=0&user_id=52026122113").digest("hex");
  expect(createWapSign({ user_id: 5, env: 0 })).toBe(expected);
  session.COMMON_DATA.theDifTime = DAY_MS / 24;
  expect(createWapSign({ user_id: 5, env: 0 })).not.toBe(expected);
});

test("times count on the server's clock", () => {
  session.COMMON_DATA.theDifTime = DAY_MS;
  // The 2.9 seconds left are cut to 2; a moment already past gives 1, not a negative number.
  expect(getRemainingTimeInSeconds(Date.now() + DAY_MS + 2900)).toBe(2);
  expect(getRemainingTimeInSeconds(Date.now())).toBe(1);
  expect(getDateFromTimeString("08:05:00")).toEqual(new Date("2026-12-22T08:05+08:00"));
});
