export const DAY_MS = 24 * 60 * 60 * 1000;

/** "22:00:00" on the day of a moment, on the calendar of whoever asks. */
export function timeOn(now: number, time: string): Date {
  const date = new Date(now);
  const [hours = 0, minutes = 0, seconds = 0] = time.split(":").map(Number);
  date.setHours(hours, minutes, seconds, 0);
  return date;
}

/** From one time of day to another, as it is open or comes next today. One that ends after midnight may have begun yesterday. */
export function windowOf(startTime: string, endTime: string, now: number): { start: number; end: number } {
  const start = timeOn(now, startTime);
  const end = timeOn(now, endTime);
  if (end < start) {
    if (now <= end.getTime()) start.setDate(start.getDate() - 1);
    else end.setDate(end.getDate() + 1);
  }
  return { start: start.getTime(), end: end.getTime() };
}
