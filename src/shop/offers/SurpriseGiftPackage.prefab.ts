/*
 * Builds the compact screen of a single pack: a shining heap of gold, the amount under it and one
 * button, centred on x = 648 (398 + 500 / 2, 468 + 360 / 2). The title and the heap named here
 * last until SurpriseGiftPackage.onLoad picks others by price, through paths that must match these
 * node names.
 */
import { chargeButton } from "../../common/offers/ChargeBtn.prefab";
import { offer } from "../../common/offers/offer.prefab";
import { digits, screen } from "../../engine";
import { COMPACT, goods, shining } from "./fastCharge.prefab";
import { SurpriseGiftPackage } from "./SurpriseGiftPackage";

export default () =>
  screen(
    SurpriseGiftPackage,
    offer(
      "surprise_gift_package",
      {
        ...COMPACT,
        theme: "windfall",
        title: "offers/title-surprise",
        prop: "icons/gift",
        propWidth: 120,
      },
      [
        goods([
          shining("heap", "icons/goods-gold-7", [648, 214], 226),
          digits("total", "", { box: [398, 313, 500, 100], align: "center" }),
        ]),
        chargeButton("btn_charge", { box: [468, 442, 360, 94], click: "clickCharge" }),
      ],
    ),
  );
