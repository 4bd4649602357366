import { realTime } from "../engine";

/** Tells how old a message is, though client and server know nothing of each other's clocks. */
export class Delays {
  /** By how much the clocks differ, as the quickest message tells, or the first of a line that has become slow. */
  private least = Number.POSITIVE_INFINITY;

  /** Another server's clock shows something else. */
  reset() {
    this.least = Number.POSITIVE_INFINITY;
  }

  /** A message has come. From one to the next the clocks don't drift further apart than this allows. */
  note(time: number) {
    this.least = Math.min(this.least + 1, realTime() - time);
  }

  /** The line may stay so slow. If not, the next message tells. */
  accept(time: number) {
    this.least = realTime() - time;
  }

  ageOf(time: number): number {
    return realTime() - time - this.least;
  }
}
