/*
 * Lets a winner add to what was won, in one of two ways told apart by the offer's reqType. An
 * ordinary offer pays after a video and can be closed; a direct gift can be taken as it is, or
 * multiplied by a video. `isDirect` steers the terms, the buttons, the claim and the reported
 * facts. It reads the offer at the moment it is asked, so the offer has to be set first.
 */
import { isBonusList } from "../cards/postGame";
import type { ClaimDetails } from "../common/offers/claimBonus";
import { AdMgr } from "../common/videos/AdMgr";
import { VideoAdCardWay } from "../common/videos/VideoAdCard";
import { EventDefs } from "../core/EventDefs";
import { kl } from "../core/kl";
import { Label } from "../engine";
import { ActionKeyDefs } from "../net/ActionKeyDefs";
import { EAdAwardType, EBonusListType } from "../wire/bonuses";
import type { RspOtherBonusList } from "../wire/messages";
import { GoldForVideo } from "./GoldForVideo";
import type { VideoTerms } from "./VideoOffer";

const { click_game_win_ad_kan, click_game_win_ad_bukan } = ActionKeyDefs.ad;

const BY_VIDEO: VideoTerms = {
  unit: AdMgr.getWinAdConf,
  award: EAdAwardType.eWinVideoAdGold,
  reports: "win",
  byWay: VideoAdCardWay.videoAdWin,
  declined: EventDefs.Guandan.win_gold_not_see_ad,
};
/** It is the player's in any case; a video only brings several times as much. */
const DIRECT: VideoTerms = {
  unit: AdMgr.getWinAdConf,
  award: EAdAwardType.eWinDirectGold,
  reports: "windirection",
};

/** Adds to what a player has won. */
export class VideoAdWin extends GoldForVideo {
  protected override get terms() {
    return this.isDirect ? DIRECT : BY_VIDEO;
  }

  clickBtnWinDirectGold() {
    // Without `afterAd` the gift is claimed as it is, and no video is counted as taken.
    this.take({});
  }

  protected override present(offer: RspOtherBonusList) {
    super.present(offer);
    this.at("body/btn_direct").active = this.isDirect;
    if (this.isDirect) this.offerMultiple();
  }

  protected override claimFor(offer: RspOtherBonusList): ClaimDetails {
    return this.isDirect ? { afterAd: true } : super.claimFor(offer);
  }

  /** A winner can go on without it. */
  protected override decline(offer: RspOtherBonusList) {
    super.decline(offer);
    kl.DATACENTER.GAME_DATA.removeGamePopInfo(offer);
  }

  /** One video after a deal is enough. */
  protected override forget(offer: RspOtherBonusList) {
    super.forget(offer);
    const { GAME_DATA } = kl.DATACENTER;
    const waiting = GAME_DATA.getGamePopInfoQueue().filter(isBonusList);
    GAME_DATA.removeGamePopInfo(waiting.find(({ reqType }) => reqType === EBonusListType.eWinSurpriseAd));
  }

  protected override countTaken() {
    kl.REPORT_MGR.report(click_game_win_ad_kan, super.facts.slice(1));
  }

  protected override countLeft() {
    kl.REPORT_MGR.report(click_game_win_ad_bukan, super.facts.slice(1));
  }

  protected override get facts() {
    // A direct gift puts its multiple at the end of the facts. The two counts above read
    // `super.facts` and so go without it.
    return this.isDirect ? [...super.facts, this.multiple] : super.facts;
  }

  private get isDirect() {
    return this.offer?.reqType === EBonusListType.eWinDirectGold;
  }

  private get multiple() {
    // "3" gives 3; an empty, absent or unreadable param gives 0, and then no video is offered.
    return Number(this.offer?.param) || 0;
  }

  private offerMultiple() {
    this.at("body/btn_close").active = false;
    this.dropWords();
    const take = this.at("body/btn_take");
    const direct = this.at("body/btn_direct");
    take.active = this.multiple > 0;
    if (!take.active) {
      // With no multiple the plain gift moves to the place of the hidden button.
      direct.x = take.x;
      return;
    }
    this.part("body/btn_take/txt", Label).text = `领${this.multiple}倍`;
    // Measured from where take stands before the next line moves it: from 0, direct goes to -182
    // and take to 136, 318 apart.
    direct.x = take.x - 182;
    take.x += 136;
  }
}
