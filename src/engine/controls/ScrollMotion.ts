import { Emitter } from "../Emitter";
import type { Touch } from "../Node";
import type { Point } from "../space";
import { type Taker, touch } from "../touch";
import { Glide } from "./Glide";
import type { ScrollView } from "./ScrollView";

export interface ScrollEvents {
  /** The content sets off, or is held by a finger. */
  begin: [];
  scroll: [];
  /** The content has come to rest. */
  end: [];
  /** Pulled or thrown past an end, the content turns back; also when it is shorter than the view. */
  bounceTop: [];
  bounceBottom: [];
  bounceLeft: [];
  bounceRight: [];
}

type Axis = "x" | "y";

const AXES: readonly Axis[] = ["x", "y"];
const ENDS = { x: ["bounceLeft", "bounceRight"], y: ["bounceTop", "bounceBottom"] } as const;

/** A finger that has moved so far scrolls, and no longer means what lies under it. */
const SLIP = 14;

/** How the content of a scroll view moves: with the finger, with the wheel, and by itself. */
export class ScrollMotion extends Emitter<ScrollEvents> implements Taker {
  readonly #glides: Record<Axis, Glide> = { x: new Glide(), y: new Glide() };
  #state: "resting" | "held" | "running" = "resting";
  #finger = 0;
  /** Where the content was left. Found elsewhere, it has been moved by code. */
  #left: Point = { x: 0, y: 0 };

  constructor(private readonly list: ScrollView) {
    super();
  }

  enable(): void {
    const { view, content } = this.list;
    touch.offer(view, this);
    view.on("touchStart", this.#grab, this);
    view.on("touchMove", this.#drag, this);
    view.on("touchEnd", this.#drop, this);
    view.on("touchCancel", this.#drop, this);
    view.on("resized", this.#keepWithin, this);
    content.on("resized", this.#keepWithin, this);
    this.#measure();
  }

  disable(): void {
    const { view, content } = this.list;
    touch.offer(view, undefined);
    view.forget(this);
    content.forget(this);
    if (this.#state === "held") this.#state = "running";
  }

  /** A touch that stops a running list means nothing else. */
  wants({ start, position }: Touch): boolean {
    if (this.#state !== "resting") return true;
    if (Math.hypot(position.x - start.x, position.y - start.y) < SLIP) return false;
    const { view, vertical, horizontal } = this.list;
    const from = view.toLocal(start);
    const to = view.toLocal(position);
    return Math.abs(to.y - from.y) > Math.abs(to.x - from.x) ? vertical : horizontal;
  }

  wheel({ x, y }: Point): void {
    if (this.#state === "held") return;
    const by = { x: this.list.vertical ? x : x - y, y: -y };
    this.#run((axis) => this.#glides[axis].roll(by[axis]));
  }

  send(goal: Point, seconds: number): void {
    this.#run((axis) => this.#glides[axis].send(goal[axis], seconds));
  }

  update(seconds: number): void {
    if (this.#state === "held") for (const axis of this.#axes) this.#glides[axis].follow(seconds);
    if (this.#state === "running" && !this.#glide(seconds)) this.#rest();
  }

  get #axes(): Axis[] {
    const { horizontal, vertical } = this.list;
    return AXES.filter((axis) => (axis === "x" ? horizontal : vertical));
  }

  #grab({ id }: Touch): void {
    if (this.#state === "held") return;
    this.#finger = id;
    for (const axis of this.#axes) this.#glides[axis].stop();
    this.#become("held");
  }

  #drag({ id, position, delta }: Touch): void {
    if (this.#state !== "held" || id !== this.#finger) return;
    const { view } = this.list;
    const to = view.toLocal(position);
    const from = view.toLocal({ x: position.x - delta.x, y: position.y - delta.y });
    const by = { x: from.x - to.x, y: to.y - from.y };
    this.#measure();
    for (const axis of this.#axes) this.#glides[axis].drag(by[axis]);
    this.#place();
  }

  #drop({ id }: Touch): void {
    if (this.#state === "held" && id === this.#finger) this.#become("running");
  }

  #run(setOff: (axis: Axis) => void): void {
    this.#measure();
    this.#axes.forEach(setOff);
    this.#become("running");
  }

  /** False when nothing moves any more, or code has moved the content elsewhere. */
  #glide(seconds: number): boolean {
    const { x, y } = this.list.content;
    if (x !== this.#left.x || y !== this.#left.y) return false;
    this.#measure();
    const turned = this.#axes.filter((axis) => this.#glides[axis].step(seconds));
    this.#place();
    for (const axis of turned) this.emit(ENDS[axis][this.#glides[axis].past < 0 ? 0 : 1]);
    return !this.#axes.every((axis) => this.#glides[axis].resting);
  }

  #become(state: "held" | "running"): void {
    const rested = this.#state === "resting";
    this.#state = state;
    this.#remember();
    if (rested) this.emit("begin");
  }

  #rest(): void {
    this.#state = "resting";
    for (const axis of AXES) this.#glides[axis].stop();
    if (this.list.isValid) this.emit("end");
  }

  #measure(): void {
    const { offset, range, view, bounce } = this.list;
    Object.assign(this.#glides.x, { offset: offset.x, range: range.x, view: view.width, bounce });
    Object.assign(this.#glides.y, { offset: offset.y, range: range.y, view: view.height, bounce });
  }

  #place(): void {
    this.list.offset = { x: this.#glides.x.offset, y: this.#glides.y.offset };
    const { x, y } = this.list.content;
    const moved = x !== this.#left.x || y !== this.#left.y;
    this.#remember();
    if (moved) this.emit("scroll");
  }

  #remember(): void {
    const { x, y } = this.list.content;
    this.#left = { x, y };
  }

  /** What stood between the ends stays there when the content shrinks or the view grows. */
  #keepWithin(): void {
    const { offset, range } = this.list;
    const keep = (axis: Axis) => {
      const glide = this.#glides[axis];
      const within = offset[axis] > -1 && offset[axis] < glide.range + 1;
      glide.range = range[axis];
      return within ? Math.min(offset[axis], glide.range) : offset[axis];
    };
    const kept = { x: keep("x"), y: keep("y") };
    if (this.#state === "resting") this.list.offset = kept;
  }
}
