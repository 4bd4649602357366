/*
 * Fills the two cells of the screen, gold on one side and double cards on the other, from the
 * offer alone.
 */
import { FastCharge, type FastChargeTerms } from "../../common/offers/FastCharge";
import { goldOf } from "../../common/offers/gold";
import { goldPicture } from "../../core/widgets/AwardItem";
import { Label, Sprite } from "../../engine";
import { fidOf } from "../../net/items/notice";
import { EMagicFid } from "../../wire/items";
import type { ChargeMenuItemInfo } from "../../wire/messages";
import { EChargeSceneID } from "../../wire/shop";
import { NO_GOLD } from "./texts";

/** Gold, and cards that double it when the player wins. */
export class FastChargeWinDoubleCard extends FastCharge {
  protected override readonly terms: FastChargeTerms = {
    seller: "fast_charge_win_double_card",
    scene: EChargeSceneID.eFastChargeWinDoubleCard,
    offText: NO_GOLD,
  };

  protected override show(offer: ChargeMenuItemInfo) {
    const total = goldOf(offer);
    // The cards are among the extras in exSubMagicList and are found by their kind, not by their
    // place.
    const cards = offer.exSubMagicList.find((item) => fidOf(item) === EMagicFid.eFid_Win_Dbl_Card);
    this.part("body/goods/gold/icon", Sprite).picture = goldPicture(total);
    // The full number is written, so 120000 reads "120000金币".
    this.part("body/goods/gold/txt", Label).text = `${total}金币`;
    // If the list names no cards, the cell keeps the text it has, as no count is known.
    if (cards) this.part("body/goods/cards/txt", Label).text = `x${cards.count}`;
  }
}
