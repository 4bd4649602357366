import type { Clock } from "../Clock";
import type { Seat } from "./deal";

interface TurnClock {
  ends: number;
  stop: () => void;
}

/** The clocks of those who have to move. They show whole seconds, and may ring before or after they reach zero. */
export class TurnClocks {
  private readonly running = new Map<Seat, TurnClock>();

  constructor(private readonly clock: Clock) {}

  isRunning(seat: Seat): boolean {
    return this.running.has(seat);
  }

  start(seat: Seat, seconds: number) {
    this.running.set(seat, { ends: this.clock.now() + seconds * 1000, stop: () => {} });
  }

  /** Rings so long after now, instead of whenever it would have rung. */
  ring(seat: Seat, seconds: number, act: () => void) {
    const turn = this.running.get(seat);
    if (!turn) return;
    turn.stop();
    turn.stop = this.clock.after(seconds * 1000, act);
  }

  /** What a clock shows, at least one second. */
  left(seat: Seat): number {
    const ends = this.running.get(seat)?.ends ?? 0;
    return Math.max(1, Math.ceil((ends - this.clock.now()) / 1000));
  }

  stop(seat: Seat) {
    this.running.get(seat)?.stop();
    this.running.delete(seat);
  }
}
