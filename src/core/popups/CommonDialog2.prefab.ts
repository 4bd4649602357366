/*
 * Lays out the dialog for longer notices by putting a left-aligned text into the frame that the
 * scrolling dialogs share.
 */
import { screen } from "../../engine";
import type { Edition } from "../kit";
import { CommonDialog2 } from "./CommonDialog2";
import { scrollDialog, scrolledText } from "./scrollDialog.prefab";

export default ({ palette }: Edition) => {
  const text = scrolledText({ fontSize: 28, color: palette.ink, align: "left", lineHeight: 42 });
  return screen(CommonDialog2, scrollDialog("dialog_2", text, "取消", "确认"));
};
