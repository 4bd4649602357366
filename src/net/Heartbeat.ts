import { clock, type Timer } from "../engine";

/** After so long without a message the client sends a heartbeat. */
const LONGEST_SILENCE_MS = 20_000;
/** Without an answer by then the connection counts as dead. */
const PATIENCE_MS = 10_000;

interface Heart {
  beat(): void;
  /** The socket is open, but the server does not answer. */
  stopped(): void;
}

/** Finds out whether the server still hears the client. */
export class Heartbeat {
  private next: Timer | undefined;
  private answer: Timer | undefined;
  /** Whether the server has said anything since the client spoke. */
  private isHeard = false;

  constructor(private readonly heart: Heart) {}

  start() {
    this.isHeard = true;
    this.spoken();
  }

  rest() {
    this.next?.cancel();
    this.answer?.cancel();
  }

  /** Only the first message after an answer puts the next heartbeat off: a dead connection must not go unnoticed. */
  spoken() {
    if (!this.isHeard) return;
    this.isHeard = false;
    this.beatLater();
  }

  heard() {
    this.isHeard = true;
    this.answer?.cancel();
  }

  expectAnswer() {
    this.answer?.cancel();
    this.answer = clock.after(PATIENCE_MS, () => this.heart.stopped());
  }

  private beatLater() {
    this.next?.cancel();
    this.next = clock.after(LONGEST_SILENCE_MS, () => {
      this.heart.beat();
      this.expectAnswer();
      this.beatLater();
    });
  }
}
