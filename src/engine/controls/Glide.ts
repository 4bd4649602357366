/** The share of the finger's way that still moves a list right at its end; further out it gets less. */
const GIVE = 0.55;
/** A thrown list keeps e^-FRICTION of its speed after a second. */
const FRICTION = 2.2;
/** How hard an end pulls back, per second; it never swings through. */
const SPRING = 13;
/** Slower than this (pixels a second) is standing still. */
const CRAWL = 30;
/** The speed of a release is that of the finger's last moments. */
const MEMORY_SECONDS = 0.05;
const WHEEL_SECONDS = 0.18;
/** The speed at which a wheel knocks against an end. */
const KNOCK = 500;

interface Flight {
  readonly from: number;
  readonly goal: number;
  readonly seconds: number;
  passed: number;
}

/**
 * One direction of a scrolling list: dragged by a finger and thrown, rolled by a wheel, sent to a place, and pulled
 * back by a spring at both ends.
 */
export class Glide {
  offset = 0;
  speed = 0;
  /** The largest offset at which the list still fills its view. */
  range = 0;
  /** The length of the view: no finger pulls the list further out than this. */
  view = 0;
  bounce = true;

  #returning = false;
  #flight: Flight | undefined;
  #dragged = 0;
  #way = 0;
  #time = 0;

  /** How far it stands past an end: negative before the start, 0 within the range. */
  get past(): number {
    return this.offset - this.#hold(this.offset);
  }

  get resting(): boolean {
    return this.speed === 0 && this.past === 0 && !this.#flight;
  }

  stop(): void {
    this.speed = 0;
    this.#flight = undefined;
    this.#returning = false;
    this.#dragged = this.#way = this.#time = 0;
  }

  drag(by: number): void {
    this.#dragged += by;
    const before = this.past;
    this.offset += by;
    const after = this.past;
    if (Math.abs(after) <= Math.abs(before)) return;
    const end = this.offset - after;
    const side = Math.sign(after);
    const held = before * side > 0 ? Math.abs(before) : 0;
    this.offset = this.bounce ? end + side * this.#stretch(held, Math.abs(after) - held) : end;
  }

  /** A finger rests on it or drags it: takes the measure of its speed. */
  follow(seconds: number): void {
    const kept = Math.exp(-seconds / MEMORY_SECONDS);
    this.#way = this.#way * kept + this.#dragged;
    this.#time = this.#time * kept + seconds;
    this.#dragged = 0;
    this.speed = this.#way / this.#time;
  }

  /** Sets out for an offset, to be there in so many seconds. */
  send(goal: number, seconds: number): void {
    this.stop();
    this.#flight = { from: this.offset, goal, seconds, passed: 0 };
  }

  roll(by: number): void {
    const goal = this.#hold((this.#flight?.goal ?? this.offset) + by);
    if (goal !== this.offset) this.send(goal, WHEEL_SECONDS);
    else if (this.resting && this.bounce) this.speed = Math.sign(by) * KNOCK;
  }

  /** Lets it run on for a while; true when it turns back towards the end that it has passed. */
  step(seconds: number): boolean {
    const past = this.past;
    if (this.#flight) this.#fly(this.#flight, seconds);
    else if (past === 0) this.#slide(seconds);
    else this.#spring(past, seconds);
    const returning = this.speed * past < 0;
    const turned = returning && !this.#returning;
    this.#returning = returning;
    return turned;
  }

  #hold(offset: number): number {
    return Math.min(Math.max(offset, 0), this.range);
  }

  /** The distance past an end after the finger has moved on by `further`. */
  #stretch(held: number, further: number): number {
    const room = this.view - held;
    return room <= 0 ? held : this.view - 1 / (1 / room + (GIVE * further) / this.view ** 2);
  }

  #fly(flight: Flight, seconds: number): void {
    flight.passed += seconds;
    const left = Math.max(0, 1 - flight.passed / flight.seconds);
    this.offset = flight.goal + (flight.from - flight.goal) * left ** 2;
    if (left === 0) this.#flight = undefined;
  }

  #slide(seconds: number): void {
    const fade = Math.exp(-FRICTION * seconds);
    this.offset += (this.speed * (1 - fade)) / FRICTION;
    this.speed *= fade;
    const stopped = this.past !== 0 && !this.bounce;
    if (stopped) this.offset = this.#hold(this.offset);
    if (stopped || (this.past === 0 && Math.abs(this.speed) < CRAWL)) this.speed = 0;
  }

  #spring(past: number, seconds: number): void {
    const end = this.offset - past;
    const push = this.speed + SPRING * past;
    const fade = Math.exp(-SPRING * seconds);
    const left = past + push * seconds;
    this.offset = end + left * fade;
    this.speed = (push - SPRING * left) * fade;
    if (Math.abs(left * fade) > 0.5 || Math.abs(this.speed) > CRAWL) return;
    this.offset = end;
    this.speed = 0;
  }
}
