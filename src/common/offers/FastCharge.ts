/*
 * Takes the first entry of the list it is given, writes it into the layout and sells it. The data
 * enters through updateUI, which keeps zone and list and hands the entry to present; that sets the
 * offer which confirming, reporting and the facts read later. Where charging is off, the screen
 * closes itself instead. When the goods arrive, succeed takes the list out of the game data and
 * then closes the screen.
 */
import { kl } from "../../core/kl";
import { isNoChargeFunction } from "../../core/utils/charging";
import type { ChargeMenuItemInfo, GameZoneInfo, RespChargeMenuItemList } from "../../wire/messages";
import { EChargeSceneID } from "../../wire/shop";
import { ChargeBtn } from "./ChargeBtn";
import { type GoldOffer, sellGold } from "./gold";
import { OfferScreen } from "./OfferScreen";
import { RateTag } from "./RateTag";
import type { Facts, Seller } from "./sell";

export interface FastChargeTerms {
  seller: Seller;
  /** Comes back with the goods. */
  scene: EChargeSceneID;
  /** What the player reads where nothing can be bought. */
  offText?: string;
}

/** Sells one offer of gold around a game. */
export abstract class FastCharge extends OfferScreen {
  protected abstract readonly terms: FastChargeTerms;
  protected zoneInfo: GameZoneInfo | undefined;
  protected offer: ChargeMenuItemInfo | undefined;
  private list: RespChargeMenuItemList | undefined;

  /** Writes the offer into the layout. */
  protected abstract show(offer: ChargeMenuItemInfo, param: string): void;

  protected override get seller() {
    return this.terms.seller;
  }

  protected override get scenes() {
    // A purchase notice from either scene counts as the arrival of the goods.
    return [this.terms.scene, EChargeSceneID.eFastChargeByService];
  }

  override updateUI(data: GoldOffer) {
    super.updateUI(data);
    const { menuItemList: list, zoneInfo } = data;
    this.list = list;
    this.zoneInfo = zoneInfo;
    if (isNoChargeFunction()) return this.refuse();
    const [offer] = list?.menuItemList ?? [];
    if (offer) this.present(offer, list?.param);
  }

  clickBtnConfirm() {
    const { terms, offer } = this;
    if (offer) sellGold(terms.seller, offer, terms.scene, this.facts);
  }

  protected present(offer: ChargeMenuItemInfo, param = "") {
    // Has to come first: report drops every step while there is no offer, so the "show" below
    // would be lost.
    this.offer = offer;
    // A layout may lack the button or the rate tag; what is missing is skipped.
    this.node.find("body/btn_charge")?.get(ChargeBtn)?.updateBtn(offer);
    this.node.find("body/goods/rate")?.get(RateTag)?.show(offer);
    this.show(offer, param);
    this.report("show");
  }

  /** What was bought is not offered again after this deal. */
  protected override succeed() {
    if (this.list) kl.DATACENTER.GAME_DATA.removeDegradePopChargeMenu(this.list);
    super.succeed();
  }

  protected override report(...args: Parameters<OfferScreen["report"]>) {
    // Keeps the closing of a screen that never got an offer out of the reports.
    if (this.offer) super.report(...args);
  }

  protected override get facts(): Facts {
    const { money = 0, cash = 0 } = this.offer ?? {};
    return [this.zoneInfo?.zoneAdaptID ?? 0, kl.DATACENTER.USER_DATA.gold, money, cash];
  }

  private refuse() {
    const { offText } = this.terms;
    if (offText) kl.POPLAYER_MGR?.showToast(offText);
    this.close();
  }
}
