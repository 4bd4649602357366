import { EBonusListType, EBonusReqType } from "../../src/wire/kinds";
import { ReqOtherBonusSchema, RspOtherBonusListSchema } from "../../src/wire/messages";
import { on } from "../answers/handler";
import { done } from "../answers/outcome";
import { takeOffer, videoAwards } from "./offers";

/** Awards for watched videos. The hall has none yet. */
export const videoAnswers = [
  on(ReqOtherBonusSchema, EBonusReqType.eHallVideoAdList, (player) => {
    player.send(RspOtherBonusListSchema, { reqType: EBonusListType.eHallVideoAd });
  }),

  ...videoAwards.map((award) =>
    on(ReqOtherBonusSchema, EBonusReqType.eVideoAdAward, award, (player, request) => {
      return takeOffer(player, award, request) ?? done();
    }),
  ),
];
