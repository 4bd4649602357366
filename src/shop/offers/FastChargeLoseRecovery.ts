/*
 * Fills the screen that returns the loss of a deal, after sorting out which amount of the offer is
 * the refund and which comes on top.
 */
import { FastCharge, type FastChargeTerms } from "../../common/offers/FastCharge";
import { goldOf } from "../../common/offers/gold";
import { exchangeMoneyNum } from "../../core/utils/money";
import { Digits } from "../../engine";
import type { ChargeMenuItemInfo } from "../../wire/messages";
import { EChargeInstMenu, EChargeSceneID } from "../../wire/shop";
import { NO_GOLD } from "./texts";

/** Brings back what the last deal has cost. */
export class FastChargeLoseRecovery extends FastCharge {
  protected override readonly terms: FastChargeTerms = {
    seller: "fast_charge_lose_recovery",
    scene: EChargeSceneID.eFastChargeLostRecovery,
    offText: NO_GOLD,
  };

  protected override show(offer: ChargeMenuItemInfo) {
    const { instMenu, cash, donateCash } = offer;
    // The two fields change places for a downgrade. With cash 30000 and donateCash 20000, a
    // downgrade shows 20000 back and 30000 more; any other menu shows 30000 back and 20000 more.
    const [back, more] = instMenu === EChargeInstMenu.eDowngrade ? [donateCash, cash] : [cash, donateCash];
    this.part("body/goods/back/gold", Digits).text = exchangeMoneyNum(back);
    this.part("body/goods/more/gold", Digits).text = exchangeMoneyNum(more);
    this.part("body/goods/total", Digits).text = String(goldOf(offer));
  }
}
