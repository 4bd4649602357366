import { putInto } from "../../common/game/putInto";
import { kl } from "../../core/kl";
import { PrefabConf } from "../../core/PrefabConf";
import { EPopNodeSiblingIndex } from "../../core/TypeDefs";
import { getMinScale } from "../../core/utils/screen";
import { ETaskStatus } from "../../wire/activities";
import type { RspGamePlayTaskInfo } from "../../wire/messages";
import { tell } from "./addToDesk";
import type { GameDesk } from "./GameDesk";
import { GameTask } from "./GameTask";

const { game_task } = PrefabConf.Public;

/** What is done shows above everything, what is still to do at the table. */
export async function onGamePlayTaskInfo(desk: GameDesk, task: RspGamePlayTaskInfo) {
  if (task.status === ETaskStatus.eTaken) {
    const node = await kl.POPLAYER_MGR?.open(game_task, task, {
      siblingIndex: EPopNodeSiblingIndex.eLoadingLayer,
    });
    if (node) putInto(node, desk.at("notice").worldBox, getMinScale());
    return;
  }
  if (kl.DATACENTER.GAME_DATA.overData) return;
  const banner = await tell(desk, game_task.path, GameTask);
  if (!banner?.isValid) return;
  banner.init(task);
  // It stays for the deal, and the rest of what is said only for a moment.
  banner.node.siblingIndex = desk.at("notice").inChildren(GameTask).length - 1;
}

export function removeTasks(desk: GameDesk) {
  for (const banner of desk.node.inChildren(GameTask)) banner.node.destroy();
}
