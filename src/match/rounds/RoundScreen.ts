import { GameMgr } from "../../common/game/GameMgr";
import { giveWay, isSameMatch, openMatchEnd, openRound } from "../../common/game/matchRoad";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import { PopComponent } from "../../core/popups/PopComponent";
import { EMatchNoticeType } from "../../wire/matches";
import type { RspGDMatchNotice } from "../../wire/messages";
import { IMTopMenu } from "../IMTopMenu";
import { openRanking } from "../openRanking";

const { Guandan, Match } = EventDefs;

const NEXT_SECONDS = 0.2;

/** Where players wait while the match that they are in goes on at other tables. */
export abstract class RoundScreen extends PopComponent {
  /** How the player stands. */
  protected notice: RspGDMatchNotice | undefined;

  get matchId() {
    return this.notice?.matchId ?? 0;
  }

  override onEnable() {
    listen(this, { [Match.notice]: (notice) => this.onMatchNotice(notice) });
  }

  /** How other matches have ended meanwhile the hall tells only now. */
  override onDestroy() {
    EventMgr.emit(Match.close_over_ui);
  }

  onClickUserTopInfo() {
    if (this.notice) openRanking(this.notice);
  }

  onClickBtnClose() {
    if (this.notice) GameMgr.instance.leaveInstMatch(this.notice, () => this.leave());
  }

  /** The same round, with fewer tables that still play. */
  protected abstract refresh(notice: RspGDMatchNotice): void;
  /** A round of which nothing else is known yet. */
  protected abstract wait(notice: RspGDMatchNotice): void;

  protected begin(notice: RspGDMatchNotice, text: string) {
    this.unscheduleAll();
    this.notice = notice;
    const match = kl.DATACENTER.GAME_DATA.getZVMatchInfo(notice.matchId);
    this.part("im_topmenu", IMTopMenu).showProgress(match, text);
    return match;
  }

  protected onMatchNotice(notice: RspGDMatchNotice) {
    if (!this.notice || !isSameMatch(notice, this.notice)) return;
    const { curRound } = this.notice;
    if (giveWay(this, openMatchEnd(notice)) || notice.type !== EMatchNoticeType.eIM_CurrentRank) return;
    if (notice.curRound === curRound) this.refresh(notice);
    else if (notice.curRound > curRound) this.goOn(notice, NEXT_SECONDS);
  }

  protected goOn(notice: RspGDMatchNotice, seconds: number) {
    this.scheduleOnce(() => {
      if (!giveWay(this, openRound(notice, notice))) this.wait(notice);
    }, seconds);
  }

  protected leave() {
    if (this.isValid) this.node.destroy();
    if (kl.DATACENTER.COMMON_DATA.isGameScene()) EventMgr.emit(Guandan.exit_go_hall_scene);
  }
}
