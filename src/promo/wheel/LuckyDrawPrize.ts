/*
 * Shows the name and the picture of a single prize, which LuckyDraw hands over by its place on the
 * wheel.
 */
import { loadRemoteSpriteWithMagicID } from "../../core/utils/pictures";
import { Component, Label, Sprite } from "../../engine";
import type { BonusItem } from "../../wire/messages";

/** One prize of the wheel. */
export class LuckyDrawPrize extends Component {
  updateUI({ magicId, desc }: BonusItem) {
    this.part("name", Label).text = desc;
    loadRemoteSpriteWithMagicID(this.part("icon", Sprite), magicId, "contain");
  }
}
