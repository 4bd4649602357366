import type { Layouts } from "../core/BundleMgr";

/** Only where a stand-in takes the place of the payment service. */
export const PAYMENT_SHEET = "Shop/payment_sheet";

export const prefabs: Layouts = {
  [PAYMENT_SHEET]: () => import("./PaymentSheet.prefab"),
};
