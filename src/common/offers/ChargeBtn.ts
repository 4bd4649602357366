import { yuan } from "../../core/utils/money";
import { Component, Label } from "../../engine";
import type { ChargeMenuItemInfo } from "../../wire/messages";
import { EChargeInstMenu } from "../../wire/shop";
import { goldOf } from "./gold";

/** These come without an original price: it is what their gold usually costs. */
const PRICED_BY_GOLD: readonly number[] = [EChargeInstMenu.eDowngrade, EChargeInstMenu.eLoseFree];
const GOLD_FOR_A_YUAN = 10_000;

/** Between two prices on one line. */
const GAP = 14;

/** The button that buys an offer: what it costs, and below or beside it what it would cost otherwise. */
export class ChargeBtn extends Component {
  isFlat = false;

  override onLoad() {
    for (const name of ["price", "price_original"]) this.at(name).on("resized", () => this.arrange());
  }

  updateBtn(offer: ChargeMenuItemInfo) {
    const original = originalPrice(offer);
    this.part("price", Label).text = `${yuan(offer.money)}元`;
    for (const part of ["price_original", "line"]) this.at(part).active = original > 0;
    this.part("price_original", Label).text = `${this.isFlat ? "" : "原价："}${yuan(original)}元`;
    this.arrange();
  }

  private arrange() {
    const price = this.at("price");
    const original = this.at("price_original");
    const line = this.at("line");
    line.width = original.width + 8;
    if (this.isFlat) {
      price.x = original.active ? -(GAP + original.width) / 2 : 0;
      original.x = (price.width + GAP) / 2;
      line.x = original.x;
    } else price.y = original.active ? 12 : 5;
  }
}

/** In fen, like all prices; 0 when it is none, or nothing is saved. */
function originalPrice(offer: ChargeMenuItemInfo): number {
  const isByGold = PRICED_BY_GOLD.includes(offer.instMenu);
  const price = isByGold ? Math.round((100 * goldOf(offer)) / GOLD_FOR_A_YUAN) : offer.regularMoney;
  return price > offer.money ? price : 0;
}
