import type { GoldOffer } from "../../common/offers/gold";
import { OfferScreen } from "../../common/offers/OfferScreen";
import type { Facts, SaleOptions } from "../../common/offers/sell";
import { ask } from "../../core/ask";
import { EventMgr } from "../../core/EventMgr";
import type { ChargeMenuItemInfo, RespChargeMenuItemList } from "../../wire/messages";
import type { RequestName } from "../../wire/requests";
import type { ListKey } from "../offerLists";

/** By then a new day has begun for the server as well. */
const RENEWAL_SECONDS = 4;

/**
 * Sells what the server lists for an occasion. The offer lies hidden in the layout until the list is there, and always
 * shows the newest one.
 */
export abstract class ListedOffers extends OfferScreen {
  protected abstract readonly listKey: ListKey;
  protected offers: readonly ChargeMenuItemInfo[] = [];
  /** What the list says beside its offers. */
  protected param = "";
  /** What the player has tapped last. */
  protected wanted: ChargeMenuItemInfo | undefined;

  /** Sends for the list. */
  protected abstract askForList(): RequestName | undefined;
  /** Whether the layout has a place for each offer. */
  protected abstract get isComplete(): boolean;
  protected abstract get isSoldOut(): boolean;
  /** Writes the offers into the layout. */
  protected abstract show(): void;

  override onEnable() {
    super.onEnable();
    EventMgr.on(this.listKey, this.take, this);
    this.life.atEnd(() => EventMgr.off(this.listKey, this.take, this));
  }

  /** What is offered for want of gold comes with its screen. */
  override updateUI(data: GoldOffer) {
    super.updateUI(data);
    const { menuItemList: list } = data;
    if (list?.menuItemList.length) this.take(list);
    else this.fetch();
  }

  /** Without a list there is nothing to stay open for. */
  private async fetch() {
    const { answer } = await ask({
      answer: this.listKey,
      send: () => this.askForList(),
    });
    if (!answer) this.close();
  }

  /** What has opened by itself goes by itself when nothing of it can be bought. */
  protected take({ menuItemList, param }: RespChargeMenuItemList) {
    this.offers = menuItemList;
    this.param = param;
    if (!this.isComplete || (this.from && this.isSoldOut)) return this.clickBtnClose();
    const isNew = !this.node.child("offer")?.active;
    if (isNew) this.unfold();
    this.show();
    if (isNew) this.report("show");
  }

  /** When other offers take the place of these. */
  protected renew() {
    this.scheduleOnce(() => this.askForList(), RENEWAL_SECONDS);
  }

  /** Whatever has kept the player from buying, he sees what can be bought now. */
  protected async buy(offer: ChargeMenuItemInfo | undefined, options: SaleOptions, facts?: Facts) {
    if (!offer?.menuItemID) return;
    this.wanted = offer;
    if (!(await this.sell(offer, options, facts)) && this.isValid) this.askForList();
  }

  /** The node of the offer. It bears the name "offer" as soon as it shows. */
  protected get look() {
    return "offer";
  }

  protected unfold() {
    const offer = this.at(this.look);
    Object.assign(offer, { name: "offer", active: true });
    this.showZoomAnim(offer.child("body"));
  }
}
