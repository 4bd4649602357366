import { EAdAwardType, EBonusReqType } from "../../src/wire/bonuses";
import { ReqOtherBonusSchema } from "../../src/wire/messages";
import { on } from "../answers/handler";
import { done } from "../answers/outcome";
import { useTimesCard } from "../players/boughtRelief";
import { takeRelief } from "./relief";

/** Clients ask for help as for a video's award, also when they have shown none: a video only doubles it. */
const helpForRuined = [EAdAwardType.eNotEnoughAddEnough, EAdAwardType.eNotEnoughAdd].map((award) =>
  on(ReqOtherBonusSchema, EBonusReqType.eVideoAdAward, award, (player, { afterAd }) => {
    return takeRelief(player, afterAd) ?? done();
  }),
);

export const reliefAnswers = [
  ...helpForRuined,
  on(ReqOtherBonusSchema, EBonusReqType.eTimesCardAward, (player) => useTimesCard(player) ?? done()),
];
