import { EIdentity, isIdentityNumber } from "../../src/wire/identity";
import { calendar } from "../days";

const FULL_AGE = 18;

/** Judges the number of an identity card, which holds the day of birth. */
export function judgeIdentity(number: string, now: number): number {
  if (!isIdentityNumber(number)) return EIdentity.eWanted;
  const numberAt = (start: number, end: number) => Number(number.slice(start, end));
  const [year, month, day] = [numberAt(6, 10), numberAt(10, 12) - 1, numberAt(12, 14)];
  const birth = calendar.timeOf(year, month, day);
  if (calendar.dayOfMonth(birth) !== day || birth > now) return EIdentity.eWanted;
  return calendar.timeOf(year + FULL_AGE, month, day) > now ? EIdentity.eMinor : EIdentity.eKnown;
}
