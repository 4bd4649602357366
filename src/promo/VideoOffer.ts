import { type ClaimDetails, claimVideoAward } from "../common/offers/claimBonus";
import type { AdUnit } from "../common/videos/adUnits";
import { VideoAdCard, type VideoAdCardWay } from "../common/videos/VideoAdCard";
import { watchVideo } from "../common/videos/watchVideo";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { showIcon } from "../core/kit";
import { kl } from "../core/kl";
import { listen } from "../core/listen";
import { PopDialogComponent } from "../core/popups/PopDialogComponent";
import { isNoChargeFunction } from "../core/utils/charging";
import { Label } from "../engine";
import { ActionKeyDefs } from "../net/ActionKeyDefs";
import { TransmitAdCardChargeSUCC } from "../net/items/award";
import type { EAdAwardType } from "../wire/bonuses";
import type { RspOtherBonusList } from "../wire/messages";
import { dropCard, foldCard } from "./dropCard";

const { Guandan, Magic } = EventDefs;
const { ad: KEYS } = ActionKeyDefs;

/** In which the kinds of offers differ. */
export interface VideoTerms {
  unit: () => AdUnit;
  award: EAdAwardType;
  reports: "lose" | "win" | "windirection" | "winsurprise" | "loseincentivefund";
  /** How the card beside the offer is reported; without it none is offered. */
  byWay?: (typeof VideoAdCardWay)[keyof typeof VideoAdCardWay];
  /** Tells the result that the player may want the video later. */
  declined?: typeof Guandan.lose_gold_not_see_ad | typeof Guandan.win_gold_not_see_ad;
}

/** Something for a video, offered after a deal. Who holds an ad card gets it at once. */
export abstract class VideoOffer extends PopDialogComponent {
  protected abstract readonly terms: VideoTerms;
  protected offer: RspOtherBonusList | undefined;
  private isTaken = false;
  /** Where the player was offered it, wherever he plays when the video ends. */
  private readonly zoneId = kl.DATACENTER.GAME_DATA.zoneInfo?.zoneAdaptID ?? 0;

  protected abstract showGoods(offer: RspOtherBonusList): void;

  override onEnable() {
    listen(this, {
      [Magic.buy_video_ad_card_merge_result]: () => {
        this.report("finished");
        this.takeForVideo(TransmitAdCardChargeSUCC);
      },
      [Magic.not_video_ad_card]: () => void foldCard(this.at("body")),
    });
  }

  clickBtnVideoAd() {
    watchVideo(
      this.terms.unit(),
      (step) => this.report(step),
      () => this.takeForVideo(),
    );
  }

  clickBtnX() {
    const { offer } = this;
    this.close();
    if (offer && !this.isTaken) this.decline(offer);
  }

  /** It comes again when the player can't go on without it. */
  protected decline(_offer: RspOtherBonusList) {
    const { declined } = this.terms;
    if (declined) EventMgr.emit(declined);
    this.report("canceled");
    this.countLeft();
  }

  protected present(offer: RspOtherBonusList) {
    this.offer = offer;
    this.showGoods(offer);
    const { byWay } = this.terms;
    const isSpared = kl.DATACENTER.USER_DATA.isAdCardValid();
    if (isSpared) this.dropVideo();
    if (isSpared || !byWay || isNoChargeFunction()) dropCard(this.at("body"));
    else this.part("body/card", VideoAdCard).updateUI({ byWay });
    this.report("show");
  }

  /** What the claim says after the video. */
  protected claimFor({ param }: RspOtherBonusList): ClaimDetails {
    return { adIdx: Number(param) || 0 };
  }

  /** The award's own dialog leads on. */
  protected async take(details: ClaimDetails) {
    const { offer } = this;
    if (!offer || this.isTaken) return;
    this.isTaken = true;
    if (stands(offer)) this.forget(offer);
    await claimVideoAward(this.terms.award, { strParam1: String(this.zoneId), ...details });
    this.close();
  }

  private takeForVideo(transmit = "") {
    if (!this.offer || this.isTaken) return;
    this.countTaken();
    this.take({ ...this.claimFor(this.offer), transmit });
  }

  protected forget(offer: RspOtherBonusList) {
    const { GAME_DATA } = kl.DATACENTER;
    GAME_DATA.removeGamePopInfo(offer);
    GAME_DATA.overBonusInfo = undefined;
    EventMgr.emit(Guandan.update_gamedesk_normal_btn);
  }

  protected dropVideo() {
    this.part("body/btn_take/txt", Label).text = "直接领取";
    showIcon(this.at("body/btn_take"), false);
  }

  protected report(step: keyof typeof KEYS.win) {
    kl.REPORT_MGR.report(KEYS[this.terms.reports][step], this.facts);
  }

  /** The reports count several kinds of offers together as well, by their zone. */
  protected countTaken() {
    kl.REPORT_MGR.report(KEYS.click_game_over_ad, this.facts.slice(1, 2));
  }

  protected countLeft() {
    kl.REPORT_MGR.report(KEYS.close_game_over_ad, this.facts.slice(1, 2));
  }

  protected get facts(): readonly number[] {
    const { GAME_DATA, USER_DATA } = kl.DATACENTER;
    const { playType = 0, zoneAdaptID = 0 } = GAME_DATA.zoneInfo ?? {};
    return [playType, zoneAdaptID, USER_DATA.gold];
  }
}

/** Whether it still is an offer after the last deal. The next one has its own. */
function stands(offer: RspOtherBonusList): boolean {
  const { GAME_DATA } = kl.DATACENTER;
  return GAME_DATA.overBonusInfo === offer || GAME_DATA.getGamePopInfoQueue().includes(offer);
}
