/*
 * Lays out the task banner in two forms under one body: the wide row `nd_show`, and the smaller
 * tab `nd_hide`, a button that starts hidden. The texts are empty until `GameTask` fills them. In
 * the row the icon and text hold to the left and the award to the right; the text ends at 72 + 270
 * = 342, just before the award at 346.
 */
import type { Edition } from "../../core/kit";
import { BlockInput, button, label, node, owned, richText, sprite, use } from "../../engine";
import { GameTask } from "./GameTask";

/** A line in the own bar. What an open task leaves there is its tab. */
export default ({ palette }: Edition) => {
  const { alert, faint, ink } = palette;
  // Shared by the award labels of row and tab, so that both look alike.
  const award = { fontSize: 22, color: alert } as const;
  return owned(
    GameTask,
    node("game_task", { box: [0, 0, 448, 66] }, [
      node("body", [
        sprite("nd_show", "panels/row", { box: [0, 2, 448, 62], hold: "stretch", with: [use(BlockInput)] }, [
          sprite("icon", "icons/gift", { box: [14, 6, 48, 48], hold: "left", fit: "contain" }),
          richText("rt_taskInfo", "", {
            ...{ box: [72, 8, 270, 44], anchor: [0, 0.5], hold: "left" },
            ...{ fontSize: 22, color: ink, align: "left" },
          }),
          label("lb_award", "", { box: [346, 14, 90, 32], hold: "right", ...award }),
          sprite("flag_finished", "buttons/check-on", { box: [36, 28, 32, 32], hold: "left", active: false }),
        ]),
        button("nd_hide", "panels/row", { box: [132, 2, 184, 62], click: "onClickBtnTask", active: false }, [
          label("lb_award", "", { box: [12, 4, 160, 26], ...award }),
          label("lb_taskName", "", { box: [12, 28, 160, 26], fontSize: 20, color: faint }),
        ]),
      ]),
    ]),
  );
};
