/*
 * Lays out the sheet of a simulated payment, with a name and a price that PaymentSheet fills in
 * and a note that no money is taken. The cancel button is wired straight to close, since
 * PaymentSheet reports a cancel when it is destroyed; the other two buttons report their choice
 * before they close.
 */
import { dialog, type Edition, primaryButton, quietButton } from "../core/kit";
import { label, screen, sprite } from "../engine";
import { PaymentSheet } from "./PaymentSheet";

export default ({ palette }: Edition) =>
  screen(
    PaymentSheet,
    dialog("payment_sheet", { size: [820, 500], title: "测试支付" }, [
      label("name", "", { box: [60, 118, 700, 44], fontSize: 32, color: palette.ink }),
      label("price", "", { box: [60, 166, 700, 84], fontSize: 64, color: palette.alert }),
      sprite("note", "panels/inset", { box: [60, 264, 700, 76] }, [
        label("txt", "只是模拟支付，不会扣款", {
          box: [20, 16, 660, 44],
          fontSize: 28,
          color: palette.faint,
        }),
      ]),
      quietButton("btn_cancel", "取消", { box: [60, 372, 200, 92], click: "close" }),
      quietButton("btn_fail", "支付失败", { box: [280, 372, 200, 92], click: "clickFail" }),
      primaryButton("btn_pay", "确认支付", { box: [500, 372, 260, 92], fontSize: 36, click: "clickPay" }),
    ]),
  );
