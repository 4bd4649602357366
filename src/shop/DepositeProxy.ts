import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { DUDAV } from "../core/phone/DUDAV";
import { NativeSdkCallback } from "../core/phone/NativeDefs";
import { ChargeRequest, ESdkChargeResultType } from "../core/phone/SdkConstants";
import { SystemMgr } from "../core/phone/SystemMgr";
import { goIosCharge, isIosCanCharge, isNoChargeFunction } from "../core/utils/charging";
import { isNumber, isText, optional, parseJson, recordOf } from "../core/utils/json";
import { MessageProxy } from "../net/MessageProxy";
import {
  type ChargeMenuItemInfo,
  ReqChargeMoneyInfoSchema,
  ReqChargeOrderSchema,
  ReqUpSDKStatusSchema,
  type RespChargeMenuItemList,
  RespChargeMenuItemListSchema,
  type RespChargeOrderInfo,
  RespChargeOrderInfoSchema,
} from "../wire/messages";
import { EBankID, type EChargeInstMenu, EChargeSceneID, EDepositeReqType } from "../wire/shop";
import { ChargeReportItem, ESdkChargeStatus } from "./ChargeReportItem";
import { passOn, sceneOf } from "./offerLists";
import { Purchase, type PurchaseEnd } from "./Purchase";

const { Charge } = EventDefs;
const Scene = EChargeSceneID;
const Type = EDepositeReqType;

declare module "../core/EventDefs" {
  interface EventArgs {
    "Charge.charge_menu_second_info": [offer: ChargeMenuItemInfo];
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

/** Where and how an offer is bought. */
export interface PurchaseOptions {
  /** The kind of list that the offer stands in. */
  type: EDepositeReqType;
  scene: EChargeSceneID;
  bankID?: EBankID;
  param1?: number;
  /** What customer service is told, and the goods come with, where it takes the purchase over. */
  serviceScene?: EChargeSceneID;
  onService?: () => void;
  /** What the player reads in the mini game on iOS when nothing can be bought there. */
  offText?: string;
}

/** Where an item's answer brings no scene. */
const USUAL_SCENES: Partial<Record<number, EChargeSceneID>> = {
  [Type.eSurpriseGiftPackage]: Scene.eSurpriseGiftPackage,
  [Type.eLimitedTimeDiscount]: Scene.eLimitedTimeDiscount,
};

/** By then the player may touch the screen again, though the payment hasn't said how it ended. */
const LONGEST_COVER_SECONDS = 60;

const isPaymentResult = recordOf({ ret: isNumber, msg: optional(isText) });

/** The road of every purchase for money: the offer, its order, the payment, the goods. */
export class DepositeProxy extends MessageProxy {
  /** The order that waits for its payment. */
  curChargeReportItem: ChargeReportItem | undefined;

  private purchase: Purchase | undefined;
  /** Offers that the player has failed to buy: their late answers lead nowhere, whatever he buys now. */
  private readonly givenUp = new Set<number>();

  constructor() {
    super();
    EventMgr.on(NativeSdkCallback.ChargeCallback, (text) => this.onSdkChargeCallback(text));
    EventMgr.on(Charge.charge_canceled, forgetWish);
    this.hear(RespChargeMenuItemListSchema, this.onChargeMenuListRsp);
    this.hear(RespChargeOrderInfoSchema, this.onChargeOrderInfoRsp);
  }

