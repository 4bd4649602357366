import type { GameStartData } from "../cards/GameStartData";
import { countToNextDeal, isSameMatch, openMatchEnd } from "../common/game/matchRoad";
import { EventDefs } from "../core/EventDefs";
import { kl } from "../core/kl";
import { listen } from "../core/listen";
import { Component, Label } from "../engine";
import type { RspGDMatchNotice } from "../wire/messages";

/** The pause between two deals of a match. */
export class GameResultMatch extends Component {
  /** Called when the match is over for the player. */
  onOver = () => {};

  override onEnable() {
    listen(this, { [EventDefs.Match.notice]: (notice) => this.onMatchNotice(notice) });
  }

  begin({ matchId, matchPlayInfo }: GameStartData) {
    const { roundNum = 0, playNum = 0 } = matchPlayInfo ?? {};
    countToNextDeal(this, { matchId, curRound: roundNum }, (left) => {
      this.part("lb_playnum", Label).text = `即将开始第${playNum + 2}副牌  ${left}`;
    });
  }

  private onMatchNotice(notice: RspGDMatchNotice) {
    const { matchId, instMatchID: instMatchId } = kl.DATACENTER.GAME_DATA;
    if (isSameMatch(notice, { matchId, instMatchId })) openMatchEnd(notice)?.then(() => this.onOver());
  }
}
