/*
 * Takes the player through a charge with no real payment service behind it. charge first opens a
 * sheet and waits for a choice, then tells the server over HTTP if the choice was to pay, or maps
 * the choice straight to a result code. In both cases the result goes out as the ChargeCallback
 * event, as JSON with the ids of the order.
 */
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { NetAddress } from "../core/NetAddress";
import { NativeSdkCallback } from "../core/phone/NativeDefs";
import { type ChargeRequest, ESdkChargeResultType } from "../core/phone/SdkConstants";
import type { ChargeSdk } from "../core/phone/SdkFactory";
import { coverWhile } from "../core/popups/coverWhile";
import { EPopNodeSiblingIndex } from "../core/TypeDefs";
import { request } from "../core/utils/http";
import { clock } from "../engine";
import type { SheetData } from "./PaymentSheet";
import { PAYMENT_SHEET } from "./prefabs";

const { eSucess, eFail, eCancel } = ESdkChargeResultType;

/** Before each time that the server is told. */
const PAUSES_SECONDS = [0, 1, 3, 6];

type Choice = Parameters<SheetData["choose"]>[0];

/** Stands in for a payment service where there is none: a sheet on which nobody pays. */
export class TestPayment implements ChargeSdk {
  async charge(order: ChargeRequest) {
    const choice = await askPlayer(order);
    const ret =
      choice === "pay" ? await coverWhile(tellServer(order)) : { fail: eFail, cancel: eCancel }[choice];
    const { orderId, itemID } = order;
    EventMgr.emit(NativeSdkCallback.ChargeCallback, JSON.stringify({ ret, orderId, itemID }));
  }

  /** Nothing is ever left over. */
  checkCachedOrder() {}
}

function askPlayer(order: ChargeRequest): Promise<Choice> {
  return new Promise((choose) => {
    const placement = { siblingIndex: EPopNodeSiblingIndex.eLoadingLayer };
    // If no sheet comes back nobody can choose, so the charge counts as failed instead of waiting
    // for ever.
    kl.POPLAYER_MGR?.open({ path: PAYMENT_SHEET }, { order, choose }, placement).then((sheet) => {
      kl.POPLAYER_MGR?.hideLoadingLayer();
      if (!sheet) choose("fail");
    });
  });
}

/** However often it is told, the order is paid once. */
async function tellServer({ orderId, orderData }: ChargeRequest) {
  const query = `order=${encodeURIComponent(orderId)}&word=${encodeURIComponent(orderData)}`;
  for (const seconds of PAUSES_SECONDS) {
    if (seconds) await clock.wait(seconds * 1000);
    const [status, reply] = await request(`${NetAddress.instance.paidUrl}?${query}`, { body: "" });
    // A 200 ends the tries whatever the reply says, so a refusal isn't asked again. Other statuses
    // lead to the next pause: four requests at most, with 0 + 1 + 3 + 6 = 10 seconds of waiting.
    if (status === 200) return reply === "1" ? eSucess : eFail;
  }
  return eFail;
}
