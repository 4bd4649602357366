/*
 * Lays out the update dialog: the shared scrolling frame with a text, and a download display that
 * starts hidden.
 */
import { label, node, progressBar, screen } from "../../engine";
import type { Edition } from "../kit";
import { CommonDialogUpdate } from "./CommonDialogUpdate";
import { scrollDialog, scrolledText } from "./scrollDialog.prefab";

/**
 * Both labels share this box below the bar, which ends at 28; 36 + 40 = 76 stays within the node's
 * 80.
 */
const LETTERS = { box: [0, 36, 720, 40], fontSize: 28 } as const;

export default ({ palette }: Edition) => {
  const text = scrolledText({ fontSize: 30, color: palette.ink, lineHeight: 46 });
  const download = node("download", { box: [170, 434, 720, 80], hold: "bottom", active: false }, [
    progressBar("bar", { box: [0, 0, 720, 28] }),
    label("percent", "", { ...LETTERS, color: palette.faint }),
    label("desc", "", { ...LETTERS, color: palette.ink }),
  ]);
  return screen(CommonDialogUpdate, scrollDialog("dialog_update", text, "下次", "更新", [download]));
};
