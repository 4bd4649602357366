/*
 * Lays out the comfort offer for FastChargeWinProtectCard, with cells for gold and cards, a button
 * with the price and a help button. The help opens "remark", a sheet that lies outside the body
 * and covers the screen. Its taps go to clickBtnRemark and hideDialogRemark, which switch that one
 * node on and off.
 */
import { offer } from "../../common/offers/offer.prefab";
import { primaryButton } from "../../core/kit";
import { edition } from "../../core/kit/Edition";
import { button, label, node, screen, sprite } from "../../engine";
import { FastChargeWinProtectCard } from "./FastChargeWinProtectCard";
import { COMPACT, cell, goods } from "./fastCharge.prefab";

export default () => {
  // The palette is read at each build and not when the module loads, so the colours suit the
  // edition in force at that time.
  const { gold } = edition().palette;
  const help = sprite("icon", "icons/glyph-help", { box: [14, 13, 44, 44], color: gold.line });
  return screen(
    FastChargeWinProtectCard,
    offer(
      "fast_charge_win_lose_protect_card",
      {
        ...COMPACT,
        theme: "comfort",
        title: "offers/title-protect",
        prop: "goods/protect-card",
        propWidth: 116,
      },
      [
        goods([
          cell("gold", [344, 118], "icons/goods-gold-6"),
          cell("cards", [664, 118], "goods/protect-card"),
        ]),
        button("btn_remark", "buttons/round-light", { box: [882, 102, 72, 72], click: "clickBtnRemark" }, [
          help,
        ]),
        primaryButton("btn_charge", "", { box: [478, 442, 340, 92], fontSize: 40, click: "clickBtnConfirm" }),
      ],
      [remark()],
    ),
  );
};

/** What the cards are good for, until the player taps anywhere. */
function remark() {
  const { ink, dim } = edition().palette;
  // It starts inactive, so the backdrop takes no taps until help is asked for. The backdrop fills
  // the screen, so that a tap beside the sheet closes it too.
  return node("remark", { active: false }, [
    sprite("shade", "panels/plain", { fill: true, color: dim, opacity: 128 }),
    button("backdrop", undefined, { fill: true, click: "hideDialogRemark" }),
    sprite("sheet", "panels/sheet", { box: [512, 270, 600, 210] }, [
      sprite("icon", "goods/protect-card", { box: [32, 46, 110, 110] }),
      label("txt", "输局时，自动扣除1张免输卡可免输局消耗的金币！", {
        box: [168, 40, 400, 124],
        fontSize: 30,
        color: ink,
        align: "left",
        overflow: "wrap",
      }),
    ]),
  ]);
}
