import { middle, topmost } from "./hit";
import type { Node, Touch } from "./Node";
import type { Point } from "./space";
import { stage } from "./stage";

type TouchEvent = "touchStart" | "touchMove" | "touchEnd" | "touchCancel";

/** What a scrolling list does with touches that began on it or on anything inside. */
export interface Taker {
  /** Asked when the finger goes down and at each move, until one list says yes: then the touch is its own. */
  wants(touch: Touch): boolean;
  /** The mouse wheel was turned over it; y upwards. */
  wheel(by: Point): void;
}

const EVENTS: readonly TouchEvent[] = ["touchStart", "touchMove", "touchEnd", "touchCancel"];
const STILL: Point = { x: 0, y: 0 };

const takers = new WeakMap<Node, Taker>();

/** A finger, or the mouse, while it is down. Its touch belongs to the node on which it began. */
class Finger {
  #owner: Node | undefined;
  /** The lists that may still take the touch over, the innermost first. */
  #rivals: Node[];
  #position: Point;
  #delta = STILL;

  constructor(
    private readonly id: number,
    private readonly start: Point,
  ) {
    this.#position = start;
    const hit = hitAt(start);
    this.#rivals = takersAround(hit);
    if (this.#changeHands()) return;
    if (hit && !takers.has(hit)) this.#owner = hit;
    this.tell("touchStart");
  }

  move(position: Point): void {
    const { x, y } = this.#position;
    if (position.x === x && position.y === y) return;
    this.#delta = { x: position.x - x, y: position.y - y };
    this.#position = position;
    if (!this.#changeHands()) this.tell("touchMove");
    this.#delta = STILL;
  }

  /** An owner that was hidden under the finger loses the touch; one that is destroyed hears nothing more. */
  tell(event: TouchEvent): void {
    const owner = this.#owner;
    if (!owner?.isValid) return;
    if (!owner.activeInHierarchy) this.#owner = undefined;
    owner.emit(owner.activeInHierarchy ? event : "touchCancel", this.#touch);
  }

  get isTaken(): boolean {
    return !!this.#owner && takers.has(this.#owner);
  }

  #changeHands(): boolean {
    const touch = this.#touch;
    const taker = this.#rivals.find((rival) => takers.get(rival)?.wants(touch));
    if (!taker) return false;
    this.#rivals = [];
    this.tell("touchCancel");
    this.#owner = taker;
    this.tell("touchStart");
    return true;
  }

  get #touch(): Touch {
    const { id, start } = this;
    return {
      id,
      start,
      position: this.#position,
      delta: this.#delta,
      contested: this.#rivals.length > 0,
    };
  }
}

/** All fingers on the screen. Tests put theirs down here as well. */
class Touches {
  readonly #fingers = new Map<number, Finger>();

  down(x: number, y: number, id = 0): void {
    this.cancel(id);
    this.#fingers.set(id, new Finger(id, { x, y }));
  }

  move(x: number, y: number, id = 0): void {
    this.#fingers.get(id)?.move({ x, y });
  }

  up(id = 0): void {
    this.#lift(id, "touchEnd");
  }

  /** The system has taken the finger away, for a call or a gesture of its own. */
  cancel(id = 0): void {
    this.#lift(id, "touchCancel");
  }

  /** Whether a list has taken the finger's touch over. */
  isTaken(id = 0): boolean {
    return !!this.#fingers.get(id)?.isTaken;
  }

  wheel(x: number, y: number, by: Point): void {
    const [list] = takersAround(hitAt({ x, y }));
    if (list) takers.get(list)?.wheel(by);
  }

  /** Lets a list take touches over; without a taker no longer. */
  offer(list: Node, taker: Taker | undefined): void {
    if (taker) takers.set(list, taker);
    else takers.delete(list);
  }

  #lift(id: number, event: TouchEvent): void {
    const finger = this.#fingers.get(id);
    this.#fingers.delete(id);
    finger?.tell(event);
  }
}

export const touch = new Touches();

/** Taps the middle of a node as a finger would; fails when the finger would not meet it. */
export function press(node: Node): void {
  const { x, y } = middle(node);
  const hit = hitAt({ x, y });
  if (!hit || !lineage(node).includes(hit)) {
    const found = hit ? `"${hit.name}" lies over it` : "nothing there listens";
    throw new Error(`"${node.name}" cannot be touched: ${found}`);
  }
  touch.down(x, y);
  touch.up();
}

/** Whether nothing keeps a finger from the middle of a node. */
export function isOpen(node: Node): boolean {
  return lineage(hitAt(middle(node))).includes(node);
}

/** What a finger at this point touches. */
export function hitAt(point: Point): Node | undefined {
  return topmost(stage, point, (node) => takers.has(node) || EVENTS.some((event) => node.hears(event)));
}

function takersAround(node: Node | undefined): Node[] {
  return lineage(node).filter((ancestor) => takers.has(ancestor));
}

/** The node and all above it. */
export function lineage(node: Node | undefined): Node[] {
  return node ? [node, ...lineage(node.parent)] : [];
}
