/*
 * Fills the screen that sells gold now and the same amount again later, taking the terms from
 * param and the headline from the last deal.
 */
import { FastCharge, type FastChargeTerms } from "../../common/offers/FastCharge";
import { kl } from "../../core/kl";
import { exchangeMoneyNum } from "../../core/utils/money";
import { goldPicture } from "../../core/widgets/AwardItem";
import { Digits, Label, RichText, Sprite } from "../../engine";
import type { ChargeMenuItemInfo } from "../../wire/messages";
import { EChargeSceneID } from "../../wire/shop";
import { NO_GOLD } from "./texts";

/** Gold at once, and the same again some times when the player has lost it. */
export class FastChargeLoseTimesCard extends FastCharge {
  protected override readonly terms: FastChargeTerms = {
    seller: "fast_charge_times_card",
    scene: EChargeSceneID.eFastChargeLoseTimesCard,
    offText: NO_GOLD,
  };

  /** The list says below how much gold, and how often: "1000,3". */
  protected override show(offer: ChargeMenuItemInfo, param: string) {
    // "1000,3" gives a threshold of 1000 and 3 times. Without a comma, times falls back to 0.
    const [threshold = 0, times = 0] = param.split(",").map(Number);
    const gold = exchangeMoneyNum(offer.cash);
    // A loss is stored as a negative number, so -8000 becomes 8000. A win turns negative, and no
    // data gives zero; neither counts as a loss below.
    const loss = -(kl.DATACENTER.GAME_DATA.overData?.myLostFortune ?? 0);
    // A full refund is promised only if the gold covers the loss: with 10000 in cash, a loss of
    // 8000 does and one of 12000 does not.
    this.part("body/goods/headline", Label).text =
      loss > 0 && loss <= offer.cash ? "天降鸿福，本次输局全额返还" : "天降鸿福，本次输局返还";
    this.part("body/goods/heap/icon", Sprite).picture = goldPicture(offer.cash);
    // Rounds to the nearest ten thousand, so 126000 reads "13万". The terms below give the amount
    // through exchangeMoneyNum instead.
    this.part("body/goods/total", Digits).text = `${Math.round(offer.cash / 10_000)}万`;
    this.part("body/goods/terms/txt", RichText).text =
      `购买即得<color=#FFF838>${gold}金币</color>，低于${threshold}可领${gold}金币，共可领<color=#FFF838>${times}次</color>`;
  }
}
