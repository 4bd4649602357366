import { type Children, type Node, type RichText, richText, scrollView } from "../../engine";
import { dialog, primaryButton, quietButton } from "../kit";

/** Where the text of a long dialog stands, and how wide its lines are. */
export const TEXT_BOX = [56, 124, 948, 490] as const;
export const LINE = [14, 0, 920, 0] as const;

/** A text that scrolls when it is longer than its place. */
export const scrolledText = (look: Partial<Pick<RichText, "fontSize" | "color" | "align" | "lineHeight">>) =>
  scrollView("scroll", { box: TEXT_BOX, hold: "stretch" }, [richText("text", "", { box: LINE, ...look })]);

/** The frame of the dialogs with long texts; `scroll` shows the text. */
export const scrollDialog = (name: string, scroll: Node, no: string, yes: string, others: Children = []) =>
  dialog(name, { size: [1060, 660], title: "提示", close: "clickBtnClose" }, [
    scroll,
    quietButton("btn_left", no, {
      box: [218, 534, 292, 88],
      hold: "bottom",
      fontSize: 36,
      click: "clickBtnLeft",
    }),
    primaryButton("btn_right", yes, {
      box: [550, 534, 292, 88],
      hold: "bottom",
      fontSize: 36,
      click: "clickBtnRight",
    }),
    ...others,
  ]);
