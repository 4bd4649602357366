import { Component, stopTweens, tween } from "../../engine";

/** Turns its node once in two seconds for as long as it is shown. */
export class Spinner extends Component {
  override onEnable() {
    tween(this.node).by(2, { angle: -360 }).forever().start();
  }

  override onDisable() {
    stopTweens(this.node);
  }
}
