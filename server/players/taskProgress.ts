import { ETaskStatus, ETaskType } from "../../src/wire/activities";
import { type Outcome, refused } from "../answers/outcome";
import { dealsToday } from "./dealsToday";
import type { Player } from "./Player";

const COUNTS: Partial<Record<ETaskType, "played" | "won" | "first" | "doubleWins">> = {
  [ETaskType.eTaskType_Play_Count]: "played",
  [ETaskType.eTaskType_Win_Count]: "won",
  [ETaskType.eTaskType_Rank1_Count]: "first",
  [ETaskType.eTaskType_DWin_Count]: "doubleWins",
};

/** How many of today's deals count for tasks of a type; nothing when they are not about deals. */
export function dealsFor(player: Player, type: ETaskType): number | undefined {
  const count = COUNTS[type];
  return count && dealsToday.of(player)[count];
}

/** How far a player is with a task, as the messages tell it. */
export function taskProgress(reached: number, target: number, isTaken: boolean) {
  const progress = isTaken ? target : Math.min(target, reached);
  const status = isTaken ? ETaskStatus.eTaken : progress === target ? ETaskStatus.eReady : ETaskStatus.eOpen;
  return { progress, targetValue: target, status };
}

/** Why a task brings nothing now, if it doesn't. Who taps twice, or asks once more, has what it brings. */
export function whyNothing({ status }: ReturnType<typeof taskProgress>): Outcome | undefined {
  if (status === ETaskStatus.eReady) return undefined;
  return refused(status === ETaskStatus.eTaken ? "奖励已经领取过了" : "任务还没有完成");
}
