/*
 * Lays out the windfall offer for FastChargeLoseTimesCard, with a heap of gold and a card side by
 * side. Headline, total and terms start empty, because their wording depends on the offer, its
 * param and the last deal; the class writes them.
 */
import { darkLine, offer } from "../../common/offers/offer.prefab";
import { digits, screen } from "../../engine";
import { FastChargeLoseTimesCard } from "./FastChargeLoseTimesCard";
import { COMPACT, goods, headline, price, shining } from "./fastCharge.prefab";

export default () =>
  screen(
    FastChargeLoseTimesCard,
    offer(
      "fast_charge_lose_timescard",
      {
        ...COMPACT,
        theme: "windfall",
        title: "offers/title-luck",
        prop: "goods/times-card",
        propWidth: 110,
      },
      [
        goods([
          shining("heap", "icons/goods-gold-7", [570, 212], 184),
          shining("card", "goods/times-card", [754, 212], 124),
          headline(""),
          digits("total", "", { box: [398, 288, 500, 76], align: "center" }),
          darkLine("terms", { box: [330, 372, 636, 54], fontSize: 23 }),
        ]),
        price(),
      ],
    ),
  );
