export { DAY_MS } from "../../wire/dayTimes";

const TOKENS: Record<string, (date: Date) => string> = {
  yyyy: (date) => digits(date.getFullYear(), 4),
  MM: (date) => digits(date.getMonth() + 1),
  dd: (date) => digits(date.getDate()),
  HH: (date) => digits(date.getHours()),
  mm: (date) => digits(date.getMinutes()),
  ss: (date) => digits(date.getSeconds()),
  SSS: (date) => digits(date.getMilliseconds(), 3),
  q: (date) => String(Math.floor(date.getMonth() / 3) + 1),
};

function digits(value: number, length = 2): string {
  return String(value).padStart(length, "0");
}

/** A moment in the device's time zone: "yyyy年MM月dd日", "HH:mm:ss.SSS"; "q" is the quarter. */
export function formatDate(time: number | Date, format = "yyyy-MM-dd HH:mm:ss"): string {
  const date = new Date(time);
  return format.replace(/yyyy|MM|dd|HH|mm|SSS|ss|q+/g, (token) =>
    TOKENS[token[0] === "q" ? "q" : token]!(date),
  );
}

export function formatCurrDate(format = "HH:mm:ss.SSS"): string {
  return formatDate(Date.now(), format);
}

/** 5 and 30 give "05:30". */
export function formatTime(...numbers: number[]): string {
  return numbers.map((n) => (n > 9 ? String(n) : `0${n}`)).join(":");
}

/** 3661 seconds give "01:01:01". */
export function formatClock(seconds: number): string {
  return formatTime(Math.floor(seconds / 3600), Math.floor((seconds % 3600) / 60), seconds % 60);
}

/** Monday 1 to Sunday 7. */
export function weekDayOf(date: Date): number {
  return date.getDay() || 7;
}

/** The week around `now` that begins on `weekStart` (Monday 1 to Sunday 7 or 0), or one some weeks back. */
export function getWeekStartAndEnd(
  weekStart: number,
  weeksBack = 0,
  now = Date.now(),
): { start: Date; end: Date } {
  const start = new Date(now);
  start.setDate(start.getDate() - ((weekDayOf(start) - weekStart + 7) % 7) - 7 * weeksBack);
  const end = new Date(start);
  end.setDate(start.getDate() + 6);
  end.setHours(23, 59, 59, 999);
  return { start, end };
}

/** Midnight of the first day of the month `n` months ago, on the device's calendar. */
export function getFirstDaysOfMonthsAgo(n: number, now = Date.now()): Date {
  const today = new Date(now);
  return new Date(today.getFullYear(), today.getMonth() - n, 1);
}

/** "2026-03-01 13:05:09" in the device's time zone, as milliseconds; nothing when it can't be read. */
export function parseLocalTime(text: string | undefined): number | undefined {
  const [year, month, day = 1, ...clock] = (text?.match(/\d+/g) ?? []).map(Number);
  if (!year || !month) return undefined;
  const [hours = 0, minutes = 0, seconds = 0] = clock;
  return new Date(year, month - 1, day, hours, minutes, seconds).getTime();
}
