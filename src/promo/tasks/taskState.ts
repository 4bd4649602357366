import { kl } from "../../core/kl";
import { calendar } from "../../core/utils/dates";
import { isNumber, isText, optional, parseJson, recordOf } from "../../core/utils/json";
import { ETaskStatus, ETaskType } from "../../wire/activities";
import type { ActTaskInfo } from "../../wire/messages";

interface TaskParas {
  startTime?: string;
  endTime?: string;
  /** How the player makes up for times that he has missed. */
  fillCheck?: string;
  playType?: number;
}

const isParas = recordOf<TaskParas>({
  startTime: optional(isText),
  endTime: optional(isText),
  fillCheck: optional(isText),
  playType: optional(isNumber),
});

export type TaskState = "go" | "ready" | "taken" | "early" | "running" | "missed" | "expired";

export const parasOf = ({ taskParas }: ActTaskInfo): TaskParas =>
  (taskParas && parseJson(taskParas, isParas, "taskParas")) || {};

export const isTimerLogin = ({ taskType }: ActTaskInfo) => taskType === ETaskType.eTaskType_Timer_Login;

export const isSharing = ({ taskType }: ActTaskInfo) => taskType === ETaskType.eTaskType_Text;

/** By what the player can make up for the times of a task, if he can. */
export function makeUpOf(task: ActTaskInfo): "video" | "share" | undefined {
  const { fillCheck } = parasOf(task);
  if (fillCheck === "video" && kl.CONFIG.USE_VIDEO_AD) return fillCheck;
  return fillCheck === "share" && kl.CONFIG.USE_SHARE ? fillCheck : undefined;
}

/** What the player can do about a task now. While its times run, the server has yet to see that he is there. */
export function stateOf(task: ActTaskInfo): TaskState {
  if (task.status === ETaskStatus.eReady) return "ready";
  if (task.status === ETaskStatus.eTaken) return "taken";
  if (!isTimerLogin(task)) return "go";
  const { startTime = "", endTime = "" } = parasOf(task);
  const { nowTime } = kl.DATACENTER.COMMON_DATA;
  const { start, end } = calendar.windowOf(startTime, endTime, nowTime);
  if (nowTime < start) return "early";
  if (nowTime <= end) return "running";
  return makeUpOf(task) ? "missed" : "expired";
}
