import { Component } from "../../engine";
import type { GDZVMatchInfo } from "../../wire/messages";
import { enterMatch } from "./enterMatch";

/** Shows one match of a list. */
export abstract class MatchCell extends Component {
  matchInfo: GDZVMatchInfo | undefined;
  /** Called when the match begins while the player looks on. */
  onBegin = () => {};

  get matchId() {
    return this.matchInfo?.matchId ?? 0;
  }

  abstract updateIcon(match: GDZVMatchInfo): void;

  onClickSignup() {
    if (this.matchInfo) enterMatch(this.matchInfo);
  }
}
