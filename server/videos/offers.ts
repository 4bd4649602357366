import { EMagicIssueType } from "../../src/wire/enums";
import { EAdAwardType, EBonusListType, EMagicEventSubType } from "../../src/wire/kinds";
import { RspOtherBonusListSchema } from "../../src/wire/messages";
import type { Account } from "../accounts/Account";
import { accountPart } from "../accounts/accountPart";
import { type Outcome, refused } from "../answers/outcome";
import { dayOf } from "../days";
import { bonusItem, free, gold } from "../goods/catalogue";
import { exchange } from "../goods/exchange";
import type { Player } from "../players/Player";
import { leastGold, type Zone } from "../zones/content";
import { FIRST_GAMES, GREAT_WIN, PAUSE_MS, SHARE_OF_LOSS, SHARE_OF_WIN, TIMES_A_DAY } from "./content";

interface Offer {
  award: EAdAwardType;
  gold: number;
}

const GoldBack = EAdAwardType.eNotEnoughAddWithAd;
const MoreGold = EAdAwardType.eWinVideoAdGold;

/** How each award is offered, and why it comes. */
const KINDS: Partial<Record<number, { list: EBonusListType; issue: EMagicIssueType }>> = {
  [GoldBack]: { list: EBonusListType.eNoGoldVideoAdGift, issue: EMagicIssueType.edAdLackMoneyAd },
  [MoreGold]: { list: EBonusListType.eWinVideoAdGold, issue: EMagicIssueType.eWinMoneyMIT },
};

/** The offer that stands until it is taken or the next deal ends, and how many were taken on a day. */
const videos = accountPart("videos", () => ({
  offer: undefined as Offer | undefined,
  offeredAt: 0,
  day: "",
  taken: 0,
}));

/** After a deal that brought a player so much gold, or took it. Says whether there was anything to offer. */
export function offerVideo(player: Player, zone: Zone, change: number): boolean {
  const now = player.clock.now();
  const kept = videos.of(player.account);
  const isSpent = kept.day === dayOf(now) && kept.taken >= TIMES_A_DAY;
  kept.offer = isSpent ? undefined : offerFor(player.account, zone, change, now - kept.offeredAt);
  if (kept.offer) kept.offeredAt = now;
  player.save();
  if (!kept.offer) return false;
  player.send(RspOtherBonusListSchema, {
    reqType: KINDS[kept.offer.award]?.list,
    item: [bonusItem(gold(kept.offer.gold))],
  });
  return true;
}

/** So much that a loser can stay in his room, if he has lost it there. Who can't enter any is helped without a video. */
function offerFor(
  { gold: held, played }: Account,
  zone: Zone,
  change: number,
  sinceLast: number,
): Offer | undefined {
  if (change < 0 && held < zone.least && held >= leastGold) {
    const wanted = Math.max(-change * SHARE_OF_LOSS, zone.least - held);
    return { award: GoldBack, gold: roundGold(Math.min(-change, wanted)) };
  }
  const isGreat = change >= GREAT_WIN * zone.pointBase * zone.multiple;
  if (!isGreat || sinceLast < PAUSE_MS || played <= FIRST_GAMES) return undefined;
  return { award: MoreGold, gold: roundGold(change * SHARE_OF_WIN) };
}

/** Gives what was offered, once. */
export function takeOffer(player: Player, award: number, transmit: string): Outcome | undefined {
  const kept = videos.of(player.account);
  const { offer } = kept;
  if (offer?.award !== award) return refused("奖励已经领取过了");
  const today = dayOf(player.clock.now());
  const taken = kept.day === today ? kept.taken : 0;
  Object.assign(kept, { offer: undefined, day: today, taken: taken + 1 });
  return exchange(player, free, [gold(offer.gold)], {
    issueType: KINDS[award]?.issue,
    eventSubType: EMagicEventSubType.eWatchAd,
    transmit,
  });
}

const roundGold = (amount: number) => Math.max(100, Math.ceil(amount / 100) * 100);
