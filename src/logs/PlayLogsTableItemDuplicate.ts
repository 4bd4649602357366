import { EReplayFromWay } from "../cards/GameEnums";
import { watchReplay } from "../cards/watchReplay";
import { shareDeal } from "../common/shareDeal";
import { isRedTeam } from "../core/utils/seats";
import { Label } from "../engine";
import type { DealEntry } from "./LogEntry";
import { LogPlayer, scoreText } from "./LogPlayer";
import { LogRow } from "./LogRow";

/** Partners get the same: one of each team's two at each table tells what the deal has brought. */
const COUNTED = [
  [1, 6],
  [2, 5],
];

/** A deal of a room with two tables, as both have played it. */
export class PlayLogsTableItemDuplicate extends LogRow<DealEntry> {
  onClickBtnReplay() {
    this.watch(EReplayFromWay.eDuplicateRoomLogReplay);
  }

  onClickBtnReview() {
    this.watch(EReplayFromWay.eDuplicateRoomLogReview);
  }

  /** The deal as the first table has played it. */
  onClickBtnShare() {
    shareDeal(this.entry.plays[0]?.playId, true);
  }

  protected show({ number, plays }: DealEntry) {
    this.part("row/lb_play", Label).text = `第${number}局`;
    const players = plays.flatMap(({ tablePlayers }) => tablePlayers);
    for (const [team, seats] of COUNTED.entries()) {
      const table = `row/table${team + 1}`;
      const counted = players.filter(({ seatNo }) => seats.includes(seatNo));
      const score = counted.reduce((sum, { userScore }) => sum + userScore, 0);
      this.part(`${table}/plate/lb_score`, Label).text = scoreText(score);
      const members = players.filter(({ seatNo }) => isRedTeam(seatNo) === (team === 0));
      for (const at of [0, 1, 2, 3]) this.part(`${table}/user${at + 1}`, LogPlayer).show(members[at]);
    }
  }

  private watch(way: EReplayFromWay) {
    const playId = this.entry.plays[0]?.playId ?? 0;
    if (playId > 0) watchReplay(way, playId);
  }
}
