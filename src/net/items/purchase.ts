import { kl } from "../../core/kl";
import { LocalStorageMgr } from "../../core/storage/LocalStorageMgr";
import { StorageKeys } from "../../core/storage/StorageKeys";
import { EMagicEventSubType, EMagicFid } from "../../wire/items";
import type { MagicCountInfo, UseMagicNotify } from "../../wire/messages";
import { EChargeSceneID } from "../../wire/shop";
import { buyMagic } from "./buyMagic";
import { fidOf } from "./notice";

const { fast_charge_exchangeParam: FAST, ticket_charge_exchangeParam: TICKET } = StorageKeys.Global;
const { eFastCharge, eTicketCharge, ...Scene } = EChargeSceneID;

/** Where one of these was bought, others take its place. */
const OFFERS: readonly number[] = [
  Scene.eSurpriseGiftPackage,
  Scene.eLimitedTimeDiscount,
  Scene.eOfferByService,
  Scene.eFirstRechargeBigGiftPackage,
  Scene.eFirstRechargeByService,
];

/** What a purchase was meant for, by its scene and by the one that customer service tells of. */
const PURPOSES: Partial<Record<number, string>> = {
  [eFastCharge]: FAST,
  [Scene.eFastChargeByService]: FAST,
  [eTicketCharge]: TICKET,
  [Scene.eTicketChargeByService]: TICKET,
};

const DIAMOND_SALES: readonly number[] = [Scene.eNormal, Scene.eMallDiamond, Scene.eMallGift];

/** The goods are here: what waited for them is done with. */
export function endPurchase({ eventSubType, chargeSceneID }: UseMagicNotify) {
  if (eventSubType === EMagicEventSubType.eCharge) kl.NET.USER_PROXY.vipInfoReq();
  const purpose = PURPOSES[chargeSceneID];
  if (purpose) LocalStorageMgr.removeItem(purpose);
  if (!OFFERS.includes(chargeSceneID)) return;
  const { DEPOSITE_PROXY } = kl.NET;
  DEPOSITE_PROXY.firstRechargeBigGiftPackageReq();
  DEPOSITE_PROXY.surpriseGiftPackageChargeReq();
  DEPOSITE_PROXY.limitedTimeDiscountReq();
}

/** Buys what the player wanted the diamonds for, if they are enough. Says whether it has. */
export function exchangeDiamonds({ chargeSceneID }: UseMagicNotify, [item]: readonly MagicCountInfo[]) {
  const { USER_DATA } = kl.DATACENTER;
  const exchange = USER_DATA.userStoreExchangeData;
  const areDiamonds = fidOf(item) === EMagicFid.eFid_Diamond && DIAMOND_SALES.includes(chargeSceneID);
  if (!exchange || !areDiamonds) return false;
  const { storeItem, diamondCnt } = exchange;
  USER_DATA.userStoreExchangeData = undefined;
  if (USER_DATA.diamond < diamondCnt) return false;
  buyMagic(storeItem, diamondCnt === storeItem.exchMagicInfo?.count ? 1 : diamondCnt);
  return true;
}
