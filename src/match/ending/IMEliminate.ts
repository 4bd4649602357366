/*
 * Shows an eliminated player his place and award on top of what `MatchEnd` does, and decides on
 * confirmation where he goes. The list he came from is asked for again, and he is led to the hall
 * unless he is busy in another match.
 */
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { Label } from "../../engine";
import { EMatchType } from "../../wire/matches";
import type { MatchAwardInfo, RspGDMatchNotice } from "../../wire/messages";
import { MatchEnd } from "./MatchEnd";
import { showAward } from "./showAward";

const { Guandan, Match } = EventDefs;

/** The match goes on without the player. */
export class IMEliminate extends MatchEnd {
  onClickBtnSure() {
    const { GAME_DATA } = kl.DATACENTER;
    const matchId = this.notice?.matchId ?? 0;
    const match = GAME_DATA.getZVMatchInfo(matchId);
    // E-sport matches have a list of their own; a match that is no longer known refreshes neither.
    if (match?.matchType === EMatchType.eESport) kl.NET.GUANDAN_MATCH_PROXY.prizeMatchList();
    else if (match) kl.NET.GUANDAN_MATCH_PROXY.normalMatchList();
    this.node.destroy();
    EventMgr.emit(Match.close_over_ui);
    // A running game under another match id must not be left because this match has ended.
    const playsElsewhere = GAME_DATA.gamePlayID > 0 && GAME_DATA.matchId !== matchId;
    if (!playsElsewhere) EventMgr.emit(Guandan.exit_go_hall_scene);
  }

  protected showPlace({ param1 }: RspGDMatchNotice) {
    this.part("body/outcome/wreath/lbCurRank", Label).text = `第 ${param1} 名!`;
  }

  protected showEnd(_place: number, award: MatchAwardInfo | undefined) {
    showAward(this.at("body/outcome/ndAward"), award);
  }
}
