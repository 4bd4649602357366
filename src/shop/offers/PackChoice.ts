import type { GoldOffer } from "../../common/offers/gold";
import type { Facts, SaleOptions } from "../../common/offers/sell";
import { kl } from "../../core/kl";
import { EPopUpScene } from "../../core/TypeDefs";
import { exchangeMoneyNum } from "../../core/utils/money";
import { Label } from "../../engine";
import type { ChargeMenuItemInfo } from "../../wire/messages";
import type { RequestName } from "../../wire/requests";
import type { EChargeSceneID, EDepositeReqType } from "../../wire/shop";
import { GoldPack } from "./GoldPack";
import { ListedOffers } from "./ListedOffers";

/** On which occasions packs of gold are offered: each day, before a game, and when the gold doesn't reach. */
export type Moment = "daily" | "windfall" | "short";

export interface Terms {
  type: EDepositeReqType;
  scene: EChargeSceneID;
  /** Sends for the list; what is offered for want of gold comes with its screen. */
  askForList?: () => RequestName;
}

interface Choice extends GoldOffer {
  /** What a player has chosen in the hall. */
  reqType?: EDepositeReqType;
}

const OPENED_AT: Partial<Record<EPopUpScene, Moment>> = {
  [EPopUpScene.eLogin]: "daily",
  [EPopUpScene.eEnterGameZone]: "windfall",
  [EPopUpScene.eReturnGameZone]: "windfall",
  [EPopUpScene.eGameEnd]: "short",
};

/** Several packs of gold side by side. */
export abstract class PackChoice extends ListedOffers {
  protected abstract readonly terms: Readonly<Record<Moment, Terms>>;
  private opening: Choice = {};

  protected override get scenes() {
    return Object.values(this.terms).map(({ scene }) => scene);
  }

  private get moment(): Moment {
    const isWindfall = this.opening.reqType === this.terms.windfall.type;
    return OPENED_AT[this.from] ?? (isWindfall ? "windfall" : "daily");
  }

  override updateUI(data: Choice) {
    this.opening = data;
    super.updateUI(data);
  }

  clickBtnCharge(index: string) {
    const offer = this.offers[Number(index)];
    const { type, scene } = this.terms[this.moment];
    const options: SaleOptions = { type, scene };
    if (this.moment === "short") options.param1 = offer?.instMenu;
    this.buy(offer, options);
  }

  protected override askForList() {
    return this.terms[this.moment].askForList?.();
  }

  /** Each moment has a template of its own. */
  protected override get look() {
    return this.moment;
  }

  protected override get facts(): Facts {
    const { gold } = kl.DATACENTER.USER_DATA;
    return [this.from, this.wanted?.money ?? 0, this.opening.zoneInfo?.zoneAdaptID ?? 0, gold];
  }

  protected showPack(name: string, offer: ChargeMenuItemInfo): GoldPack {
    const pack = this.part(`offer/body/goods/${name}`, GoldPack);
    pack.show(offer, rebateOf(offer));
    return pack;
  }

  protected showLeastGold() {
    const { zoneInfo } = this.opening;
    const least = this.node.find("offer/body/min_gold");
    if (!least) return;
    least.active = !!zoneInfo;
    this.part("offer/body/min_gold/value", Label).text = exchangeMoneyNum(zoneInfo?.fortuneMin ?? 0);
  }
}

/** What the pack would cost otherwise, measured by its price. */
const rebateOf = ({ money, regularMoney }: ChargeMenuItemInfo) =>
  `${Math.floor((100 * (regularMoney || money)) / money)}%`;
