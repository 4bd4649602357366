import { formatClock } from "../core/utils/dates";
import { Component, Label } from "../engine";

/** The longest time that the boards can show. */
const MOST_SECONDS = 99 * 3600 + 59 * 60 + 59;

/** A time on little boards, one for each digit. */
export class IMDownTime extends Component {
  updateDownTime(seconds: number) {
    const shown = Math.min(Math.max(0, seconds), MOST_SECONDS);
    const text = formatClock(shown);
    for (const [i, place] of this.node.children.entries()) place.find("lb_time")!.get(Label)!.text = text[i]!;
  }
}
