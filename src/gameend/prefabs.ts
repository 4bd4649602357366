import { type Layouts, withPictures } from "../core/BundleMgr";
import { PrefabConf } from "../core/PrefabConf";
import type { AwardResult } from "./AwardResult";
import type { AwardResultUpGrade } from "./AwardResultUpGrade";
import type { GameResult } from "./GameResult";

declare module "../core/Screens" {
  interface Screens {
    "Guandan/award_result_levelup": AwardResultUpGrade;
    "Guandan/game_result": GameResult;
    "Public/CommonDialog/award_result": AwardResult;
  }
}

export const prefabs: Layouts = {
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
};
