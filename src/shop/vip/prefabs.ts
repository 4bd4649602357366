/*
 * Ties the path of each page to the picture sets it draws from and to a function that imports its
 * layout only when called, so that loading this table loads none of the pages.
 */
import { inThemedEdition, type Layouts, withPictures } from "../../core/BundleMgr";
import { PrefabConf } from "../../core/PrefabConf";

const { Hall } = PrefabConf;

/** What players get for what they have paid. */
export const vipPrefabs = {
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
} satisfies Layouts;
