/*
 * Writes the terms of the one-yuan offer, once the amount of relief gold is known from its
 * details.
 */
import { FastCharge, type FastChargeTerms } from "../../common/offers/FastCharge";
import { askForDetails } from "../../common/offers/gold";
import { RichText } from "../../engine";
import type { ChargeMenuItemInfo } from "../../wire/messages";
import { EChargeSceneID } from "../../wire/shop";

/** For a day, gold whenever the player has next to none. */
export class FastChargeOneYuanPlayGift extends FastCharge {
  protected override readonly terms: FastChargeTerms = {
    seller: "fast_charge_oneyuan_playgift",
    scene: EChargeSceneID.eOneYuanPlayGift,
  };

  protected override async show(offer: ChargeMenuItemInfo) {
    // When no details come back, the cash of the listed offer is used, so the terms still name an
    // amount.
    const { cash } = (await askForDetails(offer)) ?? offer;
    // The player may have closed the screen during the wait, and then there is no label left to
    // write to.
    if (this.isValid) this.part("body/goods/terms/txt", RichText).text = describe(cash);
  }
}

const strong = (text: string | number) => `<b><size=34><color=#ffe221>${text}</color></size></b>`;

const describe = (relief: number) =>
  `购买后${strong("24小时内")}，每次金币低于1000时，即可自动领取救济金${strong(relief)}，24小时内${strong("无限次")}`;
