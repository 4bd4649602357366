import { clock, EPSILON, type Ticking } from "./clock";

type Call = (seconds: number) => void;

/** One function that is called again and again, at most once a frame. */
class Schedule implements Ticking {
  #since = 0;
  #next: number;

  constructor(
    private readonly fn: Call,
    private readonly interval: number,
    private left: number,
    delay: number,
    private readonly finish: () => void,
  ) {
    this.#next = delay;
  }

  tick(seconds: number): void {
    this.#since += seconds;
    this.#next -= seconds;
    if (this.#next > EPSILON) return;
    const since = this.#since;
    this.#since = 0;
    this.#next = Math.max(this.#next + this.interval, 0);
    this.left -= 1;
    if (this.left <= 0) this.finish();
    this.fn(since);
  }
}

/** The schedules of one component, which run and rest together. */
export class Schedules {
  readonly #entries = new Map<unknown, Schedule>();
  #running = false;

  /** A function that waits already starts anew. */
  add(fn: Call, interval: number, count: number, delay: number): void {
    this.remove(fn);
    const schedule = new Schedule(fn, interval, count, delay, () => this.remove(fn));
    this.#entries.set(fn, schedule);
    if (this.#running) clock.join("schedule", schedule);
  }

  remove(fn: unknown): void {
    const schedule = this.#entries.get(fn);
    if (!schedule) return;
    clock.leave("schedule", schedule);
    this.#entries.delete(fn);
  }

  clear(): void {
    for (const fn of [...this.#entries.keys()]) this.remove(fn);
  }

  set running(on: boolean) {
    if (on === this.#running) return;
    this.#running = on;
    for (const schedule of this.#entries.values()) {
      if (on) clock.join("schedule", schedule);
      else clock.leave("schedule", schedule);
    }
  }
}

/** Calls once, for who has no component. Unlike a timer it rests while the game is out of sight. */
export function whileSeen(seconds: number, fn: () => void): { cancel(): void } {
  const schedules = new Schedules();
  schedules.running = true;
  schedules.add(fn, 0, 1, seconds);
  return { cancel: () => schedules.clear() };
}
