import { vipTag } from "../common/players/vipTag";
import { kl } from "../core/kl";
import { Component, Label, Sprite } from "../engine";

/** Says by how much the player's VIP grade multiplies the gold that he gets for diamonds. */
export class StoreVipBenefits extends Component {
  /** Nothing shows unless it is more than others get. */
  init(isGold = true) {
    const { USER_DATA } = kl.DATACENTER;
    const { userVipGrade } = USER_DATA;
    const factor = USER_DATA.getUserVipExchangeGold();
    this.node.active = isGold && userVipGrade > 0 && factor > 1;
    if (!this.node.active) return;
    this.part("txt", Label).text = `兑换 x${factor}倍`;
    this.part("tag", Sprite).picture = vipTag(userVipGrade);
  }
}
