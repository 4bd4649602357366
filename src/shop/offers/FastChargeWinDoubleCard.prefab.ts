/*
 * Lays out the windfall offer for FastChargeWinDoubleCard, with one cell for the gold and one for
 * the cards; the class reaches them as "gold" and "cards" and replaces the text node "txt" in
 * each.
 */
import { offer } from "../../common/offers/offer.prefab";
import { screen } from "../../engine";
import { FastChargeWinDoubleCard } from "./FastChargeWinDoubleCard";
import { COMPACT, cell, goods, headline, price } from "./fastCharge.prefab";

export default () =>
  screen(
    FastChargeWinDoubleCard,
    offer(
      "fast_charge_win_doublecard",
      {
        ...COMPACT,
        theme: "windfall",
        title: "offers/title-double",
        prop: "icons/double-card",
        propWidth: 120,
      },
      [
        goods([
          headline("天降鸿福，下局赢金翻倍"),
          cell("gold", [344, 138], "icons/goods-gold-7", "立即到账"),
          cell("cards", [664, 138], "icons/double-card", "开局可选，使用后减1"),
        ]),
        price(),
      ],
    ),
  );
