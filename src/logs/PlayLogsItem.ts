/*
 * Fills the row of a single game or of a friends' room with one table, and acts on its buttons.
 * The entry's kind decides both: a game can be replayed, a room opens or closes through the toggle
 * that PlayLogs sets. Either way four LogPlayers get a player and a score, and a seat without a
 * player is hidden.
 */
import { EReplayFromWay } from "../cards/GameEnums";
import { watchReplay } from "../cards/watchReplay";
import { ERoomType } from "../core/TypeDefs";
import type { CasualPlayLog, GdBuddyTableLog } from "../wire/messages";
import { showRoom, writeHeading } from "./heading";
import type { GameEntry, RoomEntry } from "./LogEntry";
import { LogPlayer } from "./LogPlayer";
import { LogRow } from "./LogRow";

const UNNAMED = "经典玩法";
const SEATS = [1, 2, 3, 4];

/** A game on its own, or a friends' room with what it has brought each side. */
export class PlayLogsItem extends LogRow<GameEntry | RoomEntry> {
  onClickItem() {
    if (this.entry.kind !== "game") this.toggle(this.entry.log);
  }

  onClickBtnReplay() {
    if (this.entry.kind !== "game") return;
    const { playId } = this.entry.log;
    if (playId > 0) watchReplay(EReplayFromWay.eNormal, playId);
  }

  protected show(entry: GameEntry | RoomEntry) {
    if (entry.kind === "game") this.showGame(entry.log);
    else this.showRoom(entry);
  }

  private showGame({ gzName, beginTime, players }: CasualPlayLog) {
    // An empty name falls back too, not only a missing one.
    writeHeading(this.node, gzName || UNNAMED, beginTime);
    for (const seat of SEATS) {
      // Games list their players in seat order from 0, whereas a room's are looked up by seatNo.
      const player = players[seat - 1];
      this.part(`user${seat}`, LogPlayer).show(player, player?.score);
    }
  }

  private showRoom(entry: RoomEntry) {
    const { playType, tableLogs } = entry.log;
    const [table] = tableLogs;
    showRoom(this.node, entry);
    for (const seat of SEATS) {
      const player = table?.tablePlayers.find(({ seatNo }) => seatNo === seat);
      // Seats 1 and 3 share score13, seats 2 and 4 score24.
      const ofPair = seat % 2 ? table?.score13 : table?.score24;
      // Pair scores don't fit a player whose partner changes, so his own deals are summed.
      const score = playType === ERoomType.eTuanTuan ? wonBy(player?.userId, table) : ofPair;
      this.part(`user${seat}`, LogPlayer).show(player, score);
    }
  }
}

/** Where partners change with the deals, only players have totals. */
const wonBy = (id?: number, table?: GdBuddyTableLog) =>
  (table?.tablePlayLogs ?? [])
    .flatMap(({ tablePlayers }) => tablePlayers)
    .filter(({ userId }) => userId === id)
    .reduce((sum, { userScore }) => sum + userScore, 0);
