import { inThemedEdition, type Layouts, withPictures } from "../../core/BundleMgr";
import { PrefabConf } from "../../core/PrefabConf";
import type { MonthCard } from "../cards/MonthCard";
import type { KovVipZone } from "../club/KovVipZone";
import type { VipInfoGradeUp } from "./VipInfoGradeUp";
import type { VipInfoList } from "./VipInfoList";

const { Hall } = PrefabConf;

declare module "../../core/Screens" {
  interface Screens {
    "Hall/vipinfo_list": VipInfoList;
    "Hall/vipinfo_gradeup": VipInfoGradeUp;
    "Hall/kov_vip_zone": KovVipZone;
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
  [Hall.kov_vip_zone.path]: inThemedEdition(
    withPictures(["common", "goods"], () => import("../club/KovVipZone.prefab")),
  ),
  [Hall.month_card.path]: withPictures(
    ["common", "cards", "dress", "goods", "offers"],
    () => import("../cards/MonthCard.prefab"),
  ),
};
