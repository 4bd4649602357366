import { type Layouts, withPictures } from "../core/BundleMgr";
import { PrefabConf } from "../core/PrefabConf";
import type { DiamondExchange } from "./DiamondExchange";
import type { Store } from "./Store";
import type { StoreItemGift } from "./StoreItemGift";

const { Hall } = PrefabConf;

declare module "../core/Screens" {
  interface Screens {
    "Hall/store": Store;
    "Hall/storeItem_gift": StoreItemGift;
    "Hall/diamond_exchange": DiamondExchange;
  }
}

/** Only where a stand-in takes the place of the payment service. */
export const PAYMENT_SHEET = "Shop/payment_sheet";

export const prefabs: Layouts = {
  [Hall.store.path]: withPictures(["common", "start", "vip", "panels/page"], () => import("./Store.prefab")),
  [Hall.diamond_exchange.path]: withPictures(
    ["common", "cards", "vip"],
    () => import("./DiamondExchange.prefab"),
  ),
  [Hall.storeItem_gift.path]: withPictures(["common", "offers"], () => import("./StoreItemGift.prefab")),
  [PAYMENT_SHEET]: () => import("./PaymentSheet.prefab"),
};
