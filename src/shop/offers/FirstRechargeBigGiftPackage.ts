/*
 * Sells packs of gold in up to three levels, for a first purchase or, in the same layout, as a
 * surprise. The flag isSurprise decides which list, level names, request and scene are used, and
 * whether there is an end. Lists lie in COMMON_DATA; events only say that one has come, and
 * showOffers then reads it and builds the tabs. The chosen tab runs setContent, which fills the
 * panel and keeps the offer that clickBtnCharge sells. If no pack is left to show, the screen
 * closes.
 */
import { ChargeBtn } from "../../common/offers/ChargeBtn";
import { askForDetails, type GoldOffer } from "../../common/offers/gold";
import { OfferFrame } from "../../common/offers/OfferFrame";
import { OfferScreen } from "../../common/offers/OfferScreen";
import type { Facts } from "../../common/offers/sell";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import { EStoreGoldFrom } from "../../core/TypeDefs";
import { exchangeMoneyNum } from "../../core/utils/money";
import { percent } from "../../core/utils/numbers";
import { AwardItem, goldPicture } from "../../core/widgets/AwardItem";
import { Tabs } from "../../core/widgets/Tabs";
import { Digits, Label, type PictureName, Sprite } from "../../engine";
import type { ChargeMenuItemInfo, MagicCountInfo } from "../../wire/messages";
import { EChargeSceneID, EDepositeReqType } from "../../wire/shop";

const { Charge } = EventDefs;
const { eFirstRechargeBigGiftPackage, eSurpriseGiftPackage } = EDepositeReqType;
const Scene = EChargeSceneID;

interface Packages extends GoldOffer {
  /** For the first purchase unless given. */
  reqType?: number;
  fromSource?: EStoreGoldFrom;
}

/**
 * The look of one tab: its text, and the title that the ribbon takes while it is chosen.
 */
interface Level {
  text: string;
  title: PictureName;
}

/** By `showOrder`, from 1 on. */
const FIRST: readonly Level[] = [
  { text: "新人助力", title: "offers/title-newcomer" },
  { text: "超值启动", title: "offers/title-starter" },
  { text: "富豪礼包", title: "offers/title-tycoon" },
];
/**
 * The three surprises differ in their text but share one title.
 */
const SURPRISES: readonly Level[] = ["小惊喜", "大惊喜", "超级惊喜"].map((text) => ({
  text,
  title: "offers/title-surprise",
}));

/** Three levels of packs for a player's first purchase, while that is new. Later come those of a surprise. */
export class FirstRechargeBigGiftPackage extends OfferScreen {
  protected override readonly seller = "first_recharge_big_giftpackage";
  protected override readonly popUp = "first_charge";
  protected override readonly scenes = [
    Scene.eOfferByService,
    Scene.eFirstRechargeByService,
    Scene.eSurpriseGiftPackage,
    Scene.eFirstRechargeBigGiftPackage,
  ];
  /**
   * What the screen was opened with. It is kept because facts and succeed() need it later.
   */
  private opening: Packages = {};
  /**
   * Set from the request at opening, and later only ever turned on, when the server ends the first
   * purchase.
   */
  private isSurprise = false;
  /** The one on show. */
  private offer: ChargeMenuItemInfo | undefined;

  override onEnable() {
    super.onEnable();
    listen(this, {
      // Each list event is ignored in the other mode. A late list for the first purchase must not
      // rebuild the tabs of a surprise.
      [Charge.first_recharge_big_gift_package]: () => this.isSurprise || this.showOffers(),
      [Charge.charge_surprise_gift_list]: () => this.isSurprise && this.showOffers(),
      [Charge.first_recharge_big_gift_package_reagain]: () => this.surprise(),
    });
  }

  override updateUI(data: Packages) {
    super.updateUI(data);
    this.opening = data;
    // With no reqType this is false, which makes the first purchase the default.
    this.isSurprise = data.reqType === eSurpriseGiftPackage;
    this.showOffers();
    // showOffers closes the screen when there is nothing to offer, and a screen that was not seen
    // is not reported.
    if (this.isValid) this.report("show");
  }

  async clickBtnCharge() {
    if (!this.offer) return;
    const options = { type: this.reqType, scene: this.scene, offText: "IOS暂不支持充值" };
    // When nothing was sold and the screen is still open, a fresh list is asked for. The answer
    // comes through the events in onEnable, not from this call.
    if (!(await this.sell(this.offer, options)) && this.isValid) this.askForOffers();
  }

  /** Nothing of what waited for the player is offered to him after that. */
  protected override succeed() {
    const { zoneInfo, menuItemList } = this.opening;
    // Both must have come with the opening. A screen opened in another way leaves the waiting
    // offer in the game data.
    if (zoneInfo && menuItemList) kl.DATACENTER.GAME_DATA.clearGamePopInfo();
    super.succeed();
  }

  protected override get facts(): Facts {
    const { fromSource = EStoreGoldFrom.eDefault } = this.opening;
    // The order is fixed, as the values carry no names. Without a chosen offer the id is 0.
    return [this.reqType, kl.DATACENTER.USER_DATA.gold, this.offer?.menuItemID ?? 0, fromSource];
  }

