import { kl, type Proxies } from "../../core/kl";
import { ActionKeyDefs } from "../../net/ActionKeyDefs";
import type { ChargeMenuItemInfo } from "../../wire/messages";

/** By which reports know the screen that sells. */
export type Seller = keyof typeof ActionKeyDefs.chargeNew;
export type Step = keyof typeof ActionKeyDefs.chargeNew.store;
/** The numbers that a report is about. */
export type Facts = readonly number[];

type Options = Parameters<Proxies["DEPOSITE_PROXY"]["buy"]>[1];

export const reportSale = (seller: Seller, step: Step, facts: Facts) =>
  kl.REPORT_MGR.report(ActionKeyDefs.chargeNew[seller][step], facts);

/** Sells an offer for money, and reports the tap and whether it came to nothing. Says whether the goods are there. */
export async function sell(seller: Seller, offer: ChargeMenuItemInfo, options: Options, facts: Facts) {
  reportSale(seller, "click", facts);
  const end = await kl.NET.DEPOSITE_PROXY.buy(offer, options);
  if (end === "canceled" || end === "failed") reportSale(seller, "canceled", facts);
  return end === "arrived";
}
