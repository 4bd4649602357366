import { type Edition, primaryButton } from "../core/kit";
import { button, label, node, screen, sprite } from "../engine";
import { DoubleCard } from "./DoubleCard";

/** Leaves the buttons and cards of the running deal free. */
export default ({ palette }: Edition) =>
  screen(
    DoubleCard,
    node("double_card_use", [
      sprite("body", "panels/sheet", { box: [482, 106, 660, 164], hold: "top" }, [
        sprite("icon", "icons/double-card", { box: [20, 22, 96, 96] }),
        label("lb_cardnum", "", { box: [24, 116, 88, 32], fontSize: 26, color: palette.alert }),
        label("title", "是否使用“翻倍卡”？", { box: [132, 16, 340, 38], fontSize: 28, align: "left" }),
        label("lb_desc", "赢局金币翻倍，输局，不额外扣加任何金币，道具使用后，不管输赢，道具数量-1", {
          box: [132, 58, 340, 90],
          fontSize: 21,
          color: palette.faint,
          align: "left",
          valign: "top",
        }),
        primaryButton("btn_use", "使用", { box: [488, 56, 150, 84], fontSize: 30, click: "clickBtnUse" }),
        label("lb_sec", "", { box: [488, 18, 100, 34], fontSize: 24, color: palette.faint }),
        button("btn_close", "buttons/close", { box: [616, -18, 64, 64], click: "clickBtnClose" }),
      ]),
    ]),
  );
