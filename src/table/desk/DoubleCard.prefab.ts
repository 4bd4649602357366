import { chip } from "../../common/game/tableButtons";
import { type Edition, scrollLabel } from "../../core/kit";
import { button, label, node, owned, sprite } from "../../engine";
import { DoubleCard } from "./DoubleCard";

/** A line in the own bar. */
export default ({ palette }: Edition) =>
  owned(
    DoubleCard,
    node("double_card_use", { box: [0, 0, 448, 66] }, [
      sprite("body", "panels/row", { box: [0, 2, 448, 62] }, [
        sprite("icon", "icons/double-card", { box: [4, 7, 48, 48] }),
        label("lb_cardnum", "", { box: [24, 34, 34, 26], fontSize: 20, color: palette.alert }),
        label("title", "是否使用“翻倍卡”？", { box: [62, 4, 202, 28], fontSize: 20, align: "left" }),
        scrollLabel("lb_desc", { at: [62, 45] }),
        label("lb_sec", "", { box: [264, 4, 42, 28], fontSize: 20, color: palette.faint }),
        chip("btn_use", "使用", { box: [314, 2, 80, 58], click: "clickBtnUse", main: true }),
        button("btn_close", "buttons/close", { box: [396, 8, 46, 46], click: "clickBtnClose" }),
      ]),
    ]),
  );
