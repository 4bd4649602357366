/*
 * Offers the ad card for sale and starts its purchase. The node begins invisible; updateUI asks
 * for the price list, whose answer arrives as an event, and onMenu keeps the fitting item, fills
 * in the labels and reveals the card. A tap before that does nothing. When the answer holds no
 * fitting item, an event says so and the card stays hidden.
 */
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import { yuan } from "../../core/utils/money";
import { Component, Label } from "../../engine";
import { EMagicFid, IN_DAYS } from "../../wire/items";
import type { ChargeMenuItemInfo, RespChargeMenuItemList } from "../../wire/messages";
import { EChargeSceneID, EDepositeReqType } from "../../wire/shop";
import { reportSale, sell } from "../offers/sell";

const { Charge, Magic } = EventDefs;
const { eBuyItemMenu } = EDepositeReqType;
const { eFid_AD_Card } = EMagicFid;

/** What the messages call a day; everything else is an hour. */
const DAYS: readonly number[] = [1, IN_DAYS];

const SELLER = "video_ad_card_charge";
const OPTIONS = {
  type: eBuyItemMenu,
  scene: EChargeSceneID.eVideoAdCardCharge,
  param1: eFid_AD_Card,
  offText: "IOS暂不支持充值",
};

/** By how much the panel is wider for it. */
const ROOM = 304;

/** Which screen offers the card, as reports say it. */
export const VideoAdCardWay = {
  unknow: 0,
  adRewardDaily: 1,
  videoAdLose: 2,
  videoAdWin: 3,
  videoLoseIncentiveFund: 4,
  videoWinSurprise: 5,
} as const;
type Way = (typeof VideoAdCardWay)[keyof typeof VideoAdCardWay];

/** Sells the card that spares its owner the videos, beside an offer that needs one. Nothing shows before its price. */
export class VideoAdCard extends Component {
  /**
   * Goes into each report, so updateUI sets it before it asks for the price list.
   */
  private byWay: Way = VideoAdCardWay.unknow;
  private offer: ChargeMenuItemInfo | undefined;
  /**
   * True from the start, so takeRoom(true) changes nothing unless takeRoom(false) has narrowed the
   * panel before.
   */
  private hasRoom = true;

  override onLoad() {
    this.node.opacity = 0;
    this.at("bg_btn").active = false;
  }

  override onEnable() {
    listen(this, {
      [Charge.charge_menu_list]: (answer) => this.onMenu(answer),
      [Magic.buy_video_ad_card]: () => {
        reportSale(SELLER, "success", this.facts);
        EventMgr.emit(Magic.buy_video_ad_card_merge_result);
      },
    });
  }

  updateUI({ byWay }: { byWay: Way }) {
    this.byWay = byWay;
    // Nothing is returned here: the answer comes as Charge.charge_menu_list and ends in onMenu.
    kl.NET.DEPOSITE_PROXY.buyMagicChargeReq(0, eFid_AD_Card);
  }

  clickBtnCharge() {
    const { offer } = this;
    if (!offer) return;
    EventMgr.emit(Charge.ad_reward_daily_click_buy);
    sell(SELLER, offer, OPTIONS, this.facts);
  }

  /** Without the card the panel closes up around what is left. */
  takeRoom(hasRoom: boolean) {
    const { parent: panel } = this.node;
    // The changes below are relative, so repeating the same wish would move everything a second
    // time.
    if (hasRoom === this.hasRoom || !panel) return;
    this.hasRoom = hasRoom;
    // When the room goes, the panel loses 304 in width, and both children move by 304 / 2 + 8 =
    // 160 to the right. When it comes back they move 160 to the left, which restores the old
    // places exactly.
    const wider = hasRoom ? ROOM : -ROOM;
    panel.width += wider;
    for (const name of ["goods", "btn_take"]) panel.child(name)!.x -= wider / 2 + 8 * Math.sign(wider);
  }

  private onMenu({ reqType, menuItemList }: RespChargeMenuItemList) {
    // The first fitting offer stays. An answer without one leaves the field undefined, so a later
    // answer can still fill it.
    if (this.offer) return;
    this.offer = reqType === eBuyItemMenu ? menuItemList.find(({ showOrder }) => showOrder === 0) : undefined;
    if (!this.offer) return EventMgr.emit(Magic.not_video_ad_card);
    this.takeRoom(true);
    const { money, magicInfo } = this.offer;
    const unit = DAYS.includes(magicInfo?.expireType ?? 0) ? "天" : "小时";
    this.part("remark", Label).text = `可领${magicInfo?.expire ?? 0}${unit}`;
    this.part("bg_btn/txt", Label).text = `￥${yuan(money)}`;
    this.at("bg_btn").active = true;
    this.node.opacity = 255;
    reportSale(SELLER, "show", this.facts);
  }

  /**
   * Worked out anew for each report, so the gold is that of the moment. Without an offer, money
   * and cash count as 0.
   */
  private get facts() {
    const { money = 0, cash = 0 } = this.offer ?? {};
    return [this.byWay, kl.DATACENTER.USER_DATA.gold, money, cash];
  }
}
