import { Component, type Node, stopTweens, tween } from "../../engine";

/** From one light to the next. */
const STEP_SECONDS = 0.06;
const ROUNDS = 5;
const BLINK_SECONDS = 0.4;

/** One light for each prize. Where none shines an arrow points at the prize. */
export class WheelLights extends Component {
  /** Invites to turn: the lights blink three times, every other one in turn. */
  blink() {
    this.reset(false);
    for (const [index, light] of this.node.children.entries()) {
      const lit = light.child("lit")!;
      const blink = tween(lit)
        .call(() => show(light, true))
        .to(BLINK_SECONDS / 2, { opacity: 0 })
        .to(BLINK_SECONDS / 2, { opacity: 255 })
        .call(() => show(light, false))
        .delay(BLINK_SECONDS)
        .repeat(3);
      tween(lit)
        .delay(BLINK_SECONDS * (index % 2))
        .parallel(blink)
        .start();
    }
  }

  /** Runs round the wheel until it shines on a prize. */
  async runTo(prize: number) {
    this.reset(true);
    const lights = this.node.children.map((light) => light.child("lit")!);
    const last = ROUNDS * lights.length + prize;
    for (let step = 0; step < last; step++) {
      tween(lights[step % lights.length]!)
        .delay(step * STEP_SECONDS)
        .to(STEP_SECONDS / 2, { opacity: 255 })
        .delay(STEP_SECONDS / 2)
        .to(STEP_SECONDS / 2, { opacity: 0 })
        .start();
    }
    const light = lights[prize]!;
    const wink = tween(light).to(0.2, { opacity: 15 }).to(0.2, { opacity: 255 }).repeat(3);
    const end = tween(light)
      .delay(last * STEP_SECONDS)
      .to(STEP_SECONDS / 2, { opacity: 255 })
      .parallel(wink);
    await end.start().done;
  }

  /** The arrows show again, and the lights are out, or ready to run. */
  private reset(areLit: boolean) {
    for (const light of this.node.children) {
      const lit = light.child("lit")!;
      stopTweens(lit);
      Object.assign(lit, { active: areLit, opacity: areLit ? 0 : 255 });
      light.child("arrow")!.active = true;
    }
  }
}

function show(light: Node, isLit: boolean) {
  light.child("lit")!.active = isLit;
  light.child("arrow")!.active = !isLit;
}
