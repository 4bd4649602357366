/*
 * Lays out the comfort offer for FastChargeLose, which sets the picture of the heap and the number
 * in "total" from the gold of the offer; it does not touch the tag "rate" itself.
 */
import { offer, rateTag } from "../../common/offers/offer.prefab";
import { digits, screen } from "../../engine";
import { FastChargeLose } from "./FastChargeLose";
import { COMPACT, goods, price, shining } from "./fastCharge.prefab";

export default () =>
  screen(
    FastChargeLose,
    offer(
      "fast_charge_lose",
      {
        ...COMPACT,
        theme: "comfort",
        title: "offers/title-comeback",
        prop: "icons/goods-gold-6",
        propWidth: 150,
      },
      [
        goods([
          shining("heap", "icons/goods-gold-7", [648, 214], 226),
          digits("total", "", { box: [398, 313, 500, 100], align: "center" }),
          rateTag("rate", 778, 134),
        ]),
        price(),
      ],
    ),
  );