  private get reqType() {
    return this.isSurprise ? eSurpriseGiftPackage : eFirstRechargeBigGiftPackage;
  }

  private get scene() {
    return this.isSurprise ? Scene.eSurpriseGiftPackage : Scene.eFirstRechargeBigGiftPackage;
  }

  /** The server has no first purchase for this player any more. */
  private surprise() {
    // The flag must change first, because showOffers picks the list, the levels and the clock by
    // it.
    this.isSurprise = true;
    this.showOffers();
  }

  private askForOffers() {
    const { DEPOSITE_PROXY } = kl.NET;
    if (this.isSurprise) DEPOSITE_PROXY.surpriseGiftPackageChargeReq();
    else DEPOSITE_PROXY.firstRechargeBigGiftPackageReq();
  }

  /** Begins with the one that the server has chosen. A newer list leaves the player with his own choice. */
  private showOffers() {
    const { COMMON_DATA } = kl.DATACENTER;
    // List and index belong together, so both are taken from the same mode.
    const [offers, index] = this.isSurprise
      ? [COMMON_DATA.chargeMenuInfoSurpriseGiftList, COMMON_DATA.chargeMenuInfoSurpriseGiftIndex]
      : [COMMON_DATA.firstRechargeBigGiftPackageList, COMMON_DATA.firstRechargeBigGiftPackageIndex];
    const levels = this.isSurprise ? SURPRISES : FIRST;
    const entries = offers.flatMap((offer) => {
      // showOrder counts from 1, so 2 gives the second level. With 0 or 4 there is no level, and
      // the offer gets no tab.
      const level = levels[offer.showOrder - 1];
      return level ? [{ ...level, offer }] : [];
    });
    // The player's own choice is matched by id, as a newer list may hold other objects. The
    // server's index counts in the full list, so it is turned into an offer first: with showOrder
    // 4, 1, 2 and index 2, that offer is only second among the entries.
    const chosen =
      entries.find(({ offer }) => offer.menuItemID === this.offer?.menuItemID) ??
      entries.find(({ offer }) => offer === offers[index]) ??
      entries[0];
    // Reached when the list is empty or none of its offers has a level.
    if (!chosen) return this.close();
    const tabs = this.part("body/tabs", Tabs<(typeof entries)[number]>);
    // The tabs must have their entries before one of them can be chosen.
    tabs.show(entries, (entry) => this.setContent(entry));
    tabs.choose(chosen);
    this.watchClock();
  }

  private setContent({ offer, title }: Level & { offer: ChargeMenuItemInfo }) {
    // Set before anything else, since the button sells this offer and showDetails compares with it
    // after its wait.
    this.offer = offer;
    this.part("body/ribbon/title", Sprite).picture = title;
    this.part("body/goods/icon", Sprite).picture = goldPicture(offer.cash);
    this.part("body/goods/lb_gold", Digits).text = exchangeMoneyNum(offer.cash);
    // The tag is hidden at a discount of 0, so the text written below is seen only with a real
    // rebate.
    this.at("body/goods/bg_label_fanli").active = offer.discount > 0;
    this.part("body/goods/bg_label_fanli/txt", Label).text = `返利${percent(offer.discount)}`;
    this.part("body/btn_charge", ChargeBtn).updateBtn(offer);
    this.showMagic(offer.exSubMagicList);
    // Details cost a request, so they are asked for only when the list names no extras. Until they
    // come, the row stays empty.
    if (offer.exSubMagicList.length === 0) this.showDetails(offer);
  }

  /** Lists may leave out what comes with the gold. */
  private async showDetails(offer: ChargeMenuItemInfo) {
    const details = await askForDetails(offer, this.reqType);
    // The player may have closed the screen or chosen another tab during the wait. An answer for
    // an offer no longer on show is dropped, or it would put its items under the wrong pack.
    if (details && this.isValid && this.offer === offer) this.showMagic(details.exSubMagicList);
  }

  private showMagic(items: readonly MagicCountInfo[]) {
    const row = this.at("body/goods/magic_panel");
    // The row is used again for each tab, so the tiles of the last one go first. An empty list
    // leaves it bare.
    row.removeAllChildren();
    for (const item of items) row.addChild(this.template("ndMagicItem")).get(AwardItem)!.show(item);
  }

  /** A surprise has no end. */
  private watchClock() {
    const { COMMON_DATA } = kl.DATACENTER;
    const { ms, st } = COMMON_DATA.firstRechargeBigGiftRemainTime;
    // The end is the start plus the duration: st 1000 and ms 500 give 1500. A surprise passes
    // undefined in place of an end.
    this.part("", OfferFrame).standUntil(this.isSurprise ? undefined : st + ms, () => {
      // The shared list is emptied before closing, so that packs whose time is up do not stay
      // there for the next opening.
      COMMON_DATA.firstRechargeBigGiftPackageList = [];
      this.close();
    });
  }
}
