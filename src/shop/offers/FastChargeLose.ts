import { ChargeBtn } from "../../common/offers/ChargeBtn";
import { FastCharge, type FastChargeTerms } from "../../common/offers/FastCharge";
import { askForGold, type GoldOffer, goldOf } from "../../common/offers/gold";
import { RateTag } from "../../common/offers/RateTag";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { EChargeSceneID } from "../../core/TypeDefs";
import { exchangeMoneyNum } from "../../core/utils/money";
import { goldPicture } from "../../core/widgets/AwardItem";
import { Digits, Sprite } from "../../engine";
import type { ChargeMenuItemInfo, UseMagicNotify } from "../../wire/messages";
import { NO_GOLD } from "./texts";

const { Charge, Guandan } = EventDefs;

interface LoseOffer extends GoldOffer {
  /** How many offers the player has turned down since the deal: each time he is shown the next one. */
  showTimes?: number;
  /** The player has asked for it on the result, where nothing follows. */
  isByGameResultClickBtn?: boolean;
}

/** Gold after a loss. Without a list it asks the server what fits. */
export class FastChargeLose extends FastCharge {
  protected override readonly terms: FastChargeTerms = {
    seller: "fast_charge_lose",
    scene: EChargeSceneID.eFastChargeLose,
    closed: Charge.close_lose_fast_charge,
    offText: NO_GOLD,
  };
  private showTimes = 0;
  private isAskedFor = false;

  override updateUI(data: LoseOffer) {
    this.showTimes = data.showTimes ?? 0;
    this.isAskedFor = data.isByGameResultClickBtn ?? false;
    super.updateUI(data);
    if (this.isValid && !this.offer) this.askServer();
  }

  override onUserMagicNotify(notice: UseMagicNotify) {
    super.onUserMagicNotify(notice);
    if (this.isValid) this.showOnResult(true);
  }

  protected override choose(offers: readonly ChargeMenuItemInfo[]) {
    return offers[this.showTimes] ?? offers.at(-1);
  }

  protected override show(offer: ChargeMenuItemInfo) {
    const total = goldOf(offer);
    this.part("body/goods/heap/icon", Sprite).picture = goldPicture(total);
    this.part("body/goods/total", Digits).text = exchangeMoneyNum(total);
    this.part("body/goods/rate", RateTag).show(offer);
    this.part("body/btn_charge", ChargeBtn).updateBtn(offer);
  }

  protected override succeed() {
    super.succeed();
    this.showOnResult(false);
  }

  protected override leadOn() {
    this.showOnResult(true);
    if (!this.isAskedFor) super.leadOn();
  }

  private async askServer() {
    const list = await askForGold(this.zoneInfo);
    const [offer] = list?.menuItemList ?? [];
    if (this.isValid && offer) this.present(offer);
  }

  /** The result has a button for the dearest offer of the deal. */
  private showOnResult(on: boolean) {
    const { menuItemID = 0 } = this.offer ?? {};
    const isDearest = menuItemID === kl.DATACENTER.GAME_DATA.loseFastChargeMenuItemInfo?.menuItemID;
    if (menuItemID > 0 && isDearest) EventMgr.emit(Guandan.gameresult_show_lose_fastcharge_btn, on ? 1 : 0);
  }
}
