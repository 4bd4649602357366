import { Life } from "./Life";
import { bind, copyTemplate } from "./make";
import type { ComponentType, Node } from "./Node";

/** What a node does. A subclass takes part in its node's life through the optional callbacks. */
export abstract class Component {
  declare readonly node: Node;

  /** The schedules go on while the node is inactive. */
  keepsTimeWhenHidden = false;

  readonly life = new Life(this);
  #enabled = true;

  /** Runs as soon as the node has this component, before its values are set and whether the node lives or not. */
  onAdd?(): void;
  /** Runs when the node is active for the first time. */
  onLoad?(): void | Promise<void>;
  onEnable?(): void;
  /** Runs before the first update. */
  start?(): void;
  update?(seconds: number): void;
  onDisable?(): void;
  onDestroy?(): void;

  get isValid(): boolean {
    return !this.life.over && this.node.isValid;
  }

  get enabled(): boolean {
    return this.#enabled;
  }

  set enabled(on: boolean) {
    this.#enabled = on;
    this.life.follow();
  }

  /** The node at a path below this one; "" is this one. */
  at(path: string): Node {
    const node = path === "" ? this.node : this.node.find(path);
    if (!node) throw new Error(`${this.constructor.name}: "${this.node.name}" has no node "${path}"`);
    return node;
  }

  /** The component of a node at a path below this one. */
  part<T extends Component>(path: string, type: ComponentType<T>): T {
    const part = this.at(path).get(type);
    if (!part) throw new Error(`${this.constructor.name}: the node "${path}" has no ${type.name}`);
    return part;
  }

  /** A new copy of a template of the layout below this node. It belongs to no parent yet. */
  template(name: string): Node {
    const copy = copyTemplate(this.node, name);
    if (!copy) throw new Error(`${this.constructor.name}: "${this.node.name}" has no template "${name}"`);
    bind(copy, this);
    return copy;
  }

  /**
   * Calls `fn` every `interval` seconds (0: each frame), `count` times in all, first after `delay` seconds.
   * Scheduling a function again starts it anew.
   */
  schedule(fn: (seconds: number) => void, interval = 0, count = Infinity, delay = interval): void {
    if (this.isValid) this.life.schedules.add(fn, interval, count, delay);
  }

  scheduleOnce(fn: () => void, delay = 0): void {
    this.schedule(fn, 0, 1, delay);
  }

  nextFrame(fn: () => void): void {
    this.scheduleOnce(fn);
  }

  unschedule(fn: (seconds: number) => void): void {
    this.life.schedules.remove(fn);
  }

  unscheduleAll(): void {
    this.life.schedules.clear();
  }

  /** Takes the component, not its node, out of the game. */
  destroy(): void {
    this.node.drop(this);
  }
}
