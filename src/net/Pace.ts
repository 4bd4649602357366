import { clock, type Timer } from "../engine";

/** Does one thing at a time, the first at once and each other one a while after the last. At rest it costs nothing. */
export class Pace {
  #pause: Timer | undefined;

  /** `step` says whether there was anything to do. */
  constructor(
    private readonly ms: number,
    private readonly step: () => boolean,
  ) {}

  /** For whoever brings something to do, or takes away what stood against it. */
  wake() {
    if (this.#pause) return;
    this.wait();
    if (!this.step()) this.rest();
  }

  /** Lets something else go first. */
  wait() {
    this.#pause?.cancel();
    this.#pause = clock.after(this.ms, () => {
      this.#pause = undefined;
      this.wake();
    });
  }

  rest() {
    this.#pause?.cancel();
    this.#pause = undefined;
  }
}
