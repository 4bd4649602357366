import type { Values } from "../../wire/values";
import { NativeSdkCallback } from "./NativeDefs";

export const ESdkLoginType = {
  eInvalid: -99,
  /** The operator's own accounts. */
  eKelo: 0,
  eWeiXin: 1,
} as const;
export type ESdkLoginType = Values<typeof ESdkLoginType>;

/** How "LoginCallback" says the login ended. */
export const ESdkLoginResultType = {
  eSucess: 1,
  eFail: 2,
  eCancel: 3,
  eNotInstalled: 4,
  eAuthorizeCancel: 5,
  eLoginWithLocalAccount: 6,
  eException: 99,
} as const;
export type ESdkLoginResultType = Values<typeof ESdkLoginResultType>;

/** How "ChargeCallback" says the payment ended. */
export const ESdkChargeResultType = { eSucess: 1, eFail: 2, eCancel: 3 } as const;
export type ESdkChargeResultType = Values<typeof ESdkChargeResultType>;

/** What is asked of an ad network. */
export const EADShowType = {
  eUnkown: 0,
  eInter: 1,
  eBanner: 2,
  eVideo: 3,
  eClose_Banner: 5,
  eSplash: 6,
  eClick_Action: 9,
} as const;
export type EADShowType = Values<typeof EADShowType>;

/** What an ad service says of a video. */
export const EAdShowResult = {
  eSuccess: 1,
  eFail: 2,
  eClick: 3,
  eClose: 4,
  eVideoStart: 5,
  eVideoUnComplete: 6,
  eVideoComplete: 7,
  eVideoFail: 8,
  eLoadSuccess: 9,
  eSharePageLoadSuccess: 10,
} as const;

/** Key codes of Android's remote controls. */
export const EKeyCode = {
  eKeyCode_BACK: 4,
  eKeyCode_DPAD_UP: 19,
  eKeyCode_DPAD_DOWN: 20,
  eKeyCode_DPAD_LEFT: 21,
  eKeyCode_DPAD_RIGHT: 22,
  eKeyCode_DPAD_CENTER: 23,
  eKeyCode_ENTER: 66,
  eKeyCode_MENU: 82,
} as const;
export type EKeyCode = Values<typeof EKeyCode>;

/** Ad networks. */
export const ESdkADType = {
  eYixin: 318,
  eWeiXin: 321,
  eTouTiao: 324,
  eQttGame_h5: 329,
  eGdt_h5: 330,
  eOppo_QG: 331,
  eQQ: 335,
  eHuaWei_HMS: 336,
  eMeiZu_QG: 337,
  ePimbo_h5: 339,
  eHuaWei_QG: 340,
  eVelStore: 355,
  eVelWeixin: 356,
  eYoulianghui: 370,
  eHuaWei_Android: 371,
  eHonor: 372,
  eGroMore: 373,
} as const;
export type ESdkADType = Values<typeof ESdkADType>;

/** Payment roads. */
export const ESdkChargeType = {
  eInvalid: 0,
  eUnkown: 2,
  eAliPay: 13,
  eWeiXin: 35,
  eWeiXinMidas: 156,
  eHuaWei_HMS: 147,
  eHuaWei_QG: 147,
  eQttGame_h5: 159,
  eOppo_QG: 160,
  eQQ: 164,
  eMeiZu_QG: 165,
  ePimbo_h5: 167,
  eVelStore: 168,
} as const;
export type ESdkChargeType = Values<typeof ESdkChargeType>;

/** What the native host is told of an ad, as JSON in this order. */
export class AdverRequest {
  sdkType: number;
  showType: EADShowType;
  /** Where a banner goes: 1 top, 0 bottom. */
  topType = 0;
  nativeType = 0;
  sceneId = 0;
  posId = "";
  adCodeId = "";
  eventName = NativeSdkCallback.AdCallback;

  constructor(sdkType: number, showType: EADShowType) {
    this.sdkType = sdkType;
    this.showType = showType;
  }
}

/** What a payment road is told of an order, as JSON in this order. */
export class ChargeRequest {
  userId = 0;
  itemID = 0;
  chargeType = 0;
  moneyFen = 0;
  cash = 0;
  discount = 0;
  orderId = "";
  orderData = "";
  name = "";
  goodsName = "";
  description = "";
  menuData = "";
  chargeCmd = "";
  userData = "";
  eventName = NativeSdkCallback.ChargeCallback;
}
