/*
 * Fills a ranking row for a single player or a team of two. Place, figures and award are taken
 * from the first of a team, as both stand on the same rank.
 */
import { kl } from "../../core/kl";
import { Component } from "../../engine";
import { EMatchScoreType } from "../../wire/matches";
import type { InstMatchUserTopInfo } from "../../wire/messages";
import { MatchPlayer } from "../MatchPlayer";
import type { MatchNames } from "../openRanking";
import { figuresOf, showAward, showAwardColumn, showPlace, writeFigures } from "./rowParts";

/** The players who share a place: one, or the two of a team. */
export type Ranked = readonly [InstMatchUserTopInfo, InstMatchUserTopInfo?];

/** How somebody stands in a match. */
export class IMUserTopItem extends Component {
  updateItem({ matchId, matchType }: MatchNames, scoreType: number, ranked: Ranked) {
    const [first, second] = ranked;
    const match = kl.DATACENTER.GAME_DATA.getZVMatchInfo(matchId);
    showPlace(this.at("place"), first.rank);
    // Sets all three seats each time, so that nothing stays from a row's earlier content.
    this.at("user1").active = this.at("user2").active = !!second;
    this.at("user3").active = !second;
    this.part(second ? "user1" : "user3", MatchPlayer).show(first, match, first.rank);
    if (second) this.part("user2", MatchPlayer).show(second, match, first.rank);
    const isPlain = scoreType === EMatchScoreType.eBaseScore;
    // A base score is one figure; the other three are emptied.
    writeFigures(this.at("figures"), isPlain ? [first.dScore] : figuresOf(first));
    // The dialog's headings go through the same function, which keeps the figures below them.
    showAwardColumn(this.at("award"), this.at("figures"), matchType);
    showAward(this.at("award"), first.awardMagicId);
  }
}
