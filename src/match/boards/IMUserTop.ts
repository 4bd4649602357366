/*
 * Shows the ranking of a match page by page, along with the player's own standing. Opening sets
 * the headings and the row filler, then the list gets its pages through findPage, which groups
 * players by rank. Each answer also brings the score type, which is stored before the items are
 * handed back because the filler reads it for each row.
 */
import { isSameMatch } from "../../common/game/matchRoad";
import { type Page, PagedList } from "../../common/lists/PagedList";
import { partAfter } from "../../common/lists/partAfter";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { PopDialogComponent } from "../../core/popups/PopDialogComponent";
import { EMatchScoreType } from "../../wire/matches";
import type { InstMatchUserTopInfo } from "../../wire/messages";
import type { MatchNames } from "../openRanking";
import { IMUserTopItem, type Ranked } from "./IMUserTopItem";
import { showAwardColumn, writeFigures } from "./rowParts";

const PAGE = 10;

/** How everybody stands in a match that is played, or was. */
export class IMUserTop extends PopDialogComponent {
  private scoreType: number = EMatchScoreType.eRoundScore;

  updateUI(match: MatchNames) {
    showAwardColumn(this.at("body/lb_award"), this.at("body/figures"), match.matchType);
    this.list.rows.fill = (row, ranked) => row.get(IMUserTopItem)!.updateItem(match, this.scoreType, ranked);
    this.list.open((count) => this.findPage(match, count));
  }

  private get list() {
    return this.part("body/list", PagedList<Ranked>);
  }

  private async findPage(match: MatchNames, count: number): Promise<Page<Ranked> | undefined> {
    const { matchId, instMatchId } = match;
    const ranking = await partAfter(count, {
      ask: (startNo) => kl.NET.GUANDAN_MATCH_PROXY.userTop(matchId, instMatchId, startNo, PAGE),
      answer: EventDefs.Match.user_top,
      // An answer that names no match is taken for this one.
      fits: (ranking) => !ranking.matchId || isSameMatch(ranking, match),
    });
    // The dialog may have gone during the wait, and its nodes must not be touched then.
    if (!ranking || !this.isValid) return undefined;
    const { userTopInfo, myTopInfo, totalCount, scoreType } = ranking;
    this.scoreType = scoreType;
    // The three headings without a text are emptied by this as well.
    if (scoreType === EMatchScoreType.eBaseScore) writeFigures(this.at("body/figures"), ["积分"]);
    this.showOwn(match, byRank(myTopInfo)[0]);
    // With 20 in total, the page after 0 is not the last (10 < 20), but the one after 10 is.
    return { items: byRank(userTopInfo), isLast: count + PAGE >= totalCount };
  }

  private showOwn(match: MatchNames, ranked: Ranked | undefined) {
    this.at("body/myRankItem").active = !!ranked;
    this.at("body/lb_noRank").active = !ranked;
    if (ranked) this.part("body/myRankItem", IMUserTopItem).updateItem(match, this.scoreType, ranked);
  }
}

/** The players of a team share a place. */
function byRank(players: readonly InstMatchUserTopInfo[]): Ranked[] {
  // Ranks 2, 1, 1 give two entries: the pair of rank 1, then the single player of rank 2. No
  // players give no entries.
  const ranks = [...new Set(players.map(({ rank }) => rank))].sort((a, b) => a - b);
  return ranks.map((rank) => players.filter((player) => player.rank === rank) as [InstMatchUserTopInfo]);
}
