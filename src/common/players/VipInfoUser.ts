import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import { PrefabConf } from "../../core/PrefabConf";
import { isNoChargeFunction } from "../../core/utils/charging";
import { Component, Sprite } from "../../engine";
import { vipTag } from "./vipTag";

/** The tag of a player's VIP grade. His own keeps itself up to date. */
export class VipInfoUser extends Component {
  /** 0 stands for the player himself. */
  private userId = 0;

  override onEnable() {
    listen(this, { [EventDefs.User.user_vip_user_rsp]: () => this.init() });
    this.init();
  }

  init() {
    if (this.isOwn) this.setVipIcon(kl.DATACENTER.USER_DATA.userVipGrade);
  }

  /** Without a grade there is no tag. */
  setVipIcon(grade: number, userId = kl.DATACENTER.USER_DATA.userID) {
    this.userId = userId;
    const hasTags = !kl.CONFIG.isNoctar && !isNoChargeFunction();
    const tag = this.part("tag", Sprite);
    tag.picture = hasTags ? vipTag(grade) : undefined;
    tag.node.active = !!tag.picture;
    tag.grey = this.isOwn && !kl.DATACENTER.USER_DATA.isVipValid();
  }

  /** To what the grades bring. */
  clickVipIcon() {
    if (this.isOwn && this.part("tag", Sprite).picture)
      kl.POPLAYER_MGR?.open(PrefabConf.Hall.VipInfoList, {});
  }

  private get isOwn() {
    return this.userId === 0 || kl.DATACENTER.USER_DATA.isMyUserId(this.userId);
  }
}
