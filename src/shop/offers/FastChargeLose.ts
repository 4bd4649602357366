/*
 * Offers gold after a lost deal and keeps the button on the result screen in step with the
 * purchase. Closing, a notice of goods and a success each end in showOnResult, which emits 1 to
 * show that button or 0 to hide it. It stays silent unless the offer here is the one that the game
 * data holds for the loss.
 */
import { FastCharge, type FastChargeTerms } from "../../common/offers/FastCharge";
import { goldOf } from "../../common/offers/gold";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { exchangeMoneyNum } from "../../core/utils/money";
import { goldPicture } from "../../core/widgets/AwardItem";
import { Digits, Sprite } from "../../engine";
import type { ChargeMenuItemInfo, UseMagicNotify } from "../../wire/messages";
import { EChargeSceneID } from "../../wire/shop";
import { NO_GOLD } from "./texts";

const { Guandan } = EventDefs;

/** Gold after a loss. */
export class FastChargeLose extends FastCharge {
  protected override readonly terms: FastChargeTerms = {
    seller: "fast_charge_lose",
    scene: EChargeSceneID.eFastChargeLose,
    offText: NO_GOLD,
  };

  /** Who has paid, and goes on before the gold is there, is not offered it again. */
  override clickBtnClose() {
    super.clickBtnClose();
    // Closing brings the button back, unless goods are still on their way: then it emits 0, so
    // that nobody pays twice.
    this.showOnResult(!kl.DATACENTER.COMMON_DATA.areGoodsOnTheirWay);
  }

  override onUserMagicNotify(notice: UseMagicNotify) {
    super.onUserMagicNotify(notice);
    // The base class handles the notice first and may close the screen, hence the check before the
    // button is shown.
    if (this.isValid) this.showOnResult(true);
  }

  protected override show(offer: ChargeMenuItemInfo) {
    const total = goldOf(offer);
    this.part("body/goods/heap/icon", Sprite).picture = goldPicture(total);
    this.part("body/goods/total", Digits).text = exchangeMoneyNum(total);
  }

  protected override succeed() {
    super.succeed();
    this.showOnResult(false);
  }

  /** The result has a button for the dearest offer of the deal. */
  private showOnResult(on: boolean) {
    // Without an offer the id is 0. The test for more than 0 keeps that from matching an id of 0
    // in the game data.
    const { menuItemID = 0 } = this.offer ?? {};
    const isDearest = menuItemID === kl.DATACENTER.GAME_DATA.loseFastChargeMenuItemInfo?.menuItemID;
    if (menuItemID > 0 && isDearest) EventMgr.emit(Guandan.gameresult_show_lose_fastcharge_btn, on ? 1 : 0);
  }
}
