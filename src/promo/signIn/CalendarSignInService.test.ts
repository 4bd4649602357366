/*
 * Checks how CalendarSignInService reads a month's answer from the server, and how long streakBar
 * makes the bar. The calendar helper sets the session's clock and then builds a service from a
 * hand-made answer, in that order, because the service reads today's date once, while it is
 * constructed.
 */
import { create } from "@bufbuild/protobuf";
import { expect, test } from "vitest";
import { newSession } from "../../../test/unit/session";
import { calendar as dates } from "../../core/utils/dates";
import { RspCldSignInConfSchema } from "../../wire/messages";
import { CalendarSignInService } from "./CalendarSignInService";
import { streakBar } from "./streakBar";

const range = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, i) => from + i);

function calendar(today: number, signed: number[], madeUp: number[] = [], monthStr = "2026-06") {
  // The service takes only the day of the month from this time. The month's length comes from
  // monthStr, so the tests for other months need no other clock.
  newSession().COMMON_DATA.nowTime = dates.timeOf(2026, 5, today);
  const entry = (dayNo: number, ...counts: number[]) => ({
    dayNo,
    magicCountInfo: counts.map((count) => ({ count })),
  });
  return new CalendarSignInService(
    create(RspCldSignInConfSchema, {
      monthStr,
      dailySignMagic: [entry(0, 1), entry(7, 70), entry(0, 2)],
      conSignInMagic: [entry(15, 1), entry(0, 1), entry(3, 1)],
      myDailySignInDayNo: signed,
      myRetroSignInDayNo: madeUp,
    }),
  );
}

test.each([
  ["2024-2", 29, 2],
  ["2025-02", 28, 2],
  ["2024-12", 31, 12],
])("the month %s has %i days", (monthStr, days, month) => {
  const service = calendar(1, [], [], monthStr);
  expect([service.getDays(), service.getCurrentMonth()]).toEqual([days, month]);
  // The entry for day 0 stands for the whole month and is sorted after its number is filled in, so
  // it moves from the middle to the end: 15, 0, 3 becomes 3, 15, 29 in a leap February.
  expect(service.getConSignInMagic().map(({ dayNo }) => dayNo)).toEqual([3, 15, days]);
});

test("a day has its own reward, or that of all others", () => {
  const service = calendar(1, []);
  // Day 7 has an entry of its own with 70. Day 8 has none and falls back to day 0, which is there
  // twice; the later entry, with 2, is the one expected.
  expect([7, 8].map((day) => service.getSignInReward(day)[0]?.count)).toEqual([70, 2]);
});

// The current run may end yesterday while today is open, but a gap before that ends it: with 10 to
// 14 signed on the 16th it is 0, while the longest stays 5. In the row with a day made up for, 12
// joins 10, 11 and 13 to 15 into six days, though it comes last in the merged list.
test.each([
  ["today is still open", 16, range(10, 15), [], 6, 6],
  ["today is signed", 16, range(10, 16), [], 7, 7],
  ["yesterday is missed", 16, range(10, 14), [], 0, 5],
  ["only today is signed", 16, [...range(10, 14), 16], [], 1, 5],
  ["a day was made up for", 16, [1, 2, 3, 10, 11, 13, 14, 15], [12], 6, 6],
  ["nothing is signed", 1, [], [], 0, 0],
])("days in a row: %s", (_, today, signed, madeUp, current, longest) => {
  const service = calendar(today, signed, madeUp);
  expect([service.getLatestContinuousSignDay(), service.getMaxContinuousSignDay()]).toEqual([
    current,
    longest,
  ]);
});

// Ten days lie between the rewards for 7 and 15, at 300 and 500. The bar starts 45 past the first,
// at 345, and covers 3/8 of the remaining 155, so about 403. At the last reward it fills the whole
// 1000, not just the 700 where that reward stands.
test.each([
  [0, 0],
  [2, (2 / 3) * 100],
  [3, 145],
  [10, 345 + (3 / 8) * 155],
  [30, 1000],
])("the bar of %i days in a row is %d long", (run, length) => {
  expect(streakBar(run, [3, 7, 15, 30], [100, 300, 500, 700], 1000)).toBeCloseTo(length);
  expect(streakBar(run, [], [], 1000)).toBe(0);
});
