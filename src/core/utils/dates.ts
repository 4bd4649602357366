import { Calendar, DAY_MS } from "../../wire/Calendar";

export { DAY_MS };

const MINUTE_MS = 60_000;

/** So many minutes clocks in China are ahead of Greenwich. */
const CHINA = 8 * 60;

let ahead = CHINA * MINUTE_MS;

/** Every day and hour in the game is the server's, wherever the player's device is. */
export const calendar = new Calendar(() => ahead);

export function setTimeZone(minutesAhead = CHINA) {
  ahead = minutesAhead * MINUTE_MS;
}

/** "yyyy年MM月dd日", "HH:mm:ss.SSS"; "q" is the quarter. */
export const formatDate = (time: number | Date, format?: string) => calendar.format(Number(time), format);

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

/** The week around `now` that begins on `weekStart` (Monday 1 to Sunday 7 or 0), or one some weeks back. */
export function getWeekStartAndEnd(
  weekStart: number,
  weeksBack = 0,
  now = Date.now(),
): { start: Date; end: Date } {
  const back = ((calendar.weekDay(now) - weekStart + 7) % 7) + 7 * weeksBack;
  return {
    start: new Date(now - back * DAY_MS),
    end: new Date(calendar.dayStart(now, 7 - back) - 1),
  };
}

/** Midnight of the first day of the month `n` months ago. */
export function getFirstDaysOfMonthsAgo(n: number, now = Date.now()): Date {
  return new Date(calendar.monthStart(now, -n));
}
