import type { Layouts } from "../core/BundleMgr";
import { PrefabConf } from "../core/PrefabConf";

const { Hall, Public } = PrefabConf;

export const prefabs: Layouts = {
  [Hall.ani_goldrain.path]: () => import("./effects/AniGoldRain.prefab"),
  [Public.ani_fire2.path]: () => import("./effects/AniFire2.prefab"),
  [Public.ani_level_card.path]: () => import("./effects/AniLevelCard.prefab"),
  [Public.ani_level_up.path]: () => import("./effects/AniUpGrade.prefab"),
  [Public.ani_seqbomb_tip.path]: () => import("./effects/AniSeqBombTip.prefab"),
};
