/*
 * Runs the buttons below the result of a zone deal. updateNormalBtns chooses them from the current
 * zone and the next richer one, and runs again when gold changes or an award dialog closes. Events
 * bring offers of a video or of a gold pack; the video fields carry what has been offered, seen
 * and reported from one event to the next. The click handlers act on the state that the last
 * refresh left behind.
 */
import { EReplayFromWay } from "../cards/GameEnums";
import { watchReplay } from "../cards/watchReplay";
import { bonusGold, LOSE_VIDEO, reportBonusVideo, WIN_VIDEO } from "../common/offers/bonusVideo";
import { HallMgr } from "../common/zones/HallMgr";
import { changeTable, FROM_RESULT, goOn, toRicherZone } from "../common/zones/nextDeal";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { showIcon } from "../core/kit";
import { kl } from "../core/kl";
import { listen } from "../core/listen";
import { ERoomType } from "../core/TypeDefs";
import { yuan } from "../core/utils/money";
import { Component, Label } from "../engine";
import { ActionKeyDefs } from "../net/ActionKeyDefs";
import { EContinueType } from "../wire/table";

const { Dialog, Guandan, User } = EventDefs;
const { eNoChangeDesk, eByUserHistory } = EContinueType;
const { game } = ActionKeyDefs;

declare module "../core/EventDefs" {
  interface EventArgs {
    "Guandan.gameresult_show_lose_fastcharge_btn": [on: number];
  }
}

/** Each offers gold for a video. */
const VIDEO_BUTTONS = { [WIN_VIDEO]: "btn_video_win", [LOSE_VIDEO]: "btn_video_lose" };

/** The ways on from the result of a deal in a game zone. */
export class GameResultZone extends Component {
  /** What "continue" asks for. */
  private param: EContinueType = eNoChangeDesk;
  /**
   * The offer last taken up by offerVideo. It is undefined before that and after onVideoSeen, and
   * decides which video a click asks for.
   */
  private video: typeof WIN_VIDEO | typeof LOSE_VIDEO | undefined;
  /**
   * Nothing here sets it back, so after one seen video offerVideo turns down both kinds.
   */
  private hasSeenVideo = false;
  /**
   * Keeps the "show" report to one for this component, however often the offer events come.
   */
  private isVideoReported = false;

  override onEnable() {
    listen(this, {
      [Dialog.close_award_result_dialog]: () => this.updateNormalBtns(),
      [User.update_gold]: () => this.updateNormalBtns(),
      [Guandan.win_gold_not_see_ad]: () => this.offerVideo(WIN_VIDEO),
      [Guandan.lose_gold_not_see_ad]: () => this.offerVideo(LOSE_VIDEO),
      [Guandan.lose_gold_have_see_thefirst_ad]: () => this.onVideoSeen(),
      [Guandan.gameresult_show_lose_fastcharge_btn]: (on) => this.offerGold(on === 1),
    });
  }

  /** Another deal is always offered; beside it a richer zone, or else another table. */
  updateNormalBtns() {
    const { GAME_DATA } = kl.DATACENTER;
    const { zoneInfo, isGold } = GAME_DATA;
    const richer = zoneInfo && HallMgr.instance.getNextSuitZoneInfo(zoneInfo);
    // Follows the same test as the button for the richer zone, so that "continue" and the visible
    // buttons agree.
    this.param = richer ? eByUserHistory : eNoChangeDesk;
    this.show("btn_replay", isGold);
    this.show("nd_btns_normal/btn_update", !!richer);
    this.show("nd_btns_normal/btn_changedesk", !richer && zoneInfo?.playType === ERoomType.eClassicRoom);
    this.show("nd_btns_normal/btn_video_win", false);
    // This call also settles the "spared" note, which both video buttons share; that is why the
    // line before uses plain show. A lose offer survives a refresh as long as there is bonus info,
    // while the win button goes.
    this.showVideo("btn_video_lose", this.video === LOSE_VIDEO && !!GAME_DATA.overBonusInfo);
    if (richer) this.part("nd_btns_normal/btn_update/txt", Label).text = `前往${richer.name}`;
  }

  onClickBtnContinue() {
    // The last argument is read from the button itself, so it depends on updateNormalBtns having
    // run.
    goOn(this.param, FROM_RESULT, this.at("nd_btns_normal/btn_changedesk").active);
  }

  onClickBtnChangeDesk() {
    changeTable(FROM_RESULT);
  }

  onClickBtnUpdateZone() {
    toRicherZone();
  }

  onClickBtnReplay() {
    const { gamePlayID } = kl.DATACENTER.GAME_DATA;
    // An id of 0 names no deal: nothing is opened and no click is reported.
    if (gamePlayID === 0) return;
    watchReplay(EReplayFromWay.eGoldGameResult, gamePlayID);
    kl.REPORT_MGR.report(game.click_replay);
  }

  onClickBtnVideo() {
    if (this.video) reportBonusVideo("click", this.video);
    // Without a current offer no click is reported, and the event for a lost deal is sent.
    EventMgr.emit(this.video === WIN_VIDEO ? Guandan.play_win_videoad : Guandan.play_lose_videoad);
  }

  onClickLoseFastChargeBtn() {
    EventMgr.emit(Guandan.gameresult_pop_lose_fastcharge);
  }

  private show(path: string, on: boolean) {
    this.at(path).active = on;
  }

  /** An offer that was closed can be taken here after all. */
  private offerVideo(video: typeof WIN_VIDEO | typeof LOSE_VIDEO) {
    // After a loss isMyWin is false: LOSE_VIDEO gives false === false and is meant, WIN_VIDEO
    // gives false === true and is ignored.
    const isMeant = kl.DATACENTER.GAME_DATA.isMyWin === (video === WIN_VIDEO);
    if (!isMeant || this.hasSeenVideo) return;
    this.video = video;
    const button = `nd_btns_normal/${VIDEO_BUTTONS[video]}`;
    this.part(`${button}/bg_tip/lb_tip`, Label).text = `免费领${bonusGold()}金币`;
    showIcon(this.at(button), !kl.DATACENTER.USER_DATA.isAdCardValid());
    this.showVideo(VIDEO_BUTTONS[video], true);
    if (!this.isVideoReported) reportBonusVideo("show", video);
    this.isVideoReported = true;
  }

  private onVideoSeen() {
    this.hasSeenVideo = true;
    this.video = undefined;
    this.showVideo("btn_video_lose", false);
  }

  /** With how long the player is spared such videos, if he is. */
  private showVideo(button: string, on: boolean) {
    this.show(`nd_btns_normal/${button}`, on);
    this.show("spared", on);
  }

  private offerGold(on: boolean) {
    const item = kl.DATACENTER.GAME_DATA.loseFastChargeMenuItemInfo;
    // The event alone isn't enough: without a menu item there is no price to show, and the button
    // stays hidden.
    this.show("btn_fastcharge_lose", on && !!item);
    if (item) this.part("btn_fastcharge_lose/txt", Label).text = `${yuan(item.money)}元礼包`;
  }
}
