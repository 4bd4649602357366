import { EBonusListType, EBonusReqType } from "../../src/wire/kinds";
import { ReqOtherBonusSchema, RspOtherBonusListSchema } from "../../src/wire/messages";
import { on } from "../answers/handler";

/** Awards for watched videos, of which there are none here. */
export const videoAnswers = [
  on(ReqOtherBonusSchema, EBonusReqType.eHallVideoAdList, (player) => {
    player.send(RspOtherBonusListSchema, { reqType: EBonusListType.eHallVideoAd });
  }),
];
