import { EAdAwardType, EBonusReqType } from "../../src/wire/bonuses";
import { ReqOtherBonusSchema } from "../../src/wire/messages";
import { on } from "../answers/handler";
import { done } from "../answers/outcome";
import { sendDailyVideos, takeDailyVideo } from "./daily";
import { takeOffer, videoAwards } from "./offers";

/** Awards for watched videos: in the hall some every day, after a deal what suits it. */
export const videoAnswers = [
  on(ReqOtherBonusSchema, EBonusReqType.eHallVideoAdList, sendDailyVideos),
  on(ReqOtherBonusSchema, EBonusReqType.eVideoAdAward, EAdAwardType.eHallAd, (player, { transmit }) =>
    takeDailyVideo(player, transmit),
  ),

  ...videoAwards.map((award) =>
    on(ReqOtherBonusSchema, EBonusReqType.eVideoAdAward, award, (player, request) => {
      return takeOffer(player, award, request) ?? done();
    }),
  ),
];
