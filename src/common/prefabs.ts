import { type Layouts, withPictures } from "../core/BundleMgr";
import { PrefabConf } from "../core/PrefabConf";

const { Hall, Public } = PrefabConf;

export const prefabs: Layouts = {
  [Hall.ani_goldrain.path]: withPictures(["common"], () => import("./effects/AniGoldRain.prefab")),
  [Public.ani_fire2.path]: withPictures(["table"], () => import("./effects/AniFire2.prefab")),
  [Public.ani_level_card.path]: withPictures(
    ["table", "cards"],
    () => import("./effects/AniLevelCard.prefab"),
  ),
  [Public.ani_level_up.path]: withPictures(["table"], () => import("./effects/AniUpGrade.prefab")),
  [Public.ani_seqbomb_tip.path]: withPictures(
    ["common", "table"],
    () => import("./effects/AniSeqBombTip.prefab"),
  ),
};
