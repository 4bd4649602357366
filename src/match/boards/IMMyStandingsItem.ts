/*
 * Shows one result as name, start time and place, and keeps the record so that a click can open
 * the ranking of that match.
 */
import { formatDate } from "../../core/utils/dates";
import { Component, Label } from "../../engine";
import { EMatchType } from "../../wire/matches";
import type { MyMatchStandings } from "../../wire/messages";
import { openRanking } from "../openRanking";
import { showPlace } from "./rowParts";

/** How the player has done in a match that a player has built. */
export class IMMyStandingsItem extends Component {
  private standings: MyMatchStandings | undefined;

  updateItem(standings: MyMatchStandings) {
    this.standings = standings;
    const { matchName, beginTime, rankNo } = standings;
    this.part("lb_matchname", Label).text = matchName;
    this.part("lb_beginTime", Label).text = formatDate(beginTime, "MM月dd日 HH:mm");
    showPlace(this.at("place"), rankNo, `第${rankNo}名`);
  }

  onClickUserTop() {
    // Before the first updateItem a click does nothing. The matchType is added here because every
    // row stands for a match built by players.
    if (this.standings) openRanking({ ...this.standings, matchType: EMatchType.eSelfBuild });
  }
}
