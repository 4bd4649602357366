export { DAY_MS } from "../src/wire/dayTimes";

/** Two moments of the same day have the same name for it. */
export const dayOf = (now: number) => new Date(now).toDateString();

/** "2027-01-31 18:30:00", as Swedes write it. */
export const dateText = (time: number) => new Date(time).toLocaleString("sv-SE");

/** "2027-01-31": later days come later in the alphabet, too. */
export const dateOf = (time: number) => dateText(time).slice(0, 10);

/** "2027-01" */
export const monthOf = (time: number) => dateText(time).slice(0, 7);

/** The first day of a moment's week: "2027-01-25". */
export function mondayOf(time: number): string {
  const day = new Date(time);
  day.setDate(day.getDate() - ((day.getDay() + 6) % 7));
  return dateOf(day.getTime());
}

/** Part of every year: month and day, "05-25", and the last day belongs to it. */
export interface Season {
  from: string;
  until: string;
}

export function isIn({ from, until }: Season, now: number): boolean {
  const today = dateOf(now).slice("2027-".length);
  return from <= today && today <= until;
}
