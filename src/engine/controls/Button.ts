import { Component } from "../Component";
import { clock } from "../clock";
import { setGrey } from "../display/Display";
import { Sprite } from "../display/Sprite";
import { Emitter } from "../Emitter";
import { isNear } from "../hit";
import { guard } from "../log";
import { make, type Rest, whenBound } from "../make";
import type { Node, Touch } from "../Node";
import type { PictureName } from "../textures/pictures";
import { PressMotion } from "./PressMotion";

/** A tap calls `target[handler](data, button)`. */
export interface ClickEntry {
  target: Component;
  handler: string;
  data: string;
}

/** A finger that slides off the edge no further than this still means the button. */
const SLIP = 24;

/** Acts when a finger leaves the screen on the node on which it went down. */
export class Button extends Component {
  /** Hears each tap of any button before it acts: the place for the sound. */
  static onTap: ((button: Button) => void) | undefined;

  /** Seconds after a tap in which further ones are ignored. */
  guard = 0;
  readonly clicks: ClickEntry[] = [];
  /** Shows whether it is interactable. */
  dress = (on: boolean): void => setGrey(this.node, !on);

  #interactable = true;
  readonly #clicked = new Emitter<{ click: [] }>();
  readonly #motion = new PressMotion(this);
  #finger: number | undefined;
  #over = false;
  #lastTap = Number.NEGATIVE_INFINITY;

  override onLoad(): void {
    if (!this.#interactable) this.dress(false);
  }

  override onEnable(): void {
    this.node.on("touchStart", this.#onStart, this);
    this.node.on("touchMove", this.#onMove, this);
    this.node.on("touchEnd", this.#onEnd, this);
    this.node.on("touchCancel", this.#onCancel, this);
  }

  override onDisable(): void {
    this.node.forget(this);
    this.#finger = undefined;
    this.#motion.reset();
  }

  get interactable(): boolean {
    return this.#interactable;
  }

  /** When off, taps do nothing, and nothing below gets them either. */
  set interactable(on: boolean) {
    if (on === this.#interactable) return;
    this.#interactable = on;
    this.dress(on);
  }

  onClick(fn: () => void, target?: object): void {
    this.#clicked.on("click", fn, target);
  }

  /** Does what a tap does, whether the player may tap or not. */
  tap(): void {
    for (const entry of [...this.clicks]) {
      if (entry.target.isValid) guard(`tap on "${this.node.name}"`, () => methodOf(entry)(entry.data, this));
    }
    this.#clicked.emit("click");
  }

  #onStart({ id, contested }: Touch): void {
    if (!this.interactable || this.#finger !== undefined) return;
    this.#finger = id;
    this.#over = true;
    this.#motion.press(contested);
  }

  #onMove({ id, position }: Touch): void {
    const over = isNear(this.node, position, SLIP);
    if (id !== this.#finger || over === this.#over) return;
    this.#over = over;
    if (over) this.#motion.press();
    else this.#motion.letGo();
  }

  #onEnd({ id }: Touch): void {
    if (id !== this.#finger) return;
    this.#finger = undefined;
    if (!this.#over) return;
    this.#motion.tap();
    if (!this.interactable || clock.now - this.#lastTap < this.guard * 1000) return;
    this.#lastTap = clock.now;
    Button.onTap?.(this);
    this.tap();
  }

  #onCancel({ id }: Touch): void {
    if (id !== this.#finger) return;
    this.#finger = undefined;
    if (this.#over) this.#motion.letGo();
  }
}

export interface ClickOptions {
  /** A method of the component that the layout belongs to. */
  click?: string;
  data?: string;
}

/** Lets the taps of a button in a layout call the component that the layout belongs to. */
export function bindClick(button: Button, { click: handler, data = "" }: ClickOptions): void {
  if (!handler) return;
  whenBound(button.node, (target) => {
    const entry = { target, handler, data };
    methodOf(entry);
    button.clicks.push(entry);
  });
}

type ButtonOptions = ClickOptions & Partial<Pick<Button, "interactable" | "guard">>;

/** A picture that can be tapped; none for a bare area. */
export function button(name: string, picture: PictureName | undefined, ...rest: Rest<ButtonOptions>): Node {
  return make<ButtonOptions>(name, rest, (node, { click, data, ...options }, { fill }) => {
    node.add(Sprite, { ...(fill && { fit: "stretch" }), picture });
    bindClick(node.add(Button, options), { click, data });
  });
}

/** Fails when the target has no such method. */
function methodOf({ target, handler }: ClickEntry): (data: string, button: Button) => unknown {
  const method: unknown = Reflect.get(target, handler);
  if (typeof method !== "function") throw new Error(`${target.constructor.name} has no method "${handler}"`);
  return method.bind(target);
}
