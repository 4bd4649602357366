/*
 * Routes three kinds of activity request to the task rules: the list with a player's progress, a
 * plain claim, and a claim after a video or a shared link.
 */
import { EActivityReqType, EActivityType } from "../../src/wire/activities";
import { ReqActivityInfoSchema, RspActivityDetailSchema } from "../../src/wire/messages";
import { on } from "../answers/handler";
import { tasks } from "./content";
import { attend, makeUp, progressOf, takeReward } from "./progress";

const { eDetail, eTaskAward, eTaskAwardAfterVideo } = EActivityReqType;

/** The tasks of the day, which the client knows as an activity. */
export const taskAnswers = [
  on(ReqActivityInfoSchema, eDetail, EActivityType.eActivityType_MRBL, (player) => {
    // Attendance is entered before progressOf reads it below, so who opens the list within a
    // task's times finds it reached at once.
    attend(player);
    player.send(RspActivityDetailSchema, {
      activityInfo: { activityType: EActivityType.eActivityType_MRBL },
      taskInfo: tasks.map((task) => {
        const { id, type, name, goods, startTime, endTime, fillCheck } = task;
        return {
          ...progressOf(player, task),
          activityTaskID: id,
          taskType: type,
          name,
          taskParas: startTime && JSON.stringify({ startTime, endTime, fillCheck }),
          subInfo: [...goods],
        };
      }),
    });
  }),

  on(ReqActivityInfoSchema, eTaskAward, (player, { taskId }) => takeReward(player, taskId)),

  /** Whoever follows a shared link asks for the sharer. */
  on(ReqActivityInfoSchema, eTaskAwardAfterVideo, (player, { taskId, awardUserId }, { players }) => {
    // Naming oneself counts as naming nobody: the claim then goes the video way, where makeUp
    // refuses the sharing task because it has no fillCheck.
    const sharer = awardUserId && awardUserId !== player.id ? players.get(awardUserId) : undefined;
    return sharer ? makeUp(sharer, taskId, "share") : makeUp(player, taskId, "video");
  }),
];
