import type { Component } from "./Component";
import { Emitter } from "./Emitter";
import { Figure } from "./Figure";
import { follow, type Hold } from "./hold";
import { logError } from "./log";
import { type Box, boxAround, type Point } from "./space";

/** A class of components, abstract ones included. */
export type ComponentType<T extends Component> = abstract new () => T;

export interface Touch {
  readonly id: number;
  /** In world space, as are the others. */
  readonly position: Point;
  readonly start: Point;
  /** The movement since the last event. */
  readonly delta: Point;
  /** A list around the node may still take the touch over to scroll. */
  readonly contested?: boolean;
}

export interface NodeEvents {
  touchStart: [touch: Touch];
  touchMove: [touch: Touch];
  touchEnd: [touch: Touch];
  touchCancel: [touch: Touch];
  resized: [];
  /** A child came, went, was shown, hidden, resized or put elsewhere in the order. */
  childrenChanged: [];
  /** It has come onto the stage, or is shown there again. */
  woken: [];
}

/** A place in the tree of all that is on the screen. Components say what it shows and does. */
export class Node extends Figure {
  /** The edges of the parent that this node keeps to when the parent changes its size. */
  hold: Hold | undefined;

  /** What `template` copies, by name. */
  readonly templates = new Map<string, () => Node>();

  #valid = true;
  #active = true;
  #live = false;
  #parent: Node | undefined;
  readonly #children: Node[] = [];
  #components: Component[] = [];
  #events: Emitter<NodeEvents> | undefined;

  constructor(public name = "") {
    super();
  }

  /** Makes the root of all that lives; its origin is the lower left corner of the visible area. */
  static createStage(): Node {
    const stage = new Node("stage");
    stage.setAnchor(0, 0);
    stage.#live = true;
    return stage;
  }

  get isValid(): boolean {
    return this.#valid;
  }

  get active(): boolean {
    return this.#active;
  }

