import { EMagicEventSubType, EMagicIssueType } from "../../src/wire/items";
import { type Outcome, refused } from "../answers/outcome";
import { free, gold } from "../goods/catalogue";
import { exchange } from "../goods/exchange";
import { leastGold } from "../zones/content";
import { passOf, timesCardOf } from "./boughtHelp";
import type { Player } from "./Player";

type Notice = Parameters<typeof exchange>[3];

/** The screen on which the player took it tells of it. */
const ASKED: Notice = { eventSubType: EMagicEventSubType.eTimesCard };
/** He hears of it when he has seen the deal's result, or before anything else is offered to him in the hall. */
const UNASKED: Notice = { issueType: EMagicIssueType.eCWLBMoneyMIT };

const isRuined = ({ account }: Player) => account.gold < leastGold;

/** The player is asked whether he wants to use his card. */
export const hasCardFor = (player: Player) => isRuined(player) && !!timesCardOf(player);

export function useTimesCard(player: Player, notice: Notice = ASKED): Outcome | undefined {
  const card = timesCardOf(player);
  if (!card || !isRuined(player)) return refused("次卡现在不能领取");
  card.used += 1;
  return exchange(player, free, [gold(card.gold)], notice);
}

/** Wherever a player lacks gold he gets what he has bought for that. Says whether he had. */
export const relieveByBought = (player: Player, notice = UNASKED): boolean =>
  relieveByPass(player, notice) || (hasCardFor(player) && !useTimesCard(player, notice));

/** Says whether the player had bought that. */
export function relieveByPass(player: Player, notice = UNASKED): boolean {
  const amount = passOf(player);
  if (!amount || !isRuined(player)) return false;
  exchange(player, free, [gold(amount)], notice);
  return true;
}
