import { kl, type Proxies } from "../../core/kl";
import { ActionKeyDefs } from "../../net/ActionKeyDefs";
import type { ChargeMenuItemInfo } from "../../wire/messages";

/** By which reports know the screen that sells. */
export type Seller = keyof typeof ActionKeyDefs.chargeNew;
export type Step = keyof typeof ActionKeyDefs.chargeNew.store;
/** The numbers that a report is about. */
export type Facts = readonly number[];

export type SaleOptions = Parameters<Proxies["DEPOSITE_PROXY"]["buy"]>[1];

/** A screen without a name among the sellers reports nothing. */
export function reportSale(seller: Seller | undefined, step: Step, facts: Facts) {
  if (seller) kl.REPORT_MGR.report(ActionKeyDefs.chargeNew[seller][step], facts);
}

/** Sells an offer for money, and reports the tap and whether it came to nothing. Says whether the goods are there. */
export async function sell(
  seller: Seller | undefined,
  offer: ChargeMenuItemInfo,
  options: SaleOptions,
  facts: Facts,
) {
  reportSale(seller, "click", facts);
  const end = await kl.NET.DEPOSITE_PROXY.buy(offer, options);
  if (end === "canceled" || end === "failed") reportSale(seller, "canceled", facts);
  return end === "arrived";
}
