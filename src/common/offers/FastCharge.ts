import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import { PopDialogComponent } from "../../core/PopDialogComponent";
import { EChargeSceneID } from "../../core/TypeDefs";
import { isNoChargeFunction } from "../../core/utils/charging";
import { isPurchase } from "../../net/items/notice";
import type {
  ChargeMenuItemInfo,
  GameZoneInfo,
  RespChargeMenuItemList,
  UseMagicNotify,
} from "../../wire/messages";
import { type GoldOffer, sellGold } from "./gold";
import { type Facts, reportSale, type Seller, type Step } from "./sell";

const { Magic } = EventDefs;

export interface FastChargeTerms {
  seller: Seller;
  /** Comes back with the goods. */
  scene: EChargeSceneID;
  /** What the player reads where nothing can be bought. */
  offText?: string;
}

/** Sells one offer of gold around a game. It goes as soon as the goods are there, or the player goes on without them. */
export abstract class FastCharge extends PopDialogComponent {
  protected abstract readonly terms: FastChargeTerms;
  protected zoneInfo: GameZoneInfo | undefined;
  protected offer: ChargeMenuItemInfo | undefined;
  private list: RespChargeMenuItemList | undefined;

  /** Writes the offer into the layout. */
  protected abstract show(offer: ChargeMenuItemInfo, param: string): void;

  override onEnable() {
    listen(this, { [Magic.magic_notify]: (notice) => this.onUserMagicNotify(notice) });
  }

  updateUI({ menuItemList: list, zoneInfo }: GoldOffer) {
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

  clickBtnClose() {
    this.report("close");
    this.close();
  }

  onUserMagicNotify(notice: UseMagicNotify) {
    if (isPurchase(notice, [this.terms.scene, EChargeSceneID.eFastChargeByService])) this.succeed();
  }

  protected present(offer: ChargeMenuItemInfo, param = "") {
    this.offer = offer;
    this.show(offer, param);
    this.report("show");
  }

  /** What was bought is not offered again after this deal. */
  protected succeed() {
    this.report("success");
    if (this.list) kl.DATACENTER.GAME_DATA.removeDegradePopChargeMenu(this.list);
    this.close();
  }

  protected report(step: Step) {
    if (this.offer) reportSale(this.terms.seller, step, this.facts);
  }

  protected get facts(): Facts {
    const { money = 0, cash = 0 } = this.offer ?? {};
    return [this.zoneInfo?.zoneAdaptID ?? 0, kl.DATACENTER.USER_DATA.gold, money, cash];
  }

  private refuse() {
    const { offText } = this.terms;
    if (offText) kl.POPLAYER_MGR?.showToast(offText);
    this.close();
  }
}
