/*
 * Shows the contents of a gift pack and passes the purchase on to sellGift. updateUI has to run
 * before either click, since both use the gift that it keeps. Showing the pack and leaving it by
 * the close button are reported here; buying closes the dialog without that report.
 */
import { ChargeBtn } from "../common/offers/ChargeBtn";
import { NetAddress } from "../core/NetAddress";
import { PopDialogComponent } from "../core/popups/PopDialogComponent";
import { AwardItem } from "../core/widgets/AwardItem";
import { Label, Sprite } from "../engine";
import type { ChargeMenuItemInfo } from "../wire/messages";
import { reportGift, sellGift } from "./sales";

/** What is in a gift pack, and the way to buy it. */
export class StoreItemGift extends PopDialogComponent {
  private gift!: ChargeMenuItemInfo;

  updateUI(gift: ChargeMenuItemInfo) {
    this.gift = gift;
    this.part("body/ribbon/title", Label).text = gift.goodsName;
    this.part("body/prop", Sprite).setRemote(NetAddress.instance.chargeMenuLargeIconUrl(gift.menuItemID));
    this.part("body/btn_charge", ChargeBtn).updateBtn(gift);
    for (const [index, cell] of this.at("body/goods").children.entries()) {
      const goods = gift.subMagicList[index];
      // A pack of two has nothing at index 2, so the third cell is hidden.
      cell.active = !!goods;
      if (goods) cell.get(AwardItem)!.show(goods);
    }
    reportGift("show", gift);
  }

  /** The store is behind it, and shows how the purchase ends. */
  clickBtnCharge() {
    sellGift(this.gift);
    this.close();
  }

  clickBtnClose() {
    reportGift("close", this.gift);
    this.close();
  }
}
