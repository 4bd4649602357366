/*
 * Offers one or two packs of gold and closes when the player has bought, declines, or nothing is
 * on offer. updateUI takes the list from the caller or asks for one, and show hands each offer to
 * its cell. A cell reports a tap through an event, and the facts kept from it go into the success
 * report. Both charge_succ and a purchase notice for one of SCENES end the dialog.
 */
import { askForGold, type GoldOffer } from "../../common/offers/gold";
import { type Facts, reportSale } from "../../common/offers/sell";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import { PopDialogComponent } from "../../core/popups/PopDialogComponent";
import { EStoreGoldFrom } from "../../core/TypeDefs";
import { isNoChargeFunction } from "../../core/utils/charging";
import { RichText } from "../../engine";
import { isPurchase } from "../../net/items/notice";
import type { ChargeMenuItemInfo } from "../../wire/messages";
import { EChargeSceneID } from "../../wire/shop";
import { GoldNotEnoughItem, Side } from "./GoldNotEnoughItem";
import { leastGold, NO_GOLD } from "./texts";

const { Charge, Magic } = EventDefs;
const Scene = EChargeSceneID;
const SELLER = "gold_notenough";

/**
 * sceneOf in GoldNotEnoughItem yields the first four. A purchase notice for a scene outside this
 * list leaves the dialog open.
 */
const SCENES = [
  Scene.eGameGoldNotEnoughLeft,
  Scene.eGameGoldNotEnoughRight,
  Scene.eHallGoldNotEnoughLeft,
  Scene.eHallGoldNotEnoughRight,
  Scene.eFastChargeByService,
];

interface ShortOfGold extends GoldOffer {
  fromSource?: EStoreGoldFrom;
}

/** One or two packs of gold for a player who lacks it for a zone, a match or an exchange. */
export class GoldNotEnough extends PopDialogComponent {
  private data: ShortOfGold = {};
  private offers: readonly ChargeMenuItemInfo[] = [];
  /** What the player has tapped last. */
  private tapped: Facts = [];

  override onEnable() {
    listen(this, {
      // The cell emits this before it starts the sale, so the facts are in place when the success
      // comes.
      [Charge.gold_notenough_click_item]: (facts) => {
        this.tapped = facts;
      },
      // The gold comes by itself, and nobody has asked for a second pack.
      [Charge.charge_succ]: () => this.succeed(),
      [Magic.magic_notify]: (notice) => {
        if (isPurchase(notice, SCENES)) this.succeed();
      },
    });
  }

  /**
   * Tries the cheapest answer first: no charging at all, then a list that came with the data, and
   * a request only when there is none.
   */
  async updateUI(data: ShortOfGold) {
    this.data = data;
    const { menuItemList: list, zoneInfo } = data;
    if (isNoChargeFunction()) return this.refuse();
    this.at("body/least").active = !!zoneInfo;
    if (zoneInfo) this.part("body/least/txt", RichText).text = leastGold(zoneInfo, "#ffffff");
    if (list?.menuItemList.length) return this.show(list.menuItemList);
    // Kept from before the request to compare with afterwards. With 500 here and 2500 after the
    // wait, gold has arrived and the dialog closes without a toast.
    const { gold } = kl.DATACENTER.USER_DATA;
    const { menuItemList: offers = [] } = (await askForGold(zoneInfo)) ?? {};
    // The dialog may have been destroyed during the wait, and its nodes must not be touched then.
    if (!this.isValid) return;
    if (offers.length) this.show(offers);
    // Who holds a times card or a pass gets what he has paid for before.
    else if (kl.DATACENTER.USER_DATA.gold > gold) this.close();
    else this.refuse();
  }

  clickBtnClose() {
    // Before any offer is shown, both item IDs in these facts are 0.
    reportSale(SELLER, "close", this.facts);
    this.close();
  }

  /** There is nothing to buy. */
  private refuse() {
    kl.POPLAYER_MGR?.showToast(NO_GOLD);
    this.close();
  }

  /** A single one stands in the middle. */
  private show(offers: readonly ChargeMenuItemInfo[]) {
    // Must be set before the report below, since facts reads the item IDs from it.
    this.offers = offers;
    const [first, second] = offers;
    // With offers A and B, A goes left and B right. With A alone the left cell stays hidden and A
    // takes the right one.
    if (second) this.showPack("left", Side.left, first);
    this.showPack("right", second ? Side.right : Side.alone, second ?? first);
    reportSale(SELLER, "show", this.facts);
  }

  private showPack(name: string, side: Side, offer: ChargeMenuItemInfo | undefined) {
    if (!offer) return;
    const { zoneInfo, fromSource = EStoreGoldFrom.eDefault } = this.data;
    const cell = this.at(`body/goods/${name}`);
    cell.active = true;
    // The line "least" is centred in the layout, so its x serves as the middle even while it is
    // hidden.
    if (side === Side.alone) cell.x = this.at("body/least").x;
    cell.get(GoldNotEnoughItem)!.updateItem({
      side,
      offer,
      zoneAdaptID: zoneInfo?.zoneAdaptID ?? 0,
      fromSource,
    });
  }

  private succeed() {
    // These are the facts of the tapped pack, not those of the whole dialog, and they are empty if
    // nothing was tapped.
    reportSale(SELLER, "success", this.tapped);
    this.close();
  }

  /**
   * The order is zone, source, first item and second item, with 0 for a missing zone or item.
   */
  private get facts(): Facts {
    const { zoneInfo, fromSource = EStoreGoldFrom.eDefault } = this.data;
    const [first, second] = this.offers;
    return [zoneInfo?.zoneAdaptID ?? 0, fromSource, first?.menuItemID ?? 0, second?.menuItemID ?? 0];
  }
}
