import { accountPart } from "../accounts/accountPart";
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

export function giveTimesCard(player: Player, card: Omit<TimesCard, "used">) {
  help.of(player.account).card = { ...card, used: 0 };
  player.save();
}

export function givePass(player: Player, pass: { until: number; gold: number }) {
  help.of(player.account).pass = pass;
  player.save();
}
