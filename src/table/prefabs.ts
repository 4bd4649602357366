import type { Layouts } from "../core/BundleMgr";
import { PrefabConf } from "../core/PrefabConf";
import type { GameTask } from "./GameTask";
import { seatPrefabs } from "./seatPrefabs";

const { Guandan, Public } = PrefabConf;

declare module "../core/Screens" {
  interface Screens {
    "Public/game_task": GameTask;
  }
}

export const prefabs: Layouts = {
  ...seatPrefabs,
  [Guandan.gamedesk_ui.path]: () => import("./GameDesk.prefab"),
  [Guandan.double_card_use.path]: () => import("./DoubleCard.prefab"),
  [Guandan.game_chat_dialog.path]: () => import("./GameChatDialog.prefab"),
  [Guandan.game_level_updown.path]: () => import("./GameLevelUpDown.prefab"),
  [Guandan.game_tax_tip.path]: () => import("./GameTaxTip.prefab"),
  [Public.game_task.path]: () => import("./GameTask.prefab"),
};
