/*
 * Lays out the form in which AddressEnter asks for name, phone and address. AddressEnter reads the
 * texts by the path body/nd_player1, field name, edit, so these names must stay in step with it.
 * The cancel button closes the form directly, without sending anything.
 */
import { phoneInput } from "../../common/phoneInput";
import { dialog, type Edition, primaryButton, quietButton } from "../../core/kit";
import { editBox, label, node, screen } from "../../engine";
import { LONGEST } from "../../wire/forms";
import { AddressEnter } from "./AddressEnter";

export default ({ palette: { ink, faint, alert } }: Edition) => {
  // Rows start at 0, 90 and 180 and are 76 high, so the last ends at 256, the height of their
  // parent. The options come last in the edit box and can override its defaults.
  const field = (name: string, line: number, title: string, hint: string, options = {}) =>
    node(name, { box: [110, 90 * line, 780, 76] }, [
      label("title", title, { box: [0, 0, 80, 76], fontSize: 29, color: ink }),
      editBox("edit", hint, { box: [92, 0, 680, 76], fontSize: 27, ...options }),
    ]);
  return screen(
    AddressEnter,
    dialog("address_enter", { size: [1000, 610], title: "填写地址" }, [
      label("hint", "请填写收货地址", { box: [100, 102, 800, 40], fontSize: 28, color: faint }),
      node("nd_player1", { box: [0, 150, 1000, 256] }, [
        field("nd_username", 0, "姓名", "请输入你的姓名", { maxLength: LONGEST.userName }),
        field("nd_phonenum", 1, "手机", "请输入你的手机", phoneInput),
        field("nd_address", 2, "地址", "请输入你的收货地址", { maxLength: LONGEST.addr }),
      ]),
      label("note", "请填写实际收货信息，确认后无法更改！", {
        box: [100, 422, 800, 44],
        fontSize: 26,
        color: alert,
      }),
      quietButton("btn_left", "取消", { box: [194, 484, 280, 92], fontSize: 36, click: "close" }),
      primaryButton("btn_right", "确认", {
        box: [526, 484, 280, 92],
        fontSize: 36,
        click: "clickBtnConfirm",
      }),
    ]),
  );
};
