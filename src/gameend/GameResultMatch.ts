/*
 * Fills the wait between two deals of a match with a countdown, and leaves when the match is over.
 * The owner sets onOver, then calls begin; a notice about the player's own match opens its end,
 * and onOver follows once that has resolved.
 */
import type { GameStartData } from "../cards/GameStartData";
import { countToNextDeal, isOwnMatch, openMatchEnd } from "../common/game/matchRoad";
import { EventDefs } from "../core/EventDefs";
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
      // A playNum of 3 announces deal 5; without match info the label names deal 2.
      this.part("lb_playnum", Label).text = `即将开始第${playNum + 2}副牌  ${left}`;
    });
  }

  private onMatchNotice(notice: RspGDMatchNotice) {
    // When openMatchEnd returns nothing, onOver isn't called and the pause stays.
    if (isOwnMatch(notice)) openMatchEnd(notice)?.then(() => this.onOver());
  }
}
