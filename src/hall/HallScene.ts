import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { Component, Label } from "../engine";

const { User } = EventDefs;

/** Where players choose what to play. */
export class HallScene extends Component {
  override onLoad() {
    kl.NET.resumeMsgConsume();
    kl.POPLAYER_MGR?.hideFlashLoading();
    kl.NET.USER_PROXY.guandanUserInfoReq();
    this.showUser();
  }

  override onEnable() {
    EventMgr.on(User.update_user_info_ui, this.showUser, this);
    EventMgr.on(User.update_gold, this.showUser, this);
    EventMgr.on(User.update_diamond, this.showUser, this);
  }

  override onDisable() {
    EventMgr.off(User.update_user_info_ui, this.showUser, this);
    EventMgr.off(User.update_gold, this.showUser, this);
    EventMgr.off(User.update_diamond, this.showUser, this);
  }

  private showUser() {
    const { nickname, gold, diamond, userID } = kl.DATACENTER.USER_DATA;
    this.part("user/lb_name", Label).text = nickname;
    this.part("user/lb_id", Label).text = `ID ${userID}`;
    this.part("gold/txt", Label).text = kl.UTILS.exchangeMoneyNum(gold);
    this.part("diamond/txt", Label).text = kl.UTILS.exchangeMoneyNum(diamond);
  }
}
