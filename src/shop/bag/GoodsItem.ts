/*
 * Shows an item in a tile and passes it to `choose` on a press. updateItem must come first, as
 * magicInfo is unset until then.
 */
import { loadRemoteSpriteWithMagicID } from "../../core/utils/pictures";
import { Component, Label, Sprite } from "../../engine";
import type { UserMagicInfo } from "../../wire/messages";

/** Something in the bag. */
export class GoodsItem extends Component {
  choose: (item: UserMagicInfo) => void = () => {};
  private magicInfo!: UserMagicInfo;

  updateItem(item: UserMagicInfo, isChosen: boolean) {
    const isOther = item.magicID !== this.magicInfo?.magicID;
    this.magicInfo = item;
    this.part("name", Label).text = item.magicName;
    // A count of 0 is written as x1.
    this.part("count", Label).text = `x${item.magicCount || 1}`;
    this.at("chosen").active = isChosen;
    if (!isOther) return;
    const icon = this.part("icon", Sprite);
    // A tile given another item would otherwise show the old picture during the load.
    icon.picture = undefined;
    loadRemoteSpriteWithMagicID(icon, item.magicID, "contain");
  }

  onClickChecked() {
    this.choose(this.magicInfo);
  }
}
