import { ETaskStatus } from "../../src/wire/activities";
import { RspGamePlayTaskInfoSchema } from "../../src/wire/messages";
import { dailyPart } from "../players/dailyPart";
import type { Player } from "../players/Player";
import { dealsFor } from "../players/taskProgress";
import { tasks } from "./content";
import { progressOf } from "./progress";

/** The task of which a player has heard last, and how far he was with it. */
const told = dailyPart("told task", () => ({ id: 0, progress: 0 }));

/** Tells a player which task of the day his deals count for, whenever he has come further with it. */
export function tellTask(player: Player) {
  const task = tasks.find(
    (task) =>
      dealsFor(player, task.type) !== undefined && progressOf(player, task).status === ETaskStatus.eOpen,
  );
  if (!task || player.account.played === 0) return;
  const { id, name, goods } = task;
  const state = progressOf(player, task);
  const last = told.of(player);
  if (last.id === id && last.progress === state.progress) return;
  Object.assign(last, { id, progress: state.progress });
  player.save();
  const taskTips = `${name}，奖励在大厅的“任务”里`;
  player.send(RspGamePlayTaskInfoSchema, { ...state, taskName: name, taskTips, subInfo: [...goods] });
}
