import { AdMgr } from "../common/videos/AdMgr";
import type { AdUnit } from "../common/videos/adUnits";
import { VideoAdCard, type VideoAdCardWay } from "../common/videos/VideoAdCard";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { listen } from "../core/listen";
import { PopDialogComponent } from "../core/PopDialogComponent";
import { isNoChargeFunction } from "../core/utils/charging";
import { adaptDialog } from "../core/utils/screen";
import { Digits, Label } from "../engine";
import { ActionKeyDefs } from "../net/ActionKeyDefs";
import { McbmvijeKvGfmtOtvkdpCKQY } from "../net/items/award";
import type { EAdAwardType } from "../wire/kinds";
import type { RspOtherBonusList } from "../wire/messages";

const { Ad, Guandan, Magic } = EventDefs;

/** In which the kinds of offers differ. */
export interface VideoTerms {
  unit: () => AdUnit;
  award: EAdAwardType;
  reports: "lose" | "win";
  byWay: (typeof VideoAdCardWay)["videoAdLose" | "videoAdWin"];
  /** Tells the result that the player may want the video later. */
  declined: typeof Guandan.lose_gold_not_see_ad | typeof Guandan.win_gold_not_see_ad;
}

const CLOSING_SECONDS = 1.2;
/** By how much the panel is smaller without the card beside the gold. */
const CARD_WIDTH = 304;
const TIP_HEIGHT = 46;

/** Gold for a video, offered after a deal. Who holds an ad card gets it at once. */
export abstract class VideoOffer extends PopDialogComponent {
  protected abstract readonly terms: VideoTerms;
  private offer: RspOtherBonusList | undefined;
  private isTaken = false;

  override onLoad() {
    adaptDialog(this.at("body"));
  }

  override onEnable() {
    const own = (act: () => void) => (tag: string) => {
      if (tag === this.terms.unit().tag) act();
    };
    listen(this, {
      [Ad.videoad_load_succ]: own(() => this.report("loadsuccess")),
      [Ad.videoad_sharepage_load_succ]: own(() => this.report("fallbacksharepage")),
      [Ad.videoad_finished]: own(() => this.take()),
      [Ad.videoad_canceled]: own(() => this.report("canceled")),
      [Magic.buy_video_ad_card_merge_result]: () => this.take(McbmvijeKvGfmtOtvkdpCKQY),
      [Magic.not_video_ad_card]: () => this.dropCard(),
    });
  }

  updateUI(offer: RspOtherBonusList) {
    this.offer = offer;
    this.part("body/goods/gold", Digits).text = String(offer.item[0]?.magicData ?? 0);
    const isSpared = kl.DATACENTER.USER_DATA.isAdCardValid();
    if (isSpared) this.dropVideo();
    if (isSpared || isNoChargeFunction()) this.dropCard();
    else this.part("body/card", VideoAdCard).updateUI({ byWay: this.terms.byWay });
    this.report("show");
  }

  clickBtnVideoAd() {
    if (kl.DATACENTER.USER_DATA.isAdCardValid()) return this.take();
    this.report("click");
    const { adId, tag } = this.terms.unit();
    AdMgr.showVideoAd(adId, tag);
  }

  clickBtnX() {
    const { offer } = this;
    if (!offer) return;
    this.close();
    if (!this.isTaken) EventMgr.emit(this.terms.declined);
    this.report("canceled");
    kl.DATACENTER.GAME_DATA.removeGamePopInfo(offer);
    EventMgr.emit(Ad.close_lose_videoadad, offer);
  }

  /** The gold comes by itself, and its dialog leads on. */
  private take(transmit = "") {
    const { GAME_DATA } = kl.DATACENTER;
    if (!this.offer || this.isTaken) return;
    this.isTaken = true;
    kl.NET.OTHERMSG_PROXY.videoAdAwardReq(this.terms.award, {
      strParam1: String(GAME_DATA.zoneInfo?.zoneAdaptID ?? 0),
      adIdx: Number(this.offer.param) || 0,
      transmit,
    });
    GAME_DATA.removeGamePopInfo(this.offer);
    GAME_DATA.overBonusInfo = undefined;
    EventMgr.emit(Guandan.update_gamedesk_normal_btn);
    this.report("finished");
    this.scheduleOnce(() => this.close(), CLOSING_SECONDS);
  }

  /** In place of the words about the video stands how long the card lasts. */
  private dropVideo() {
    this.at("body/goods/txt").active = false;
    for (const name of ["rays", "icon", "gold"]) this.at(`body/goods/${name}`).y += TIP_HEIGHT;
    const text = this.part("body/btn_take/txt", Label);
    text.text = "直接领取";
    text.node.x = 0;
    text.node.child("icon")!.active = false;
  }

  /** The panel closes up around what is left. */
  private dropCard() {
    const card = this.at("body").child("card");
    if (!card) return;
    card.destroy();
    this.at("body").width -= CARD_WIDTH;
    for (const name of ["goods", "btn_take"]) this.at(`body/${name}`).x += CARD_WIDTH / 2 + 8;
    adaptDialog(this.at("body"));
  }

  private report(step: keyof typeof ActionKeyDefs.ad.win) {
    const { GAME_DATA, USER_DATA } = kl.DATACENTER;
    const { playType = 0, zoneAdaptID = 0 } = GAME_DATA.zoneInfo ?? {};
    const key = ActionKeyDefs.ad[this.terms.reports][step];
    kl.REPORT_MGR.report(key, [playType, zoneAdaptID, USER_DATA.gold]);
  }
}
