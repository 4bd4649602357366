/*
 * Lays out the comfort offer for FastChargeDegrade, which switches the line "least" on or off and
 * writes the amounts into the nodes that goldBack() brings.
 */
import { darkLine, offer } from "../../common/offers/offer.prefab";
import { screen } from "../../engine";
import { FastChargeDegrade } from "./FastChargeDegrade";
import { COMPACT, goldBack, goods, price } from "./fastCharge.prefab";

export default () =>
  screen(
    FastChargeDegrade,
    offer(
      "fast_charge_degrade",
      {
        ...COMPACT,
        theme: "comfort",
        title: "offers/title-return",
        cat: "offers/cat-sad",
        prop: "offers/purse",
        propWidth: 150,
      },
      [goods([darkLine("least", { box: [338, 75, 620, 50] }), ...goldBack()]), price()],
    ),
  );
