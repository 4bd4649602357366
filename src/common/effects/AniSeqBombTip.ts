import { idle } from "../../core/idle";
import { Component, tween } from "../../engine";

/** Points a new player to the first consecutive bomb that he is dealt. */
export class AniSeqBombTip extends Component {
  override onLoad() {
    const rim = this.at("rim");
    idle(rim, tween(rim).to(0.5, { opacity: 120 }).to(0.5, { opacity: 255 }).forever());
  }

  restUISize(width: number, height: number) {
    this.node.setSize(width, height);
  }
}
