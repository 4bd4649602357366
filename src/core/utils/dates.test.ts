/*
 * Checks date texts, weeks and months against a clock that stands still on a Sunday, the day on
 * which the start of the week matters most.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { calendar, formatDate, formatTime, getFirstDaysOfMonthsAgo, getWeekStartAndEnd } from "./dates";

/**
 * Months count from 0, so 2 is March.
 */
const SUNDAY = calendar.timeOf(2026, 2, 1, 13, 5, 9, 7);

beforeEach(() => {
  vi.useFakeTimers({ now: SUNDAY, toFake: ["Date"] });
});

test.each([
  ["yyyy-MM-dd HH:mm:ss", "2026-03-01 13:05:09"],
  ["yyyyMMddHH", "2026030113"],
  ["MM月dd日 HH时mm分", "03月01日 13时05分"],
  ["ss.SSS 第q季 d M yy", "09.007 第1季 d M yy"],
])("%s", (format, text) => {
  expect(formatDate(SUNDAY, format)).toBe(text);
});

test("clock texts have two digits", () => {
  expect(formatTime(5, 30, 100)).toBe("05:30:100");
});

// With Monday as the start, Sunday lies 6 days in: March 1 goes back to February 23, or 13 days to
// February 16. The start keeps its hour, the end is the day's last millisecond.
test.each([
  [7, 0, "03-01 13", "03-07 23"],
  [1, 0, "02-23 13", "03-01 23"],
  [1, 1, "02-16 13", "02-22 23"],
])("on a Sunday the week that begins on day %d, %d back", (weekStart, weeksBack, start, end) => {
  const week = getWeekStartAndEnd(weekStart, weeksBack);
  expect([week.start, week.end].map((date) => formatDate(date, "MM-dd HH"))).toEqual([start, end]);
});

test("months ago reach into the last year", () => {
  expect(formatDate(getFirstDaysOfMonthsAgo(3))).toBe("2025-12-01 00:00:00");
});
