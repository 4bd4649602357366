/*
 * Lays out the dialog for very long texts, with a line template in a scroll view that BigText
 * fills.
 */
import { label, screen, scrollView, template, use } from "../../engine";
import type { Edition } from "../kit";
import { BigText } from "../widgets/BigText";
import { CommonDialogBigtext } from "./CommonDialogBigtext";
import { LINE, scrollDialog, TEXT_BOX } from "./scrollDialog.prefab";

export default ({ palette }: Edition) => {
  // The dialog's test counts on this lineHeight: six lines must come to 240.
  const letters = { fontSize: 26, color: palette.ink, bold: false, align: "left", lineHeight: 40 } as const;
  const line = template("line", () => label("line", "", { box: LINE, overflow: "wrap", ...letters }));
  return screen(
    CommonDialogBigtext,
    scrollDialog(
      "dialog_bigtext",
      scrollView("scroll", { box: TEXT_BOX, hold: "stretch", with: [use(BigText)] }, [line]),
      "不同意",
      "同意",
    ),
  );
};
