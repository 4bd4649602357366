import { NO_ANSWER } from "../core/ask";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { hear } from "../core/listen";
import { DUDAV } from "../core/phone/DUDAV";
import { NativeSdkCallback } from "../core/phone/NativeDefs";
import { ChargeRequest, ESdkChargeResultType } from "../core/phone/SdkConstants";
import { SystemMgr } from "../core/phone/SystemMgr";
import { goIosCharge, isIosCanCharge, isNoChargeFunction } from "../core/utils/charging";
import { isNumber, isText, optional, parseJson, recordOf } from "../core/utils/json";
import { isPurchase } from "../net/items/notice";
import { headOf } from "../wire/envelope";
import {
  type ChargeMenuItemInfo,
  type GeneralMsg,
  ReqChargeMoneyInfoSchema,
  ReqChargeOrderSchema,
  ReqUpSDKStatusSchema,
  type RespChargeMenuItemList,
  RespChargeMenuItemListSchema,
  type RespChargeOrderInfo,
  RespChargeOrderInfoSchema,
  type UseMagicNotify,
} from "../wire/messages";
import { EBankID, EChargeSceneID, EDepositeReqType } from "../wire/shop";
import { ChargeReportItem } from "./ChargeReportItem";
import { OfferRequests } from "./OfferRequests";
import { passOn, sceneOf } from "./offerLists";
import { Purchase, type PurchaseEnd } from "./Purchase";

const { Charge, Global, Magic } = EventDefs;
const REQUESTS = [ReqChargeMoneyInfoSchema, ReqChargeOrderSchema].map(headOf);
const Scene = EChargeSceneID;
const Type = EDepositeReqType;

declare module "../core/EventDefs" {
  interface EventArgs {
    "Charge.charge_menu_second_info": [offer: ChargeMenuItemInfo];
  }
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

/** The only state of a payment that the server is told of. */
const FAILED = 0;

interface PaymentResult {
  ret?: number;
  msg?: string;
  orderId?: string;
}

const isPaymentResult = recordOf<PaymentResult>({
  ret: isNumber,
  msg: optional(isText),
  orderId: optional(isText),
});

/** The road of every purchase for money: the offer, its order, the payment, the goods. */
export class DepositeProxy extends OfferRequests {
  /** The order that waits for its payment. */
  curChargeReportItem: ChargeReportItem | undefined;

  /** The newest last. Everybody else reads in the records how far they are. */
  private readonly purchases: Purchase[] = [];
  /** Offers that the player has failed to buy: their late answers lead nowhere, whatever he buys now. */
  private readonly givenUp = new Set<number>();

  constructor() {
    super();
    kl.DATACENTER.COMMON_DATA.purchases = this.purchases;
    hear({
      [NativeSdkCallback.ChargeCallback]: (text) => this.onSdkChargeCallback(text),
      [Charge.charge_succ]: () => this.unpaid?.reach("paid"),
      [Charge.charge_canceled]: () => {
        forgetWish();
        this.end(this.unpaid, "canceled");
      },
      [Magic.magic_notify]: (notice) => this.onGoods(notice),
      [Global.general_msg]: (result) => this.onResult(result),
    });
    this.hear(RespChargeMenuItemListSchema, this.onChargeMenuListRsp);
    this.hear(RespChargeOrderInfoSchema, this.onChargeOrderInfoRsp);
  }

