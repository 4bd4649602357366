/*
 * Builds the two faces of a task on one node: the open sheet, and the hidden tab that brings the
 * sheet back when clicked. GameTask finds the parts by these names and switches the faces.
 */
import type { Edition } from "../core/kit";
import { button, label, node, owned, richText, sprite } from "../engine";
import { GameTask } from "./GameTask";

export default ({ palette }: Edition) => {
  const { alert, faint, ink } = palette;
  // The folded tab shows its left 184 units, so its labels must end before that: lb_taskName
  // reaches 12 + 164 = 176.
  return owned(
    GameTask,
    node("game_task", { box: [0, 0, 460, 116] }, [
      sprite("nd_show", "panels/sheet", { fill: true }, [
        sprite("icon", "icons/gift", { box: [16, 10, 72, 72], fit: "contain" }),
        label("lb_award", "", { box: [12, 78, 80, 28], fontSize: 22, color: alert }),
        richText("rt_taskInfo", "", { box: [104, 20, 340, 70], fontSize: 25, color: ink, align: "left" }),
        sprite("flag_finished", "buttons/check-on", { box: [408, -14, 48, 48], active: false }),
      ]),
      button("nd_hide", "panels/sheet", { fill: true, click: "onClickBtnTask", active: false }, [
        label("lb_award", "", { box: [20, 12, 150, 40], fontSize: 28, color: alert }),
        label("lb_taskName", "", { box: [12, 54, 164, 48], fontSize: 21, color: faint }),
      ]),
    ]),
  );
};
