import { idle } from "../../core/idle";
import { Component } from "../../engine";
import { shine } from "../shine";

/** Until it comes again. */
const PAUSE_SECONDS = 3.4;

/** Runs over the button that buys. */
export class Gleam extends Component {
  /** How far from the button's middle it comes. */
  reach = 0;

  override start() {
    idle(this.node, shine(this.node, this.reach, PAUSE_SECONDS));
  }
}
