/** The share of the finger's way that still moves a list right at its end; further out it gets less. */
const GIVE = 0.55;
/** A thrown list keeps e^-FRICTION of its speed after a second. */
const FRICTION = 2.2;
/** How hard an end pulls back, per second; it never swings through. */
const SPRING = 13;
/** Slower than this (pixels a second) is standing still. */
const CRAWL = 12;

/** One direction of a scrolling list: dragged by a finger, thrown, and pulled back by a spring at both ends. */
export class Glide {
  offset = 0;
  speed = 0;
  /** The largest offset at which the list still fills its view. */
  range = 0;
  /** The length of the view: a finger can never pull the list further out than this. */
  view = 0;
  bounce = true;
  #returning = false;

  /** How far it stands past an end: negative before the start, 0 within the range. */
  get past(): number {
    return this.offset - Math.min(Math.max(this.offset, 0), this.range);
  }

  get resting(): boolean {
    return this.speed === 0 && this.past === 0;
  }

  stop(): void {
    this.speed = 0;
    this.#returning = false;
  }

  drag(by: number): void {
    const before = this.past;
    this.offset += by;
    const after = this.past;
    if (Math.abs(after) <= Math.abs(before)) return;
    const end = this.offset - after;
    const out = Math.sign(after);
    const held = before * out > 0 ? Math.abs(before) : 0;
    this.offset = this.bounce ? end + out * this.#stretch(held, Math.abs(after) - held) : end;
  }

  /** Lets it run on for a while; true when it turns back towards the end that it has passed. */
  step(seconds: number): boolean {
    const past = this.past;
    if (past === 0) {
      this.#slide(seconds);
      return false;
    }
    this.#spring(past, seconds);
    const turned = !this.#returning && this.speed * past < 0;
    this.#returning ||= turned;
    return turned;
  }

  /** The distance past an end after the finger has moved on by `further`. */
  #stretch(held: number, further: number): number {
    const room = this.view - held;
    return room <= 0 ? held : this.view - 1 / (1 / room + (GIVE * further) / this.view ** 2);
  }

  #slide(seconds: number): void {
    const fade = Math.exp(-FRICTION * seconds);
    this.offset += (this.speed * (1 - fade)) / FRICTION;
    this.speed *= fade;
    this.#returning = false;
    const past = this.past;
    if (past !== 0 && !this.bounce) this.offset -= past;
    if (Math.abs(this.speed) < CRAWL || (past !== 0 && !this.bounce)) this.speed = 0;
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
