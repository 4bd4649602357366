import { EMagicIssueType } from "../../src/wire/enums";
import { EBonusListType, EMagicEventSubType } from "../../src/wire/kinds";
import { RspOtherBonusListSchema } from "../../src/wire/messages";
import { accountPart } from "../accounts/accountPart";
import { type Outcome, refused } from "../answers/outcome";
import { dayOf } from "../days";
import { amountOf, bonusItem, free } from "../goods/catalogue";
import { exchange } from "../goods/exchange";
import type { Player } from "../players/Player";
import { leastGold } from "../zones/content";
import { award, BY_VIDEO, TIMES_A_DAY } from "./content";

/** On which day a player last got help, and how often on that day. */
const relief = accountPart("relief", () => ({ day: "", count: 0 }));

/** Tells a player without gold of the help that he can take. Says whether there is any left today. */
export function offerRelief(player: Player, now: number): boolean {
  const left = reliefLeft(player, now);
  if (!left) return false;
  player.send(RspOtherBonusListSchema, {
    reqType: EBonusListType.eNoGoldGift,
    keepCount: left,
    prospect: TIMES_A_DAY,
    param: String(BY_VIDEO),
    item: [bonusItem(award)],
  });
  return true;
}

export function takeRelief(player: Player, now: number, byVideo: boolean): Outcome | undefined {
  const left = reliefLeft(player, now);
  if (!left) return refused("今天的金币已领完，请明天再来");
  Object.assign(relief.of(player.account), { day: dayOf(now), count: TIMES_A_DAY - left + 1 });
  const help = byVideo ? amountOf(award.magicInfo.magicID, award.count * BY_VIDEO) : award;
  return exchange(player, free, [help], {
    issueType: EMagicIssueType.eLackMoney2MIT,
    eventSubType: byVideo ? EMagicEventSubType.eWatchAd : EMagicEventSubType.eBroken,
  });
}

function reliefLeft({ account }: Player, now: number): number {
  if (account.gold >= leastGold) return 0;
  const { day, count } = relief.of(account);
  return TIMES_A_DAY - (day === dayOf(now) ? count : 0);
}
