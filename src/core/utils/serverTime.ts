import { kl } from "../kl";
import { calendar, DAY_MS, formatDate } from "./dates";
import { md5 } from "./md5";

/** Whole seconds from the server's now to a time in milliseconds, 1 at least. */
export function getRemainingTimeInSeconds(time: number): number {
  return Math.max(1, Math.floor((time - kl.DATACENTER.COMMON_DATA.nowTime) / 1000));
}

/** "HH:mm:ss" on the server's current day. */
export const getDateFromTimeString = (text: string): Date =>
  new Date(calendar.timeOn(kl.DATACENTER.COMMON_DATA.nowTime, text));

/** Midnight at the start of the last day of the month `n` months ago. */
export function getEndDaysOfMonthsAgo(n = 0): Date {
  return new Date(calendar.monthStart(kl.DATACENTER.COMMON_DATA.nowTime, 1 - n) - DAY_MS);
}

/** Signs a request to the web service. The signature holds for the server's current hour. */
export function createWapSign(params: Record<string, string | number | boolean>): string {
  const pairs = Object.keys(params)
    .sort((a, b) => a.localeCompare(b, "en", { sensitivity: "base" }))
    .map((name) => `${name}=${params[name]}`);
  return md5(pairs.join("&") + formatDate(kl.DATACENTER.COMMON_DATA.nowDate, "yyyyMMddHH"));
}
