/*
 * Builds the requests for offers that are sold for money. The named methods pick a request type
 * and a scene and hand them to offerReq, which sets the bank and puts the scene into transmit;
 * chargeMoneyInfoReq then fills in what was left out and sends the message. A caller that needs
 * another bank or a transmit of its own can use chargeMoneyInfoReq directly.
 */
import { MessageProxy } from "../net/MessageProxy";
import { ReqChargeMoneyInfoSchema } from "../wire/messages";
import { EBankID, type EChargeInstMenu, EChargeSceneID, EDepositeReqType } from "../wire/shop";

const Scene = EChargeSceneID;
const Type = EDepositeReqType;

export interface ChargeMoneyInfo {
  type: EDepositeReqType;
  menuID: number;
  bankID: number;
  transmit?: string;
  param1?: number;
  param2?: number;
  param3?: number;
}

/** Asks for what is sold for money: all offers of a kind, or the one that the player wants. */
export abstract class OfferRequests extends MessageProxy {
  /**
   * The defaults also replace an explicit undefined, so offerReq may pass on a param1 that it
   * wasn't given, and 0 is sent.
   */
  chargeMoneyInfoReq({ transmit = "", param1 = 0, param2 = 0, param3 = 0, ...info }: ChargeMoneyInfo) {
    return this.send(ReqChargeMoneyInfoSchema, { ...info, transmit, param1, param2, param3 });
  }

  /** Without a menu item these ask for the current offers. */
  surpriseGiftPackageChargeReq(menuID = 0) {
    return this.offerReq(Type.eSurpriseGiftPackage, menuID, Scene.eSurpriseGiftPackage);
  }
  limitedTimeDiscountReq(menuID = 0) {
    return this.offerReq(Type.eLimitedTimeDiscount, menuID, Scene.eLimitedTimeDiscount);
  }
  firstRechargeBigGiftPackageReq(menuID = 0) {
    return this.offerReq(Type.eFirstRechargeBigGiftPackage, menuID, Scene.eFirstRechargeBigGiftPackage);
  }
  /**
   * Unlike most requests here this one needs a menu item; fid travels as param1.
   */
  buyMagicChargeReq(menuID: number, fid: number, scene: EChargeSceneID = Scene.eVideoAdCardCharge) {
    return this.offerReq(Type.eBuyItemMenu, menuID, scene, fid);
  }
  chargeActivityReq(menuID = 0, scene: EChargeSceneID = Scene.eSpringGift) {
    return this.offerReq(Type.eChargeActivity, menuID, scene);
  }
  dressup4Req(menuID = 0, scene: EChargeSceneID = Scene.eDressup4) {
    return this.offerReq(Type.eDressUp4, menuID, scene);
  }
  fourChargeDailySupReq(menuID = 0, scene: EChargeSceneID = Scene.eFourChargeDailySup) {
    return this.offerReq(Type.eChargeDailySup, menuID, scene);
  }
  fourChargeGodSupReq(menuID = 0, scene: EChargeSceneID = Scene.eFourChargeGodSup) {
    return this.offerReq(Type.eChargeGodSup, menuID, scene);
  }
  /**
   * Shares its type with upgradeChargeGoldNotEnoughReq, so the scene is what tells the two apart.
   * The kind travels as param1.
   */
  fourChargeGoldNotEnoughReq(menuID: number, kind: EChargeInstMenu) {
    return this.offerReq(Type.eFastChargeList, menuID, Scene.eFourChargeGoldNotEnough, kind);
  }
  /**
   * Differs from fourChargeDailySupReq in the type as well as in the default scene, so passing
   * another scene there doesn't replace this method.
   */
  upgradeChargeADailySupReq(menuID = 0, scene: EChargeSceneID = Scene.eUpgradeChargeADailySup) {
    return this.offerReq(Type.eChargeDailySup2, menuID, scene);
  }
  upgradeChargeAGodSupReq(menuID = 0, scene: EChargeSceneID = Scene.eUpgradeChargeAGodSup) {
    return this.offerReq(Type.eChargeGodSup2, menuID, scene);
  }
  upgradeChargeGoldNotEnoughReq(menuID: number, kind: EChargeInstMenu) {
    return this.offerReq(Type.eFastChargeList, menuID, Scene.eUpgradeChargeGoldNotEnough, kind);
  }

  private offerReq(type: EDepositeReqType, menuID: number, scene: EChargeSceneID, param1?: number) {
    // The scene has to become text, because transmit is a string field.
    return this.chargeMoneyInfoReq({
      type,
      menuID,
      bankID: EBankID.eBankGold,
      transmit: String(scene),
      param1,
    });
  }
}
