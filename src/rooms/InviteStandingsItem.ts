import { RankIcon } from "../common/players/RankIcon";
import { edition } from "../core/kit";
import { withSign } from "../core/utils/numbers";
import { Component, Label } from "../engine";
import type { GDBuddyPlayResult } from "../wire/messages";

/** A deal of a room, with what it has brought to each of the four. */
export interface PlayedGame {
  number: number;
  result: GDBuddyPlayResult;
  /** In the order of the columns. */
  userIds: readonly number[];
}

/** Where the deal's number stands: over the levels that it has led to, or alone. */
const OVER_LEVELS_Y = 17;
const ALONE_Y = 3;

export class InviteStandingsItem extends Component {
  show({ number, result, userIds }: PlayedGame) {
    const { alert, sky } = edition().palette;
    this.part("lb_number", Label).text = `第${number}局`;
    this.part("lb_progress", Label).text = result.progress;
    this.at("lb_number").y = result.progress ? OVER_LEVELS_Y : ALONE_Y;
    for (const [index, id] of userIds.entries()) {
      const player = result.resultUser.find(({ userId }) => userId === id);
      this.part(`player${index}/rank`, RankIcon).updateRank(player?.ranking ?? 0, false);
      const score = this.part(`player${index}/lb_score`, Label);
      score.text = player ? withSign(player.addScore) : "";
      score.color = player && player.addScore > 0 ? alert : sky.shade;
    }
  }
}
