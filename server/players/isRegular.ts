import type { Account } from "../accounts/Account";
import { dealsToday } from "./dealsToday";
import type { Player } from "./Player";
import { vip } from "./vip";

const hasPaid = (account: Account) => vip.of(account).points > 0;

/**
 * Accounts are free, so that a new one may be nobody's. Whoever has finished a deal on an earlier day is somebody, and so
 * is who has paid.
 */
export function isRegular(player: Pick<Player, "account" | "clock">): boolean {
  const { account } = player;
  return hasPaid(account) || account.played - account.left > dealsToday.of(player).played;
}
