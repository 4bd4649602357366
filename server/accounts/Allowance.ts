import type { Clock } from "../Clock";

const LONGEST_WAIT = 30_000;

/** Lets everybody do a thing some times at once, and then only every so often. */
export class Allowance {
  /** When each has got back all that he has used. */
  private readonly restored = new Map<string, number>();

  constructor(
    private readonly clock: Clock,
    private readonly times: number,
    private readonly pause: number,
    private readonly longestWait = LONGEST_WAIT,
  ) {}

  /** Done when it is the caller's turn; false when he would wait for too long. */
  async turn(who: string): Promise<boolean> {
    // Whole numbers add up exactly.
    const now = Math.floor(this.clock.elapsed());
    this.forget(now);
    const restored = Math.max(this.restored.get(who) ?? 0, now) + this.pause;
    const wait = restored - now - this.times * this.pause;
    if (wait > this.longestWait) return false;
    this.restored.delete(who);
    this.restored.set(who, restored);
    if (wait > 0) await this.clock.wait(wait);
    return true;
  }

  restore(who: string) {
    this.restored.delete(who);
  }

  /** Drops who has got back all that he had used. Whoever uses something goes to the end, so the oldest stand first. */
  private forget(now: number) {
    for (const [who, restored] of this.restored) {
      if (restored > now) return;
      this.restored.delete(who);
    }
  }
}
