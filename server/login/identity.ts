import { EIdentity, isIdentityNumber } from "../../src/wire/identity";
import type { Account } from "../accounts/Account";
import { calendar } from "../days";

const FULL_AGE = 18;

/** Takes the number of an identity card, which holds the day of birth, and tells whether there can be such a card. */
export function prove(account: Pick<Account, "adultFrom">, number: string, now: number): boolean {
  if (!isIdentityNumber(number)) return false;
  const numberAt = (start: number, end: number) => Number(number.slice(start, end));
  const [year, month, day] = [numberAt(6, 10), numberAt(10, 12) - 1, numberAt(12, 14)];
  const birth = calendar.timeOf(year, month, day);
  if (calendar.dayOfMonth(birth) !== day || birth > now) return false;
  const adultFrom = calendar.timeOf(year + FULL_AGE, month, day);
  account.adultFrom = adultFrom > now ? adultFrom : 0;
  return true;
}

export function identityOf({ adultFrom }: Pick<Account, "adultFrom">, now: number) {
  if (adultFrom === undefined) return EIdentity.eWanted;
  return adultFrom > now ? EIdentity.eMinor : EIdentity.eKnown;
}
