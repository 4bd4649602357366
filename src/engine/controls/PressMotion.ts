import type { Component } from "../Component";
import { type Tween, tween } from "../Tween";

const PRESSED = 0.94;
const PRESS_SECONDS = 0.08;
const RELEASE_SECONDS = 0.14;
/** A touch that may still become scrolling moves nothing for this long. */
const WAIT_SECONDS = 0.07;

/** How a button gives way under the finger and springs back. */
export class PressMotion {
  #motion: Tween<PressMotion> | undefined;

  constructor(private readonly button: Component) {}

  get isValid(): boolean {
    return this.button.isValid;
  }

  get zoom(): number {
    return this.button.node.zoom;
  }

  set zoom(zoom: number) {
    this.button.node.zoom = zoom;
  }

  press(contested = false): void {
    const motion = this.#next();
    if (contested) motion.delay(WAIT_SECONDS);
    motion.to(PRESS_SECONDS, { zoom: PRESSED }, { ease: "quadOut" }).start();
  }

  /** Goes all the way down first, so that the shortest tap is seen. */
  tap(): void {
    const left = (this.zoom - PRESSED) / (1 - PRESSED);
    const down = this.#next().to(left * PRESS_SECONDS, { zoom: PRESSED }, { ease: "quadOut" });
    down.to(RELEASE_SECONDS, { zoom: 1 }, { ease: "backOut" }).start();
  }

  letGo(): void {
    this.#next().to(RELEASE_SECONDS, { zoom: 1 }, { ease: "quadOut" }).start();
  }

  reset(): void {
    this.#motion?.stop();
    this.zoom = 1;
  }

  #next(): Tween<PressMotion> {
    this.#motion?.stop();
    this.#motion = tween<PressMotion>(this);
    return this.#motion;
  }
}
