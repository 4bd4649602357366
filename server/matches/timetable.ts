import { calendar } from "../days";
import type { Begins } from "./content";

const MINUTE_MS = 60_000;

/** When the next match of an offer begins, if that is a matter of time. */
export function nextBeginning(begins: Begins, now: number): number | undefined {
  if (begins === "when full") return undefined;
  if ("hour" in begins) return nextHour(begins.hour, now);
  const pause = begins.everyMinutes * MINUTE_MS;
  return (Math.floor(now / pause) + 1) * pause;
}

function nextHour(hour: number, now: number): number {
  const today = calendar.timeOn(now, `${hour}`);
  return today > now ? today : calendar.timeOn(now, `${hour}`, 1);
}
