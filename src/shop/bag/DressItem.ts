/*
 * Shows one wearable item in a cell and passes taps on to its owner through two callbacks.
 * updateItem must come before any tap, since it stores the item that the callbacks receive. It may
 * be called again for the same item or for another one; the picture is loaded anew only for
 * another.
 */
import { PlayerHead } from "../../common/players/PlayerHead";
import { loadRemoteSpriteWithMagicID } from "../../core/utils/pictures";
import { Button, Component, Label, Sprite } from "../../engine";
import { EMagicFid, IN_USE } from "../../wire/items";
import type { UserMagicInfo } from "../../wire/messages";
import { tryOn } from "../tryOn";

interface Looks {
  isChosen: boolean;
  /** While the player is being dressed, nothing else can be put on or taken off. */
  isDressing: boolean;
}

/** Something that the player can wear. */
export class DressItem extends Component {
  /**
   * These do nothing until the owner of the cell sets them.
   */
  choose: (item: UserMagicInfo) => void = () => {};
  dress: (item: UserMagicInfo) => void = () => {};
  private magicInfo!: UserMagicInfo;

  updateItem(item: UserMagicInfo, { isChosen, isDressing }: Looks) {
    // Compared before the new item is stored. On the first call there is no item yet, so the
    // picture is loaded.
    const isOther = item.magicID !== this.magicInfo?.magicID;
    this.magicInfo = item;
    const isWorn = item.status === IN_USE;
    this.part("", Sprite).picture = isWorn ? "panels/row-own" : "panels/row";
    this.part("name", Label).text = item.magicName;
    this.at("chosen").active = isChosen;
    this.at("btn_use").active = !isWorn;
    this.at("btn_unload").active = isWorn;
    for (const button of ["btn_use", "btn_unload"]) this.part(button, Button).interactable = !isDressing;
    if (isOther) this.showPicture(item);
  }

  onClickChecked() {
    this.choose(this.magicInfo);
  }

  clickBtnDressUp() {
    // Called for putting on and taking off alike; the receiver can tell which from the item's
    // status.
    this.dress(this.magicInfo);
  }

  /** A frame is shown around the player's own head. */
  private showPicture({ fid, magicID }: UserMagicInfo) {
    const isFrame = fid === EMagicFid.eFid_Avatar_Frame;
    this.at("head").active = isFrame;
    this.at("icon").active = !isFrame;
    const icon = this.part("icon", Sprite);
    // Emptied first, so that the former item's picture doesn't stay while the new one loads.
    icon.picture = undefined;
    if (!isFrame) return void loadRemoteSpriteWithMagicID(icon, magicID, "contain");
    return tryOn(this.part("head", PlayerHead), magicID);
  }
}
