/*
 * Answers what clients ask of the wheel: its prizes and today's count, a turn, and the doubling of
 * a prize after a video. The list reads the same daily count that turn raises.
 */
import { EAdAwardType, EBonusListType, EBonusReqType } from "../../src/wire/bonuses";
import { ReqOtherBonusSchema, RspOtherBonusListSchema } from "../../src/wire/messages";
import { on } from "../answers/handler";
import { giveDouble } from "../goods/doubled";
import { prizeItems } from "../goods/prizes";
import { FREE_TURNS, prizes, VIDEO_TURNS } from "./content";
import { turn, turnsToday } from "./turns";

const { eWheelList, eTurnWheel, eVideoAdAward } = EBonusReqType;

/** The wheel of fortune. */
export const wheelAnswers = [
  on(ReqOtherBonusSchema, eWheelList, (player) => {
    // keepCount holds the turns already taken, not those left: after one turn a client reads 1 of
    // 5, 2 of them for videos.
    player.send(RspOtherBonusListSchema, {
      reqType: EBonusListType.eWheel,
      item: prizeItems(prizes),
      keepCount: turnsToday.of(player).count,
      prospect: FREE_TURNS + VIDEO_TURNS,
      param: String(VIDEO_TURNS),
    });
  }),
  on(ReqOtherBonusSchema, eTurnWheel, (player, { afterAd }, { random }) => turn(player, afterAd, random)),
  on(ReqOtherBonusSchema, eVideoAdAward, EAdAwardType.eBigWheel, (player) =>
    giveDouble(player, EAdAwardType.eBigWheel),
  ),
];
