/*
 * Builds one row of the mail list as a button whose tap calls onClickChecked. The texts start
 * empty, and EmailMenuItem fills them by node path, so a renamed node has to be renamed there too.
 */
import { edition } from "../core/kit";
import { button, label, node, owned, sprite } from "../engine";
import { EmailMenuItem } from "./EmailMenuItem";

const HEIGHT = 100;

export function emailMenuItem(width: number) {
  const small = { color: edition().palette.faint, fontSize: 22, bold: false } as const;
  // Text begins at 104 and leaves 24 free on the right, so a width of 800 gives 672.
  const room = width - 104 - 24;
  return owned(
    EmailMenuItem,
    button("email_menu_item", "panels/row", { box: [0, 0, width, HEIGHT], click: "onClickChecked" }, [
      sprite("checked", "panels/row-own", { fill: true }),
      sprite("icon", "icons/mail", { box: [16, 14, 70, 70] }),
      node("msg", { box: [104, 0, room, HEIGHT] }, [
        label("title", "", { box: [0, 8, room, 52], align: "left", fontSize: 26 }),
        label("desc", "", { box: [0, 54, room - 70, 32], align: "left", ...small }),
        label("hhmm", "", { box: [room - 70, 54, 70, 32], align: "right", ...small }),
      ]),
    ]),
  );
}
