/*
 * Fills the screen for a player who is about to drop to a lower room, with the gold given back,
 * the gold on top and the total.
 */
import { FastCharge, type FastChargeTerms } from "../../common/offers/FastCharge";
import { goldOf } from "../../common/offers/gold";
import { exchangeMoneyNum } from "../../core/utils/money";
import { Digits, RichText } from "../../engine";
import type { ChargeMenuItemInfo } from "../../wire/messages";
import { EChargeSceneID } from "../../wire/shop";
import { leastGold, NO_GOLD } from "./texts";

/** Brings back what a player has lost, before he has to move down a room. */
export class FastChargeDegrade extends FastCharge {
  protected override readonly terms: FastChargeTerms = {
    seller: "fast_charge_degrade",
    scene: EChargeSceneID.eFastChargeDegrade,
    offText: NO_GOLD,
  };

  protected override show(offer: ChargeMenuItemInfo) {
    const { donateCash, cash } = offer;
    // The line about the least gold needs a zone. Without one it is hidden and its text left
    // alone, as there is nothing to build it from.
    this.at("body/goods/least").active = !!this.zoneInfo;
    if (this.zoneInfo) this.part("body/goods/least/txt", RichText).text = leastGold(this.zoneInfo, "#F9867E");
    // Here donateCash is the part given back and cash the part on top. Rounding down never
    // promises too much: 19999 reads "1万", and 9999 stays as it is.
    this.part("body/goods/back/gold", Digits).text = inTenThousands(donateCash);
    this.part("body/goods/more/gold", Digits).text = exchangeMoneyNum(cash);
    this.part("body/goods/total", Digits).text = String(goldOf(offer));
  }
}

/** 25000 is "2万". */
const inTenThousands = (gold: number) => (gold < 10_000 ? String(gold) : `${Math.floor(gold / 10_000)}万`);
