import { HallMgr } from "../../common/zones/HallMgr";
import { replyTo } from "../../core/ask";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import { getRemainingTimeInSeconds } from "../../core/utils/serverTime";
import { clock } from "../../engine";
import { headOf } from "../../wire/envelope";
import { EInstMatchReqType, EMatchNoticeType } from "../../wire/matches";
import {
  type GDZVMatchInfo,
  type GDZVTeamInfo,
  type GeneralMsg,
  ReqInstMatchDataSchema,
  type RspGDMatchNotice,
  type RspInstMatchDetail,
} from "../../wire/messages";
import { EResult } from "../../wire/results";
import { feeOf } from "../entryFee";
import { IMTopMenu } from "../IMTopMenu";
import { takenBack } from "../keepSignUps";
import { MatchScreen } from "../MatchScreen";
import { close, leave, quitSignUp } from "./leaving";
import { remainingText } from "./remainingText";
import { StartTime } from "./StartTime";
import { shareMatch } from "./share";
import { signUp } from "./signingUp";

const { Global, Guandan, Magic, Match, Net } = EventDefs;
const { eIM_NewSignUp, eIM_QuitSignUp, eIM_Dismiss_SelfMatch } = EMatchNoticeType;

/** A match that is late with its start is asked how it stands, but no sooner than this after the last time. */
const DETAIL_PAUSE_MS = 10_000;
const SIGNED_UP_SECONDS = 8;

/** Where players sign up for a match, and wait for its start. */
export abstract class IMSignupBase extends MatchScreen {
  matchInfo: GDZVMatchInfo | undefined;
  detailInfo: RspInstMatchDetail | undefined;
  /** The player's own, where two sign up together. */
  teamInfo: GDZVTeamInfo | undefined;

  private askedAt = Number.NEGATIVE_INFINITY;
  /** The server has taken the sign-up back, and said why. */
  private isTakenBack = false;

  get matchId() {
    return this.matchInfo?.matchId ?? 0;
  }

  get teamNo() {
    return this.teamInfo?.teamNo ?? 0;
  }

  protected get isSigned() {
    return this.matchInfo?.mySign === 1;
  }

  /** Whether the fee is a video that the player has yet to watch. */
  protected get needsVideo() {
    return !!this.matchInfo && feeOf(this.matchInfo) === "video" && !this.detailInfo?.adWatch;
  }

  protected get partner() {
    const partner = this.teamInfo && HallMgr.instance.getTeamPlayer(this.teamInfo, false);
    return partner?.userId ? partner : undefined;
  }

  override onLoad() {
    super.onLoad();
    this.part("body/time_node", StartTime).onSecond = (left) => this.onSecond(left);
  }

  override onEnable() {
    listen(this, {
      [Match.notice]: (notice) => this.onMatchNotice(notice),
      [Match.match_detail]: (detail) => this.onInstMatchDetail(detail),
      [Global.general_msg]: (result) => {
        if (result.requestMsgType === headOf(ReqInstMatchDataSchema)) this.onGeneralMsg(result);
      },
      [Net.reconnect_succ]: () => this.askForDetail(),
      [Magic.buy_magic_result]: () => kl.POPLAYER_MGR?.hideLoadingLayer(),
      [Guandan.game_start]: (start) => {
        if (start && start.matchId === this.matchId) this.node.destroy();
      },
    });
  }

  onClickSignup() {
    signUp(this);
  }

  onClickBtnClose() {
    close(this);
  }

  onClickQuitSignUp() {
    quitSignUp(this);
  }

  onClickBtnRule() {
    HallMgr.instance.showMatchRule(this.matchInfo?.matchRule ?? "");
  }

  onClickShareMatch() {
    if (this.matchInfo) shareMatch(this.matchInfo);
  }

  /** What is known of the match shows at once. */
  protected begin(matchInfo: GDZVMatchInfo) {
    this.matchInfo = matchInfo;
    this.askForDetail();
    this.showMatch(matchInfo);
    const known = kl.DATACENTER.GAME_DATA.getInstMatchDetail(matchInfo.matchId);
    if (known) this.onInstMatchDetail(known);
  }

