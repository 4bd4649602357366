/*
 * Draws the notice that comes before the identity form; its one button calls clickBtnConfirm by
 * name, and RealNameNotify removes the notice once the form has opened.
 */
import { dialog, type Edition, primaryButton } from "../core/kit";
import { label, screen } from "../engine";
import { RealNameNotify } from "./RealNameNotify";

export default ({ palette }: Edition) =>
  screen(
    RealNameNotify,
    dialog("realname_notify", { size: [800, 456], title: "实名认证提示", close: "" }, [
      label("content", "系统检测到您未完成实名认证，按照政府政策将收到防沉迷保护，请尽快前往认证。", {
        box: [70, 132, 660, 170],
        fontSize: 32,
        color: palette.ink,
        lineHeight: 50,
      }),
      primaryButton("btn_confirm", "去认证", {
        box: [264, 330, 272, 92],
        fontSize: 36,
        click: "clickBtnConfirm",
      }),
    ]),
  );
