/*
 * Gives the hall's fixed reward for a watched video, up to DAILY_VIDEOS times a day. The list and
 * the claim read the same daily count, so the number shown as left is what can still be taken.
 */
import { EBonusListType } from "../../src/wire/bonuses";
import { EMagicEventSubType, EMagicIssueType } from "../../src/wire/items";
import { RspOtherBonusListSchema } from "../../src/wire/messages";
import { done, type Outcome, refused } from "../answers/outcome";
import { bonusItem, free } from "../goods/catalogue";
import { exchange } from "../goods/exchange";
import { dailyPart } from "../players/dailyPart";
import type { Player } from "../players/Player";
import { DAILY_VIDEOS, dailyGoods } from "./content";

const today = dailyPart("dailyVideos", () => ({ taken: 0 }));

/** What the hall gives for a video, and how often it still does so today. */
export function sendDailyVideos(player: Player): undefined {
  player.send(RspOtherBonusListSchema, {
    reqType: EBonusListType.eHallVideoAd,
    item: dailyGoods.map(bonusItem),
    keepCount: DAILY_VIDEOS - today.of(player).taken,
    prospect: DAILY_VIDEOS,
  });
}

export function takeDailyVideo(player: Player, transmit: string): Outcome {
  const kept = today.of(player);
  // With 3 a day, the claims that find 0, 1 and 2 taken pass, and the fourth finds 3 and is
  // refused.
  if (kept.taken >= DAILY_VIDEOS) return refused("今天视频奖励已领完，请明天再来~");
  kept.taken += 1;
  const issueType = EMagicIssueType.eAdLobby;
  const reason = { issueType, eventSubType: EMagicEventSubType.eWatchAd, transmit };
  return exchange(player, free, dailyGoods, reason) ?? done();
}
