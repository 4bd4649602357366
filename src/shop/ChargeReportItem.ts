import type { ChargeMenuItemInfo, RespChargeOrderInfo } from "../wire/messages";

/** An order on its way to the payment. */
export class ChargeReportItem {
  orderId = "";
  /** The goods may come before the payment's word. */
  hasArrived = false;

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
