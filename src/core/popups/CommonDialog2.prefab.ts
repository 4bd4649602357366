import { richText, screen, scrollView } from "../../engine";
import type { Edition } from "../kit";
import { CommonDialog2 } from "./CommonDialog2";
import { LINE, scrollDialog, TEXT_BOX } from "./scrollDialog.prefab";

export default ({ palette }: Edition) => {
  const text = richText("text", "", {
    box: LINE,
    fontSize: 28,
    color: palette.ink,
    align: "left",
    lineHeight: 42,
  });
  return screen(
    CommonDialog2,
    scrollDialog(
      "dialog_2",
      scrollView("scroll", { box: TEXT_BOX, hold: "stretch" }, [text]),
      "取消",
      "确认",
    ),
  );
};
