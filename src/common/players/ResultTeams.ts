import { EPlayerPos } from "../../cards/GameEnums";
import { Component } from "../../engine";
import type { EFortuneFlag } from "../../wire/table";
import { comeIn } from "../game/outcome";
import { GameResultPlayer, type ResultRow } from "./GameResultPlayer";

/** The players' lines, by their positions. */
const ROWS: Partial<Record<EPlayerPos, string>> = {
  [EPlayerPos.eSelfPlayer]: "own/first",
  [EPlayerPos.eFacePlayer]: "own/second",
  [EPlayerPos.eRightPlayer]: "other/first",
  [EPlayerPos.eLeftPlayer]: "other/second",
};

/** How a deal has ended for the four of a table, who stand there in their teams. */
export class ResultTeams extends Component {
  override onLoad() {
    comeIn(this.at("own"), -1);
    comeIn(this.at("other"), 1);
  }

  /** Gives what is special about the gold that the player has won or lost. */
  showPlayer(row: ResultRow): EFortuneFlag | undefined {
    const name = ROWS[row.seat.playerPos];
    if (!name) return undefined;
    this.at(name).active = true;
    return this.part(name, GameResultPlayer).updateResult(row);
  }
}
