import { ETaskStatus, ETaskType } from "../../src/wire/activities";
import { EMagicIssueType } from "../../src/wire/items";
import { done, type Outcome, refused } from "../answers/outcome";
import { calendar } from "../days";
import { free } from "../goods/catalogue";
import { exchange } from "../goods/exchange";
import { dailyPart } from "../players/dailyPart";
import type { Player } from "../players/Player";
import { dealsFor, taskProgress, whyNothing } from "../players/taskProgress";
import { type Task, tasks } from "./content";

/** At which times the player was there today, and what he has taken. */
const today = dailyPart("tasks", () => ({ attended: [] as number[], taken: [] as number[] }));

/** How far a player is with a task today. */
export function progressOf(player: Player, { id, type, target = 1 }: Task) {
  const { attended, taken } = today.of(player);
  const reached = dealsFor(player, type) ?? Number(attended.includes(id));
  return taskProgress(reached, target, taken.includes(id));
}

/** Enters the times at which the player was there: from his login until now. */
export function attend(player: Player) {
  const now = player.clock.now();
  const { attended } = today.of(player);
  for (const { id, startTime, endTime } of tasks) {
    if (!startTime || !endTime || attended.includes(id)) continue;
    const { start, end } = calendar.windowOf(startTime, endTime, now);
    if (player.account.lastLogin > end || now < start) continue;
    attended.push(id);
    player.save();
  }
}

export function takeReward(player: Player, taskId: number): Outcome {
  const task = tasks.find(({ id }) => id === taskId);
  if (!task) return refused("没有这个任务");
  return whyNothing(progressOf(player, task)) ?? pay(player, task);
}

/** After a video for times that are over, or when a friend has come by the player's link. */
export function makeUp(player: Player, taskId: number, by: Task["fillCheck"]): Outcome {
  const task = tasks.find(({ id }) => id === taskId);
  const isShared = by === "share" && task?.type === ETaskType.eTaskType_Text;
  if (!task || !(isShared || (task.fillCheck === by && isOver(task, player.clock.now())))) {
    return refused("任务还不能补签");
  }
  return progressOf(player, task).status === ETaskStatus.eTaken
    ? refused("奖励已经领取过了")
    : pay(player, task);
}

const isOver = ({ startTime = "", endTime = "" }: Task, now: number) =>
  now > calendar.windowOf(startTime, endTime, now).end;

function pay(player: Player, { id, goods }: Task): Outcome {
  today.of(player).taken.push(id);
  return exchange(player, free, goods, { issueType: EMagicIssueType.eActivityMIT }) ?? done();
}
