import { type Layouts, withPictures } from "../../core/BundleMgr";
import { PrefabConf } from "../../core/PrefabConf";
import type { AddressCheck } from "./AddressCheck";
import type { AddressEnter } from "./AddressEnter";
import type { GoodsBox } from "./GoodsBox";

const { Hall } = PrefabConf;

declare module "../../core/Screens" {
  interface Screens {
    "Hall/goods_box": GoodsBox;
    "Hall/address_enter": AddressEnter;
    "Hall/address_check": AddressCheck;
  }
}

export const bagPrefabs: Layouts = {
  [Hall.goods_box.path]: withPictures(
    ["common", "mall", "cards", "panels/page"],
    () => import("./GoodsBox.prefab"),
  ),
  [Hall.address_enter.path]: () => import("./AddressEnter.prefab"),
  [Hall.address_check.path]: () => import("./AddressCheck.prefab"),
};
