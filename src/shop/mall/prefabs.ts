/*
 * Maps the path of each mall screen to its layout, imported on demand, and to the picture bundles
 * it needs. `satisfies` checks the map against `Layouts` but keeps its exact keys.
 */
import { type Layouts, withPictures } from "../../core/BundleMgr";
import { PrefabConf } from "../../core/PrefabConf";

const { Hall } = PrefabConf;

export const mallPrefabs = {
  [Hall.exchange.path]: withPictures(["common", "mall", "panels/page"], () => import("./Exchange.prefab")),
  [Hall.exchange_confirm.path]: withPictures(
    ["common", "mall", "panels/page"],
    () => import("./ExchangeConfirm.prefab"),
  ),
  [Hall.exchange_toget.path]: withPictures(["common", "mall"], () => import("./ExchangeToGet.prefab")),
  [Hall.exchange_dressup.path]: withPictures(
    ["common", "dress", "offers"],
    () => import("./ExchangeDressUp.prefab"),
  ),
} satisfies Layouts;
