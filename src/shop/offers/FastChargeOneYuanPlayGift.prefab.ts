/*
 * Lays out the festive offer for FastChargeOneYuanPlayGift: a heap of gold, a panel for the terms
 * and a button with a fixed text. It sets its own measures and close handler and does not use
 * COMPACT as its neighbours do. The text in "terms" starts empty, since the class writes it after
 * asking for details.
 */
import { offer } from "../../common/offers/offer.prefab";
import { primaryButton } from "../../core/kit";
import { richText, screen, sprite } from "../../engine";
import { FastChargeOneYuanPlayGift } from "./FastChargeOneYuanPlayGift";
import { goods, shining } from "./fastCharge.prefab";

export default () =>
  screen(
    FastChargeOneYuanPlayGift,
    offer(
      "fast_charge_oneyuan_playgift",
      {
        theme: "festive",
        title: "offers/title-one-yuan",
        prop: "icons/coin",
        propWidth: 128,
        close: "clickBtnClose",
      },
      [
        goods([
          shining("heap", "icons/goods-gold-6", [800, 178], 220),
          sprite("terms", "panels/toast", { box: [430, 284, 740, 138] }, [
            richText("txt", "", {
              at: [370, 69],
              maxWidth: 680,
              fontSize: 26,
              color: "#d5dcf9",
              align: "center",
              lineHeight: 50,
            }),
          ]),
        ]),
        primaryButton("btn_charge", "立即购买", {
          box: [630, 442, 340, 92],
          fontSize: 38,
          click: "clickBtnConfirm",
        }),
      ],
    ),
  );
