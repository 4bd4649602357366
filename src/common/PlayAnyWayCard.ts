import { kl } from "../core/kl";
import { Component, Label } from "../engine";
import { writeTimeLeft } from "./writeTimeLeft";

/** How long the player may still sit at tables that his gold would not do for. */
export class PlayAnyWayCard extends Component {
  private stopClock?: () => void;

  setTime(ms: number) {
    this.stopClock?.();
    const end = kl.DATACENTER.COMMON_DATA.nowTime + ms;
    this.stopClock = writeTimeLeft(this, this.part("lb_timer", Label), end);
  }
}
