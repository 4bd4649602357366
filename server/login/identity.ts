import { EIdentity, isIdentityNumber } from "../../src/wire/identity";

const FULL_AGE = 18;

/** Judges the number of an identity card, which holds the day of birth. */
export function judgeIdentity(number: string, now: number): number {
  if (!isIdentityNumber(number)) return EIdentity.eWanted;
  const numberAt = (start: number, end: number) => Number(number.slice(start, end));
  const [year, day] = [numberAt(6, 10), numberAt(12, 14)];
  const birth = new Date(year, numberAt(10, 12) - 1, day);
  if (birth.getDate() !== day || birth.getTime() > now) return EIdentity.eWanted;
  const comesOfAge = birth.setFullYear(year + FULL_AGE);
  return comesOfAge > now ? EIdentity.eMinor : EIdentity.eKnown;
}
