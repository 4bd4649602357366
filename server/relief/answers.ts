import { EAdAwardType, EBonusReqType } from "../../src/wire/bonuses";
import { ReqOtherBonusSchema } from "../../src/wire/messages";
import { on } from "../answers/handler";
import { done } from "../answers/outcome";
import { useTimesCard } from "./boughtRelief";
import { takeRelief } from "./relief";

/** Gifts for want of gold travel among the awards for watched videos, though they only double them. */
const gifts = [EAdAwardType.eNotEnoughAddEnough, EAdAwardType.eNotEnoughAdd].map((award) =>
  on(ReqOtherBonusSchema, EBonusReqType.eVideoAdAward, award, (player, { afterAd }) => {
    return takeRelief(player, afterAd) ?? done();
  }),
);

export const reliefAnswers = [
  ...gifts,
  on(ReqOtherBonusSchema, EBonusReqType.eTimesCardAward, (player) => useTimesCard(player) ?? done()),
];
