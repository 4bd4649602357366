/*
 * Offers gold and protection cards, showing gold and price at once and the cards when their
 * details arrive. It also watches for a purchase made during the deal under another scene. Such a
 * notice completes the report of that sale, with the params kept in local storage, and closes this
 * screen. The sheet of help is just a node switched on and off.
 */
import { FastCharge, type FastChargeTerms } from "../../common/offers/FastCharge";
import { askForDetails } from "../../common/offers/gold";
import { reportSale } from "../../common/offers/sell";
import { LocalStorageMgr } from "../../core/storage/LocalStorageMgr";
import { StorageKeys } from "../../core/storage/StorageKeys";
import { isNumber, listOf, parseJson, recordOf } from "../../core/utils/json";
import { yuan } from "../../core/utils/money";
import { goldPicture } from "../../core/widgets/AwardItem";
import { Label, Sprite } from "../../engine";
import { fidOf, isPurchase } from "../../net/items/notice";
import { EMagicFid } from "../../wire/items";
import type { ChargeMenuItemInfo, UseMagicNotify } from "../../wire/messages";
import { EChargeSceneID } from "../../wire/shop";

const { win_first_report_params: KEY } = StorageKeys.Charge;
/**
 * Stored text may be of any shape, so it must pass this check before its params are used.
 */
const isReport = recordOf({ params: listOf(isNumber) });

/** Gold, and cards by which a lost deal costs nothing. */
export class FastChargeWinProtectCard extends FastCharge {
  protected override readonly terms: FastChargeTerms = {
    seller: "fast_charge_win_lose_protect_card",
    scene: EChargeSceneID.eFastChargeWinProtectCard,
  };

  clickBtnRemark() {
    this.at("remark").active = true;
  }

  hideDialogRemark() {
    this.at("remark").active = false;
  }

  /** What the player has bought during the deal may come only now, and is enough for today. */
  override onUserMagicNotify(notice: UseMagicNotify) {
    super.onUserMagicNotify(notice);
    // Only a purchase from the scene of the first win goes on; other notices end with what the
    // base class does.
    if (!isPurchase(notice, [EChargeSceneID.eFastChargeWinFirst])) return;
    // If nothing usable is stored, params is an empty list and the sale is still reported.
    const { params = [] } = parseJson(LocalStorageMgr.getItem(KEY), isReport, KEY) ?? {};
    reportSale("fast_charge_win_first", "success", params);
    // The key is removed after it is read, so a later notice cannot report the same params again.
    LocalStorageMgr.removeItem(KEY);
    this.close();
  }

  protected override show(offer: ChargeMenuItemInfo) {
    this.part("body/goods/gold/icon", Sprite).picture = goldPicture(offer.cash);
    this.part("body/goods/gold/txt", Label).text = `${offer.cash}金币`;
    this.part("body/btn_charge/txt", Label).text = `￥${yuan(offer.money)}`;
    // Not awaited, so gold and price are on show while the details are still on their way.
    this.showCards(offer);
  }

  private async showCards(offer: ChargeMenuItemInfo) {
    const { exSubMagicList: goods } = (await askForDetails(offer)) ?? offer;
    // Checked after the wait, since the screen may be gone. With no extras at all, the cell of the
    // cards keeps its text.
    if (!this.isValid || !goods.length) return;
    const cards = goods.find((item) => fidOf(item) === EMagicFid.eFid_Loss_Protection_Card);
    // Other extras without a protection card give an empty name and "x1", because the count falls
    // back to 1.
    this.part("body/goods/cards/txt", Label).text =
      `${cards?.magicInfo?.magicName ?? ""} x${cards?.count ?? 1}`;
  }
}
