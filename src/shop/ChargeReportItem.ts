import type { ChargeMenuItemInfo, RespChargeOrderInfo } from "../wire/messages";
import type { Values } from "../wire/values";

export const ESdkChargeStatus = { eInvalid: -1, eSdkChargeFail: 0, eSdkChargeSucc: 1 } as const;
export type ESdkChargeStatus = Values<typeof ESdkChargeStatus>;

/** An order on its way to the payment. */
export class ChargeReportItem {
  orderId = "";
  /** What the payment said when it failed. */
  sdkResp = "";
  sdkChargeStatus: ESdkChargeStatus = ESdkChargeStatus.eInvalid;

  constructor(
    readonly chargeMenu: ChargeMenuItemInfo,
    /** The scene of the purchase. */
    readonly transmit: number,
    readonly uuid: string,
  ) {}

  isFor({ menuId, uuid, orderId }: RespChargeOrderInfo): boolean {
    return menuId === this.chargeMenu.menuItemID && uuid === this.uuid && orderId !== "";
  }
}
