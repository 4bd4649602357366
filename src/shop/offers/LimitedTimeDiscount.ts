/*
 * Shows the week's packs in a row and counts down to the next Monday, when the list is asked for
 * again. ListedOffers delivers each list to show, which rebuilds all cells and restarts the clock.
 * A tap on a cell comes back through a callback with its index, and the purchase goes through buy
 * of the base class.
 */
import type { Facts } from "../../common/offers/sell";
import { countDown } from "../../core/countDown";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { EChargeSceneID, EDepositeReqType } from "../../wire/shop";
import { LimitedTimeDiscountItem } from "./LimitedTimeDiscountItem";
import { ListedOffers } from "./ListedOffers";
import { nextMonday, untilRefresh } from "./untilRefresh";

const { eLimitedTimeDiscount: type } = EDepositeReqType;
const { eLimitedTimeDiscount: scene } = EChargeSceneID;

/** How wide all packs together may be; more of them get smaller. */
const ROOM = 924;

/** Packs of gold that each player can buy once a week. */
export class LimitedTimeDiscount extends ListedOffers {
  protected override readonly seller = "limited_time_discount";
  protected override readonly popUp = "limit_charge";
  protected override readonly listKey = EventDefs.Charge.charge_limited_time_discount_list;
  protected override readonly scenes = [scene];
  /**
   * Does nothing until the first show has started a clock.
   */
  private stopClock = () => {};

  clickBtnBuy(index: number) {
    const offer = this.offers[index];
    // An index without an offer in the present list is ignored.
    if (!offer) return;
    const { menuItemID, money, cash } = offer;
    this.buy(offer, { type, scene, offText: "IOS暂不支持充值" }, [this.gold, menuItemID, money, cash]);
  }

  protected override askForList() {
    return kl.NET.DEPOSITE_PROXY.limitedTimeDiscountReq();
  }

  protected override get isComplete() {
    return this.offers.length > 0;
  }

  protected override get isSoldOut() {
    // True for an empty list as well, but take checks isComplete first and closes on that.
    return this.offers.every(({ myDonateTimes }) => myDonateTimes > 0);
  }

  protected override show() {
    const row = this.at("offer/body/goods");
    // show runs again for each new list, and without this the old cells would stay beside the new
    // ones.
    row.removeAllChildren();
    const items = this.offers.map((offer, index) => {
      // There are three templates, so a fourth offer, at index 3, looks like the first.
      const item = row.addChild(this.template(`item_${index % 3}`)).get(LimitedTimeDiscountItem)!;
      item.updateUI(offer, () => this.clickBtnBuy(index));
      return item;
    });
    // Three cells are 924 wide and keep their size. Four are 1238 wide and shrink to about 0.75.
    row.scale = Math.min(1, ROOM / row.width);
    // The old clock holds the removed cells, so it has to stop before another one starts.
    this.stopClock();
    this.stopClock = countDown(this, nextMonday(kl.DATACENTER.COMMON_DATA.nowTime), (seconds) => {
      for (const item of items) item.onUpdateFreezeDesc(untilRefresh(seconds));
      // The new list arrives through take, which calls show and thereby sets the clock for the
      // following week.
      if (seconds === 0) this.renew();
    });
  }

  protected override get facts(): Facts {
    return [this.gold, ...this.offers.map(({ menuItemID }) => menuItemID)];
  }

  private get gold() {
    return kl.DATACENTER.USER_DATA.gold;
  }
}
