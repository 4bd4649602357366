/*
 * Shows a match in a row and keeps its record, so that a click on the row can open the ranking of
 * that match.
 */
import { Component, Label } from "../../engine";
import type { InstMatchStandings } from "../../wire/messages";
import { openRanking } from "../openRanking";
import { figuresOf, showAward, showPlace, writeFigures } from "./rowParts";

/** How the player has done in a match. */
export class IMStandingsItem extends Component {
  private standings: InstMatchStandings | undefined;

  updateItem(standings: InstMatchStandings) {
    this.standings = standings;
    const { matchName, rankNo, awardMagicId } = standings;
    const [points, ...levels] = figuresOf(standings);
    this.part("lb_matchname", Label).text = matchName;
    // A level figure of 0 turns into a dash, while points of 0 stay: 12, 0, 1, 0 reads 12, -, 1,
    // -.
    writeFigures(this.at("figures"), [points, ...levels.map((figure) => figure || "-")]);
    showPlace(this.at("place"), rankNo, `第${rankNo}名`);
    showAward(this.at("award"), awardMagicId);
  }

  onClickUserTop() {
    if (this.standings) openRanking(this.standings);
  }
}
