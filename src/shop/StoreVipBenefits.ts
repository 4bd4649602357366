import { kl } from "../core/kl";
import { Component, Label, type PictureName, Sprite } from "../engine";

const GRADES = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12] as const;

/** Says by how much the player's VIP grade multiplies the gold that he gets for diamonds. */
export class StoreVipBenefits extends Component {
  override onLoad() {
    this.node.active = false;
  }

  /** Nothing shows unless it is more than others get. */
  init(isGold = true) {
    const { USER_DATA } = kl.DATACENTER;
    const { userVipGrade } = USER_DATA;
    const factor = USER_DATA.getUserVipExchangeGold();
    this.node.active = isGold && userVipGrade > 0 && factor > 1;
    if (!this.node.active) return;
    this.part("txt", Label).text = `兑换 x${factor}倍`;
    const grade = GRADES.find((grade) => grade === userVipGrade);
    const tag: PictureName | undefined = grade && `vip/tag-${grade}`;
    this.part("tag", Sprite).picture = tag;
  }
}
