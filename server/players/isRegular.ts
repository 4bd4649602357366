import type { Account } from "../accounts/Account";
import { accountPart } from "../accounts/accountPart";
import { hasFinishedDeal } from "./hasFinishedDeal";
import { vip } from "./vip";

/** On so many days somebody has to have played who gets what has a price outside the game. */
const DAYS = 2;

/** On how many days a player has finished deals. An older server counted only the deals. */
const played = accountPart("days played", () => ({ days: 0 }));

const hasPaid = (account: Account) => vip.of(account).points > 0;

/** Accounts are free, so that a new one may be nobody's. Who has played on more than one day is somebody, or has paid. */
export function isRegular(account: Account): boolean {
  const { days } = played.of(account);
  return hasPaid(account) || days >= DAYS || (days === 0 && hasFinishedDeal(account));
}

/** For the first deal that a player has finished on a day, once that is in his account. */
export function enterDay(account: Account) {
  const kept = played.of(account);
  const isKnown = kept.days > 0 || account.played - account.left === 1;
  kept.days += isKnown ? 1 : DAYS;
}
