import { kl } from "../core/kl";
import { PrefabConf } from "../core/PrefabConf";
import { EPopNodeSiblingIndex } from "../core/TypeDefs";
import type { RspGamePlayTaskInfo } from "../wire/messages";
import { addToDesk } from "./addToDesk";
import type { GameDesk } from "./GameDesk";
import { GameTask } from "./GameTask";

const { game_task } = PrefabConf.Public;

const FINISHED = 2;
/** So long a task is new; then it lies behind the cards. */
const NEW = 6;

/** What is done shows above everything, what is still to do on the table. */
export async function onGamePlayTaskInfo(desk: GameDesk, task: RspGamePlayTaskInfo) {
  if (task.status === FINISHED) {
    kl.POPLAYER_MGR?.open(game_task, task, { siblingIndex: EPopNodeSiblingIndex.eLoadingLayer });
    return;
  }
  if (kl.DATACENTER.GAME_DATA.overData) return;
  const banner = await addToDesk(desk, game_task.path, GameTask);
  banner?.init(task);
  banner?.scheduleOnce(() => desk.at("backNode1").addChild(banner.node), NEW);
}

export function removeTasks(desk: GameDesk) {
  for (const banner of desk.node.inChildren(GameTask)) banner.node.destroy();
}
