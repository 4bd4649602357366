/*
 * Shows one weekly pack, either for sale or as bought with the time until it returns.
 * LimitedTimeDiscount fills it through updateUI, hands it the action for a tap, and then sends the
 * remaining time with each step of its clock.
 */
import { goldOf, rateOf } from "../../common/offers/gold";
import { RateTag } from "../../common/offers/RateTag";
import { exchangeMoneyNum, yuan } from "../../core/utils/money";
import { goldPicture } from "../../core/widgets/AwardItem";
import { Button, Component, Digits, Label, Sprite } from "../../engine";
import type { ChargeMenuItemInfo } from "../../wire/messages";

/** A pack of this week. */
export class LimitedTimeDiscountItem extends Component {
  private buy = () => {};

  updateUI(offer: ChargeMenuItemInfo, buy: () => void) {
    // One purchase is enough: the pack turns grey and silver, its count falls from 1 to 0, and the
    // button is locked.
    const isBought = offer.myDonateTimes > 0;
    this.buy = buy;
    this.part("icon", Sprite).picture = goldPicture(goldOf(offer));
    this.part("icon", Sprite).grey = isBought;
    this.part("lb_cash", Digits).text = exchangeMoneyNum(goldOf(offer));
    this.part("lb_cash", Digits).set = isBought ? "silver" : "gold";
    this.part("count", Label).text = `本周可购买${isBought ? 0 : 1}次`;
    this.part("btn/txt", Label).text = `特惠价：${yuan(offer.money)}元`;
    this.part("btn", Button).interactable = !isBought;
    this.part("rate", RateTag).write(rateOf(offer));
    // onUpdateFreezeDesc writes into this part whether it is visible or not.
    this.at("refresh").active = isBought;
  }

  clickBtnBuy() {
    this.buy();
  }

  onUpdateFreezeDesc(timeLeft: string) {
    this.part("refresh/txt", Label).text = `${timeLeft}后 刷新`;
  }
}
