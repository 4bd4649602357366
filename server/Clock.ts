import type { Store } from "./store/Store";
import { isInTransaction, onFailure } from "./store/undo";

/** Hears how often it has been tried in vain. */
type Act = (failures: number) => void;

interface Waiting {
  due: number;
  act: Act;
  failures: number;
  timer?: NodeJS.Timeout;
}

/** What fails is tried again after a second, and then ever later, until it is once an hour. */
const pauseAfter = (failures: number) => Math.min(1000 * 2 ** (failures - 1), 60 * 60_000);

/**
 * The server's only source of time. It can run fast, and tests skip what they would have to wait for. What happens when
 * its time has come is a transaction.
 */
export class Clock {
  private readonly started = performance.now();
  private readonly startDate = Date.now();
  private readonly waiting = new Set<Waiting>();
  private skipped = 0;
  private stopped = false;

  constructor(
    private readonly store: Store,
    private readonly speed = 1,
  ) {}

  /** The date, in milliseconds since 1970: for what belongs to a day or an hour. It runs back only when the machine's does. */
  now(): number {
    return Math.floor(Date.now() + this.sinceStart() * (this.speed - 1) + this.skipped);
  }

  /** Only runs forward: for what lasts so long. It began with the date, so that the next process can go on by it. */
  elapsed(): number {
    return this.startDate + this.sinceStart() * this.speed + this.skipped;
  }

  /** Calls back later. What comes back calls it off. */
  after(milliseconds: number, act: Act): () => void {
    const entry = this.enter(milliseconds, act);
    return () => this.take(entry);
  }

  /**
   * For what has to happen in any case, in a transaction of its own: at once, or right after the one that happens now, and
   * stored with it.
   */
  soon(act: Act) {
    const entry = this.enter(0, act);
    if (!isInTransaction()) return this.ring(entry);
    queueMicrotask(() => {
      if (this.waiting.has(entry) && !this.stopped) this.ring(entry);
    });
  }

  wait(milliseconds: number): Promise<void> {
    return new Promise((done) => this.after(milliseconds, () => done()));
  }

  /** Moves on at once, and with it all that was to happen on the way, in its order. */
  skip(milliseconds: number) {
    const end = this.elapsed() + milliseconds;
    for (let next = this.next(end); next; next = this.next(end)) {
      this.skipped += Math.max(0, next.due - this.elapsed());
      this.ring(next);
    }
    this.skipped += Math.max(0, end - this.elapsed());
    for (const entry of this.waiting) this.arm(entry);
  }

  /** Nothing happens from now on, whoever still asks for it. */
  stop() {
    this.stopped = true;
    for (const entry of this.waiting) this.take(entry);
  }

  private enter(milliseconds: number, act: Act): Waiting {
    const entry: Waiting = { due: this.elapsed() + milliseconds, act, failures: 0 };
    this.add(entry);
    return entry;
  }

  private sinceStart() {
    return performance.now() - this.started;
  }

  private next(end: number) {
    let first: Waiting | undefined;
    for (const entry of this.waiting) {
      if (entry.due <= end && (!first || entry.due < first.due)) first = entry;
    }
    return first;
  }

  private arm(entry: Waiting) {
    clearTimeout(entry.timer);
    if (this.stopped) return;
    entry.timer = setTimeout(() => this.ring(entry), (entry.due - this.elapsed()) / this.speed);
  }

  private ring(entry: Waiting) {
    try {
      this.store.transaction("A timer", () => {
        this.take(entry);
        entry.act(entry.failures);
      });
    } catch {
      entry.failures += 1;
      entry.due = this.elapsed() + pauseAfter(entry.failures);
      this.arm(entry);
    }
  }

  private add(entry: Waiting) {
    onFailure(() => this.take(entry));
    this.waiting.add(entry);
    this.arm(entry);
  }

  private take(entry: Waiting) {
    clearTimeout(entry.timer);
    if (this.waiting.delete(entry)) onFailure(() => this.add(entry));
  }
}
