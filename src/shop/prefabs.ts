/*
 * Maps the path of a shop screen to a loader that imports its layout module only when the loader
 * runs. The tables of the mall, the bag and the VIP screens are spread in first, then the entries
 * written out here follow, keyed by paths from PrefabConf or by the two constants below. All of
 * these but the payment sheet go through withPictures, which pairs the loader with the picture
 * groups named for it.
 */
import { type LayoutLoader, type Layouts, withPictures } from "../core/BundleMgr";
import { PrefabConf } from "../core/PrefabConf";
import { bagPrefabs } from "./bag/prefabs";
import { mallPrefabs } from "./mall/prefabs";
import { vipPrefabs } from "./vip/prefabs";

const { Hall } = PrefabConf;

/** Only where a stand-in takes the place of the payment service. */
export const PAYMENT_SHEET = "Shop/payment_sheet";
/** For an operator who wants a surprise on a screen of its own; nothing here opens it. */
export const SURPRISE_GIFT = "Shop/surprise_gift";

/**
 * Leader is inferred from each import, so a layout goes on to withPictures with its own component
 * type.
 */
const offer = <Leader>(load: LayoutLoader<Leader>) =>
  withPictures(["common", "offers", "goods", "cards"], load);

/**
 * A later key replaces an equal earlier one, so an entry written here wins over one with the same
 * path from the spread tables. The check against Layouts leaves the inferred type of the table as
 * it is.
 */
export const prefabs = {
  ...mallPrefabs,
  ...bagPrefabs,
  ...vipPrefabs,
  [Hall.store.path]: withPictures(["common", "start", "gems", "panels/page"], () => import("./Store.prefab")),
  [Hall.diamond_exchange.path]: withPictures(["common", "cards"], () => import("./DiamondExchange.prefab")),
  [Hall.storeItem_gift.path]: withPictures(["common", "offers"], () => import("./StoreItemGift.prefab")),
  [Hall.fast_charge_degrade.path]: offer(() => import("./offers/FastChargeDegrade.prefab")),
  [Hall.fast_charge_lose.path]: offer(() => import("./offers/FastChargeLose.prefab")),
  [Hall.fast_charge_lose_recovery.path]: offer(() => import("./offers/FastChargeLoseRecovery.prefab")),
  [Hall.fast_charge_lose_timescard.path]: offer(() => import("./offers/FastChargeLoseTimesCard.prefab")),
  [Hall.fast_charge_oneyuan_playgift.path]: offer(() => import("./offers/FastChargeOneYuanPlayGift.prefab")),
  [Hall.fast_charge_win_doublecard.path]: offer(() => import("./offers/FastChargeWinDoubleCard.prefab")),
  [Hall.fast_charge_win_lose_protect_card.path]: offer(
    () => import("./offers/FastChargeWinProtectCard.prefab"),
  ),
  [Hall.gold_notenough.path]: offer(() => import("./offers/GoldNotEnough.prefab")),
  [Hall.firstRechargeBigGiftPackage.path]: offer(() => import("./offers/FirstRechargeBigGiftPackage.prefab")),
  [Hall.four_charge.path]: offer(() => import("./offers/FourCharge.prefab")),
  [Hall.upgrade_charge_a.path]: offer(() => import("./offers/UpgradeChargeA.prefab")),
  [Hall.limited_time_discount.path]: offer(() => import("./offers/LimitedTimeDiscount.prefab")),
  [Hall.duanwu.path]: offer(() => import("./offers/SpringGift.prefab")),
  [Hall.dress_up4.path]: withPictures(["common", "offers", "vip"], () => import("./offers/Dressup4.prefab")),
  [SURPRISE_GIFT]: offer(() => import("./offers/SurpriseGiftPackage.prefab")),
  // Goes without withPictures, so no picture group is named for it.
  [PAYMENT_SHEET]: () => import("./PaymentSheet.prefab"),
} satisfies Layouts;
