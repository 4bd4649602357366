/*
 * Shows one deal of a room with a single table, and replays or shares it. Names, scores and the ID
 * all come from the first play of the entry.
 */
import { EReplayFromWay } from "../cards/GameEnums";
import { watchReplay } from "../cards/watchReplay";
import { shareDeal } from "../common/shareDeal";
import { Label } from "../engine";
import type { DealEntry } from "./LogEntry";
import { LogPlayer } from "./LogPlayer";
import { LogRow } from "./LogRow";

/** A deal of a friends' room. */
export class PlayLogsTableItem extends LogRow<DealEntry> {
  onClickBtnReplay() {
    const { playId } = this;
    if (playId > 0) watchReplay(EReplayFromWay.eRoomLogReplay, playId);
  }

  onClickBtnShare() {
    shareDeal(this.playId);
  }

  private get playId() {
    // An entry without plays gives 0, for which no replay starts.
    return this.entry.plays[0]?.playId ?? 0;
  }

  protected show({ number, plays }: DealEntry) {
    this.part("row/lb_play", Label).text = `第${number}局`;
    for (const seat of [1, 2, 3, 4]) {
      // Found by seat number, so the order of the players doesn't matter; an empty seat is hidden.
      const player = plays[0]?.tablePlayers.find(({ seatNo }) => seatNo === seat);
      this.part(`row/user${seat}`, LogPlayer).show(player, player?.userScore);
    }
  }
}
