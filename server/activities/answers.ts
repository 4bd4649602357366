import { EActivityReqType } from "../../src/wire/kinds";
import {
  ReqActivityInfoSchema,
  RspActivityDetailSchema,
  RspActivityListSchema,
} from "../../src/wire/messages";
import { on } from "../answers/handler";
import { refused } from "../answers/outcome";
import { activities } from "./content";

/** The activity centre. */
export const activityAnswers = [
  on(ReqActivityInfoSchema, EActivityReqType.eList, (player) => {
    player.send(RspActivityListSchema, { activityInfo: activities.map(({ activityInfo }) => activityInfo) });
  }),

  on(ReqActivityInfoSchema, EActivityReqType.eDetail, (player, { activityId }) => {
    const detail = activities.find(({ activityInfo }) => activityInfo.activityID === activityId);
    if (!detail) return refused("活动已结束");
    player.send(RspActivityDetailSchema, detail);
  }),
];
