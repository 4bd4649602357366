/*
 * Shows one card at a time and lets the player buy it, take the day's award or switch to the
 * other. What is shown hangs on `kind`: the record and the terms are looked up by it at each
 * drawing, so a switch is a new `kind` and another draw. The buy and receive handlers alter no
 * field here; the picture follows when a notice of arriving items comes in or a new day begins.
 */
import { create } from "@bufbuild/protobuf";
import { eachDay } from "../../common/eachDay";
import { claimBonus } from "../../common/offers/claimBonus";
import { LoginPopDialogComponent } from "../../common/offers/LoginPopDialogComponent";
import { PlayerHead } from "../../common/players/PlayerHead";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import { EPopUpScene } from "../../core/TypeDefs";
import { isNoChargeFunction } from "../../core/utils/charging";
import { AwardItem } from "../../core/widgets/AwardItem";
import { Label, Layout, Sprite } from "../../engine";
import { fidOf } from "../../net/items/notice";
import { CARD_KINDS, type CardKind } from "../../net/records/privilegeCards";
import { CAME, EMagicFid } from "../../wire/items";
import { ChargeMenuItemInfoSchema, type UseMagicNotify, type UserMYCardInfo } from "../../wire/messages";
import { EChargeSceneID, EDepositeReqType } from "../../wire/shop";
import { cardPrice } from "../cardPrice";
import { tryOn } from "../tryOn";
import { type Piece, piecesADay, piecesAtOnce } from "./pieces";
import { TERMS } from "./terms";

/** Of more than these the pieces stand closer together. */
const FEW = 3;

/** Sells the month card and the year card, and gives their holders what there is each day. */
export class MonthCard extends LoginPopDialogComponent {
  protected override readonly popUp = "mycard_sale";
  /**
   * Chosen while the component is being built, so onLoad can rely on it. Later clickBtnOther alone
   * changes it.
   */
  private kind = firstCard();

  override onLoad() {
    // Without a record for the card there is nothing to draw, so the dialog closes before the
    // daily redraw is set up.
    if (!this.card) return this.close();
    this.draw();
    eachDay(this, () => this.draw());
  }

  override onEnable() {
    listen(this, { [EventDefs.Magic.magic_notify]: (notice) => this.onMagicNotify(notice) });
  }

  clickBtnBuy() {
    // A missing card and a missing or zero menu id end alike: a line in the console, no report and
    // no order.
    const menuItemID = this.card?.chargeMenuId;
    if (!menuItemID) return console.info("tabo-h5 : MonthCard chargeMenuId missing");
    this.reportPopUp("buy");
    return kl.NET.DEPOSITE_PROXY.buy(create(ChargeMenuItemInfoSchema, { menuItemID }), {
      type: EDepositeReqType.eBuyItemMenu,
      scene: EChargeSceneID.eMonthCard,
      bankID: 0,
      param1: TERMS[this.kind].fid,
      offText: "IOS暂不支持充值",
    });
  }

  clickBtnReceive() {
    if (this.card?.dailyRecept) return kl.POPLAYER_MGR?.showToast("今天已领取");
    const { award } = TERMS[this.kind];
    return claimBonus(() => kl.NET.OTHERMSG_PROXY.otherBonusReq(award));
  }

  clickBtnOther() {
    this.kind = TERMS[this.kind].other;
    this.draw();
  }

  clickBtnClose() {
    this.close();
  }

  /** A screen that has opened by itself closes by itself once the player has got something. */
  private onMagicNotify({ eventType }: UseMagicNotify) {
    if (eventType !== CAME) return;
    // Drawn before the test for closing, so a dialog that the player opened himself stays and
    // shows its new state.
    this.draw();
    if (this.from !== EPopUpScene.eUserClick) this.close();
  }

  private get card() {
    return kl.DATACENTER.USER_DATA.getCardInfo(this.kind);
  }

