import { isRedTeam } from "../core/utils/seats";
import { Label } from "../engine";
import { showRoom } from "./heading";
import type { RoomEntry } from "./LogEntry";
import { LogPlayer, scoreText } from "./LogPlayer";
import { LogRow } from "./LogRow";

/** A friends' room with two tables, and what it has brought each team. */
export class PlayLogsItemDuplicate extends LogRow<RoomEntry> {
  onClickItem() {
    this.toggle(this.entry.log);
  }

  protected show(entry: RoomEntry) {
    showRoom(this.node, entry);
    const [first, second] = entry.log.tableLogs;
    const players = entry.log.tableLogs.flatMap(({ tablePlayers }) => tablePlayers);
    // At the second table the teams have changed places.
    const scores = [
      (first?.score13 ?? 0) + (second?.score24 ?? 0),
      (first?.score24 ?? 0) + (second?.score13 ?? 0),
    ];
    for (const [team, score] of scores.entries()) {
      const plate = `table${team + 1}`;
      this.part(`${plate}/lb_score`, Label).text = scoreText(score);
      const members = players.filter(({ seatNo }) => isRedTeam(seatNo) === (team === 0));
      for (const at of [0, 1, 2, 3]) this.part(`${plate}/user${at + 1}`, LogPlayer).show(members[at]);
    }
  }
}
