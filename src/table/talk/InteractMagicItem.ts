/*
 * Shows one thing of the store and lets the player pick it. updateUI keeps the callback and the
 * kind, chooses between the price and the number owned, and greys the node if canUsed says no. A
 * tap asks canUsed again and either calls back or shows a toast.
 */
import { thrownProps } from "../../common/game/thrownProps";
import { kl } from "../../core/kl";
import { loadRemoteSpriteWithMagicID } from "../../core/utils/pictures";
import { Component, Label, Sprite, setGrey } from "../../engine";
import { EMagicFid } from "../../wire/items";
import type { StoreMagicItem } from "../../wire/messages";

/** A thing that can be thrown, with what it costs or how many the player has. */
export class InteractMagicItem extends Component {
  private cb = () => {};
  private fid = 0;

  updateUI({ magicInfo, exchMagicInfo }: StoreMagicItem, cb: () => void) {
    this.cb = cb;
    this.fid = magicInfo?.fid ?? 0;
    const image = this.part("ndImg", Sprite);
    image.picture = thrownProps[this.fid]?.picture;
    if (magicInfo) loadRemoteSpriteWithMagicID(image, magicInfo.magicID, "contain");
    const price = exchMagicInfo?.count ?? 0;
    const owned = kl.DATACENTER.USER_DATA.getUserMagicCountByFid(this.fid);
    // With a price of 100 and none owned the price shows; with 3 owned, ×3 does. A thing without a
    // price is labelled as free, and the cock, if it has a price, shows its number even at 0.
    const isForSale = price > 0 && owned === 0 && this.fid !== EMagicFid.eFid_Gd_QCL;
    this.at("price").active = isForSale;
    this.at("ndOwnedTxt").active = !isForSale;
    this.part("ndOwnedTxt", Label).text = price > 0 ? `×${owned}` : "限时免费";
    this.part("price/txt", Label).text = `${price}`;
    this.part("price/icon", Sprite).picture =
      exchMagicInfo?.magicInfo?.fid === EMagicFid.eFid_Gold ? "icons/coin" : "icons/diamond";
    setGrey(this.node, !this.canUsed());
  }

  /** Only VIPs are given the cock. */
  canUsed(): boolean {
    return this.fid !== EMagicFid.eFid_Gd_QCL || kl.DATACENTER.USER_DATA.haveInteractMagicQcl();
  }

  clickMagic() {
    if (this.canUsed()) this.cb();
    else kl.POPLAYER_MGR?.showToast("请通过VIP获得");
  }
}
