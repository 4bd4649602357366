import { accountPart } from "../accounts/accountPart";
import { dateOf } from "../days";
import type { Player } from "./Player";

/**
 * What a feature keeps of each player for one day: `const wheel = dailyPart("wheel", () => ({ turns: 0 }))`, then
 * `wheel.of(player).turns += 1`. Each day begins anew, or each other period that `periodOf` names.
 */
export function dailyPart<Part extends object>(name: string, empty: () => Part, periodOf = dateOf) {
  const kept = accountPart(name, () => ({ period: "", ...empty() }));
  return {
    of({ account, clock }: Pick<Player, "account" | "clock">) {
      const part = kept.of(account);
      const period = periodOf(clock.now());
      return part.period === period ? part : Object.assign(part, empty(), { period });
    },
  };
}
