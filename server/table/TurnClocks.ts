import type { Clock } from "../Clock";
import { UndoMap } from "../store/UndoMap";
import type { Seat } from "./deal";
import { GRACE } from "./pace";

interface TurnClock {
  readonly ends: number;
  readonly stop: () => void;
}

/** The clocks of those who have to move. What a clock shows and when it rings are two things. */
export class TurnClocks {
  private readonly running = new UndoMap<Seat, TurnClock>();

  constructor(private readonly clock: Clock) {}

  isRunning(seat: Seat): boolean {
    return this.running.has(seat);
  }

  start(seat: Seat, seconds: number) {
    this.stop(seat);
    this.running.set(seat, { ends: this.clock.elapsed() + seconds * 1000, stop: () => {} });
  }

  /** The seconds that a clock shows, at least one. */
  left(seat: Seat): number | undefined {
    const running = this.running.get(seat);
    return running && Math.max(1, Math.ceil((running.ends - this.clock.elapsed()) / 1000));
  }

  /** Makes a running clock ring after so many seconds. However often it is set, it rings soon after its end at the latest. */
  setAlarm(seat: Seat, act: (failures: number) => void, seconds = Number.POSITIVE_INFINITY) {
    const running = this.running.get(seat);
    if (!running) return;
    const { ends, stop } = running;
    const latest = ends + GRACE * 1000 - this.clock.elapsed();
    stop();
    this.running.set(seat, { ends, stop: this.clock.after(Math.min(seconds * 1000, latest), act) });
  }

  /** The clock runs on, and nothing follows from it. */
  silence(seat: Seat) {
    this.running.get(seat)?.stop();
  }

  stop(seat: Seat) {
    this.running.get(seat)?.stop();
    this.running.delete(seat);
  }
}
