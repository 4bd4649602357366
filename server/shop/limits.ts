import type { Account } from "../accounts/Account";
import { accountPart } from "../accounts/accountPart";
import { dateOf, mondayOf } from "../days";

/** How often one player may buy something. What bears the same name counts together. */
export interface Limit {
  name: string;
  most: number;
  /** Without it once and for all. */
  per?: keyof typeof PERIODS;
}

/** What each calls the one that a moment lies in. */
const PERIODS = { day: dateOf, week: mondayOf, year: (now: number) => dateOf(now).slice(0, 4) };

const counts = accountPart("limits", (): Record<string, { since: string; count: number }> => ({}));

const periodOf = ({ per }: Limit, now: number) => (per ? PERIODS[per](now) : "");

/** How often a player has bought it in this period. */
export function usedOf(account: Account, limit: Limit, now: number): number {
  const used = counts.of(account)[limit.name];
  return used?.since === periodOf(limit, now) ? used.count : 0;
}

export function useUp(account: Account, limit: Limit, now: number) {
  counts.of(account)[limit.name] = { since: periodOf(limit, now), count: usedOf(account, limit, now) + 1 };
}
