import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { type DataCenter, kl } from "../core/kl";
import { EChargeSceneID, EDepositeReqType } from "../core/TypeDefs";
import { MessageProxy } from "../net/MessageProxy";
import {
  type ChargeMenuItemInfo,
  ReqChargeMoneyInfoSchema,
  type RespChargeMenuItemList,
  RespChargeMenuItemListSchema,
} from "../wire/messages";

const { Charge } = EventDefs;
const { eSurpriseGiftPackage, eLimitedTimeDiscount, eFirstRechargeBigGiftPackage } = EDepositeReqType;

declare module "../core/EventDefs" {
  interface EventArgs {
    "Charge.charge_surprise_menu_list": [offers: RespChargeMenuItemList];
    "Charge.charge_limited_time_discount_list": [offers: RespChargeMenuItemList];
    "Charge.first_recharge_big_gift_package": [offers: RespChargeMenuItemList];
  }
}

export interface ChargeMoneyInfo {
  type: EDepositeReqType;
  menuID: number;
  bankID: number;
  transmit?: string;
  param1?: number;
  param2?: number;
  param3?: number;
}

/** The bank that sells gold. */
const GOLD = 1002;

type Keep = (records: DataCenter, items: ChargeMenuItemInfo[]) => void;

/** The offers of the day: who hears of them, and which record keeps them. */
const OFFERS = {
  [eSurpriseGiftPackage]: [
    Charge.charge_surprise_gift_list,
    ({ COMMON_DATA }, items) => {
      COMMON_DATA.chargeMenuInfoSurpriseGift = items[0];
      COMMON_DATA.chargeMenuInfoSurpriseGiftList = items;
    },
  ],
  [eLimitedTimeDiscount]: [
    Charge.charge_limited_time_discount_list,
    ({ COMMON_DATA }, items) => {
      COMMON_DATA.chargeMenuInfoLimitedTimeDiscount = items;
    },
  ],
  [eFirstRechargeBigGiftPackage]: [
    Charge.first_recharge_big_gift_package,
    ({ COMMON_DATA }, items) => {
      COMMON_DATA.firstRechargeBigGiftPackageList = items;
    },
  ],
} as const satisfies Record<number, readonly [key: string, keep: Keep]>;

/** The road of a purchase: menu, order, payment. So far the offers come that the hall shows. */
export class DepositeProxy extends MessageProxy {
  declare readonly isOutline: true;

  constructor() {
    super();
    this.hear(RespChargeMenuItemListSchema, onOffers);
  }

  chargeMoneyInfoReq(info: ChargeMoneyInfo) {
    this.send(ReqChargeMoneyInfoSchema, info);
  }

  /** Without a menu item these ask for the current offers. */
  surpriseGiftPackageChargeReq(menuID = 0) {
    this.offersReq(eSurpriseGiftPackage, menuID, EChargeSceneID.eSurpriseGiftPackage);
  }
  limitedTimeDiscountReq(menuID = 0) {
    this.offersReq(eLimitedTimeDiscount, menuID, EChargeSceneID.eLimitedTimeDiscount);
  }
  firstRechargeBigGiftPackageReq(menuID = 0) {
    this.offersReq(eFirstRechargeBigGiftPackage, menuID, EChargeSceneID.eFirstRechargeBigGiftPackage);
  }

  private offersReq(type: EDepositeReqType, menuID: number, scene: EChargeSceneID) {
    this.chargeMoneyInfoReq({ type, menuID, bankID: GOLD, transmit: String(scene) });
  }
}

function onOffers(offers: RespChargeMenuItemList) {
  const { reqType, menuItemList } = offers;
  const offer = reqType in OFFERS && OFFERS[reqType as keyof typeof OFFERS];
  if (!offer) return;
  const [key, keep] = offer;
  keep(kl.DATACENTER, menuItemList);
  EventMgr.emit(key, offers);
}
