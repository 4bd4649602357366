/*
 * Lays out the windfall offer for FastChargeLoseRecovery, with a fixed headline about the loss
 * above the amounts from goldBack(), which the class writes.
 */
import { offer } from "../../common/offers/offer.prefab";
import { screen } from "../../engine";
import { FastChargeLoseRecovery } from "./FastChargeLoseRecovery";
import { COMPACT, goldBack, goods, headline, price } from "./fastCharge.prefab";

export default () =>
  screen(
    FastChargeLoseRecovery,
    offer(
      "fast_charge_lose_recovery",
      {
        ...COMPACT,
        theme: "windfall",
        title: "offers/title-luck",
        prop: "icons/red-packet",
        propWidth: 110,
      },
      [goods([headline("天降鸿福，本次输局返还"), ...goldBack()]), price()],
    ),
  );
