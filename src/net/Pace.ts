import { clock, type Timer } from "../engine";

/** Does one thing at a time, the first at once and each other one a while after the last. At rest it costs nothing. */
export class Pace {
  private beat: Timer | undefined;

  /** `step` says whether there was anything to do. */
  constructor(
    private readonly ms: number,
    private readonly step: () => boolean,
  ) {}

  /** To be called when there is something to do, or when it can go on. */
  wake() {
    if (this.beat) return;
    this.wait();
    this.go();
  }

  /** Lets something else go first. */
  wait() {
    this.rest();
    this.beat = clock.every(this.ms, () => this.go());
  }

  rest() {
    this.beat?.cancel();
    this.beat = undefined;
  }

  private go() {
    if (!this.step()) this.rest();
  }
}
