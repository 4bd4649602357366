import { countDown } from "../core/countDown";
import { kl } from "../core/kl";
import { Component, Label } from "../engine";
import { remainingTime } from "./remainingTime";

/** How long the player may still sit at tables that his gold would not do for. */
export class PlayAnyWayCard extends Component {
  private stopClock?: () => void;

  setTime(ms: number) {
    this.stopClock?.();
    this.stopClock = countDown(this, kl.DATACENTER.COMMON_DATA.nowTime + ms, (left) => {
      this.part("lb_timer", Label).text = left === 0 ? "已过期" : remainingTime(left);
    });
  }
}
