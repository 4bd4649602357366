import { EBonusListType } from "../../src/wire/bonuses";
import { EMagicEventSubType, EMagicIssueType } from "../../src/wire/items";
import { RspOtherBonusListSchema } from "../../src/wire/messages";
import { type Outcome, refused } from "../answers/outcome";
import { amountOf, bonusItem, free } from "../goods/catalogue";
import { exchange } from "../goods/exchange";
import { dailyPart } from "../players/dailyPart";
import type { Player } from "../players/Player";
import { moreReliefFor } from "../players/vip";
import { leastGold } from "../zones/content";
import { award, BY_VIDEO, TIMES_A_DAY } from "./content";

/** How often a player got help today. */
const relief = dailyPart("relief", () => ({ count: 0 }));

/** Tells a player without gold of the help that he can take. Says whether there is any left today. */
export function offerRelief(player: Player): boolean {
  const left = reliefLeft(player);
  if (!left) return false;
  player.send(RspOtherBonusListSchema, {
    reqType: EBonusListType.eNoGoldGift,
    keepCount: left,
    prospect: timesFor(player),
    param: String(BY_VIDEO),
    item: [bonusItem(award)],
  });
  return true;
}

export function takeRelief(player: Player, byVideo: boolean): Outcome | undefined {
  const left = reliefLeft(player);
  if (!left) return refused("今天的金币已领完，请明天再来");
  relief.of(player).count += 1;
  const help = byVideo ? amountOf(award.magicInfo.magicID, award.count * BY_VIDEO) : award;
  return exchange(player, free, [help], {
    issueType: EMagicIssueType.eLackMoney2MIT,
    eventSubType: byVideo ? EMagicEventSubType.eWatchAd : EMagicEventSubType.eBroken,
  });
}

const timesFor = (player: Player) => TIMES_A_DAY + moreReliefFor(player);

/** Who loses his privileges in the middle of a day may have had more than others get. */
const reliefLeft = (player: Player): number =>
  player.account.gold >= leastGold ? 0 : Math.max(0, timesFor(player) - relief.of(player).count);
