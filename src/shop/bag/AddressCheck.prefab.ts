/*
 * Lays out the dialog that AddressCheck fills: rows of title and value in an inset, a note and two
 * buttons. The value labels start empty and are found by their names under body/nd_player1.
 * Closing the dialog counts as a refusal, since it calls the same method as the cancel button.
 */
import { dialog, type Edition, primaryButton, quietButton } from "../../core/kit";
import { label, screen, sprite } from "../../engine";
import { AddressCheck } from "./AddressCheck";

/**
 * The names must match those in updateUI of AddressCheck. The order sets the rows, whose tops are
 * at 10, 90 and 170.
 */
const FACTS = [
  ["lb_name", "姓名："],
  ["lb_mobile", "手机："],
  ["lb_addr", "收货地址："],
] as const;

export default ({ palette: { ink, faint, alert } }: Edition) =>
  screen(
    AddressCheck,
    dialog("address_check", { size: [1000, 570], title: "收货地址", close: "clickBtnCancel" }, [
      sprite("nd_player1", "panels/inset", { box: [56, 116, 888, 260], hold: "top" }, [
        ...FACTS.flatMap(([name, title], line) => [
          label("title", title, {
            box: [24, 10 + 80 * line, 170, 80],
            fontSize: 29,
            color: faint,
            align: "right",
          }),
          label(name, "", { box: [204, 10 + 80 * line, 660, 80], fontSize: 30, color: ink, align: "left" }),
        ]),
      ]),
      label("note", "请核对姓名电话和收货地址", { box: [100, 390, 800, 44], fontSize: 27, color: alert }),
      quietButton("btn_left", "取消", { box: [194, 446, 280, 92], fontSize: 36, click: "clickBtnCancel" }),
      primaryButton("btn_right", "确认", {
        box: [526, 446, 280, 92],
        fontSize: 36,
        click: "clickBtnConfirm",
      }),
    ]),
  );
