/*
 * Fills the sign-up screen and keeps it up to date. A match passed to `updateUI` goes to the base
 * class, which asks for its detail and, when that comes, calls the overrides here for the count,
 * the player's status and the rest. Polled counts and the seconds of the countdown change single
 * parts in between. All of it reads the shared `matchInfo` and `detailInfo`, so the overrides may
 * run only after those are set.
 */
import { EventDefs } from "../../core/EventDefs";
import { edition } from "../../core/kit/Edition";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import { NetAddress } from "../../core/NetAddress";
import { loadRemoteOr } from "../../core/utils/pictures";
import { getRoomType, getRoomTypeName } from "../../core/utils/rooms";
import { escapeRichText, Label, RichText, ScrollView, Sprite } from "../../engine";
import { ActionKeyDefs } from "../../net/ActionKeyDefs";
import { EInstMatchReqType, EMatchBeginType } from "../../wire/matches";
import type {
  GDZVMatchInfo,
  MatchAwardInfo,
  RspInstMatchDetail,
  RspInstMatchSignCount,
} from "../../wire/messages";
import { EGameWinType } from "../../wire/table";
import { IMTopMenu } from "../IMTopMenu";
import { placesOf } from "../places";
import { HeadWall } from "./HeadWall";
import { IMSignupBase } from "./IMSignupBase";
import { SignupEntry } from "./SignupEntry";
import { beginDate } from "./StartTime";
import { reportParams } from "./signingUp";

const { Match } = EventDefs;

const COUNT_SECONDS = 3;
/** Who begins a video later than this misses the match. */
const VIDEO_SECONDS = 60;
/**
 * Also the number of award nodes in the prefab, so a higher value needs more of them there.
 */
const ON_PODIUM = 3;
/** How high the list of the other awards is: so many lines show at once. */
const PANEL = { rim: 24, line: 50, most: 3 };

type Fact = (match: GDZVMatchInfo, detail: RspInstMatchDetail) => string;

/**
 * Each key is the name of a label under nd_rule, and showDetail writes the result of its function
 * there.
 */
const FACTS: Record<string, Fact> = {
  lb_players: ({ teamCount }) => `最少${teamCount}人`,
  lb_play: (match) => (match.playType ? getRoomTypeName(getRoomType(match)) : "经典掼蛋"),
  lb_win: (_, { winType }) => (winType === EGameWinType.eGold ? "金币+积分" : "积分"),
  lb_rounds: ({ roundCount }) => `${roundCount}轮`,
  lb_fee: (_, { ticketCount }) => (ticketCount > 0 ? `${ticketCount}张门票` : "免费"),
  // A match that begins once enough players have come gets a fixed text instead of a date.
  lb_begin: (match) => (match.beginType === EMatchBeginType.eSpecifyNum ? "人满即开" : beginDate(match)),
};

/** Signs a player up for a match that runs every day, and shows who comes. */
export class IMSignup extends IMSignupBase {
  /**
   * Kept apart from the signed state, so the player's choice outlasts every refresh.
   */
  private hidesWall = false;
  private hasReportedVideo = false;
  /** Whether there is no time left for a video. */
  private isTooLate = false;

  override onEnable() {
    super.onEnable();
    listen(this, {
      [Match.sign_count]: (answer) => this.onInstMatchSignCount(answer),
    });
    // The first request goes out after three seconds, not at once; until then the count comes from
    // the match itself.
    this.schedule(this.reqRefreshSignCnt, COUNT_SECONDS);
  }

  updateUI(match: GDZVMatchInfo) {
    this.begin(match);
  }

  onClickBtnHideSignSucess() {
    this.hidesWall = true;
    this.refreshSignStatus();
  }

  onClickBtnShowSignSucess() {
    this.hidesWall = false;
    this.refreshSignStatus();
  }

  protected override refreshSignPlayer() {
    const { signTeamCount, maxPlayerCount } = this.matchInfo!;
    this.part("body/nd_rule/signup_cnt", Label).text = `${signTeamCount}/${maxPlayerCount}`;
    this.part("body/nd_signup_sucess/sv_head", HeadWall).show(signTeamCount);
  }

  protected override refreshSignStatus() {
    const match = this.matchInfo!;
    const { isSigned } = this;
    // A valid card stands in for the video, so isSpared and needsVideo are never both true. Both
    // are false when the fee is no video or it has been watched.
    const isSpared = this.needsVideo && kl.DATACENTER.USER_DATA.isAdCardValid();
    const needsVideo = this.needsVideo && !isSpared;
    this.part("im_topmenu", IMTopMenu).showBtnQuitSignUp(isSigned);
    this.part("body/entry", SignupEntry).show(match, {
      isSigned,
      isOpen: true,
      needsVideo,
      isSpared,
      isPaused: needsVideo && this.isTooLate,
    });
    this.showWall(isSigned);
  }

