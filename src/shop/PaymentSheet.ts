import type { ChargeRequest } from "../core/phone/SdkConstants";
import { PopDialogComponent } from "../core/popups/PopDialogComponent";
import { yuan } from "../core/utils/money";
import { Label } from "../engine";

export interface SheetData {
  order: Pick<ChargeRequest, "name" | "moneyFen">;
  choose: (choice: "pay" | "fail" | "cancel") => void;
}

/** Looks like a payment service's sheet, and says that it is none. */
export class PaymentSheet extends PopDialogComponent {
  private choose: SheetData["choose"] = () => {};

  updateUI({ order, choose }: SheetData) {
    this.choose = choose;
    this.part("body/name", Label).text = order.name;
    this.part("body/price", Label).text = `￥${yuan(order.moneyFen)}`;
  }

  /** Whatever takes the sheet away without a choice has cancelled. */
  override onDestroy() {
    this.choose("cancel");
  }

  clickPay() {
    this.leave("pay");
  }

  clickFail() {
    this.leave("fail");
  }

  private leave(choice: Parameters<SheetData["choose"]>[0]) {
    this.choose(choice);
    this.close();
  }
}
