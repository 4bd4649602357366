/*
 * Shows the price of the set and starts its exchange. `updateUI` stores the offer that the other
 * methods read; it runs again whenever a new list arrives, and the list is asked for through
 * `eachDay`.
 */
import { eachDay } from "../../common/eachDay";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import { PopDialogComponent } from "../../core/popups/PopDialogComponent";
import { Label } from "../../engine";
import { type MallOffer, offerExchange, renewed } from "./trade";

/** A whole set of clothes for gold. */
export class ExchangeDressUp extends PopDialogComponent {
  private offer!: MallOffer;

  override onLoad() {
    eachDay(this, () => kl.NET.MAGIC_PROXY.deptMagicListReq(this.offer.storeDept.deptID));
  }

  override onEnable() {
    listen(this, {
      // `renewed` finds nothing in another department's list or when the item is gone from it; the
      // present offer then stays.
      [EventDefs.Magic.store_magic_list]: (list) => this.updateUI(renewed(this.offer, list) ?? this.offer),
    });
  }

  updateUI(offer: MallOffer) {
    this.offer = offer;
    const { count = 0, magicInfo: currency } = offer.storeMagic.exchMagicInfo ?? {};
    const price = `${count}${currency?.magicName}`;
    this.part("body/btn_exchange/txt", Label).text = price;
    this.part("body/tip", Label).text = `${price}即可获得马年专属三件套`;
  }

  onClickBtnExchange() {
    // With `mayBeUnlimited` a shelf whose daily limit is 0 doesn't block the exchange.
    offerExchange(this.offer, {
      mayBeUnlimited: true,
      onLack: () => kl.POPLAYER_MGR?.showGoldNotEnough({}),
      onDone: () => this.close(),
    });
  }

  /** What else the server wants to show has waited for this. */
  override onDestroy() {
    // Tied to the end of the screen, so it is sent after an exchange and after a plain close
    // alike.
    EventMgr.emit(EventDefs.Global.ctrl_point_pop_show);
  }
}
