import { EActivityType } from "../../src/wire/enums";
import {
  ReqActivityInfoSchema,
  RspActivityDetailSchema,
  RspActivityListSchema,
} from "../../src/wire/messages";
import { onKinds } from "../answers/handler";
import { refused } from "../answers/outcome";
import { dailyTasks } from "../tasks/content";
import { activities } from "./content";

const LIST = 1;
const DETAIL = 2;

/** The activity centre, and the tasks of the day, which are an activity too. */
export const activityAnswers = [
  onKinds(ReqActivityInfoSchema, {
    [LIST](player) {
      player.send(RspActivityListSchema, {
        activityInfo: activities.map(({ activityInfo }) => activityInfo),
      });
    },

    [DETAIL](player, { activityId, activityType }) {
      const detail =
        activityType === EActivityType.eActivityType_MRBL
          ? dailyTasks
          : activities.find(({ activityInfo }) => activityInfo.activityID === activityId);
      if (!detail) return refused("活动已结束");
      player.send(RspActivityDetailSchema, detail);
    },
  }),
];
