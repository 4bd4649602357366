import { clock, EPSILON, type Ticking } from "./clock";
import { type Ease, easings } from "./easing";
import { guard } from "./log";

/** Gets the seconds of each frame, and returns those of the last that it did not need. */
type Course = Generator<undefined, number, number>;
type Step = (seconds: number) => Course;

/** The numbers of a target that can move. */
type Numbers<T> = { [K in keyof T as T[K] extends number ? K : never]?: number };

type Moving = Record<string, number>;

interface TweenOptions<T> {
  ease?: Ease;
  /** Gets the part of the time that has passed, 0 to 1, before easing. */
  onUpdate?: (target: T, fraction: number) => void;
}

const tweensOf = new WeakMap<object, Set<Tween<object>>>();

/** A movement of one target's numbers, told step by step and then started. */
export class Tween<T extends object> implements Ticking {
  #steps: Step[] = [];
  #course: Course | undefined;
  #paused = false;
  #frame = 0;
  #over = false;
  readonly #waiting: (() => void)[] = [];

  constructor(private readonly target: T) {}

  to(seconds: number, values: Numbers<T>, options: TweenOptions<T> = {}): this {
    return this.#then((passed) => this.#move(passed, seconds, values as Moving, options));
  }

  /** Like `to`, by distances from where the step begins. */
  by(seconds: number, distances: Numbers<T>, options: TweenOptions<T> = {}): this {
    return this.#then((passed) => {
      const from = this.target as Moving;
      const ends = Object.entries(distances as Moving).map(([key, way]) => [key, from[key]! + way]);
      return this.#move(passed, seconds, Object.fromEntries(ends), options);
    });
  }

  delay(seconds: number): this {
    return this.to(seconds, {});
  }

  call(fn: () => void): this {
    return this.to(0, {}, { onUpdate: () => fn() });
  }

  /** Runs other tweens side by side, which need no `start`; the next step waits for the last of them. */
  parallel(...tweens: Tween<object>[]): this {
    return this.#then((seconds) => sideBySide(tweens, seconds));
  }

  /** Runs all steps before this one `times` times in all, at most once a frame. */
  repeat(times: number): this {
    const steps = this.#steps;
    this.#steps = [];
    return this.#then((seconds) => this.#repeat(seconds, steps, times));
  }

  forever(): this {
    return this.repeat(Number.POSITIVE_INFINITY);
  }

  start(): this {
    this.begin();
    clock.join("tween", this);
    return this;
  }

  stop(): void {
    if (!this.#course) return;
    this.#course = undefined;
    this.#over = true;
    clock.leave("tween", this);
    tweensOf.get(this.target)?.delete(this as Tween<object>);
    for (const resolve of this.#waiting.splice(0)) resolve();
  }

  pause(): void {
    this.#paused = true;
  }

  resume(): void {
    this.#paused = false;
  }

  /** Resolves when the movement has ended, been stopped or lost its target. */
  get done(): Promise<void> {
    return new Promise((resolve) => (this.#over ? resolve() : this.#waiting.push(resolve)));
  }

  tick(seconds: number): void {
    this.advance(seconds);
  }

  /** Makes ready to run from the first step on. */
  begin(): void {
    this.#paused = false;
    this.#over = false;
    this.#course = this.#play();
    this.#course.next();
    const tweens = tweensOf.get(this.target) ?? new Set();
    tweensOf.set(this.target, tweens.add(this));
  }

  /** Moves on, and returns the seconds that are left over once the last step is done. */
  advance(seconds: number): number | undefined {
    if (isOver(this.target)) this.stop();
    const course = this.#course;
    if (!course) return seconds;
    if (this.#paused) return undefined;
    this.#frame++;
    const { done, value } = course.next(seconds);
    if (!done) return undefined;
    if (course === this.#course) this.stop();
    return value;
  }

  #then(step: Step): this {
    this.#steps.push(step);
    return this;
  }

  *#play(): Course {
    return yield* this.#run(yield, this.#steps);
  }

  *#run(seconds: number, steps: readonly Step[]): Course {
    const course = this.#course;
    let left = seconds;
    for (const step of steps) {
      if (course !== this.#course || isOver(this.target)) break;
      left = yield* step(left);
    }
    return left;
  }

  *#repeat(seconds: number, steps: readonly Step[], times: number): Course {
    const course = this.#course;
    let left = seconds;
    let frame = 0;
    for (let round = 0; round < times && course === this.#course; round++) {
      if (frame === this.#frame) left = yield;
      frame = this.#frame;
      left = yield* this.#run(left, steps);
    }
    return left;
  }

  *#move(seconds: number, duration: number, values: Moving, options: TweenOptions<T>): Course {
    const { ease = "linear", onUpdate } = options;
    const numbers = this.target as Moving;
    const moves = Object.entries(values).map(([key, to]) => ({ key, from: numbers[key]!, to }));
    for (let passed = seconds; ; passed += yield) {
      const fraction = passed < duration - EPSILON ? passed / duration : 1;
      const eased = easings[ease](fraction);
      for (const { key, from, to } of moves) {
        numbers[key] = fraction === 1 ? to : from + (to - from) * eased;
      }
      if (onUpdate) guard("tween", () => onUpdate(this.target, fraction));
      if (fraction === 1) return Math.max(0, passed - duration);
    }
  }
}

function* sideBySide(tweens: readonly Tween<object>[], seconds: number): Course {
  for (const tween of tweens) tween.begin();
  for (let passed = seconds; ; passed = yield) {
    const rests = tweens.map((tween) => tween.advance(passed));
    const over = rests.filter((rest) => rest !== undefined);
    if (over.length === tweens.length) return Math.min(passed, ...over);
  }
}

function isOver(target: { isValid?: boolean }): boolean {
  return target.isValid === false;
}

export function tween<T extends object>(target: T): Tween<T> {
  return new Tween(target);
}

export function stopTweens(target: object): void {
  for (const tween of [...(tweensOf.get(target) ?? [])]) tween.stop();
}

export function pauseTweens(target: object): void {
  for (const tween of tweensOf.get(target) ?? []) tween.pause();
}

export function resumeTweens(target: object): void {
  for (const tween of tweensOf.get(target) ?? []) tween.resume();
}
