import { EChargeInstMenu } from "../../core/TypeDefs";
import { yuan } from "../../core/utils/money";
import { Component, Label } from "../../engine";
import type { ChargeMenuItemInfo } from "../../wire/messages";
import { goldOf } from "./gold";

/** Offers whose gold says what they are worth. */
const WORTH_THEIR_GOLD: readonly number[] = [EChargeInstMenu.eDowngrade, EChargeInstMenu.eLoseFree];
const GOLD_FOR_A_YUAN = 10_000;

/** The button that buys an offer: what it costs, and below what it would cost otherwise. */
export class ChargeBtn extends Component {
  override onLoad() {
    const original = this.at("price_original");
    original.on("resized", () => {
      this.at("line").width = original.width + 8;
    });
  }

  updateBtn(offer: ChargeMenuItemInfo) {
    const original = originalPrice(offer);
    this.part("price", Label).text = `${yuan(offer.money)}元`;
    this.at("price").y = original ? 12 : 5;
    for (const part of ["price_original", "line"]) this.at(part).active = original > 0;
    this.part("price_original", Label).text = `原价：${yuan(original)}元`;
  }
}

/** In fen, like all prices; 0 when it is none. */
function originalPrice(offer: ChargeMenuItemInfo): number {
  if (!WORTH_THEIR_GOLD.includes(offer.instMenu)) return offer.regularMoney;
  return Math.round((100 * goldOf(offer)) / GOLD_FOR_A_YUAN);
}
