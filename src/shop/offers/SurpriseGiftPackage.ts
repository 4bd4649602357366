/*
 * Fills the screen of one pack from the common data, sells it, and closes when a new list no
 * longer begins with that pack. The pack is taken over once, when the instance is made; onLoad
 * dresses the screen by its price, and the listener set in onEnable compares later lists with it.
 * What the screen was opened with is kept by updateUI, because close needs it to decide whether
 * waiting offers are dropped.
 */
import { ChargeBtn } from "../../common/offers/ChargeBtn";
import type { GoldOffer } from "../../common/offers/gold";
import { OfferScreen } from "../../common/offers/OfferScreen";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import { Digits, Label, type PictureName, Sprite } from "../../engine";
import { EChargeSceneID, EDepositeReqType } from "../../wire/shop";

const { eSurpriseGiftPackage: type } = EDepositeReqType;
const { eSurpriseGiftPackage: scene } = EChargeSceneID;

interface Tier {
  /**
   * The price in hundredths of a yuan, compared exactly with the money of the offer.
   */
  fen: number;
  gold: PictureName;
  title: PictureName;
}

/** How the pack looks at each price; at others as at the last one. */
const TIERS: readonly Tier[] = [
  { fen: 100, gold: "icons/goods-gold-3", title: "offers/title-newcomer" },
  { fen: 600, gold: "icons/goods-gold-5", title: "offers/title-gift" },
  { fen: 1200, gold: "icons/goods-gold-7", title: "offers/title-surprise" },
  { fen: 6800, gold: "icons/goods-gold-7", title: "offers/title-starter" },
  { fen: 12_800, gold: "icons/goods-gold-8", title: "offers/title-tycoon" },
];

/** The first pack of a surprise, alone on its screen. It goes when another one is the first. */
export class SurpriseGiftPackage extends OfferScreen {
  protected override readonly seller = undefined;
  protected override readonly scenes = [scene];
  protected override readonly facts = [];
  /**
   * Stays the same pack for the life of the screen, even when the common data change. The listener
   * in onEnable relies on that.
   */
  private readonly offer = kl.DATACENTER.COMMON_DATA.chargeMenuInfoSurpriseGift;
  private opening: GoldOffer = {};

  override onLoad() {
    const { offer } = this;
    // Without a pack there is nothing to fill in. The methods below check for it again.
    if (!offer) return this.close();
    const { cash, money, regularMoney } = offer;
    // 1200 finds the third tier; 700 finds none and takes the last. The list is never empty, so
    // at(-1) has a value.
    const { gold, title } = TIERS.find(({ fen }) => fen === money) ?? TIERS.at(-1)!;
    this.part("body/ribbon/title", Sprite).picture = title;
    this.part("body/goods/heap/icon", Sprite).picture = gold;
    this.part("body/goods/total", Digits).text = cash < TEN_THOUSAND ? String(cash) : inTenThousands(cash);
    this.part("body/btn_charge", ChargeBtn).updateBtn(offer);
    this.part("body/btn_charge/price", Label).text = `特惠价：${Math.round(money / 100)}元`;
    this.part("body/btn_charge/price_original", Label).text = `原价：${Math.round(regularMoney / 100)}元`;
  }

  override onEnable() {
    super.onEnable();
    listen(this, {
      // An empty list closes the screen too: first is then undefined and its id differs from that
      // of the pack.
      [EventDefs.Charge.charge_surprise_gift_list]: ({ menuItemList: [first] }) => {
        if (first?.menuItemID !== this.offer?.menuItemID) this.close();
      },
    });
  }

  override updateUI(data: GoldOffer) {
    super.updateUI(data);
    this.opening = data;
  }

  async clickCharge() {
    if (!this.offer) return;
    const isThere = await this.sell(this.offer, { type, scene, offText: "IOS暂不支持充值" });
    // If the sale came to nothing, the list is asked for again. The screen may have closed during
    // the wait, hence isValid.
    if (!isThere && this.isValid) kl.NET.DEPOSITE_PROXY.surpriseGiftPackageChargeReq();
  }

  /** After it nothing else is offered that has waited for the player. */
  override close() {
    // Before updateUI has run, opening is an empty object, so closing from then on clears nothing.
    const { zoneInfo, menuItemList } = this.opening;
    if (zoneInfo && menuItemList) kl.DATACENTER.GAME_DATA.clearGamePopInfo();
    super.close();
  }
}

const TEN_THOUSAND = 10_000;
/**
 * Whole units, rounded: 60 000 gives 6万 and 14 000 gives 1万.
 */
const inTenThousands = (gold: number) => `${Math.round(gold / TEN_THOUSAND)}万`;
