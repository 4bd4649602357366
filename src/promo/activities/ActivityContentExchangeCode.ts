/*
 * Sends the typed code to claim a bonus; a blank one brings a toast instead.
 */
import { claimBonus } from "../../common/offers/claimBonus";
import { kl } from "../../core/kl";
import { EditBox } from "../../engine";
import { EBonusReqType } from "../../wire/bonuses";
import { ActivityPage } from "./ActivityPage";

/** Turns a code into goods. */
export class ActivityContentExchangeCode extends ActivityPage {
  /**
   * Needs nothing from the detail, so the page shows even when that fails.
   */
  override isFilled = true;

  show() {}

  async clickBtnConfirm() {
    const box = this.part("editBoxCode", EditBox);
    const strParam1 = box.text.trim();
    if (!strParam1) return kl.POPLAYER_MGR?.showToast("请输入兑换码");
    const type = EBonusReqType.eMiguExchangeCodeAward;
    await claimBonus(() => kl.NET.OTHERMSG_PROXY.otherBonusReq(type, { strParam1 }));
    // The page may be gone once the claim has ended.
    if (this.isValid) box.text = "";
    return undefined;
  }
}