  /**
   * Buys an offer and tells how that ended. There is one purchase at a time: a second tap on the way to the payment is
   * none, later a new purchase takes the place of one that never ended.
   */
  async buy(offer: ChargeMenuItemInfo, options: PurchaseOptions): Promise<PurchaseEnd> {
    const { type, scene, bankID = EBankID.eBankGold, param1, serviceScene = 0, onService } = options;
    const { menuItemID: menuID } = offer;
    if (isNoChargeFunction()) {
      this.closeRoad((SystemMgr.isWechatGameIOS && options.offText) || "暂不支持充值");
      return "failed";
    }
    if (this.purchase?.isOnItsWay) return "canceled";
    this.purchase?.end("canceled");
    const scenes = serviceScene ? [scene, serviceScene] : [scene];
    const purchase = new Purchase(menuID, scenes, (reason) => this.fail(reason));
    this.purchase = purchase;
    this.givenUp.delete(menuID);
    if (goIosCharge(menuID, serviceScene)) {
      purchase.reach("paying");
      onService?.();
    } else {
      await kl.POPLAYER_MGR?.showLoadingLayer({ timeout: LONGEST_COVER_SECONDS });
      this.chargeMoneyInfoReq({ type, menuID, bankID, transmit: String(scene), param1 });
    }
    const end = await purchase.ended;
    if (end === "failed") this.givenUp.add(menuID);
    return end;
  }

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
  fourChargeGoldNotEnoughReq(menuID: number, kind: EChargeInstMenu) {
    return this.offerReq(Type.eFastChargeList, menuID, Scene.eFourChargeGoldNotEnough, kind);
  }
  upgradeChargeADailySupReq(menuID = 0, scene: EChargeSceneID = Scene.eUpgradeChargeADailySup) {
    return this.offerReq(Type.eChargeDailySup2, menuID, scene);
  }
  upgradeChargeAGodSupReq(menuID = 0, scene: EChargeSceneID = Scene.eUpgradeChargeAGodSup) {
    return this.offerReq(Type.eChargeGodSup2, menuID, scene);
  }
  upgradeChargeGoldNotEnoughReq(menuID: number, kind: EChargeInstMenu) {
    return this.offerReq(Type.eFastChargeList, menuID, Scene.eUpgradeChargeGoldNotEnough, kind);
  }

  chargeOrderReq(scene: number, offer: ChargeMenuItemInfo) {
    const uuid = kl.PHONE_TOOL.generateUUID();
    this.send(ReqChargeOrderSchema, {
      orderParam: `${kl.DATACENTER.USER_DATA.user_ip},${systemNumber()}`,
      gameID: kl.CONFIG.GAME_ID,
      menuId: offer.menuItemID,
      chargeSceneID: scene,
      uuid,
    });
    this.curChargeReportItem = new ChargeReportItem(offer, scene, uuid);
  }

  sdkStatusReq({ sdkChargeStatus: result, orderId, sdkResp }: ChargeReportItem) {
    return this.send(ReqUpSDKStatusSchema, { result, orderId, sdkResp });
  }

  onChargeMenuListRsp(answer: RespChargeMenuItemList) {
    if (answer.menuID > 0) this.onOffer(answer);
    else passOn(answer);
  }

  /** Only the answer to the newest order leads on to the payment. An older one's doesn't stop it. */
  onChargeOrderInfoRsp(order: RespChargeOrderInfo) {
    const item = this.curChargeReportItem;
    if (this.givenUp.has(order.menuId)) return;
    if (!item?.isFor(order)) {
      const isOlder = this.purchase?.isOnItsWay && order.uuid !== item?.uuid;
      return isOlder ? undefined : this.fail("获取订单失败");
    }
    if (!this.leadsOn(order.menuId, "paying")) return;
    item.orderId = order.orderId;
    DUDAV.charge(requestFor(order, item.chargeMenu));
  }

  /** What can't be read counts as a failed payment. */
  onSdkChargeCallback(text: string) {
    const { ret, msg = "" } = parseJson(text, isPaymentResult, NativeSdkCallback.ChargeCallback) ?? {};
    if (ret === ESdkChargeResultType.eSucess) this.onSdkChargeSucc();
    else this.onSdkChargeFail(ret === ESdkChargeResultType.eCancel, msg);
    this.curChargeReportItem = undefined;
  }

  /** The goods come by themselves. Whoever has them already needs no other word. */
  onSdkChargeSucc() {
    const { purchase, curChargeReportItem: item } = this;
    const hasGoods = purchase?.isOver && purchase.menuID === item?.chargeMenu.menuItemID;
    this.closeRoad(hasGoods ? undefined : "支付成功！");
    purchase?.reach("delivering");
  }

