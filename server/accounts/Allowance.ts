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
  ) {}

  /** Whether the caller may do it right now; then it counts as done. */
  allows(who: string | number): boolean {
    return this.takeTurn(String(who), 0) !== undefined;
  }

  /** Whether `allows` would say yes. */
  mayNow(who: string | number): boolean {
    const now = Math.floor(this.clock.elapsed());
    return this.waitAt(now, this.restoredAfter(String(who), now)) <= 0;
  }

  /** Done when it is the caller's turn; false when he would wait for too long. */
  async turn(who: string | number): Promise<boolean> {
    const wait = this.takeTurn(String(who), LONGEST_WAIT);
    if (wait) await this.clock.wait(wait);
    return wait !== undefined;
  }

  /** The last time doesn't count: it was no guess, say. Those before do. */
  giveBack(who: string | number) {
    const restored = this.restored.get(String(who));
    if (restored) this.restored.set(String(who), restored - this.pause);
  }

  /** How long the caller has to wait; nothing when that is too long for him. */
  private takeTurn(who: string, longestWait: number): number | undefined {
    // Whole numbers add up exactly.
    const now = Math.floor(this.clock.elapsed());
    this.forget(now);
    const restored = this.restoredAfter(who, now);
    const wait = this.waitAt(now, restored);
    if (wait > longestWait) return undefined;
    this.restored.delete(who);
    this.restored.set(who, restored);
    return Math.max(0, wait);
  }

  /** When the caller would have got back all, did he do it once more. */
  private readonly restoredAfter = (who: string, now: number) =>
    Math.max(this.restored.get(who) ?? 0, now) + this.pause;

  private readonly waitAt = (now: number, restored: number) => restored - now - this.times * this.pause;

  /** Drops who has got back all that he had used. Whoever uses something goes to the end, so the oldest stand first. */
  private forget(now: number) {
    for (const [who, restored] of this.restored) {
      if (restored > now) return;
      this.restored.delete(who);
    }
  }
}
