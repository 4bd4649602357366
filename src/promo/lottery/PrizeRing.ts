import { Component, stopTweens, tween } from "../../engine";
import { lastStep } from "./lastStep";

const STEP_SECONDS = 0.05;
/** Each of the last steps takes so much longer than the one before it. */
const BRAKE_SECONDS = 0.04;
const BRAKED_STEPS = 8;

/** A light that runs over the prizes, and stops on the one that has been drawn. */
export class PrizeRing extends Component {
  /** It goes on from where it was. */
  private step = -1;

  /** Ends when the prize has been seen. */
  async runTo(prize: number, count: number) {
    const last = lastStep(this.step, prize, count);
    for (let pause = STEP_SECONDS; this.step < last; ) {
      this.shine(++this.step % count);
      if (last - this.step <= BRAKED_STEPS) pause += BRAKE_SECONDS;
      if (this.step < last) await this.wait(pause);
    }
    await this.blink(last % count);
  }

  private shine(prize: number) {
    for (const [index, cell] of this.node.children.entries()) {
      const light = cell.child("light");
      if (light) light.active = index === prize;
    }
  }

  private async blink(prize: number) {
    const light = this.node.children[prize]!.child("light")!;
    stopTweens(light);
    await tween(light).delay(0.5).to(0.2, { opacity: 60 }).to(0.2, { opacity: 255 }).start().done;
    await tween(light).to(0.2, { opacity: 60 }).to(0.2, { opacity: 255 }).repeat(2).start().done;
  }

  private wait(seconds: number) {
    return new Promise<void>((resolve) => this.scheduleOnce(resolve, seconds));
  }
}
