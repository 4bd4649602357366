/*
 * Builds the node tree of one department entry: a 252 by 90 tab and a template for the indented
 * rows below it, stacked by the column layout. No row exists at first; `ExchangeDept` makes them
 * from `btn_part` and reaches icon, text and arrow by these node names.
 */
import { button, Layout, label, node, owned, sprite, template, use } from "../../engine";
import { ExchangeDept } from "./ExchangeDept";

const WIDTH = 252;
/** Parts stand further in than their department. */
const INDENT = 24;

export const exchangeDept = () =>
  owned(
    ExchangeDept,
    node(
      "exchange_dept",
      { box: [0, 0, WIDTH, 90], with: [use(Layout, { type: "column", spacingY: 4, resize: true })] },
      [
        button("btn_dept", "buttons/tab-off", { box: [0, 0, WIDTH, 90], click: "onClickBtnDept" }, [
          sprite("icon", undefined, { box: [14, 17, 54, 54], fit: "contain" }),
          label("txt", "", { box: [74, 20, 132, 48], fontSize: 30 }),
          sprite("arrow", "icons/glyph-arrow", { box: [212, 33, 22, 22] }),
        ]),
        template("btn_part", () =>
          button("btn_part", "panels/row", { box: [INDENT, 0, WIDTH - INDENT, 72] }, [
            label("txt", "", { box: [12, 12, WIDTH - INDENT - 24, 44], fontSize: 28 }),
          ]),
        ),
      ],
    ),
  );
