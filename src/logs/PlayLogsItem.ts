import { EReplayFromWay } from "../cards/GameEnums";
import { InviteRoomNameMap } from "../core/TypeDefs";
import { watchReplay } from "../net/watchReplay";
import type { CasualPlayLog } from "../wire/messages";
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
    writeHeading(this.node, gzName || UNNAMED, beginTime);
    for (const seat of SEATS) {
      const player = players[seat - 1];
      this.part(`user${seat}`, LogPlayer).show(player, player?.score);
    }
  }

  private showRoom(entry: RoomEntry) {
    const [table] = entry.log.tableLogs;
    showRoom(this.node, entry, InviteRoomNameMap[entry.log.playType] ?? UNNAMED);
    for (const seat of SEATS) {
      const player = table?.tablePlayers.find(({ seatNo }) => seatNo === seat);
      this.part(`user${seat}`, LogPlayer).show(player, seat % 2 ? table?.score13 : table?.score24);
    }
  }
}