  /**
   * Buys an offer and tells how that ended. Until it is paid for there is one purchase at a time: a second tap on the
   * way to the payment is none, later a new purchase takes the place of one whose payment stays silent. While the goods
   * are due nothing else is sold: the player may have either of them, but not both.
   */
  async buy(offer: ChargeMenuItemInfo, options: PurchaseOptions): Promise<PurchaseEnd> {
    const { type, scene, bankID = EBankID.eBankGold, param1, serviceScene = 0, onService } = options;
    const { menuItemID: menuID } = offer;
    if (isNoChargeFunction()) {
      this.closeRoad((SystemMgr.isWechatGameIOS && options.offText) || "暂不支持充值");
      return "failed";
    }
    if (this.unpaid?.isOnItsWay) return "canceled";
    const due = this.purchases.filter(({ step }) => step === "paid");
    if (due.length > 0) {
      kl.POPLAYER_MGR?.showToast("支付成功，正在到账，请稍候");
      return due.some((purchase) => purchase.menuID === menuID) ? "paid" : "canceled";
    }
    this.end(this.unpaid, "canceled");
    const scenes = serviceScene ? [scene, serviceScene] : [scene];
    const purchase = new Purchase(menuID, scenes, () => {
      if (purchase.isPaid) this.end(purchase, "paid");
      else this.fail(NO_ANSWER);
    });
    this.purchases.push(purchase);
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

  /** Tells the server that a payment has failed. Of others it hears from the payment itself. */
  sdkStatusReq(orderId: string, sdkResp: string) {
    return this.send(ReqUpSDKStatusSchema, { result: FAILED, orderId, sdkResp });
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
      const isOlder = this.unpaid?.isOnItsWay && order.uuid !== item?.uuid;
      return isOlder ? undefined : this.fail("获取订单失败");
    }
    if (!this.leadsOn(order.menuId, "paying")) return;
    item.orderId = order.orderId;
    DUDAV.charge(requestFor(order, item.chargeMenu));
  }

  /** What can't be read counts as a failed payment. */
  onSdkChargeCallback(text: string) {
    const result: PaymentResult = parseJson(text, isPaymentResult, NativeSdkCallback.ChargeCallback) ?? {};
    const { ret, msg = "", orderId = this.curChargeReportItem?.orderId } = result;
    const isPaid = ret === ESdkChargeResultType.eSucess;
    if (!isPaid && orderId) this.sdkStatusReq(orderId, msg);
    if (this.isEarlierOrder(orderId)) return isPaid && sayPaid();
    if (isPaid) this.onSdkChargeSucc();
    else this.onSdkChargeFail(ret === ESdkChargeResultType.eCancel);
    this.curChargeReportItem = undefined;
    return undefined;
  }

  /** The goods come by themselves. Whoever has them already needs no other word. */
  onSdkChargeSucc() {
    this.closeRoad();
    if (!this.curChargeReportItem?.hasArrived) sayPaid();
    EventMgr.emit(Charge.charge_succ);
  }

  onSdkChargeFail(isCanceled: boolean) {
    if (isCanceled) this.closeRoad("支付已取消");
    else this.fail("支付失败！");
    EventMgr.emit(Charge.charge_canceled);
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

  /** The one that the player has yet to pay for. */
  private get unpaid() {
    return this.purchases.find(({ isPaid }) => !isPaid);
  }

  /** An answer to a purchase leads on if that has come so far. An offer that was bought without `buy` has none to ask. */
  private leadsOn(menuID: number, step: "ordering" | "paying"): boolean {
    const purchase = this.purchases.findLast((each) => each.menuID === menuID);
    return !purchase || purchase.reach(step);
  }

  /** A payment may speak so late that the player buys something else already. */
  private isEarlierOrder(orderId: string | undefined): boolean {
    const current = this.curChargeReportItem?.orderId;
    return !!this.unpaid?.isOnItsWay || (!!current && orderId !== current);
  }

  private onGoods(notice: UseMagicNotify) {
    const bought = this.purchases.find(({ scenes }) => isPurchase(notice, scenes));
    const item = this.curChargeReportItem;
    if (item && item.chargeMenu.menuItemID === bought?.menuID) item.hasArrived = true;
    this.end(bought, "arrived");
  }

  private onResult({ requestMsgType, result, reason }: GeneralMsg) {
    if (REQUESTS.includes(requestMsgType) && result > 0 && this.unpaid?.isOnItsWay) this.fail(reason);
  }

  /** Nothing was bought, and nothing waits for the goods any more. */
  private fail(reason: string) {
    this.closeRoad(reason);
    forgetWish();
    this.end(this.unpaid, "failed");
  }

  private end(purchase: Purchase | undefined, end: PurchaseEnd) {
    if (!purchase) return;
    this.purchases.splice(this.purchases.indexOf(purchase), 1);
    purchase.end(end);
  }

  /** However a purchase ends, the player may touch the screen again. */
  private closeRoad(text?: string) {
    kl.POPLAYER_MGR?.hideLoadingLayer();
    kl.POPLAYER_MGR?.hideFlashLoading();
    if (text) kl.POPLAYER_MGR?.showToast(text);
  }
}

const sayPaid = () => kl.POPLAYER_MGR?.showToast("支付成功！");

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
