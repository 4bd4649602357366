/*
 * Ties the path of each dialog here to the picture sets it needs and to a dynamic import, so that
 * a layout's module is loaded when its function is called and not at startup.
 */
import { type Layouts, withPictures } from "../core/BundleMgr";
import { PrefabConf } from "../core/PrefabConf";

export const prefabs = {
  [PrefabConf.Guandan.award_result_levelup.path]: withPictures(
    ["common", "table", "grade"],
    () => import("./AwardResultUpGrade.prefab"),
  ),
  [PrefabConf.Guandan.game_result.path]: withPictures(
    ["common", "cards", "table", "gameend", "table/result-back-win", "table/result-back-lose"],
    () => import("./GameResult.prefab"),
  ),
  [PrefabConf.Public.award_result.path]: withPictures(
    ["common", "table"],
    () => import("./AwardResult.prefab"),
  ),
} satisfies Layouts;
