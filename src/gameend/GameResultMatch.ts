import type { GameStartData } from "../cards/GameStartData";
import { countDown } from "../core/countDown";
import { EventDefs } from "../core/EventDefs";
import { kl } from "../core/kl";
import { listen } from "../core/listen";
import { PrefabConf } from "../core/PrefabConf";
import { Component, Label } from "../engine";
import type { RspGDMatchNotice } from "../wire/messages";

const { im_eliminate, im_over } = PrefabConf.Hall;

/** How a match can end for the player, by the type of the notice, and the screen that says so. */
const ENDS: Partial<Record<number, typeof im_eliminate | typeof im_over>> = {
  25: im_eliminate,
  27: im_over,
};

/** Until the next deal, where the server hasn't said. */
const PAUSE_SECONDS = 10;
/** The deal comes by so much earlier than the server says. */
const EARLIER_SECONDS = 3;

/** The pause between two deals of a match. */
export class GameResultMatch extends Component {
  /** Called when the match is over for the player. */
  onOver = () => {};

  override onEnable() {
    listen(this, { [EventDefs.Match.notice]: (notice) => this.onMatchNotice(notice) });
  }

  begin({ matchId, matchPlayInfo }: GameStartData) {
    const { COMMON_DATA, GAME_DATA } = kl.DATACENTER;
    const { roundNum = 0, playNum = 0 } = matchPlayInfo ?? {};
    const told = GAME_DATA.findMatchCountDown(matchId, roundNum);
    const seconds = told ? told.seconds - EARLIER_SECONDS : PAUSE_SECONDS;
    countDown(this, COMMON_DATA.nowTime + 1000 * seconds, (left) => {
      this.part("lb_playnum", Label).text = `即将开始第${playNum + 2}副牌  ${left}`;
    });
  }

  private onMatchNotice(notice: RspGDMatchNotice) {
    const end = ENDS[notice.type];
    if (!end) return;
    this.onOver();
    kl.POPLAYER_MGR?.open(end, notice);
  }
}
