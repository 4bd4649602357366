import type { Clock } from "../Clock";

const FIRST_WAIT = 1000;
const LONGEST_WAIT = 30_000;
const FORGIVEN_AFTER = 15 * 60_000;
const MOST_REMEMBERED = 10_000;

interface Failures {
  wait: number;
  /** When the next attempt may be looked at. */
  next: number;
}

/** Slows down whoever guesses passwords: the more wrong ones, the longer until the next is looked at. */
export class Attempts {
  private readonly failures = new Map<string, Failures>();

  constructor(private readonly clock: Clock) {}

  /** Waits for the turn of an attempt. False when too many of them wait already. */
  async turn(who: string): Promise<boolean> {
    const failures = this.failures.get(who);
    if (!failures) return true;
    const pause = failures.next - this.clock.now();
    if (pause > LONGEST_WAIT) return false;
    failures.next = Math.max(failures.next, this.clock.now()) + failures.wait;
    if (pause > 0) await this.clock.wait(pause);
    return true;
  }

  fail(who: string) {
    const { wait, next } = this.failures.get(who) ?? { wait: FIRST_WAIT / 2, next: 0 };
    const longer = Math.min(wait * 2, LONGEST_WAIT);
    this.failures.delete(who);
    this.failures.set(who, { wait: longer, next: Math.max(next, this.clock.now() + longer) });
    this.forget();
  }

  succeed(who: string) {
    this.failures.delete(who);
  }

  /** Those who failed last come last. */
  private forget() {
    const old = this.clock.now() - FORGIVEN_AFTER;
    for (const [who, { next }] of this.failures) {
      if (next > old && this.failures.size <= MOST_REMEMBERED) return;
      this.failures.delete(who);
    }
  }
}
