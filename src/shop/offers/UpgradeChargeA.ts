/*
 * Sells two packs of gold at one of three moments and shows the month card beside them while the
 * player has no valid one. The terms tell for a moment which type and scene a purchase carries,
 * and for two of them how the list is asked for. The packs come from the offers on that list,
 * whereas the card is bought through an item made on the spot. A notice of either purchase ends
 * the screen with success.
 */
import { create } from "@bufbuild/protobuf";
import { PopUpMgr } from "../../common/offers/PopUpMgr";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { PrefabConf } from "../../core/PrefabConf";
import { Layout } from "../../engine";
import { fidOf, isPurchase } from "../../net/items/notice";
import { EMagicFid } from "../../wire/items";
import { ChargeMenuItemInfoSchema, type UseMagicNotify } from "../../wire/messages";
import { EChargeSceneID, EDepositeReqType } from "../../wire/shop";
import { MonthCardCell } from "./MonthCardCell";
import { PackChoice } from "./PackChoice";

const { eBuyItemMenu, eChargeDailySup2, eChargeGodSup2, eFastChargeList } = EDepositeReqType;
const { eFid_MONTH_Card } = EMagicFid;
const Scene = EChargeSceneID;

/**
 * In the order of the offers: item_bg_1 shows offers[0], and its button in the prefab sends "0".
 * Changing one side alone would sell another pack than the one shown.
 */
const PACKS = ["item_bg_1", "item_bg_2"];
/**
 * The same 18 as in the prefab, to which show returns when the card is visible.
 */
const GAP = 18;

/** Two packs of gold, and beside them the month card for who has none. */
export class UpgradeChargeA extends PackChoice {
  /** Between the packs when they stand alone. */
  spacingX = 100;

  protected override readonly seller = "upgrade_charge_a";
  protected override readonly popUp = "upgrade_charge_a";
  protected override readonly listKey = EventDefs.Charge.upgrade_charge_a_menu_rsp;
  protected override readonly terms = {
    daily: {
      type: eChargeDailySup2,
      scene: Scene.eUpgradeChargeADailySup,
      askForList: () => kl.NET.DEPOSITE_PROXY.upgradeChargeADailySupReq(),
    },
    windfall: {
      type: eChargeGodSup2,
      scene: Scene.eUpgradeChargeAGodSup,
      askForList: () => kl.NET.DEPOSITE_PROXY.upgradeChargeAGodSupReq(),
    },
    short: { type: eFastChargeList, scene: Scene.eUpgradeChargeGoldNotEnough },
  };

  clickBtnBuyMonthCard() {
    // The card is not among this.offers, so the item is built here and carries just the id from
    // the card's data.
    const menuItemID = kl.DATACENTER.USER_DATA.getUserMonthCardInfo()?.chargeMenuId;
    this.buy(create(ChargeMenuItemInfoSchema, { menuItemID }), {
      ...{ type: eBuyItemMenu, scene: Scene.eDailySupMonthCard, bankID: 0, param1: eFid_MONTH_Card },
      offText: "IOS暂不支持充值",
    });
  }

  clickBtnMonthCardMore() {
    // Stops the row of pop-ups before the month card's own screen opens, and reports the leaving
    // as "jump".
    PopUpMgr.instance.stopPop();
    kl.POPLAYER_MGR?.open(PrefabConf.Hall.month_card, {});
    this.reportPopUp("jump");
  }

  /** The month card may also have been bought on its own screen. */
  override onUserMagicNotify(notice: UseMagicNotify) {
    // For a card the notice's own scene is handed over as the accepted one, so the scene cannot
    // rule it out. Other goods have to come from the scenes of this screen.
    const isCard = fidOf(notice.info) === eFid_MONTH_Card;
    if (isPurchase(notice, isCard ? [notice.chargeSceneID] : this.scenes)) this.succeed();
  }

  /**
   * Two offers are needed, since show reads one for each name in PACKS without checking. Further
   * ones are left unused.
   */
  protected override get isComplete() {
    return this.offers.length >= PACKS.length;
  }

  protected override readonly isSoldOut = false;

  protected override show() {
    for (const [index, name] of PACKS.entries()) this.showPack(name, this.offers[index]!);
    const { USER_DATA } = kl.DATACENTER;
    const hasCard = USER_DATA.isMonthCardValid();
    this.at("offer/body/goods/month_card").active = !hasCard;
    // Set both ways, as show may run again after the player's card has changed: 100 without the
    // card, 18 with it.
    this.part("offer/body/goods", Layout).spacingX = hasCard ? this.spacingX : GAP;
    const card = USER_DATA.getUserMonthCardInfo();
    // With no data about the card its cell is visible but stays as it was.
    if (!hasCard && card) this.part("offer/body/goods/month_card", MonthCardCell).show(card);
    this.showLeastGold();
  }
}
