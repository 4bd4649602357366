import { Component, clock, Label } from "../engine";
import { remainingTime } from "./remainingTime";

/** How long the player may still sit at tables that his gold would not do for. */
export class PlayAnyWayCard extends Component {
  private end = 0;

  setTime(ms: number) {
    this.end = clock.now + ms;
    this.schedule(this.show, 1);
    this.show();
  }

  private readonly show = () => {
    const left = this.end - clock.now;
    if (left < 1) this.unschedule(this.show);
    this.part("lb_timer", Label).text = left < 1 ? "已过期" : remainingTime(left);
  };
}
