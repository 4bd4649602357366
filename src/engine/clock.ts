import { guard, logError } from "./log";

/** Something that moves with the frames for as long as it has joined the clock. */
export interface Ticking {
  tick(seconds: number): void;
}

/** The order of work within a frame, before it is drawn. What the others schedule waits for the next frame. */
const MOVES = ["schedule", "start", "update", "tween", "arrange", "cull"] as const;
export type Phase = (typeof MOVES)[number] | "draw";

/** Tolerance for rounding errors in sums of frame times. */
export const EPSILON = 1e-6;

/** Where even usual frames take longer, movements slow down instead of leaping. */
const LONGEST_PACE_SECONDS = 1 / 6;
/** A frame that is longer than the last ones by this factor is a hitch. */
const HITCH = 1.5;

/** Even hidden pages have a beat each second. After a longer pause the whole game has stood still. */
const LONGEST_BEAT_SECONDS = 2;

/** A layout may resize the one around it, which is arranged in the same frame: up to so many levels. */
const ARRANGE_ROUNDS = 8;

export class Timer {
  constructor(
    readonly fn: () => void,
    public due: number,
    readonly interval: number | undefined,
    private readonly timers: Set<Timer>,
  ) {
    timers.add(this);
  }

  cancel(): void {
    this.timers.delete(this);
  }
}

/** The one clock: frames, schedules, tweens and plain timers all run on it. */
class Clock {
  /** How much faster than real time the game runs. */
  speed = 1;

  #now = 0;
  /** How many seconds a frame has lasted lately. */
  #pace = 1 / 60;
  readonly #timers = new Set<Timer>();
  readonly #ticking: Record<Phase, Set<Ticking>> = {
    schedule: new Set(),
    start: new Set(),
    update: new Set(),
    tween: new Set(),
    arrange: new Set(),
    cull: new Set(),
    draw: new Set(),
  };

  /** Milliseconds since the start. */
  get now(): number {
    return this.#now;
  }

  /** How much waits for its time or moves with the frames. */
  get waiting(): number {
    return Object.values(this.#ticking).reduce((sum, members) => sum + members.size, this.#timers.size);
  }

  after(ms: number, fn: () => void): Timer {
    return new Timer(fn, this.#now + ms, undefined, this.#timers);
  }

  wait(ms: number): Promise<void> {
    return new Promise((resolve) => this.after(ms, resolve));
  }

  /** At most once a frame, however short the interval. */
  every(ms: number, fn: () => void): Timer {
    return new Timer(fn, this.#now + ms, ms, this.#timers);
  }

  /** A member that joins during a phase is first called in the next one. */
  join(phase: Phase, member: Ticking): void {
    this.#ticking[phase].add(member);
  }

  leave(phase: Phase, member: Ticking): void {
    this.#ticking[phase].delete(member);
  }

  /** Turns the clock by hand, in frames of `step` seconds, without drawing. */
  advance(seconds: number, step = 1 / 60): void {
    for (let left = seconds; left > EPSILON; left -= step) {
      const part = Math.min(left, step);
      this.#pass(part);
      this.#move(part);
    }
  }

  /**
   * Real time has passed and the screen wants a new frame. A fast game moves several times in between. After a hitch
   * things move on by little more than usual: a screen that took long to build still opens from the beginning.
   */
  frame(seconds: number): void {
    const moves = Math.ceil(this.speed);
    const part = (seconds * this.speed) / moves;
    const longest = HITCH * this.#pace;
    this.#pace += (Math.min(seconds, LONGEST_PACE_SECONDS) - this.#pace) / 4;
    this.#spareTimers(seconds);
    for (let i = 0; i < moves; i++) {
      this.#pass(part);
      this.#move(Math.min(part, longest));
    }
    this.#run("draw", seconds);
  }

  /** Real time has passed without a frame, as on a hidden page: only plain timers go on. */
  unseen(seconds: number): void {
    this.#spareTimers(seconds);
    this.#pass(seconds * this.speed);
  }

  /** Forgets everything that waits or moves, and starts again at 0. */
  reset(): void {
    this.#now = 0;
    this.#pace = 1 / 60;
    this.speed = 1;
    this.#timers.clear();
    for (const members of Object.values(this.#ticking)) members.clear();
  }

  /** Nothing that they wait for could come while the game stood still: they have as much time left as before. */
  #spareTimers(seconds: number): void {
    const stood = seconds - LONGEST_BEAT_SECONDS;
    if (stood <= 0) return;
    for (const timer of this.#timers) timer.due += stood * this.speed * 1000;
  }

  #pass(seconds: number): void {
    this.#now += seconds * 1000;
    if (this.#timers.size === 0) return;
    const due = [...this.#timers].filter((timer) => timer.due <= this.#now + EPSILON);
    for (const timer of due.sort((a, b) => a.due - b.due)) {
      if (this.#timers.has(timer)) this.#ring(timer);
    }
  }

  #move(seconds: number): void {
    for (const phase of MOVES) {
      const rounds = phase === "arrange" ? ARRANGE_ROUNDS : 1;
      for (let round = 0; round < rounds; round++) this.#run(phase, seconds);
    }
  }

  #run(phase: Phase, seconds: number): void {
    const members = this.#ticking[phase];
    if (members.size === 0) return;
    for (const member of [...members]) {
      if (members.has(member)) tick(member, seconds, phase);
    }
  }

  #ring(timer: Timer): void {
    if (timer.interval === undefined) timer.cancel();
    else timer.due = Math.max(timer.due + timer.interval, this.#now);
    guard("timer", timer.fn);
  }
}

/** Like `guard`, without a closure for each member of each frame. */
function tick(member: Ticking, seconds: number, phase: Phase): void {
  try {
    member.tick(seconds);
  } catch (error) {
    logError(phase, error);
  }
}

export const clock = new Clock();
