/*
 * Lays out the short dialog, whose click names are methods that CommonDialog provides.
 */
import { richText, screen } from "../../engine";
import type { Edition } from "../kit";
import { dialog, primaryButton, quietButton } from "../kit";
import { CommonDialog1 } from "./CommonDialog1";

/**
 * The buttons stand evenly in the width of 760: 88 + 272 + 40 + 272 + 88.
 */
export default ({ palette }: Edition) =>
  screen(
    CommonDialog1,
    dialog("dialog_1", { size: [760, 456], title: "提示", close: "clickBtnClose" }, [
      richText("content", "", { box: [60, 211, 640, 0], fontSize: 32, color: palette.ink, bold: true }),
      quietButton("btn_left", "取消", { box: [88, 330, 272, 92], fontSize: 36, click: "clickBtnLeft" }),
      primaryButton("btn_right", "确认", { box: [400, 330, 272, 92], fontSize: 36, click: "clickBtnRight" }),
    ]),
  );
