/*
 * Lays out a dialog with two tabs: a form for asking a question and a list of earlier ones.
 * CustomServiceApp finds the nodes by name, so the panel names must match its menu. The form is
 * visible at first and the history hidden.
 */
import { emptyNote } from "../common/lists/PagedList.prefab";
import { dialog, type Edition, primaryButton, tabs } from "../core/kit";
import { editBox, Layout, label, node, screen, scrollView, sprite, template, use } from "../engine";
import { LONGEST_QUESTION } from "../wire/help";
import { CustomServiceApp } from "./CustomServiceApp";

const WIDTH = 740;
const HISTORY = [290, 112, WIDTH, 500] as const;

export default ({ palette: { ink, faint } }: Edition) => {
  const heading = (text: string, top: number) =>
    label("heading", text, { box: [0, top, 300, 40], fontSize: 28, color: ink, align: "left" });
  // Placeholder and maxLength take the same limits, so the number a player reads is the one the
  // field enforces.
  const { subject, content } = LONGEST_QUESTION;
  return screen(
    CustomServiceApp,
    dialog("custom_service_app", { size: [1080, 640], title: "客服" }, [
      tabs("tabs", { box: [36, 124, 216, 200] }),
      node("feedback", { box: [290, 116, WIDTH, 490] }, [
        heading("问题标题：", 0),
        editBox("title", `请输入问题标题，${subject}字以内`, {
          box: [0, 44, WIDTH, 72],
          maxLength: subject,
          fontSize: 28,
        }),
        heading("问题内容：", 134),
        editBox("desc", `请输入问题内容，${content}字以内`, {
          box: [0, 178, WIDTH, 196],
          maxLength: content,
          fontSize: 26,
          multiline: true,
        }),
        label("tip", "问题发送后，我们会在第一时间查看", {
          box: [0, 416, 460, 36],
          fontSize: 24,
          color: faint,
          align: "left",
        }),
        primaryButton("btn_send", "发 送", {
          box: [WIDTH - 250, 388, 250, 92],
          fontSize: 36,
          click: "clickBtnSend",
        }),
      ]),
      node("history", { box: HISTORY, active: false }, [
        scrollView("list", { fill: true, layout: { spacingY: 12 } }, [template("item", question)]),
        emptyNote("暂 无 记 录", HISTORY),
      ]),
    ]),
  );

  // Makes one row of the history. As a function declaration it can be used above, and it takes its
  // colours from the palette of the enclosing call.
  function question() {
    // The description wraps over several lines, so the row is resized to its content and 120 is
    // only its starting height.
    const column = use(Layout, { type: "column", spacingY: 4, padding: 18, resize: true });
    // Lines start 24 from the left and are 740 - 48 = 692 wide, which leaves 24 on the right as
    // well.
    const words = { box: [24, 0, WIDTH - 48, 34], align: "left", bold: false } as const;
    return sprite("item", "panels/row", { box: [0, 0, WIDTH, 120], with: [column] }, [
      label("title", "", { ...words, fontSize: 22, color: faint }),
      label("desc", "", { ...words, overflow: "wrap", fontSize: 26, lineHeight: 40, color: ink }),
    ]);
  }
};
