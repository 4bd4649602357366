import { accountPart } from "../accounts/accountPart";
import { DAY_MS } from "../days";
import type { Player } from "./Player";

/** Gold for later that a player has bought: some times when his own is gone, or whenever it is. */
const help = accountPart("boughtHelp", () => ({
  card: { until: 0, times: 0, used: 0, gold: 0 },
  pass: { until: 0, gold: 0 },
}));

export type TimesCard = ReturnType<typeof help.of>["card"];

/** The card that still gives something, if there is one. */
export function timesCardOf({ account, clock }: Player): TimesCard | undefined {
  const { card } = help.of(account);
  return card.until > clock.now() && card.used < card.times ? card : undefined;
}

/** How much gold the player gets whenever he has none. */
export function passOf({ account, clock }: Player): number {
  const { pass } = help.of(account);
  return pass.until > clock.now() ? pass.gold : 0;
}

/** What is left of an earlier card is not lost. */
export function giveTimesCard(
  player: Player,
  { days, times, gold }: { days: number; times: number; gold: number },
) {
  const left = timesCardOf(player);
  help.of(player.account).card = {
    until: (left?.until ?? player.clock.now()) + days * DAY_MS,
    times: times + (left ? left.times - left.used : 0),
    used: 0,
    gold,
  };
  player.save();
}

/** For one more day. */
export function givePass(player: Player, gold: number) {
  const { pass } = help.of(player.account);
  Object.assign(pass, { until: Math.max(player.clock.now(), pass.until) + DAY_MS, gold });
  player.save();
}
