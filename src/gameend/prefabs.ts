import type { Layouts } from "../core/BundleMgr";
import { PrefabConf } from "../core/PrefabConf";

export const prefabs: Layouts = {
  [PrefabConf.Public.award_result.path]: () => import("./AwardResult.prefab"),
};
