import { timeOn } from "../../wire/dayTimes";
import { kl } from "../kl";
import { formatDate } from "./dates";
import { md5 } from "./md5";

/** Whole seconds from the server's now to a time in milliseconds, 1 at least. */
export function getRemainingTimeInSeconds(time: number): number {
  return Math.max(1, Math.floor((time - kl.DATACENTER.COMMON_DATA.nowTime) / 1000));
}

/** "HH:mm:ss" on the server's current day. */
export const getDateFromTimeString = (text: string): Date => timeOn(kl.DATACENTER.COMMON_DATA.nowTime, text);

/** Midnight at the start of the last day of the month `n` months ago, on the server's calendar. */
export function getEndDaysOfMonthsAgo(n = 0): Date {
  const today = kl.DATACENTER.COMMON_DATA.nowDate;
  return new Date(today.getFullYear(), today.getMonth() - n + 1, 0);
}

/** Signs a request to the web service. The signature holds for the server's current hour. */
export function createWapSign(params: Record<string, string | number | boolean>): string {
  const pairs = Object.keys(params)
    .sort((a, b) => a.localeCompare(b, "en", { sensitivity: "base" }))
    .map((name) => `${name}=${params[name]}`);
  return md5(pairs.join("&") + formatDate(kl.DATACENTER.COMMON_DATA.nowDate, "yyyyMMddHH"));
}
