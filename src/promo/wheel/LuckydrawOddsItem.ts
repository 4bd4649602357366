import { loadRemoteSpriteWithMagicID } from "../../core/utils/pictures";
import { Component, Label, Sprite } from "../../engine";
import type { BonusItem } from "../../wire/messages";

/** Tells how likely a prize is. */
export class LuckydrawOddsItem extends Component {
  updateUI({ magicId, desc, rate }: BonusItem) {
    this.part("name", Label).text = desc;
    this.part("odds", Label).text = `${Number((100 * Number(rate)).toFixed(2))}%`;
    loadRemoteSpriteWithMagicID(this.part("icon", Sprite), magicId, "contain");
  }
}
