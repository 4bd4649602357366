import type { Layouts } from "../core/BundleMgr";
import { PrefabConf } from "../core/PrefabConf";
import type { AwardResult } from "./AwardResult";
import type { GameResult } from "./GameResult";

declare module "../core/Screens" {
  interface Screens {
    "Guandan/game_result": { GameResult: GameResult };
    "Public/CommonDialog/award_result": { AwardResult: AwardResult };
  }
}

export const prefabs: Layouts = {
  [PrefabConf.Hall.ani_goldrain.path]: () => import("./AniGoldRain.prefab"),
  [PrefabConf.Public.ani_fire2.path]: () => import("./AniFire2.prefab"),
  [PrefabConf.Public.ani_level_up.path]: () => import("./AniUpGrade.prefab"),
  [PrefabConf.Public.ani_seqbomb_tip.path]: () => import("./AniSeqBombTip.prefab"),
  [PrefabConf.Guandan.game_result.path]: () => import("./GameResult.prefab"),
  [PrefabConf.Public.ani_level_card.path]: () => import("./AniLevelCard.prefab"),
  [PrefabConf.Public.award_result.path]: () => import("./AwardResult.prefab"),
  [PrefabConf.Guandan.game_chat_dialog.path]: () => import("./GameChatDialog.prefab"),
};
