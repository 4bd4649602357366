import { countDown } from "../../core/countDown";
import { kl } from "../../core/kl";
import { Component, Label } from "../../engine";

/** Stands before the player whose turn it is, and points at him. In a recorded deal it doesn't run. */
export class WatchClock extends Component {
  /** What the clock shows. */
  secondsLeft = 0;
  private stop = () => {};

  show(seconds: number) {
    this.hide();
    this.node.active = true;
    this.tell(seconds);
    if (seconds > 0)
      this.stop = countDown(this, kl.DATACENTER.COMMON_DATA.nowTime + 1000 * seconds, this.tell);
  }

  hide() {
    this.stop();
    this.node.active = false;
  }

  private readonly tell = (seconds: number) => {
    this.secondsLeft = seconds;
    this.part("lb_num", Label).text = `${seconds}`;
  };
}
