import { chip } from "../../common/game/tableButtons";
import type { Edition } from "../../core/kit";
import { button, label, node, owned, sprite } from "../../engine";
import { FastChargeWinFirst } from "./FastChargeWinFirst";

/** A line in the own bar. */
export default ({ palette }: Edition) =>
  owned(
    FastChargeWinFirst,
    node("fast_charge_win_first", { box: [0, 0, 448, 66] }, [
      sprite("body", "panels/row", { box: [0, 2, 448, 62] }, [
        sprite("icon", "icons/goods-gold-6", { box: [8, 3, 58, 52], fit: "contain" }),
        label("lbGoldTxt", "", {
          box: [72, 12, 170, 38],
          fontSize: 26,
          color: palette.alert,
          align: "left",
        }),
        chip("btn", "", { box: [246, 2, 146, 58], click: "clickBtnConfirm", main: true }),
        button("btn_close", "buttons/close", { box: [396, 8, 46, 46], click: "clickBtnClose" }),
      ]),
    ]),
  );
