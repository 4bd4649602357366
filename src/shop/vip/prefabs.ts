import { type Layouts, withPictures } from "../../core/BundleMgr";
import { PrefabConf } from "../../core/PrefabConf";
import type { MonthCard } from "../cards/MonthCard";
import type { VipInfoGradeUp } from "./VipInfoGradeUp";
import type { VipInfoList } from "./VipInfoList";

const { Hall } = PrefabConf;

declare module "../../core/Screens" {
  interface Screens {
    "Hall/vipinfo_list": VipInfoList;
    "Hall/vipinfo_gradeup": VipInfoGradeUp;
    "Hall/charge/month_card": MonthCard;
  }
}

/** What players get for what they have paid. */
export const vipPrefabs: Layouts = {
  [Hall.VipInfoList.path]: withPictures(
    ["common", "goods", "table", "vip"],
    () => import("./VipInfoList.prefab"),
  ),
  [Hall.VipInfoGradeUp.path]: withPictures(
    ["common", "grade", "table", "vip"],
    () => import("./VipInfoGradeUp.prefab"),
  ),
  [Hall.month_card.path]: withPictures(
    ["common", "cards", "dress", "goods", "offers"],
    () => import("../cards/MonthCard.prefab"),
  ),
};
