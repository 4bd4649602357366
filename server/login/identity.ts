/** What the server knows of who a player is, as the login answer and the verdict on an identity tell it. */
export const EIdentity = {
  eKnown: 0,
  eWanted: 2,
  eMinor: 3,
} as const;

const FULL_AGE = 18;
const WEIGHTS = [7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2];
const CHECK_CHARACTERS = "10X98765432";

/** Judges the number of an identity card: its last character checks the others, and it holds the day of birth. */
export function judgeIdentity(number: string, now: number): number {
  const [, year, month, day] = /^[1-9]\d{5}(\d{4})(\d\d)(\d\d)\d{3}[\dXx]$/.exec(number) ?? [];
  if (!year || !isChecked(number)) return EIdentity.eWanted;
  const birth = new Date(Number(year), Number(month) - 1, Number(day));
  if (birth.getMonth() !== Number(month) - 1 || birth.getTime() > now) return EIdentity.eWanted;
  const comesOfAge = birth.setFullYear(Number(year) + FULL_AGE);
  return comesOfAge > now ? EIdentity.eMinor : EIdentity.eKnown;
}

function isChecked(number: string): boolean {
  const sum = WEIGHTS.reduce((total, weight, i) => total + weight * Number(number[i]), 0);
  return number.at(-1)?.toUpperCase() === CHECK_CHARACTERS[sum % 11];
}
