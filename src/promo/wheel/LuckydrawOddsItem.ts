/*
 * Fills one row of the odds with the name, the chance as a percentage and the picture of a prize,
 * both in the dialog and beside the wheel.
 */
import { percent } from "../../core/utils/numbers";
import { loadRemoteSpriteWithMagicID } from "../../core/utils/pictures";
import { Component, Label, Sprite } from "../../engine";
import type { BonusItem } from "../../wire/messages";

/** Tells how likely a prize is. */
export class LuckydrawOddsItem extends Component {
  updateUI({ magicId, desc, rate }: BonusItem) {
    this.part("name", Label).text = desc;
    this.part("odds", Label).text = percent(rate, 2);
    loadRemoteSpriteWithMagicID(this.part("icon", Sprite), magicId, "contain");
  }
}
