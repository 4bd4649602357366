import type { GamePlayDataMsg } from "../wire/messages";
import type { EReplayFromWay } from "./GameEnums";

/** A recorded game that is to be replayed, and where it was asked for. */
export class ReplayData {
  constructor(
    readonly fromWay: EReplayFromWay,
    readonly playDataMsg: GamePlayDataMsg,
  ) {}
}
