import { PagedList } from "../../common/lists/PagedList";
import { spaced } from "../../common/spaced";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import { Component } from "../../engine";
import type { EMatchType } from "../../wire/matches";
import type { GDZVMatchInfo } from "../../wire/messages";
import { isCounted } from "./cellState";
import { MatchCell } from "./MatchCell";

const { Match, Net } = EventDefs;

/** The list is asked for again at most this often, however many of its matches begin. */
const REFRESH_PAUSE_SECONDS = 10;

const COUNT_SECONDS = 3;

/** Keeps a list of matches as its records are, and asks for it again when one of them begins. */
export class MatchRows extends Component {
  /** Asks for the list again; the rows stay until it is there. */
  reload = () => this.list.refresh();
  readonly refresh = spaced(this, REFRESH_PAUSE_SECONDS, () => this.reload());

  override onLoad() {
    this.list.rows.fill = (row, match) => {
      const cell = row.get(MatchCell)!;
      cell.onBegin = this.refresh;
      cell.updateIcon(kl.DATACENTER.GAME_DATA.getZVMatchInfo(match.matchId) ?? match);
    };
    this.schedule(() => this.askForCounts(), COUNT_SECONDS);
  }

  override onEnable() {
    const redraw = () => this.list.rows.refill();
    listen(this, {
      [Match.notice]: redraw,
      [Match.match_detail]: redraw,
      [Match.team_Info]: redraw,
      [Match.sign_count]: redraw,
      [Net.reconnect_succ]: this.refresh,
    });
  }

  get list() {
    return this.part("", PagedList<GDZVMatchInfo>);
  }

  private askForCounts() {
    const counted = this.list.rows.items.filter(isCounted);
    for (const type of new Set(counted.map(({ matchType }) => matchType))) {
      kl.NET.GUANDAN_MATCH_PROXY.refreshSignCnt(type as EMatchType);
    }
  }
}
