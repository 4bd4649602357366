import type { EAdAwardType } from "../../src/wire/bonuses";
import { EMagicEventSubType, EMagicIssueType } from "../../src/wire/items";
import { accountPart } from "../accounts/accountPart";
import { done, type Outcome, refused } from "../answers/outcome";
import type { Player } from "../players/Player";
import { type Amount, free } from "./catalogue";
import { exchange } from "./exchange";

/** What a video brings once more, by the claim that asks for it. */
const open = accountPart("doubled", (): Partial<Record<number, readonly Amount[]>> => ({}));

/** The player may double what he has just got, until he gets the next. */
export function offerDouble(player: Player, award: EAdAwardType, goods: readonly Amount[]) {
  open.of(player.account)[award] = goods;
  player.save();
}

/** Gives it once more, once. */
export function giveDouble(player: Player, award: EAdAwardType): Outcome {
  const offers = open.of(player.account);
  const goods = offers[award];
  if (!goods) return refused("奖励已经领取过了");
  delete offers[award];
  const reason = { issueType: EMagicIssueType.eSignMIT, eventSubType: EMagicEventSubType.eWatchAd };
  return exchange(player, free, goods, reason) ?? done();
}
