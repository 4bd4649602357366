import { label, node, progressBar, richText, screen, scrollView } from "../../engine";
import type { Edition } from "../kit";
import { CommonDialogUpdate } from "./CommonDialogUpdate";
import { LINE, scrollDialog, TEXT_BOX } from "./scrollDialog.prefab";

const LETTERS = { box: [0, 36, 720, 40], fontSize: 28 } as const;

export default ({ palette }: Edition) => {
  const text = richText("text", "", { box: LINE, fontSize: 30, color: palette.ink, lineHeight: 46 });
  return screen(
    CommonDialogUpdate,
    scrollDialog(
      "dialog_update",
      scrollView("scroll", { box: TEXT_BOX, hold: "stretch" }, [text]),
      "下次",
      "更新",
      [
        node("download", { box: [170, 434, 720, 80], hold: "bottom", active: false }, [
          progressBar("bar", { box: [0, 0, 720, 28] }),
          label("percent", "", { ...LETTERS, color: palette.faint }),
          label("desc", "", { ...LETTERS, color: palette.ink }),
        ]),
      ],
    ),
  );
};