  onSdkChargeFail(isCanceled: boolean, msg: string) {
    const item = this.curChargeReportItem;
    if (isCanceled) this.closeRoad("支付已取消");
    else this.fail("支付失败！");
    EventMgr.emit(Charge.charge_canceled);
    if (!item) return;
    item.sdkResp = msg;
    item.sdkChargeStatus = ESdkChargeStatus.eSdkChargeFail;
    this.sdkStatusReq(item);
  }

  private offerReq(type: EDepositeReqType, menuID: number, scene: EChargeSceneID, param1?: number) {
    return this.chargeMoneyInfoReq({
      type,
      menuID,
      bankID: EBankID.eBankGold,
      transmit: String(scene),
      param1,
    });
  }

  /** The one offer that the player wants to buy, or to know more of. */
  private onOffer(answer: RespChargeMenuItemList) {
    const { reqType, menuItemList } = answer;
    const [offer] = menuItemList;
    const scene = sceneOf(answer) || (USUAL_SCENES[reqType] ?? Scene.eUnknown);
    const isDetail = scene === Scene.eOnlyReqSecondChargeMenu;
    if (!isDetail && this.givenUp.has(answer.menuID)) return undefined;
    if (!offer) {
      if (!isDetail || reqType !== Type.eFirstRechargeBigGiftPackage) return this.fail("暂无数据");
      return EventMgr.emit(Charge.first_recharge_big_gift_package_reagain);
    }
    if (SystemMgr.isWechatGameIOS && !isIosCanCharge()) {
      return this.fail("ios暂时不支持充值，请登录电脑端微信进行充值");
    }
    if (isDetail) return EventMgr.emit(Charge.charge_menu_second_info, offer);
    if (!canPay()) return this.fail("当前平台不支持");
    if (this.leadsOn(answer.menuID, "ordering")) this.chargeOrderReq(scene, offer);
  }

  /** An answer to a purchase leads on if that has come so far. An offer that was bought without `buy` has none to ask. */
  private leadsOn(menuID: number, step: "ordering" | "paying"): boolean {
    return this.purchase?.menuID !== menuID || this.purchase.reach(step);
  }

  /** Nothing was bought, and nothing waits for the goods any more. */
  private fail(reason: string) {
    this.closeRoad(reason);
    forgetWish();
    this.purchase?.end("failed");
  }

  /** However a purchase ends, the player may touch the screen again. */
  private closeRoad(text?: string) {
    kl.POPLAYER_MGR?.hideLoadingLayer();
    kl.POPLAYER_MGR?.hideFlashLoading();
    if (text) kl.POPLAYER_MGR?.showToast(text);
  }
}

/** The diamonds that the player wanted something for don't come. */
function forgetWish() {
  kl.DATACENTER.USER_DATA.userStoreExchangeData = undefined;
}

/** A page in a browser has a payment only where the build says so. */
const canPay = () => SystemMgr.isNative || SystemMgr.isWechatGame || kl.CONFIG.isTestMode;

function systemNumber() {
  if (SystemMgr.isOSAndroid) return 1;
  return SystemMgr.isOSIOS ? 2 : 0;
}

/** What the payment is told. */
function requestFor(order: RespChargeOrderInfo, offer: ChargeMenuItemInfo): ChargeRequest {
  const { menuItemID: itemID, cash, discount, name, description1: description, menuData, chargeCmd } = offer;
  const { chargeType, actualmoney: moneyFen, orderId, orderData, uuid: userData } = order;
  const { userID: userId } = kl.DATACENTER.USER_DATA;
  return Object.assign(new ChargeRequest(), {
    ...{ userId, itemID, chargeType, moneyFen, cash, discount, orderId, orderData },
    ...{ name, description, menuData, chargeCmd, userData },
  });
}
