import { EMagicEventSubType, EMagicIssueType } from "../../src/wire/items";
import { type Outcome, refused } from "../answers/outcome";
import { free, gold } from "../goods/catalogue";
import { exchange } from "../goods/exchange";
import { passOf, timesCardOf } from "../players/boughtHelp";
import type { Player } from "../players/Player";
import { leastGold } from "../zones/content";

const isRuined = ({ account }: Player) => account.gold < leastGold;

/** The player is asked whether he wants to use his card. */
export const hasCardFor = (player: Player) => isRuined(player) && !!timesCardOf(player);

export function useTimesCard(player: Player): Outcome | undefined {
  const card = timesCardOf(player);
  if (!card || !isRuined(player)) return refused("次卡现在不能领取");
  card.used += 1;
  return exchange(player, free, [gold(card.gold)], { eventSubType: EMagicEventSubType.eTimesCard });
}

/** Says whether the player had bought that. He hears of it after he has seen the deal's result. */
export function relieveByPass(player: Player): boolean {
  const amount = passOf(player);
  if (!amount || !isRuined(player)) return false;
  exchange(player, free, [gold(amount)], { issueType: EMagicIssueType.eCWLBMoneyMIT });
  return true;
}
