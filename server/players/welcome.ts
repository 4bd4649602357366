import { CAME, EMagicEventSubType, EMagicIssueType } from "../../src/wire/items";
import { UseMagicNotifySchema } from "../../src/wire/messages";
import { accountPart } from "../accounts/accountPart";
import { free, gold } from "../goods/catalogue";
import { exchange } from "../goods/exchange";
import { SPARED_LOSSES, START, secondGift } from "../login/content";
import type { Player } from "./Player";

const { eRegisterAward, eRegisterAssignAward } = EMagicEventSubType;
const issueType = EMagicIssueType.eNewUserMIT;

/** What still waits for a player who has been welcomed. */
const newcomer = accountPart("newcomer", () => ({ sparedLosses: 0, hasGiftToCome: false }));

/** Tells a new player of the gold with which he starts: it is his since he registered. */
export function welcome(player: Player) {
  Object.assign(newcomer.of(player.account), { sparedLosses: SPARED_LOSSES, hasGiftToCome: true });
  const eventSubType = eRegisterAward;
  player.send(UseMagicNotifySchema, { eventType: CAME, eventSubType, issueType, info: gold(START.gold) });
  player.save();
}

/** One more gift, for who comes back to the hall from his first deal. */
export function giveSecondGift(player: Player) {
  const kept = newcomer.of(player.account);
  if (!kept.hasGiftToCome || player.account.played === 0) return;
  kept.hasGiftToCome = false;
  exchange(player, free, secondGift, { issueType, eventSubType: eRegisterAssignAward });
}

/** A new player's first losses cost him nothing. Says how many more are spared, or nothing when he has to pay. */
export function spareLoss(player: Player): number | undefined {
  const kept = newcomer.of(player.account);
  if (kept.sparedLosses === 0) return undefined;
  kept.sparedLosses -= 1;
  player.save();
  return kept.sparedLosses;
}
