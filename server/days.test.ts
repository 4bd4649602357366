/*
 * Checks the calendar functions where days, weeks and months change, and across a change of
 * clocks. The first test uses the shared calendar and so needs the server's zone to be China's;
 * the second makes its own for New York.
 */
import { expect, test } from "vitest";
import { calendarOf, dateText, isIn, mondayOf, monthOf } from "./days";

test.each([
  ["2027-01-31T16:30Z", "2027-02-01 00:30:00", "2027-02", "2027-02-01"],
  ["2027-01-31T23:59Z", "2027-02-01 07:59:00", "2027-02", "2027-02-01"],
  ["2027-01-31T15:59Z", "2027-01-31 23:59:00", "2027-01", "2027-01-25"],
])("at %s players in China write %s", (moment, text, month, monday) => {
  const now = Date.parse(moment);
  expect([dateText(now), monthOf(now), mondayOf(now)]).toEqual([text, month, monday]);
  expect(isIn({ from: "02-01", until: "02-01" }, now)).toBe(month === "2027-02");
});

test("where clocks are changed, an hour of the day stays what it is", () => {
  const calendar = calendarOf("America/New_York");
  const evening = calendar.parse("2027-03-13 20:00:00")!;
  const later = [1, 2].map((days) => calendar.timeOn(evening, "20", days));
  expect(later.map((time) => calendar.format(time, "dd HH:mm"))).toEqual(["14 20:00", "15 20:00"]);
  // Clocks there go forward in the night to March 14, so the same hour comes round after 23 hours,
  // not 24.
  expect((later[0]! - evening) / 3_600_000).toBe(23);
  // Half past one belongs to the window that opened the evening before.
  const { start, end } = calendar.windowOf("22:00:00", "04:00:00", calendar.parse("2027-03-14 01:30")!);
  expect([start, end].map((time) => calendar.format(time, "dd HH:mm"))).toEqual(["13 22:00", "14 04:00"]);
});
