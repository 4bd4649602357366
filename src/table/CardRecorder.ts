import type { EPlayerPos } from "../cards/GameEnums";
import type { GameStartData } from "../cards/GameStartData";
import { Component } from "../engine";
import type { GuandanPlayCard } from "../wire/messages";

/** Will count the cards that are still out of sight. So far it is an outline, which shows nothing. */
export class CardRecorder extends Component {
  readyGame(_start: GameStartData) {}
  onPlayCard(_play: GuandanPlayCard, _pos: EPlayerPos) {}
  /** Cards go out of sight, or come into it. */
  addCard(_cards: Iterable<number>) {}
  removeCard(_cards: Iterable<number>) {}
}
