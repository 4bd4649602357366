import { EventDefs } from "../../core/EventDefs";
import { listen } from "../../core/listen";
import { isPurchase } from "../../net/items/notice";
import type { ChargeMenuItemInfo, UseMagicNotify } from "../../wire/messages";
import { LoginPopDialogComponent } from "./LoginPopDialogComponent";
import { type Facts, reportSale, type SaleOptions, type Seller, type Step, sell } from "./sell";

/** Sells something for money. It goes as soon as the goods are there, or the player goes on without them. */
export abstract class OfferScreen extends LoginPopDialogComponent {
  /** By which reports know its sales, if they are told of them. */
  protected abstract readonly seller: Seller | undefined;
  /** The goods come with one of these. */
  protected abstract readonly scenes: readonly number[];
  protected abstract get facts(): Facts;
  /** What was reported of the last purchase that the player has begun. */
  private sold: Facts | undefined;

  override onEnable() {
    this.awaitGoods();
  }

  protected awaitGoods() {
    listen(this, { [EventDefs.Magic.magic_notify]: (notice) => this.onUserMagicNotify(notice) });
  }

  clickBtnClose() {
    this.report("close");
    this.close();
  }

  onUserMagicNotify(notice: UseMagicNotify) {
    if (isPurchase(notice, this.scenes)) this.succeed();
  }

  protected succeed() {
    this.report("success", this.sold);
    this.close();
  }

  /** Says whether the goods are there. */
  protected sell(offer: ChargeMenuItemInfo, options: SaleOptions, facts = this.facts): Promise<boolean> {
    this.reportPopUp("buy");
    this.sold = facts;
    return sell(this.seller, offer, options, facts);
  }

  protected report(step: Step, facts = this.facts) {
    reportSale(this.seller, step, facts);
  }
}
