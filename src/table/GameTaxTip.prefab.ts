/*
 * Lays out the toast with a fixed title and an empty amount that GameTaxTip fills in through
 * "lbText"; the box's width of 300 also sets how far it slides.
 */
import type { Edition } from "../core/kit";
import { label, owned, sprite } from "../engine";
import { GameTaxTip } from "./GameTaxTip";

export default ({ palette }: Edition) =>
  owned(
    GameTaxTip,
    sprite("game_tax_tip", "panels/toast", { box: [0, 0, 300, 76] }, [
      sprite("icon", "icons/coin", { box: [18, 14, 46, 46] }),
      label("lbTitle", "每局门票消耗", {
        box: [74, 10, 200, 28],
        fontSize: 21,
        color: palette.cream,
        align: "left",
      }),
      label("lbText", "", { box: [74, 36, 200, 32], fontSize: 25, color: palette.money, align: "left" }),
    ]),
  );
