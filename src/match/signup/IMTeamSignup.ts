/*
 * Runs the sign-up of a match that is played in teams of two. Once the match detail has come, the
 * screen enters the team UI on the server, and each `team_Info` for this match then replaces
 * `teamInfo` and redraws seats, buttons and sign-up state. The team number of an invitation waits
 * in `updateTeamNo` for such an event and is tried once. Leaving a team or reconnecting clears
 * `hasEntered`, so that the next detail enters again.
 */
import { ask } from "../../core/ask";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import { DUDAV } from "../../core/phone/DUDAV";
import { Button, EditBox, Label, setGrey } from "../../engine";
import { EInstMatchReqType } from "../../wire/matches";
import type {
  GDZVMatchInfo,
  GDZVTeamInfo,
  GeneralMsg,
  RspGDZVTeamInfo,
  RspInstMatchDetail,
} from "../../wire/messages";
import { EResult } from "../../wire/results";
import { IMTopMenu } from "../IMTopMenu";
import { MatchPlayer } from "../MatchPlayer";
import { PointingHand } from "./PointingHand";
import { SignupLobby } from "./SignupLobby";
import { MATCH_PICTURE } from "./share";

const { Match, Net } = EventDefs;
const { eLeaveTeam } = EInstMatchReqType;

const PAGE = 5;
const NUMBER_LENGTH = 6;
/** Where a partner is who doesn't look at the match. */
const AWAY = 0;

const INVITATIONS = {
  TeamSignUp: "即将开始，来当我队友吧!",
  matchNotify: "即将开始，一起去参赛！",
} as const;

/** Signs two players up who want to play as a team. Everybody has a team here, of which others can type the number. */
export class IMTeamSignup extends SignupLobby {
  /** From an invitation, until the player has a team to leave for it. */
  private updateTeamNo = 0;
  /** Whether the server knows that the player is here, and tells of his team. */
  private hasEntered = false;

  override onEnable() {
    super.onEnable();
    listen(this, {
      [Match.team_Info]: (answer) => this.onZVMatchTeamInfo(answer),
      // Only the flag is cleared here; the next `showDetail` sees it and calls `enterTeamUI`
      // again.
      [Net.reconnect_succ]: () => {
        this.hasEntered = false;
      },
    });
  }

  updateUI({ matchInfo, teamNo }: { matchInfo: GDZVMatchInfo; teamNo: number }) {
    // Kept before the lobby begins, because a `team_Info` that comes later reads it. 0 means that
    // there is no invitation.
    this.updateTeamNo = teamNo;
    this.setUpInvitation();
    this.begin(matchInfo);
    this.part("body/my_player", MatchPlayer).showMe();
    this.signed.list.rows.fill = (row, team, index) => {
      const { player1, player2 } = team as GDZVTeamInfo;
      row.child("lb_idx")!.get(Label)!.text = `${index + 1}.`;
      if (player1) row.child("player1")!.get(MatchPlayer)!.show(player1, this.matchInfo!, 1);
      if (player2) row.child("player2")!.get(MatchPlayer)!.show(player2, this.matchInfo!, 2);
    };
    this.signed.open({
      matchId: this.matchId,
      ask: (startNo) => kl.NET.GUANDAN_MATCH_PROXY.signTeamList(this.matchId, startNo, PAGE),
      answer: Match.sign_team_list,
      read: ({ teamInfo }) => teamInfo,
      playersEach: 2,
    });
  }

  onClickInviteFriend() {
    this.dismissHand("btn_invite/nd_guide");
    this.invite("TeamSignUp");
  }

  onClickNotifyFriend() {
    this.invite("matchNotify");
  }

  onClickJoinOtherTeam() {
    const { text } = this.part("body/nd_join_team/edtJoinTeamNo", EditBox);
    if (text.length < NUMBER_LENGTH) return kl.POPLAYER_MGR?.showToast("请输入6位数字");
    // Reached only with a full number, so a try that was too short keeps the hand.
    this.dismissHand("nd_join_team/nd_guide");
    // `Number` drops leading zeros, so 001234 is sent as 1234; `showTeam` pads the other way.
    return this.join(Number(text));
  }

  onClickLeaveTeam() {
    // The result isn't used here, because `onGeneralMsg` does what follows a successful leave.
    ask({ send: () => kl.NET.GUANDAN_MATCH_PROXY.leaveTeam(this.matchId, this.teamNo), refused: "" });
  }

  protected override refreshSignPlayer() {}

