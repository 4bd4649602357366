import { Component, Label } from "../../engine";
import { EventDefs } from "../EventDefs";
import { kl } from "../kl";
import { listen } from "../listen";
import { showAmount } from "../showAmount";
import { DebounceClick } from "./DebounceClick";

const { update_diamond, update_gold, update_user_info_ui } = EventDefs.User;

/** What the player owns, at the top of a screen, and the way to more of it. */
export class TopBankSecondpop extends Component {
  override onEnable() {
    listen(this, {
      [update_gold]: () => this.onUpdateGold(),
      [update_diamond]: () => this.onUpdateDiamond(),
      [update_user_info_ui]: () => this.showBoth(),
    });
    // The first screen may come before the server's answer.
    if (kl.DATACENTER.USER_DATA.userInfo) this.showBoth();
  }

  onUpdateGold() {
    const { registerGold, shownGold } = kl.DATACENTER.USER_DATA;
    // Each coin that rains brings its own share.
    showAmount(this.part("btn_gold/txt", Label), shownGold, registerGold === 0);
  }

  onUpdateDiamond() {
    showAmount(this.part("btn_diamond/txt", Label), kl.DATACENTER.USER_DATA.shownDiamond);
  }

  @DebounceClick()
  clickBtnGoldCoin() {
    kl.POPLAYER_MGR?.showGoldStore();
  }

  @DebounceClick()
  clickBtnDiamond() {
    kl.POPLAYER_MGR?.showDiamondStore();
  }

  private showBoth() {
    this.onUpdateGold();
    this.onUpdateDiamond();
  }
}
