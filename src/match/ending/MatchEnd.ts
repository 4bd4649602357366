/*
 * Carries what the end screens share, and leaves the drawing of place and award to its subclasses.
 * `updateUI` stores the notice, leaves the match and shows the place at once. Award and match name
 * need the match detail, which is either known already or requested and then received through the
 * listener set in `onEnable`. Both ways meet in `onInstMatchDetail`.
 */
import { noteSeen, WAITS } from "../../common/game/matchRoad";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import { SystemMgr } from "../../core/phone/SystemMgr";
import { PopComponent } from "../../core/popups/PopComponent";
import { Label, visibleSize } from "../../engine";
import { EMatchScoreType } from "../../wire/matches";
import type {
  GDZVMatchInfo,
  MatchAwardInfo,
  RspGDMatchNotice,
  RspInstMatchDetail,
} from "../../wire/messages";
import { EIMPopNodeName } from "../MatchDefs";
import { openRanking } from "../openRanking";

const { Match } = EventDefs;

/** A match is over for the player: his place, and what it has brought him. */
export abstract class MatchEnd extends PopComponent {
  protected notice: RspGDMatchNotice | undefined;

  override onLoad() {
    // Saving a picture of the result is offered only in the WeChat game.
    this.at("body/buttons/btn_save_rank").active = SystemMgr.isWechatGame;
  }

  override onEnable() {
    listen(this, { [Match.match_detail]: (detail) => this.onInstMatchDetail(detail) });
  }

  updateUI(notice: RspGDMatchNotice) {
    const { GAME_DATA } = kl.DATACENTER;
    // Stored before any detail is handled, because `onInstMatchDetail` does nothing without a
    // notice.
    this.notice = notice;
    noteSeen(notice);
    GAME_DATA.leaveMatch(notice.instMatchId);
    // One that was on its way when the match ended may stand by now, or come later. The ranking was opened from there.
    for (const wait of [...WAITS, EIMPopNodeName.usertop]) kl.POPLAYER_MGR?.removePopNodeByName(wait);
    // Needs only the notice, so the place doesn't wait for the detail.
    this.showPlace(notice);
    const known = GAME_DATA.getInstMatchDetail(notice.matchId);
    if (known) this.onInstMatchDetail(known);
    else kl.NET.GUANDAN_MATCH_PROXY.infoDetail(notice.matchId, notice.instMatchId);
    const gradeUp = GAME_DATA.gradeUpAwardParam;
    // Taken out before it is shown, so the next end screen doesn't show the same award again.
    GAME_DATA.gradeUpAwardParam = undefined;
    if (gradeUp) kl.POPLAYER_MGR?.showAwardResultUpGrade(gradeUp);
  }

  onInstMatchDetail({ matchInfo, awards }: RspInstMatchDetail) {
    const { notice } = this;
    // The event also brings details of other matches, which must not overwrite this result.
    if (!notice || matchInfo?.matchId !== notice.matchId) return;
    const { param1: place, param3: isAwarded } = notice;
    this.part("body/lb_match_name", Label).text = matchInfo.matchName;
    this.at("body/buttons/btn_topInfo").active = matchInfo.scoreType === EMatchScoreType.eRoundScore;
    // Both ends of a range belong to it: an award for ranks 2 to 3 goes to places 2 and 3. A place
    // outside every range finds none.
    const award = awards.find(({ beginRankNo, endRankNo }) => beginRankNo <= place && place <= endRankNo);
    // The detail lists awards for the ranks, but the player gets his only if the notice says so
    // with 1.
    this.showEnd(place, isAwarded === 1 ? award : undefined, matchInfo);
  }

  onClickUserTopInfo() {
    if (this.notice) openRanking(this.notice);
  }

  /** The button isn't in the picture. */
  async onClickBtnSaveRank() {
    const button = this.at("body/buttons/btn_save_rank");
    button.active = false;
    await kl.PHONE_TOOL.captureScreenToPhotosAlbum({ x: 0, y: 0, ...visibleSize() }, "比赛成绩保存成功");
    // The screen may have been closed while the picture was being saved, and then the button is
    // gone.
    if (button.isValid) button.active = true;
  }

  abstract onClickBtnSure(): void;

  protected abstract showPlace(notice: RspGDMatchNotice): void;
  protected abstract showEnd(place: number, award: MatchAwardInfo | undefined, match: GDZVMatchInfo): void;
}
