import { EAdAwardType } from "../../src/wire/bonuses";
import { EMagicEventSubType, EMagicIssueType } from "../../src/wire/items";
import { type Outcome, refused } from "../answers/outcome";
import { free } from "../goods/catalogue";
import { offerDouble } from "../goods/doubled";
import { exchange } from "../goods/exchange";
import { dailyPart } from "../players/dailyPart";
import type { Player } from "../players/Player";
import { draw, type Random } from "../random";
import { FREE_TURNS, prizes, VIDEO_TURNS } from "./content";

/** How often a player has turned the wheel today. */
export const turnsToday = dailyPart("wheel", () => ({ count: 0 }));

/** What a free turn brings can be doubled; a video brings a turn or the double, not both. */
export function turn(player: Player, afterVideo: boolean, random: Random): Outcome | undefined {
  const turns = turnsToday.of(player);
  const isFree = turns.count < FREE_TURNS;
  if (turns.count >= FREE_TURNS + VIDEO_TURNS) return refused("你今天已经抽过奖了哦~");
  if (!isFree && !afterVideo) return refused("看完视频才能抽奖");
  turns.count += 1;
  const { goods } = draw(prizes, random);
  if (isFree) offerDouble(player, EAdAwardType.eBigWheel, [goods]);
  return exchange(
    player,
    free,
    [goods],
    isFree
      ? { issueType: EMagicIssueType.eSignMIT, eventSubType: EMagicEventSubType.eLuckDraw }
      : { issueType: EMagicIssueType.eWheelAdMIT, eventSubType: EMagicEventSubType.eWatchAd },
  );
}