  set active(on: boolean) {
    if (on === this.#active) return;
    this.#active = on;
    this.visible = on;
    this.#parent?.emit("childrenChanged");
    this.#followParent();
  }

  /** Whether this node and all above it are active, up to the stage. */
  get activeInHierarchy(): boolean {
    return this.#live;
  }

  get parent(): Node | undefined {
    return this.#parent;
  }

  /** In drawing order, the last one on top. */
  get children(): readonly Node[] {
    return this.#children;
  }

  get siblingIndex(): number {
    return this.#parent?.children.indexOf(this) ?? 0;
  }

  set siblingIndex(index: number) {
    this.#parent?.addChild(this, index);
  }

  /** Takes the child, from its former parent if it has one, and leaves its position as it is. */
  addChild<T extends Node>(child: T, index = Number.POSITIVE_INFINITY): T {
    if (!this.#valid || !child.isValid) {
      logError(`adding "${child.name}" to "${this.name}"`, new Error("One of them is destroyed"));
      return child;
    }
    child.#detach();
    const place = Math.max(0, Math.min(index, this.#children.length));
    const { container } = this;
    container.addChildAt(child.view, container.children.length - this.#children.length + place);
    this.#children.splice(place, 0, child);
    child.#parent = this;
    this.emit("childrenChanged");
    child.#followParent();
    return child;
  }

  /** The node stays valid and may be added again. */
  removeFromParent(): void {
    this.#detach();
    this.#followParent();
  }

  /** Destroys the children. */
  removeAllChildren(): void {
    for (const child of [...this.#children]) child.destroy();
  }

  /** Takes this node and all below it out of the game for good. */
  destroy(): void {
    if (!this.#valid) return;
    this.#invalidate();
    this.removeFromParent();
    this.#end();
  }

  child(name: string): Node | undefined {
    return this.#children.find((child) => child.name === name);
  }

  /** A descendant by the names on the way to it: "body/title". */
  find(path: string): Node | undefined {
    return path.split("/").reduce<Node | undefined>((node, name) => node?.child(name), this);
  }

  /** Adds a component; on a living node it is loaded and enabled before this returns. */
  add<T extends Component>(type: new () => T, values?: Partial<NoInfer<T>>): T {
    const component = new type();
    Object.assign(component, { node: this });
    this.#components.push(component);
    component.onAdd?.();
    Object.assign(component, values);
    if (this.#live) component.life.load();
    component.life.follow();
    return component;
  }

  /** Ends a component of this node. */
  drop(component: Component): void {
    this.#components = this.#components.filter((other) => other !== component);
    component.life.end();
  }

  /** The first component of a class, by the class or its name; subclasses count. */
  get<T extends Component>(type: ComponentType<T>): T | undefined;
  get(className: string): Component | undefined;
  get(type: string | ComponentType<Component>): Component | undefined {
    return this.#components.find((component) =>
      typeof type === "string" ? classNames(component).includes(type) : component instanceof type,
    );
  }

  getAll<T extends Component>(type: ComponentType<T>): T[] {
    return this.#components.filter((component): component is T => component instanceof type);
  }

  /** The components of this node and of all below it. */
  inChildren<T extends Component>(type: ComponentType<T>): T[] {
    return [...this.getAll(type), ...this.#children.flatMap((child) => child.inChildren(type))];
  }

  on<K extends keyof NodeEvents>(event: K, handler: (...args: NodeEvents[K]) => void, target?: object): void {
    this.#events ??= new Emitter();
    this.#events.on(event, handler, target);
  }

  off<K extends keyof NodeEvents>(
    event: K,
    handler?: (...args: NodeEvents[K]) => void,
    target?: object,
  ): void {
    this.#events?.off(event, handler, target);
  }

  /** Removes all listeners of a target. */
  forget(target: object): void {
    this.#events?.forget(target);
  }

  emit<K extends keyof NodeEvents>(event: K, ...args: NodeEvents[K]): void {
    this.#events?.emit(event, ...args);
  }

  hears(event: keyof NodeEvents): boolean {
    return !!this.#events?.has(event);
  }

  /** The smallest upright box around this node's own box. */
  get worldBox(): Box {
    const { width, height } = this;
    return this.boxOnScreen({ x: -this.anchorX * width, y: -this.anchorY * height, width, height });
  }

  /** The smallest upright box around one of this node's space. */
  boxOnScreen({ x, y, width, height }: Box): Box {
    const corners = [
      { x, y },
      { x: x + width, y },
      { x, y: y + height },
      { x: x + width, y: y + height },
    ];
    return boxAround(corners.map((corner) => this.toWorld(corner)));
  }

  /** From this node's space, which begins at its anchor, to the visible area's. */
  toWorld(point: Point): Point {
    const outside = this.outward(point);
    return this.#parent ? this.#parent.toWorld(outside) : outside;
  }

  toLocal(point: Point): Point {
    return this.inward(this.#parent ? this.#parent.toLocal(point) : point);
  }

  protected override grown(width: number, height: number): void {
    const anchor = { x: this.anchorX, y: this.anchorY };
    for (const child of this.#children) follow(child, anchor, { width, height });
    this.emit("resized");
    this.#parent?.emit("childrenChanged");
  }

  #detach(): void {
    const parent = this.#parent;
    if (!parent) return;
    parent.#children.splice(this.siblingIndex, 1);
    this.#parent = undefined;
    this.view.removeFromParent();
    this.view.culled = false;
    parent.emit("childrenChanged");
  }

  #followParent(): void {
    const live = this.#active && !!this.#parent?.activeInHierarchy;
    if (live === this.#live) return;
    if (live) this.#wake();
    else this.#sleep();
  }

  /** All below are loaded before the first is enabled. */
  #wake(): void {
    this.#setLive();
    this.#eachLive((component) => component.life.load());
    this.#eachLive((component) => component.life.follow());
  }

  #setLive(): void {
    this.#live = true;
    for (const child of this.#children) if (child.active) child.#setLive();
    this.emit("woken");
  }

  #eachLive(fn: (component: Component) => void): void {
    for (const component of [...this.#components]) if (this.#live) fn(component);
    for (const child of [...this.#children]) if (child.#live) child.#eachLive(fn);
  }

  #sleep(): void {
    this.#live = false;
    for (const component of [...this.#components]) component.life.follow();
    for (const child of [...this.#children]) if (child.#live) child.#sleep();
  }

  #invalidate(): void {
    this.#valid = false;
    for (const child of this.#children) child.#invalidate();
  }

  #end(): void {
    for (const component of this.#components) component.life.end();
    for (const child of this.#children) child.#end();
    this.release();
  }
}

function classNames(component: Component): string[] {
  const names: string[] = [];
  for (let type = component.constructor; type.name; type = Object.getPrototypeOf(type)) names.push(type.name);
  return names;
}
