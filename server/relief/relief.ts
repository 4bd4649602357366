import { EBonusListType } from "../../src/wire/bonuses";
import { EMagicEventSubType, EMagicIssueType } from "../../src/wire/items";
import { RspOtherBonusListSchema } from "../../src/wire/messages";
import { accountPart } from "../accounts/accountPart";
import { type Outcome, refused } from "../answers/outcome";
import { amountOf, bonusItem, free } from "../goods/catalogue";
import { exchange } from "../goods/exchange";
import { dailyPart } from "../players/dailyPart";
import type { Player } from "../players/Player";
import { moreReliefFor } from "../players/vip";
import { leastGold } from "../zones/content";
import { award, BY_VIDEO, TIMES_A_DAY } from "./content";

const USED_UP = "今天的金币已领完，请明天再来";
const NOT_NEEDED = "您的金币还够玩牌，快去试试手气吧";

/** How often a player got help today. */
const relief = dailyPart("relief", () => ({ count: 0 }));

/** What was offered to a player is his until he takes it, whatever he has won while he watched the video. */
const offer = accountPart("reliefOffer", () => ({ isOpen: false }));

/** Tells a player without gold of the help that he can take. Says whether there is any left today. */
export function offerRelief(player: Player): boolean {
  const left = reliefLeft(player);
  if (!left) return false;
  offer.of(player.account).isOpen = true;
  player.save();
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
  const kept = offer.of(player.account);
  if (!kept.isOpen && !reliefLeft(player)) return refused(isRuined(player) ? USED_UP : NOT_NEEDED);
  kept.isOpen = false;
  relief.of(player).count += 1;
  const help = byVideo ? amountOf(award.magicInfo.magicID, award.count * BY_VIDEO) : award;
  return exchange(player, free, [help], {
    issueType: EMagicIssueType.eLackMoney2MIT,
    eventSubType: byVideo ? EMagicEventSubType.eWatchAd : EMagicEventSubType.eBroken,
  });
}

const isRuined = ({ account }: Player) => account.gold < leastGold;

const timesFor = (player: Player) => TIMES_A_DAY + moreReliefFor(player);

/** Who loses his privileges in the middle of a day may have had more than others get. */
const reliefLeft = (player: Player): number =>
  isRuined(player) ? Math.max(0, timesFor(player) - relief.of(player).count) : 0;
