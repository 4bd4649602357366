/*
 * Writes an offer of gold into a cell: picture, amount, rate, price button and extras. The dialog
 * for missing gold and the screens built on PackChoice both use it, so it relies on child names
 * that their layouts share. Callers run show first and may then switch the button through canBuy.
 */
import { ChargeBtn } from "../../common/offers/ChargeBtn";
import { goldOf, rateOf } from "../../common/offers/gold";
import { RateTag } from "../../common/offers/RateTag";
import { exchangeMoneyNum } from "../../core/utils/money";
import { loadRemoteSpriteWithMagicID } from "../../core/utils/pictures";
import { goldPicture } from "../../core/widgets/AwardItem";
import { Button, Component, Digits, Label, Sprite } from "../../engine";
import { fidOf } from "../../net/items/notice";
import { EMagicFid } from "../../wire/items";
import type { ChargeMenuItemInfo } from "../../wire/messages";

/** A cell with gold, what comes with it, and its price. */
export class GoldPack extends Component {
  /**
   * Without a rate the tag shows rateOf(offer). PackChoice passes its own instead: a price of 3000
   * against a regular 4500 gives "150%".
   */
  show(offer: ChargeMenuItemInfo, rate = rateOf(offer)) {
    const total = goldOf(offer);
    this.part("icon", Sprite).picture = goldPicture(total);
    this.part("lb_cash", Digits).text = exchangeMoneyNum(total);
    this.part("rate", RateTag).write(rate);
    this.part("btn", ChargeBtn).updateBtn(offer);
    this.showExtras(offer);
  }

  /**
   * Affects the button alone; the rest of the cell looks the same.
   */
  set canBuy(on: boolean) {
    this.part("btn", Button).interactable = on;
  }

  /** A fen brings a VIP point. */
  private showExtras(offer: ChargeMenuItemInfo) {
    // Searches subMagicList before exSubMagicList and skips gold, which the total already shows.
    // It is undefined if nothing else comes along, and the "magic" part is hidden then.
    const extra = extraOf(offer);
    // The price is in fen, so an offer of 3000 shows 3000 points.
    this.part("vip/num", Label).text = String(offer.money);
    this.at("magic").active = !!extra;
    if (!extra) {
      this.at("vip").x = 0;
      return;
    }
    this.part("magic/num", Label).text = `x${extra.count}`;
    loadRemoteSpriteWithMagicID(this.part("magic/icon", Sprite), extra.magicInfo?.magicID ?? 0, "contain");
  }
}

/** The first of what comes with the gold. */
const extraOf = ({ subMagicList, exSubMagicList }: ChargeMenuItemInfo) =>
  [...subMagicList, ...exSubMagicList].find((item) => fidOf(item) !== EMagicFid.eFid_Gold);
