export const DAY_MS = 24 * 60 * 60 * 1000;

const TOKENS: Record<string, (shown: Date) => string> = {
  yyyy: (shown) => digits(shown.getUTCFullYear(), 4),
  MM: (shown) => digits(shown.getUTCMonth() + 1),
  dd: (shown) => digits(shown.getUTCDate()),
  HH: (shown) => digits(shown.getUTCHours()),
  mm: (shown) => digits(shown.getUTCMinutes()),
  ss: (shown) => digits(shown.getUTCSeconds()),
  SSS: (shown) => digits(shown.getUTCMilliseconds(), 3),
  q: (shown) => String(Math.floor(shown.getUTCMonth() / 3) + 1),
};

const digits = (value: number, length = 2) => String(value).padStart(length, "0");

/**
 * Days and hours in one time zone, whichever the machine is in: players all over the world have the same day. Moments
 * are milliseconds since 1970.
 */
export class Calendar {
  /** Takes how many milliseconds the zone's clocks are ahead of Greenwich at a moment. */
  constructor(readonly aheadAt: (time: number) => number) {}

  /** What is shown at a moment, as the UTC parts of a date. */
  read(time: number): Date {
    return new Date(time + this.aheadAt(time));
  }

  /** When this is shown. Months count from 0, and a day beyond the last leads into the next month. */
  timeOf(...shown: Parameters<typeof Date.UTC>): number {
    const time = Date.UTC(...shown);
    return time - this.aheadAt(time - this.aheadAt(time));
  }

  /** "yyyy年MM月dd日", "HH:mm:ss.SSS"; "q" is the quarter. */
  format(time: number, format = "yyyy-MM-dd HH:mm:ss"): string {
    const shown = this.read(time);
    return format.replace(/yyyy|MM|dd|HH|mm|SSS|ss|q+/g, (token) =>
      TOKENS[token[0] === "q" ? "q" : token]!(shown),
    );
  }

  /** "2026-03-01 13:05:09", also with less of it; nothing when it can't be read. */
  parse(text: string | undefined): number | undefined {
    const [year, month, day = 1, ...clock] = (text?.match(/\d+/g) ?? []).map(Number);
    return year && month ? this.timeOf(year, month - 1, day, ...clock) : undefined;
  }

  /** Monday 1 to Sunday 7. */
  weekDay(time: number): number {
    return this.read(time).getUTCDay() || 7;
  }

  dayOfMonth(time: number): number {
    return this.read(time).getUTCDate();
  }

  /** The midnight with which the day begins, or one so many days later. */
  dayStart(time: number, later = 0): number {
    return this.timeOn(time, "", later);
  }

  /** The midnight with which the month begins, or one so many months later. */
  monthStart(time: number, later = 0): number {
    const shown = this.read(time);
    return this.timeOf(shown.getUTCFullYear(), shown.getUTCMonth() + later);
  }

  /** "22:00:00" on the day of a moment, or so many days later. */
  timeOn(time: number, clock: string, later = 0): number {
    const shown = this.read(time);
    const day = [shown.getUTCFullYear(), shown.getUTCMonth(), shown.getUTCDate() + later] as const;
    return this.timeOf(...day, ...clock.split(":").map(Number));
  }

  /** From one time of day to another, as it is open or comes next today. One that ends after midnight may have begun yesterday. */
  windowOf(startTime: string, endTime: string, now: number): { start: number; end: number } {
    const [start, end] = [startTime, endTime].map((clock) => this.timeOn(now, clock)) as [number, number];
    if (end >= start) return { start, end };
    if (now <= end) return { start: this.timeOn(now, startTime, -1), end };
    return { start, end: this.timeOn(now, endTime, 1) };
  }
}