  /** A match that is no more has no sign-up. */
  async askForDetail() {
    const { matchId } = this;
    this.askedAt = clock.now;
    const { refusal } = await replyTo({
      send: () => kl.NET.GUANDAN_MATCH_PROXY.infoDetail(matchId),
      answer: Match.match_detail,
      fits: ({ matchInfo }) => matchInfo?.matchId === matchId,
    });
    if (refusal) leave(this);
  }

  protected onInstMatchDetail(detail: RspInstMatchDetail) {
    if (detail.matchInfo?.matchId !== this.matchId) return;
    this.detailInfo = detail;
    this.showMatch(detail.matchInfo);
    this.refreshSignPlayer();
    this.refreshSignStatus();
    this.showDetail(detail);
  }

  /** How many have signed up. */
  protected abstract refreshSignPlayer(): void;
  /** Whether the player has, and whether he still can. */
  protected abstract refreshSignStatus(): void;
  /** Everything else. */
  protected abstract showDetail(detail: RspInstMatchDetail): void;

  /** Called each second before the start. */
  protected onSecond(left: number) {
    if (left > 0) return;
    const pause = Math.max(0, this.askedAt + DETAIL_PAUSE_MS - clock.now);
    this.scheduleOnce(this.awaitStart, pause / 1000);
  }

  /** A refusal says why; where gold is lacking, it may only say how much. */
  protected onGeneralMsg({ result, reason, reasonType }: GeneralMsg) {
    if (this.isTakenBack && reasonType === EInstMatchReqType.eMatchInfoDetail) return;
    if (result !== EResult.eTooLittleGold) {
      if (reason) kl.POPLAYER_MGR?.showToast(reason);
    } else if (reason !== "0") {
      kl.POPLAYER_MGR?.showGoldNotEnough({});
    }
  }

  protected onMatchNotice({ type, matchId, content, actUserId }: RspGDMatchNotice) {
    if (!this.matchInfo || matchId !== this.matchId) return;
    if (type === eIM_NewSignUp || type === eIM_QuitSignUp) {
      this.matchInfo.signTeamCount = Number(content);
      this.refreshSignPlayer();
      if (this.isOurs(actUserId)) this.onOwnSignUp(type === eIM_NewSignUp);
    }
    if (takenBack.includes(type)) {
      this.setSigned(false);
      this.isTakenBack = true;
    }
    if (type === eIM_Dismiss_SelfMatch) {
      kl.POPLAYER_MGR?.showToast(content);
      leave(this);
    }
  }

  private showMatch(matchInfo: GDZVMatchInfo) {
    this.matchInfo = matchInfo;
    this.part("im_topmenu", IMTopMenu).onMatchInfo(matchInfo);
    this.part("body/time_node", StartTime).show(matchInfo);
  }

  private readonly awaitStart = () => this.askForDetail();

  /** The partner signs up for both. */
  private isOurs(userId: number) {
    return kl.DATACENTER.USER_DATA.isMyUserId(userId) || this.partner?.userId === userId;
  }

  private async onOwnSignUp(isSigned: boolean) {
    this.setSigned(isSigned);
    if (!isSigned) return kl.POPLAYER_MGR?.showToast("退赛成功！");
    const { beginTime } = this.matchInfo!;
    // The match may have begun before the server heard of him, who is in the next one then.
    if (beginTime && beginTime <= kl.DATACENTER.COMMON_DATA.nowTime) await this.askForDetail();
    const left = remainingText(1 + getRemainingTimeInSeconds(this.matchInfo!.beginTime));
    const text = `报名成功，距离比赛开始还有${left}，请不要退出游戏哦~`;
    return kl.POPLAYER_MGR?.showToast(text, SIGNED_UP_SECONDS);
  }

  protected setSigned(isSigned: boolean) {
    this.matchInfo!.mySign = Number(isSigned);
    this.refreshSignStatus();
  }
}
