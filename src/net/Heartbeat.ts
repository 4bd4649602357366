import { clock, type Timer } from "../engine";

/** The server hears of a client that has nothing to say. */
const LONGEST_SILENCE_MS = 20_000;
/** Whoever has not answered a heartbeat by then does not hear it. */
const PATIENCE_MS = 10_000;

interface Heart {
  beat(): void;
  /** The connection seems to stand, but nobody is at its other end. */
  stopped(): void;
}

/** Finds out whether the server still hears the client. */
export class Heartbeat {
  #next: Timer | undefined;
  #answer: Timer | undefined;
  /** Whether the server has said anything since the client spoke. */
  #isHeard = false;

  constructor(private readonly heart: Heart) {}

  start() {
    this.#isHeard = true;
    this.spoken();
  }

  rest() {
    this.#next?.cancel();
    this.#answer?.cancel();
  }

  /** What is said into a silence does not put off the question whether anybody listens. */
  spoken() {
    if (!this.#isHeard) return;
    this.#isHeard = false;
    this.#beatLater();
  }

  heard() {
    this.#isHeard = true;
    this.#answer?.cancel();
  }

  expectAnswer() {
    this.#answer?.cancel();
    this.#answer = clock.after(PATIENCE_MS, () => this.heart.stopped());
  }

  #beatLater() {
    this.#next?.cancel();
    this.#next = clock.after(LONGEST_SILENCE_MS, () => {
      this.heart.beat();
      this.expectAnswer();
      this.#beatLater();
    });
  }
}
