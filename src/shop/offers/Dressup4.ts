/*
 * Sells four head frames singly and as a set, by filling in the hooks of ListedOffers. The offers
 * are read by position: the first four belong to the cells in PACKS, and the last is the set. A
 * tap hands over its index as text, which picks the offer to buy from that same list. What is
 * owned decides which buttons work, which seals show and how the button of the set is worded.
 */
import { ChargeBtn } from "../../common/offers/ChargeBtn";
import type { Facts } from "../../common/offers/sell";
import { PlayerHead } from "../../common/players/PlayerHead";
import { EventDefs } from "../../core/EventDefs";
import { idle } from "../../core/idle";
import { kl } from "../../core/kl";
import { exchangeMoneyNum, yuan } from "../../core/utils/money";
import { DebounceClick } from "../../core/widgets/DebounceClick";
import { Button, Label, tween } from "../../engine";
import { fidOf } from "../../net/items/notice";
import { EMagicFid } from "../../wire/items";
import type { ChargeMenuItemInfo } from "../../wire/messages";
import { EChargeSceneID, EDepositeReqType } from "../../wire/shop";
import { tryOn } from "../tryOn";
import { ListedOffers } from "./ListedOffers";

const { eDressUp4: type } = EDepositeReqType;
const { eDressup4: scene } = EChargeSceneID;
const { eFid_Avatar_Frame, eFid_Gold } = EMagicFid;

/**
 * The order matters: the place of a name here is also the index of its offer.
 */
const PACKS = ["item_bg_1", "item_bg_2", "item_bg_3", "item_bg_4"];

/** Four frames for the head, one by one or together. */
export class Dressup4 extends ListedOffers {
  protected override readonly seller = "dressup4";
  protected override readonly popUp = "dressup4";
  protected override readonly listKey = EventDefs.Charge.dressup4_menu_rsp;
  protected override readonly scenes = [scene];

  @DebounceClick(3)
  clickBtnCharge(index: string) {
    // Data "2" buys the third frame and "4" the set.
    this.buy(this.offers[Number(index)], { type, scene });
  }

  protected override askForList() {
    return kl.NET.DEPOSITE_PROXY.dressup4Req();
  }

  protected override get isComplete() {
    // Four frames and the set make five. The list must be this long before show() runs, which
    // takes every entry for granted.
    return this.offers.length === PACKS.length + 1;
  }

  protected override get isSoldOut() {
    // The set is counted too, so four owned frames are not enough. An empty list would also count
    // as sold out.
    return this.offers.every(isOwned);
  }

  protected override unfold() {
    super.unfold();
    const coin = this.at("offer/body/txt_tip/img_tip");
    // Each round ends at angle 0, where the next begins, so the swing repeats without a jump.
    idle(coin, tween(coin).to(1, { angle: 12 }).to(1, { angle: -12 }).to(0.6, { angle: 0 }).forever());
  }

  protected override show() {
    // The assertion rests on isComplete. With a shorter list, showPack would get undefined and
    // throw.
    for (const [index, name] of PACKS.entries()) this.showPack(name, this.offers[index]!);
    this.showAll(this.offers.at(-1)!);
  }

  protected override get facts(): Facts {
    // The values go by position, so the 0 in the third place has to stay. Before anything is
    // wanted, the money is 0.
    return [this.from, this.wanted?.money ?? 0, 0, kl.DATACENTER.USER_DATA.gold];
  }

  private showPack(name: string, offer: ChargeMenuItemInfo) {
    const pack = `offer/body/goods/${name}`;
    // An offer may hold gold beside the frame, so the frame is looked up by its kind. Without one
    // the name stays empty and tryOn gets undefined.
    const frame = offer.subMagicList.find((item) => fidOf(item) === eFid_Avatar_Frame);
    const gold = goldIn(offer);
    this.part(`${pack}/btn_charge`, ChargeBtn).updateBtn(offer);
    this.part(`${pack}/btn_charge`, Button).interactable = !isOwned(offer);
    this.at(`${pack}/sold`).active = isOwned(offer);
    this.part(`${pack}/name`, Label).text = frame?.magicInfo?.magicName ?? "";
    // Hiding the coin hides its number with it, so the "x0" written below is not seen.
    this.at(`${pack}/gold`).active = gold > 0;
    this.part(`${pack}/gold/num`, Label).text = `x${exchangeMoneyNum(gold)}`;
    tryOn(this.part(`${pack}/head_icon`, PlayerHead), frame?.magicInfo?.magicID);
  }

  private showAll(offer: ChargeMenuItemInfo) {
    const all = "offer/body/btn_charge_all";
    const gold = goldIn(offer);
    this.part(all, Button).interactable = !isOwned(offer);
    // An owned set reads "已拥有所有" if each frame is owned as well, else "已拥有其中一款". A set not yet
    // bought shows its price.
    this.part(`${all}/txt`, Label).text = isOwned(offer)
      ? `已拥有${this.isSoldOut ? "所有" : "其中一款"}`
      : `${yuan(offer.money)}元购买所有`;
    this.at("offer/body/txt_tip").active = gold > 0 && !isOwned(offer);
    this.part("offer/body/txt_tip/txt", Label).text = `总共赠送${exchangeMoneyNum(gold)}金币`;
  }
}

const isOwned = ({ myDonateTimes }: ChargeMenuItemInfo) => myDonateTimes > 0;

/**
 * Adds up several entries of gold: 1000 and 500 give 1500, and entries of other kinds add 0. An
 * empty list gives 0.
 */
const goldIn = ({ subMagicList }: ChargeMenuItemInfo) =>
  subMagicList.reduce((sum, item) => sum + (fidOf(item) === eFid_Gold ? item.count : 0), 0);
