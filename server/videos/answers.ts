import { EAdAwardType, EBonusListType, EBonusReqType } from "../../src/wire/kinds";
import { ReqOtherBonusSchema, RspOtherBonusListSchema } from "../../src/wire/messages";
import { on } from "../answers/handler";
import { done } from "../answers/outcome";
import { takeOffer } from "./offers";

/** Awards for watched videos. The hall has none yet. */
export const videoAnswers = [
  on(ReqOtherBonusSchema, EBonusReqType.eHallVideoAdList, (player) => {
    player.send(RspOtherBonusListSchema, { reqType: EBonusListType.eHallVideoAd });
  }),

  ...[EAdAwardType.eNotEnoughAddWithAd, EAdAwardType.eWinVideoAdGold].map((award) =>
    on(ReqOtherBonusSchema, EBonusReqType.eVideoAdAward, award, (player, { transmit }) => {
      return takeOffer(player, award, transmit) ?? done();
    }),
  ),
];
