import type { Account } from "../accounts/Account";
import { accountPart } from "../accounts/accountPart";
import type { Player } from "../players/Player";

/** How often a player has bought each thing. */
const purchases = accountPart("purchases", () => ({ counts: {} as Record<number, number> }));

export const timesBought = (account: Account, id: number) => purchases.of(account).counts[id] ?? 0;

export function enterPurchase(player: Player, id: number, count: number) {
  purchases.of(player.account).counts[id] = timesBought(player.account, id) + count;
  player.save();
}

/** What comes on top when a player buys so many: for his first `times` ones, or without a number for each. */
export function extraOf(account: Account, id: number, count: number, { extra = 0, times = 0 }): number {
  const left = times ? Math.max(0, times - timesBought(account, id)) : count;
  return extra * Math.min(count, left);
}
