import type { Layouts } from "../core/BundleMgr";
import { PrefabConf } from "../core/PrefabConf";
import type { AwardResult } from "./AwardResult";

declare module "../core/Screens" {
  interface Screens {
    "Public/CommonDialog/award_result": { AwardResult: AwardResult };
  }
}

export const prefabs: Layouts = {
  [PrefabConf.Public.ani_level_card.path]: () => import("./AniLevelCard.prefab"),
  [PrefabConf.Public.award_result.path]: () => import("./AwardResult.prefab"),
  [PrefabConf.Guandan.game_chat_dialog.path]: () => import("./GameChatDialog.prefab"),
};
