/*
 * Gives the creator of a match the buttons that stop or resume its sign-up and that call the match
 * off. `show` stores the match id and whether sign-up is closed, and the click handlers work from
 * those two, so it has to run first. Requests go out through one shared builder, and after an
 * accepted stop or resume the match detail is asked for anew.
 */
import { ask } from "../../core/ask";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { CommonDialogBtnText } from "../../core/popups/CommonDialogTexts";
import { Component, Label } from "../../engine";
import { EInstMatchReqType, EMatchNoticeType } from "../../wire/matches";
import type { GDZVMatchInfo } from "../../wire/messages";

const { eSBMatchDismiss, eSBMatchResumeSignUp, eSBMatchStopSignUp } = EInstMatchReqType;

/** Lets who has built a match close its sign-up, open it again, and call the match off. */
export class CreatorControls extends Component {
  private matchId = 0;
  private isClosed = false;

  show({ matchId, creator, beginTime, signEndTime }: GDZVMatchInfo) {
    const { COMMON_DATA, USER_DATA } = kl.DATACENTER;
    const { nowTime } = COMMON_DATA;
    this.matchId = matchId;
    // Closed counts from the very moment of signEndTime: with an end at 500, a clock at 499 is
    // open and one at 500 is closed.
    this.isClosed = nowTime >= signEndTime;
    this.node.active = creator > 0 && USER_DATA.isMyUserId(creator);
    this.at("icon_lock").active = this.isClosed;
    for (const name of ["btn_dissmatch", "btn_stop_signup"]) this.at(name).active = beginTime > nowTime;
    this.part("btn_stop_signup/txt", Label).text = this.isClosed ? "恢复报名" : "报名截止";
  }

  async onClickStopOrResumeSignup() {
    const { matchId } = this;
    const type = this.isClosed ? eSBMatchResumeSignUp : eSBMatchStopSignUp;
    const { answer } = await ask({ send: send(type, matchId), refused: "" });
    if (answer) kl.NET.GUANDAN_MATCH_PROXY.infoDetail(matchId);
  }

  onClickDismissMatch() {
    kl.POPLAYER_MGR?.showCommonDialog1({
      contentText: "是否解散本场比赛？",
      leftBtnText: CommonDialogBtnText.cancel,
      rightBtnText: CommonDialogBtnText.confirm,
      rightCallback: () => this.dismiss(),
    });
  }

  /** Everybody who looks at the match hears of it, and the screen closes. */
  private dismiss() {
    // Held in a local, so the filter below keeps comparing with this match even if show is called
    // for another before the notice comes.
    const { matchId } = this;
    ask({
      send: send(eSBMatchDismiss, matchId),
      answer: EventDefs.Match.notice,
      fits: (notice) => notice.matchId === matchId && notice.type === EMatchNoticeType.eIM_Dismiss_SelfMatch,
      refused: "",
    });
  }
}

/**
 * Hands back a function, so the request goes out only when ask calls it.
 */
const send = (type: EInstMatchReqType, matchId: number) => () =>
  kl.NET.GUANDAN_MATCH_PROXY.instMatchDataReq(type, { matchId });