  private draw() {
    const { card, kind } = this;
    if (!card) return;
    const isValid = kl.DATACENTER.USER_DATA.isCardValid(kind);
    this.part("body/ribbon/title", Sprite).picture = TERMS[kind].title;
    this.drawGoods(card, isValid);
    this.drawPrivileges(card, isValid);
    this.drawButtons(card, isValid);
  }

  private drawGoods(card: UserMYCardInfo, isValid: boolean) {
    // The goods of the purchase turn grey as soon as the card is valid. The daily ones need both
    // conditions: without a valid card they keep their colour, even if dailyRecept is set.
    this.lay("bought", piecesAtOnce(card, TERMS[this.kind].days), isValid);
    this.lay("daily", piecesADay(card), isValid && card.dailyRecept);
    // The gap goes by the length of the record's list, not by the tiles laid: 3 entries give 16, 4
    // give 10.
    this.part("body/bought/goods", Layout).spacingX = card.receptMagicCountInfo.length > FEW ? 10 : 16;
  }

  private lay(part: "bought" | "daily", pieces: readonly Piece[], isTaken: boolean) {
    const list = this.at(`body/${part}/goods`);
    // The old tiles go first, since a switch, a notice or a new day draws again and would
    // otherwise add a second set.
    list.removeAllChildren();
    for (const { item, text, picture } of pieces) {
      const tile = list.addChild(this.template("goods")).get(AwardItem)!;
      // Comes before the lines below, so that their picture and text have the last word. A piece
      // without a picture keeps the icon as it is after this call.
      tile.show(item);
      const icon = tile.part("award/icon", Sprite);
      if (picture) icon.picture = picture;
      icon.grey = isTaken;
      tile.part("award/lb_cnt", Label).text = text;
      tile.at("got").active = isTaken;
    }
  }

  private drawPrivileges({ receptMagicCountInfo }: UserMYCardInfo, isValid: boolean) {
    const entries = this.at("body/privileges").children;
    for (const entry of entries) {
      const mark = entry.child("got");
      if (mark) mark.active = isValid;
    }
    const frame = receptMagicCountInfo.find((item) => fidOf(item) === EMagicFid.eFid_Avatar_Frame);
    if (!frame) return;
    const head = this.part("body/privileges/magic_item_privilege_1/head", PlayerHead);
    tryOn(head, frame.magicInfo?.magicID);
  }

  private drawButtons({ dailyRecept }: UserMYCardInfo, isValid: boolean) {
    const { name, other } = TERMS[this.kind];
    const price = cardPrice(this.card);
    const { USER_DATA } = kl.DATACENTER;
    // With charging off, the other card is offered only to a player who holds it. Otherwise it is
    // enough that its record exists.
    const hasOther = isNoChargeFunction() ? USER_DATA.isCardValid(other) : !!USER_DATA.getCardInfo(other);
    // At most one of these three buttons shows. Valid and not received gives btn_receive, valid
    // and received gives btn_received, not valid gives btn_buy, and not valid with charging off
    // gives none.
    this.at("body/btn_buy").active = !isValid && !isNoChargeFunction();
    this.part("body/btn_buy/txt", Label).text = `购买${name}${price > 0 ? `(${price}元)` : ""}`;
    this.at("body/btn_receive").active = isValid && !dailyRecept;
    this.at("body/btn_received").active = isValid && dailyRecept;
    this.at("body/btn_other").active = hasOther;
    this.part("body/btn_other/txt", Label).text = `看看${TERMS[other].name}`;
  }
}

/** The one with something for the player today, or else one that he holds. */
function firstCard(): CardKind {
  // CARD_KINDS sets the order within both searches. If the month card is valid with nothing due
  // and the year card has an award due, the year card wins.
  const { USER_DATA } = kl.DATACENTER;
  const due = CARD_KINDS.find((kind) => USER_DATA.isCardAwardDue(kind));
  return due ?? CARD_KINDS.find((kind) => USER_DATA.isCardValid(kind)) ?? "monthCard";
}