  protected override showDetail(detail: RspInstMatchDetail) {
    for (const [name, tell] of Object.entries(FACTS)) {
      this.part(`body/nd_rule/${name}`, Label).text = tell(this.matchInfo!, detail);
    }
    for (const name of ["nd_rule", "time_node"]) this.at(`body/${name}`).active = true;
    this.updateAward(detail.awards);
    // Details can arrive many times, from the cache, after a reconnect or when the start is late,
    // and the flag keeps the report to one for each screen. Who has already signed up is not
    // reported.
    if (!this.needsVideo || this.matchInfo!.mySign || this.hasReportedVideo) return;
    this.hasReportedVideo = true;
    kl.REPORT_MGR.report(ActionKeyDefs.ad.imsignup.show, reportParams(this.matchInfo!));
  }

  protected override onSecond(left: number) {
    super.onSecond(left);
    // At 61 seconds left a video may still begin, at 60 no longer.
    const isTooLate = left <= VIDEO_SECONDS;
    // This runs each second, but the entry is redrawn only when the limit is crossed.
    if (isTooLate === this.isTooLate) return;
    this.isTooLate = isTooLate;
    // Before the detail is there, adWatch is unknown. The flag is kept, and the refresh that comes
    // with the detail picks it up.
    if (this.detailInfo) this.refreshSignStatus();
  }

  /**
   * An arrow field, so it keeps its `this` when the scheduler calls it.
   */
  private readonly reqRefreshSignCnt = () => {
    kl.NET.GUANDAN_MATCH_PROXY.instMatchDataReq(EInstMatchReqType.eRefreshSignCnt, { matchId: this.matchId });
  };

  private onInstMatchSignCount({ matchSignCount }: RspInstMatchSignCount) {
    // The answer is a list of counts by match, and one without this match changes nothing.
    const told = matchSignCount.find(({ matchId }) => matchId === this.matchId);
    if (!told) return;
    this.matchInfo!.signTeamCount = told.signCount;
    this.refreshSignPlayer();
  }

  /** Who has signed up sees the others in place of the awards, unless he wants to see those. */
  private showWall(isSigned: boolean) {
    // Signed up, the player sees either the wall, or the awards with the button that brings the
    // wall back. Not signed up, he sees the awards and no button, whatever hidesWall says.
    const isShown = isSigned && !this.hidesWall;
    this.at("body/nd_signup_sucess").active = isShown;
    this.at("body/btn_show_sucess").active = isSigned && this.hidesWall;
    this.at("body/awards").active = !isShown;
  }

  /** The first three stand on the podium, the others in a list below, also those who win as much as the third. */
  private updateAward(awards: readonly MatchAwardInfo[]) {
    // An award can appear twice: ranks 3 to 5 begin on the podium and end beyond it, so it is
    // shown in both places. Ranks 1 to 3 stand only on the first step.
    for (const award of awards) if (award.beginRankNo <= ON_PODIUM) this.honour(award);
    const others = awards.filter(
      ({ beginRankNo, endRankNo }) => Math.max(beginRankNo, endRankNo) > ON_PODIUM,
    );
    const panel = this.at("body/awards/others");
    panel.active = others.length > 0;
    // One award gives 24 + 50 = 74, three give 174, and five also 174, with the rest reached by
    // scrolling.
    panel.height = PANEL.rim + PANEL.line * Math.min(others.length, PANEL.most);
    const { content } = this.part("body/awards/others/awardScrollView", ScrollView);
    // Each new detail builds the list again; without this the old lines would stay above the new
    // ones.
    content.removeAllChildren();
    for (const award of others) {
      // The name is put inside markup, so it is escaped; otherwise a bracket in it could be read
      // as a tag.
      const name = `<color=${edition().palette.money}>${escapeRichText(award.awardName)}</c>`;
      content.addChild(this.template("award")).get(RichText)!.text = `${placesOf(award)}：${name}`;
    }
  }

  /**
   * Needs a beginRankNo from 1 to 3, since the prefab has nodes for no other ranks.
   */
  private honour({ beginRankNo, awardName }: MatchAwardInfo) {
    const place = `body/awards/award_${beginRankNo}`;
    this.at(place).active = true;
    this.part(`${place}/txt`, Label).text = awardName;
    const url = NetAddress.instance.matchAwardUrl(this.matchId, beginRankNo);
    loadRemoteOr("icons/gift", this.part(`${place}/icon`, Sprite), url);
  }
}
