/*
 * Builds the identity form: two labelled inputs, a hint and a confirm button. RealNameAuthReq
 * finds the inputs and the button by their node paths, and the button finds its handler by the
 * string clickBtnConfirm, so a rename has to be made on both sides.
 */
import { dialog, type Edition, primaryButton } from "../core/kit";
import { editBox, label, node, screen } from "../engine";
import { RealNameAuthReq } from "./RealNameAuthReq";

const ROW = 92;

export default ({ palette }: Edition) => {
  // Row 1 starts at 92 and is 76 high, so it ends at 168, the height of nd_input.
  const field = (name: string, row: number, title: string, hint: string, maxLength: number) =>
    node(name, { box: [0, row * ROW, 800, 76] }, [
      label("title", title, { box: [0, 0, 170, 76], fontSize: 30, color: palette.ink, align: "right" }),
      editBox("edit", hint, { box: [194, 2, 566, 72], maxLength, fontSize: 30 }),
    ]);
  return screen(
    RealNameAuthReq,
    dialog("realname_auth", { size: [880, 520], title: "实名认证", close: "" }, [
      node("nd_input", { box: [40, 124, 800, 168] }, [
        field("nd_username", 0, "您的姓名", "请输入你的姓名", 30),
        field("nd_code", 1, "身份证号", "请输入你的身份证号", 18),
      ]),
      label("tip", "根据国家规定，游戏中所有用户需要实名，未实名用户不允许进行游戏。", {
        box: [50, 316, 780, 40],
        fontSize: 24,
        color: palette.faint,
      }),
      primaryButton("btn_confirm", "提交注册", {
        box: [304, 394, 272, 92],
        fontSize: 36,
        click: "clickBtnConfirm",
      }),
    ]),
  );
};
