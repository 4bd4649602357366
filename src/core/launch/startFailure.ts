import { label, node } from "../../engine";
import { type Edition, primaryButton } from "../kit";

/** Shown where the start ends because something could not be fetched; dialogs may be what is missing. */
export function startFailure({ palette }: Edition) {
  const outline = { color: palette.cinnabar.line, width: 5 };
  return node("failure", { box: [540, 470, 800, 200], active: false }, [
    label("txt", "加载失败，请检查网络后重试", {
      box: [0, 0, 800, 50],
      fontSize: 30,
      color: palette.cream,
      outline,
    }),
    primaryButton("btn_retry", "重试", { box: [264, 76, 272, 92], click: "clickBtnRetry" }),
  ]);
}
