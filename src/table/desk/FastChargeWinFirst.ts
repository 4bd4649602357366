import { FastCharge, type FastChargeTerms } from "../../common/offers/FastCharge";
import { LocalStorageMgr } from "../../core/storage/LocalStorageMgr";
import { StorageKeys } from "../../core/storage/StorageKeys";
import { yuan } from "../../core/utils/money";
import { Label } from "../../engine";
import type { ChargeMenuItemInfo } from "../../wire/messages";
import { EChargeSceneID } from "../../wire/shop";

/** Gold while a deal goes on. */
export class FastChargeWinFirst extends FastCharge {
  protected override readonly terms: FastChargeTerms = {
    seller: "fast_charge_win_first",
    scene: EChargeSceneID.eFastChargeWinFirst,
  };

  /** It may come while something else is said here. */
  override onLoad() {
    this.awaitGoods();
  }

  override onEnable() {}

  /** The gold may come only after the deal, when somebody else has to report it. */
  override clickBtnConfirm() {
    LocalStorageMgr.setItem(StorageKeys.Charge.win_first_report_params, { params: this.facts });
    super.clickBtnConfirm();
  }

  protected override show({ cash, money }: ChargeMenuItemInfo) {
    this.part("body/lbGoldTxt", Label).text = `${cash}金币`;
    this.part("body/btn/txt", Label).text = `仅需${yuan(money)}元`;
  }
}
