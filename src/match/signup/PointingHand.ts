import { LocalStorageMgr } from "../../core/storage/LocalStorageMgr";
import { Component, stopTweens, tween } from "../../engine";

const REACH = 10;
const SECONDS = 0.5;

/** Shows a new player what to tap, until he has done so once. */
export class PointingHand extends Component {
  /** What the device remembers it by. */
  storageKey = "";

  override onLoad() {
    if (LocalStorageMgr.getBoolean(this.storageKey)) this.node.destroy();
  }

  override onEnable() {
    tween(this.node)
      .by(SECONDS, { x: -REACH, y: REACH }, { ease: "sineInOut" })
      .by(SECONDS, { x: REACH, y: -REACH }, { ease: "sineInOut" })
      .forever()
      .start();
  }

  override onDisable() {
    stopTweens(this.node);
  }

  dismiss() {
    LocalStorageMgr.setItem(this.storageKey, true);
    this.node.destroy();
  }
}
