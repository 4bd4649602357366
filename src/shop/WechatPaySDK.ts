import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import type { ChargeRequest } from "../core/phone/SdkConstants";
import { ChargeFactory, type ChargeSdk, type WechatSettings } from "../core/phone/SdkFactory";
import { SystemMgr } from "../core/phone/SystemMgr";
import { wx } from "../core/phone/wechat/WechatApi";
import { coverWhile } from "../core/popups/coverWhile";
import { LocalStorageMgr } from "../core/storage/LocalStorageMgr";
import { StorageKeys } from "../core/storage/StorageKeys";
import { StoreMenuType } from "../core/TypeDefs";
import { isNumber, parseJson, recordOf } from "../core/utils/json";
import { createWapSign } from "../core/utils/serverTime";
import { clock, logError } from "../engine";
import { done } from "../platform/minigame/MiniGameApi";
import { EBankID, EChargeType, EDepositeReqType } from "../wire/shop";
import { type Bill, billsLeft, dropBill, keepBill } from "./bills";

const { charge_canceled, charge_payv2_reqsuccess, charge_succ } = EventDefs.Charge;

declare module "../core/EventDefs" {
  interface EventArgs {
    "Charge.charge_payv2_reqsuccess": [payment: { errcode: number; bill_no: string }];
  }
}

const PAID = 1;
const NOT_PAID = 0;
const CONFIRMED = "1";
/** Between one try to confirm a payment and the next. After the last one the next visit to the hall goes on. */
const PAUSES_SECONDS = [0.5, 1, 2, 4];

const isBalance = recordOf({ balance: isNumber });

/** Pays from the balance that the mini game's platform keeps for the player, and lets him fill it first. */
export class WechatPaySDK implements ChargeSdk {
  static readonly instance = new WechatPaySDK();

  private inited = false;
  private settings = { zoneId: "1", chargeEnv: 0, chargeId: "" };

  init(settings: Partial<WechatSettings>) {
    this.settings = { ...this.settings, ...settings };
    this.inited = true;
    EventMgr.on(charge_payv2_reqsuccess, onChargePayv2Reqsuccess);
  }

  /** The bill is kept until the web service has confirmed it, whatever happens to the game meanwhile. */
  async charge({ orderId: bill_no, moneyFen: amount }: ChargeRequest) {
    if (!isHere()) return;
    const bill = { bill_no, amount };
    keepBill(bill);
    const isPaid = (await this.checkBalance()) >= amount || (await this.requestMidasPayment(bill));
    kl.POPLAYER_MGR?.hideLoadingLayer();
    if (isPaid) {
      EventMgr.emit(charge_succ);
      return this.confirm(bill);
    }
    EventMgr.emit(charge_canceled);
    dropBill(bill);
    await this.payOk(NOT_PAID, bill);
  }

  /** Goes on with all payments that an earlier run left unconfirmed. */
  async checkCachedOrder() {
    if (!isHere()) return;
    for (const bill of billsLeft()) if (await this.payOk(PAID, bill, true)) dropBill(bill);
  }

  /** 0 when the answer can't be read. */
  async checkBalance(): Promise<number> {
    const reply = await coverWhile(answerTo((take) => kl.WAP_TOOLS.getBalance(take, this.signed({}))));
    return parseJson(reply, isBalance, "balance")?.balance ?? 0;
  }

  /** Says whether the player has bought the currency that the bill takes. */
  async requestMidasPayment({ bill_no, amount }: Bill): Promise<boolean> {
    if (!this.inited) return false;
    const { zoneId, chargeEnv: env, chargeId: offerId } = this.settings;
    const order = { mode: "game", platform: "android", currencyType: "CNY", zoneId, env, offerId };
    try {
      await done((ends) =>
        wx().requestMidasPayment({ ...order, outTradeNo: bill_no, buyQuantity: amount, ...ends }),
      );
      kl.SDK?.onPurchase(amount);
      return true;
    } catch (error) {
      logError("payment", error);
      return false;
    }
  }

  /** Says whether the web service knows now what became of the payment. */
  async payOk(pay_ok: number, { bill_no, amount }: Bill, isCheck = false): Promise<boolean> {
    const record = this.signed({ pay_ok, amount, bill_no, is_check: isCheck ? 1 : 0 });
    return (await answerTo((take) => kl.WAP_TOOLS.payOk(take, record))) === CONFIRMED;
  }

  private async confirm(bill: Bill) {
    const isConfirmed = await coverWhile(this.insist(bill));
    if (!isConfirmed) return kl.POPLAYER_MGR?.showToast("支付结果确认中，稍后到账");
    dropBill(bill);
    const isWaited = LocalStorageMgr.getItem(StorageKeys.Global.fast_charge_exchangeParam);
    if (!isWaited) EventMgr.emit(charge_payv2_reqsuccess, { errcode: PAID, bill_no: bill.bill_no });
    return undefined;
  }

  private async insist(bill: Bill): Promise<boolean> {
    for (const seconds of PAUSES_SECONDS) {
      if (await this.payOk(PAID, bill)) return true;
      await clock.wait(seconds * 1000);
    }
    return this.payOk(PAID, bill);
  }

  private signed(fields: Record<string, string | number>) {
    const { session_key: sk, wxOpenID: oid, userID: user_id } = kl.DATACENTER.USER_DATA;
    const { chargeEnv: env, zoneId: zone_id } = this.settings;
    const record = { ...fields, sk, env, zone_id, oid, user_id };
    return { ...record, sign: createWapSign(record) };
  }
}

ChargeFactory.register(EChargeType.eWeChatCharge, WechatPaySDK.instance);

function isHere(): boolean {
  if (SystemMgr.isWechatGame) return true;
  kl.POPLAYER_MGR?.showToast("请在微信环境下操作");
  kl.POPLAYER_MGR?.hideLoadingLayer();
  return false;
}

/** The shelf of diamonds comes anew: what came on top of a first purchase is gone. */
function onChargePayv2Reqsuccess({ errcode }: { errcode: number }) {
  kl.POPLAYER_MGR?.hideLoadingLayer();
  if (errcode !== PAID) return;
  kl.POPLAYER_MGR?.showToast("支付成功");
  kl.NET.DEPOSITE_PROXY.chargeMoneyInfoReq({
    type: EDepositeReqType.eMallMenu,
    menuID: 0,
    bankID: EBankID.eBankDiamond,
    transmit: StoreMenuType.DIAMOND,
  });
}

/** Nothing when the web service can't be reached. */
async function answerTo(ask: (take: (reply: string) => void) => Promise<void>) {
  let answer: string | undefined;
  await ask((reply) => {
    answer = reply;
  });
  return answer;
}
