import { EAdAwardType, EBonusListType } from "../../src/wire/bonuses";
import { EMagicEventSubType, EMagicIssueType } from "../../src/wire/items";
import { type ReqOtherBonus, RspOtherBonusListSchema } from "../../src/wire/messages";
import type { Account } from "../accounts/Account";
import { accountPart } from "../accounts/accountPart";
import { type Outcome, refused } from "../answers/outcome";
import { type Amount, bonusItem, free, gold } from "../goods/catalogue";
import { exchange } from "../goods/exchange";
import { dailyPart } from "../players/dailyPart";
import type { Player } from "../players/Player";
import { leastGold, stakeOf, type Zone } from "../zones/content";
import * as content from "./content";

const { eNotEnoughAddWithAd, eWinVideoAdGold, eWinDirectGold, eWinSurpriseAd, eLoseIncentiveFundAd } =
  EAdAwardType;

/** How each award is offered, and why it comes. */
const KINDS = {
  [eNotEnoughAddWithAd]: { list: EBonusListType.eNoGoldVideoAdGift, issue: EMagicIssueType.edAdLackMoneyAd },
  [eWinVideoAdGold]: { list: EBonusListType.eWinVideoAdGold, issue: EMagicIssueType.eWinMoneyMIT },
  [eWinDirectGold]: { list: EBonusListType.eWinDirectGold, issue: EMagicIssueType.eWinMoneyMIT },
  [eWinSurpriseAd]: { list: EBonusListType.eWinSurpriseAd, issue: undefined },
  [eLoseIncentiveFundAd]: { list: EBonusListType.eLoseIncentiveFundAd, issue: undefined },
};
export type VideoAward = keyof typeof KINDS;
export const videoAwards = Object.keys(KINDS).map(Number) as VideoAward[];

interface Offer {
  award: VideoAward;
  goods: readonly Amount[];
}

/** The offer that stands until it is taken or the next deal ends. */
const videos = accountPart("videos", () => ({
  standing: undefined as Offer | undefined,
  offeredAt: 0,
  /** How often winners were offered something: it is always something else. */
  wins: 0,
}));

const takenToday = dailyPart("videosAfterDeals", () => ({ count: 0 }));

/** After a deal that brought a player so much gold, or took it. Says whether there was anything to offer. */
export function offerVideo(player: Player, zone: Zone, change: number): boolean {
  const now = player.clock.elapsed();
  const kept = videos.of(player.account);
  const isSpent = takenToday.of(player).count >= content.TIMES_A_DAY;
  const offer = isSpent ? undefined : offerFor(player.account, zone, change, now);
  kept.standing = offer;
  if (offer) kept.offeredAt = now;
  if (offer && change > 0) kept.wins += 1;
  player.save();
  if (!offer) return false;
  player.send(RspOtherBonusListSchema, {
    reqType: KINDS[offer.award].list,
    item: offer.goods.map(bonusItem),
    param: offer.award === eWinDirectGold ? String(content.BY_VIDEO) : "",
  });
  return true;
}

/** Who can't enter any room is helped without a video. */
function offerFor(account: Account, zone: Zone, change: number, now: number): Offer | undefined {
  if (account.gold < leastGold) return undefined;
  if (account.gold < zone.least && change < 0) return goldBack(zone.least - account.gold, -change);
  const { offeredAt, wins } = videos.of(account);
  const isGreat = Math.abs(change) >= content.GREAT * stakeOf(zone);
  const isPause = now - offeredAt < content.PAUSE_MS || account.played <= content.FIRST_GAMES;
  return isGreat && !isPause ? extra(change, wins) : undefined;
}

/** So much that a loser can stay in his room, if he has lost it there. */
function goldBack(lack: number, loss: number): Offer {
  const wanted = Math.max(loss * content.SHARE_OF_LOSS, lack);
  return { award: eNotEnoughAddWithAd, goods: [roundGold(Math.min(loss, wanted))] };
}

/** For who can go on as he is. */
function extra(change: number, wins: number): Offer {
  const share = (part: number) => roundGold(Math.abs(change) * part);
  if (change < 0) {
    return { award: eLoseIncentiveFundAd, goods: [share(content.SHARE_OF_WIN), ...content.encouragement] };
  }
  const forWinners: readonly Offer[] = [
    { award: eWinVideoAdGold, goods: [share(content.SHARE_OF_WIN)] },
    { award: eWinDirectGold, goods: [share(content.SHARE_AS_GIFT)] },
    { award: eWinSurpriseAd, goods: [share(content.SHARE_AS_GIFT), ...content.surprise] },
  ];
  return forWinners[wins % forWinners.length]!;
}

/** Gives what was offered, once. */
export function takeOffer(
  player: Player,
  award: VideoAward,
  { afterAd, transmit }: Pick<ReqOtherBonus, "afterAd" | "transmit">,
): Outcome | undefined {
  const kept = videos.of(player.account);
  const { standing: offer } = kept;
  if (offer?.award !== award) return refused("奖励已经领取过了");
  kept.standing = undefined;
  takenToday.of(player).count += 1;
  const times = award === eWinDirectGold && afterAd ? content.BY_VIDEO : 1;
  const goods = offer.goods.map((amount) => ({ ...amount, count: amount.count * times }));
  return exchange(player, free, goods, {
    issueType: KINDS[award].issue,
    eventSubType: EMagicEventSubType.eWatchAd,
    transmit,
  });
}

const roundGold = (amount: number) => gold(Math.max(100, Math.ceil(amount / 100) * 100));
