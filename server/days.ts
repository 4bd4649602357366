import { Calendar } from "../src/wire/Calendar";

export { DAY_MS } from "../src/wire/Calendar";

/** That of a time zone such as "Asia/Shanghai". */
export function calendarOf(timeZone: string): Calendar {
  // Swedes write "2027-01-31 18:30:00".
  const clock = new Intl.DateTimeFormat("sv-SE", { timeZone, dateStyle: "short", timeStyle: "medium" });
  return new Calendar((time) => {
    const second = Math.floor(time / 1000) * 1000;
    return Date.parse(`${clock.format(second).replace(" ", "T")}Z`) - second;
  });
}

/** That of the players, wherever the server stands. */
export const calendar = calendarOf(process.env.TIME_ZONE || "Asia/Shanghai");

/** "2027-01-31 18:30:00" */
export const dateText = (time: number) => calendar.format(time);

/** "2027-01-31": later days come later in the alphabet, too. */
export const dateOf = (time: number) => calendar.format(time, "yyyy-MM-dd");

/** "2027-01" */
export const monthOf = (time: number) => calendar.format(time, "yyyy-MM");

/** The first day of a moment's week: "2027-01-25". */
export const mondayOf = (time: number) => dateOf(calendar.dayStart(time, 1 - calendar.weekDay(time)));

/** Part of every year: month and day, "05-25", and the last day belongs to it. */
export interface Season {
  from: string;
  until: string;
}

export function isIn({ from, until }: Season, now: number): boolean {
  const today = calendar.format(now, "MM-dd");
  return from <= today && today <= until;
}
