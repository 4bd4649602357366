import { nothing, Outline } from "../core/Outline";
import type { EDepositeReqType } from "../core/TypeDefs";

export interface ChargeMoneyInfo {
  type: EDepositeReqType;
  menuID: number;
  bankID: number;
  transmit?: string;
  param1?: number;
  param2?: number;
  param3?: number;
}

/** The road of a purchase: menu, order, payment. */
export class DepositeProxy extends Outline {
  chargeMoneyInfoReq: (info: ChargeMoneyInfo) => void = nothing;
  /** Without a menu item these ask for the current offers. */
  firstRechargeBigGiftPackageReq: (menuId?: number) => void = nothing;
  surpriseGiftPackageChargeReq: (menuId?: number) => void = nothing;
  limitedTimeDiscountReq: (menuId?: number) => void = nothing;
}
