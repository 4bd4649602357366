/*
 * Shows one item in full, with a button for whatever actionFor allows. show() keeps the item, and
 * both the button and a picture that arrives late go by the one kept last.
 */
import { loadRemoteSpriteWithMagicID } from "../../core/utils/pictures";
import { Component, Label, Sprite, stopTweens, tween } from "../../engine";
import { IN_USE, OfflineTickets } from "../../wire/items";
import type { UserMagicInfo } from "../../wire/messages";
import { actionFor, isRealGoods } from "./actions";

/** So the server writes that something never runs out. */
const FOR_EVER = /^$|^2099|^2100/;

/** What an item of the bag is, and what the player can do with it. */
export class GoodsDetail extends Component {
  private magicInfo: UserMagicInfo | undefined;

  show(item: UserMagicInfo) {
    // Compared before magicInfo is replaced. Redrawing the same magicID leaves the picture alone,
    // so it doesn't fade in anew with each list.
    const isOther = item.magicID !== this.magicInfo?.magicID;
    this.magicInfo = item;
    const { expireTime, status, fid } = item;
    const isUsed = status === IN_USE;
    this.part("name", Label).text = item.magicName;
    this.part("desc", Label).text = item.introduce;
    this.part("expire", Label).text = FOR_EVER.test(expireTime) ? "" : `${expireTime}过期`;
    this.at("flag_used").active = isUsed && isRealGoods(item);
    this.at("flag_offline").active = isUsed && OfflineTickets.has(fid);
    const action = actionFor(item);
    this.at("btn_use").active = !!action;
    if (action) this.part("btn_use/txt", Label).text = action.text;
    if (isOther) this.showPicture(item);
  }

  clickBtnUse() {
    const item = this.magicInfo;
    if (item) actionFor(item)?.run(item);
  }

  private async showPicture(item: UserMagicInfo) {
    const icon = this.at("icon");
    // A fade still running for the item before would bring the opacity up again.
    stopTweens(icon);
    icon.opacity = 0;
    const shows = await loadRemoteSpriteWithMagicID(icon.get(Sprite), item.magicID, "contain");
    // Another item may have been shown during the load; then this picture's fade is left out.
    if (shows && item.magicID === this.magicInfo?.magicID) tween(icon).to(0.5, { opacity: 255 }).start();
  }
}
