/*
 * Ties the paths of three popups to their layouts, each imported only when its function is called.
 * The bag also names the pictures it needs.
 */
import { type Layouts, withPictures } from "../../core/BundleMgr";
import { PrefabConf } from "../../core/PrefabConf";

const { Hall } = PrefabConf;

export const bagPrefabs = {
  [Hall.goods_box.path]: withPictures(
    ["common", "mall", "cards", "panels/page"],
    () => import("./GoodsBox.prefab"),
  ),
  [Hall.address_enter.path]: () => import("./AddressEnter.prefab"),
  [Hall.address_check.path]: () => import("./AddressCheck.prefab"),
} satisfies Layouts;