  /** Once nobody can sign up any more there is no team to join either. */
  protected override refreshSignStatus() {
    super.refreshSignStatus();
    // Stays hidden until the first `team_Info`, since before that nobody knows whether there is a
    // partner.
    this.at("body/nd_join_team").active = !!this.teamInfo && !this.partner && !this.isOver;
  }

  protected override showDetail(detail: RspInstMatchDetail) {
    super.showDetail(detail);
    // The detail is asked for every few seconds, and the flag keeps that from entering each time.
    if (!this.hasEntered) kl.NET.GUANDAN_MATCH_PROXY.enterTeamUI(this.matchId);
    this.hasEntered = true;
  }

  /**
   * `isOver` rests on the time and not on this getter, so a player without a partner gets no
   * button but isn't told that sign-up has ended.
   */
  protected override get canSignUp() {
    return super.canSignUp && !!this.partner;
  }

  protected override onGeneralMsg(result: GeneralMsg) {
    super.onGeneralMsg(result);
    if (result.result !== EResult.eDone || result.reasonType !== eLeaveTeam) return;
    // A number left over would send the player into that team as soon as the next `team_Info`
    // shows him alone.
    this.updateTeamNo = 0;
    // Has to be false before the detail is asked for, as `showDetail` enters the team UI only
    // then.
    this.hasEntered = false;
    this.askForDetail();
  }

  /** Where nothing can be shared, the partner has to type the number. */
  private setUpInvitation() {
    if (kl.CONFIG.USE_SHARE) return;
    this.part("body/btn_invite", Button).enabled = false;
    this.part("body/btn_invite/txt", Label).text = "等待队友";
    this.at("body/btn_invite/nd_guide").active = false;
  }

  private onZVMatchTeamInfo({ matchId, teamInfo }: RspGDZVTeamInfo) {
    // The event may concern another match, or come before this screen has one.
    if (!this.matchInfo || matchId !== this.matchId) return;
    this.teamInfo = teamInfo;
    // A team that has lost a player is no longer signed up. This comes before the redraw, and
    // `close` reads the same field to decide whether to warn.
    if (!this.partner) this.matchInfo.mySign = 0;
    this.showTeam();
    this.refreshSignStatus();
    // Follows an invitation only while the player is alone and not in that team already. With the
    // own team 1234, an invitation to 5678 is followed and one to 1234 is not.
    if (this.partner || !this.updateTeamNo || this.updateTeamNo === this.teamNo) return;
    this.join(this.updateTeamNo);
    // Cleared at once and not on success, so that a refused join isn't repeated with every later
    // `team_Info`.
    this.updateTeamNo = 0;
  }

  private showTeam() {
    const { partner, teamNo } = this;
    // Without a partner this compares undefined with 0 and is false, so an empty seat brings
    // neither the notify button nor the grey.
    const isAway = partner?.location === AWAY;
    this.part("im_topmenu", IMTopMenu).showBtnLeaveTeam(!!partner);
    this.part("body/team/teamNo", Label).text = `${teamNo}`.padStart(NUMBER_LENGTH, "0");
    this.at("body/btn_invite").active = !partner;
    this.at("body/other_player").active = !!partner;
    this.at("body/btn_notify").active = isAway && kl.CONFIG.USE_SHARE;
    if (partner) this.part("body/other_player", MatchPlayer).show(partner, this.matchInfo!, 1);
    setGrey(this.at("body/other_player"), isAway);
  }

  /** The number may be wrong, the team full or gone: the server says so. */
  private join(teamNo: number) {
    const { matchId } = this;
    ask({
      send: () => kl.NET.GUANDAN_MATCH_PROXY.joinTeam(matchId, teamNo),
      answer: Match.team_Info,
      fits: (team) => team.matchId === matchId,
      refused: "",
    });
  }

  /**
   * The key chooses the words after the match's name and is also passed on as `shareScene`, so
   * renaming a key changes what is shared.
   */
  private invite(shareScene: keyof typeof INVITATIONS) {
    const { matchId, teamNo, matchInfo } = this;
    DUDAV.shareAppMessage({
      shareTitle: `${matchInfo?.matchName}${INVITATIONS[shareScene]}`,
      shareImagePath: MATCH_PICTURE,
      shareScene,
      teamNo,
      matchId,
      matchPwd: kl.DATACENTER.GAME_DATA.getMatchPwd(matchId),
    });
  }

  private dismissHand(path: string) {
    // The hand may be gone already, after an earlier tap or because it destroyed itself on load,
    // hence the optional steps.
    this.node.find(`body/${path}`)?.get(PointingHand)?.dismiss();
  }
}
