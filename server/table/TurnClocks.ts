import type { Clock } from "../Clock";
import type { Seat } from "./deal";

interface TurnClock {
  ends: number;
  stop: () => void;
}

/** The clocks of those who have to move. What a clock shows and when it rings are two things. */
export class TurnClocks {
  private readonly running = new Map<Seat, TurnClock>();

  constructor(private readonly clock: Clock) {}

  isRunning(seat: Seat): boolean {
    return this.running.has(seat);
  }

  start(seat: Seat, seconds: number) {
    this.stop(seat);
    this.running.set(seat, { ends: this.clock.now() + seconds * 1000, stop: () => {} });
  }

  /** The seconds that a clock shows, at least one. */
  left(seat: Seat): number | undefined {
    const running = this.running.get(seat);
    return running && Math.max(1, Math.ceil((running.ends - this.clock.now()) / 1000));
  }

  /** Makes a running clock ring so much later than now, and no more when it was to ring before. */
  ringAfter(seat: Seat, seconds: number, act: () => void) {
    const running = this.running.get(seat);
    if (!running) return;
    running.stop();
    running.stop = this.clock.after(seconds * 1000, act);
  }

  stop(seat: Seat) {
    this.running.get(seat)?.stop();
    this.running.delete(seat);
  }
}
