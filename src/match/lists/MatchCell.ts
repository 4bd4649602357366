import { Component } from "../../engine";
import type { GDZVMatchInfo } from "../../wire/messages";
import { enterMatch } from "./enterMatch";

/** The button into a match, by what it is for. */
export const WAY_BUTTONS = {
  return: { kind: "primary", text: "回到比赛" },
  signed: { kind: "quiet", text: "已报名" },
  join: { kind: "secondary", text: "参赛" },
} as const;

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
