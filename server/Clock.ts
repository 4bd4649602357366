interface Waiting {
  due: number;
  act: () => void;
  timer?: NodeJS.Timeout;
}

/** The server's only source of time. It can run fast, and tests skip what they would have to wait for. */
export class Clock {
  private readonly started = performance.now();
  private readonly waiting = new Set<Waiting>();
  private skipped = 0;
  private stopped = false;

  constructor(private readonly speed = 1) {}

  /** Milliseconds since 1970, for dates only: the machine's clock may be set back. */
  now(): number {
    return Math.floor(Date.now() + this.elapsed() - this.sinceStart());
  }

  /** Milliseconds since the server started, for all that lasts. */
  elapsed(): number {
    return this.sinceStart() * this.speed + this.skipped;
  }

  /** Calls back later. What comes back calls it off. */
  after(milliseconds: number, act: () => void): () => void {
    const entry: Waiting = { due: this.elapsed() + milliseconds, act };
    this.waiting.add(entry);
    this.arm(entry);
    return () => this.take(entry);
  }

  wait(milliseconds: number): Promise<void> {
    return new Promise((done) => this.after(milliseconds, done));
  }

  /** Moves on at once, and with it all that was to happen on the way, in its order. */
  skip(milliseconds: number) {
    const end = this.elapsed() + milliseconds;
    for (let next = this.next(end); next; next = this.next(end)) {
      this.skipped += Math.max(0, next.due - this.elapsed());
      this.run(next);
    }
    this.skipped += Math.max(0, end - this.elapsed());
    for (const entry of this.waiting) this.arm(entry);
  }

  /** Nothing happens from now on, whoever still asks for it. */
  stop() {
    this.stopped = true;
    for (const entry of this.waiting) this.take(entry);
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

  /** One table's mistake stops no other. */
  private ring(entry: Waiting) {
    try {
      this.run(entry);
    } catch (error) {
      console.error("What was to happen now failed", error);
    }
  }

  private run(entry: Waiting) {
    this.take(entry);
    entry.act();
  }

  private take(entry: Waiting) {
    clearTimeout(entry.timer);
    this.waiting.delete(entry);
  }
}
