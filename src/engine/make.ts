import type { Component } from "./Component";
import { clearCorner } from "./corner";
import { follow, type Hold } from "./hold";
import { Node } from "./Node";
import { DESIGN, forThisScreen, type Size, visibleSize } from "./space";

export type PlaceBox = readonly [left: number, top: number, width: number, height: number];

/** Where a node stands in its parent, as a designer reads it: from the top left corner, in design pixels. */
export interface Place {
  box?: PlaceBox;
  /** The middle of a node that brings its own size. */
  at?: readonly [x: number, y: number];
  /** As large as the parent. A plain node without `box` and `at` is so anyway. */
  fill?: boolean;
  /** The edges to keep to when the parent is wider or narrower than drawn; the middle unless given. */
  hold?: Hold;
  anchor?: readonly [x: number, y: number];
  scale?: number;
  angle?: number;
  opacity?: number;
  active?: boolean;
  /** More components: `with: [use(Layout, { type: "row" })]`. */
  with?: readonly ((node: Node) => void)[];
}

/** The place of something that is laid out by its size. */
export interface SizedPlace extends Place {
  box: PlaceBox;
}

export interface Template {
  readonly template: string;
  readonly make: () => Node;
}

/** What is left out, by an edition say, may stand as `false` or `undefined`. */
export type Children = readonly (Node | Template | false | undefined)[];

/** How every maker's arguments end. */
export type Rest<Options> = [options: Place & Options, children?: Children] | [children?: Children];

/** Nodes that wait for their parent's size. */
const unplaced = new WeakMap<Node, Place>();
/** What waits for the component of the screen. */
const unbound = new WeakMap<Node, (screen: Component) => void>();

/**
 * The base of all makers: makes a node of the size that its place gives, lets `dress` add the components from the
 * options that are not about the place, and puts the children in.
 */
export function make<Options extends object>(
  name: string,
  rest: Rest<Options>,
  dress: (node: Node, options: Partial<Options>, place: Place) => void,
): Node {
  const [place, children = []] = isChildren(rest) ? [{} as Place & Options, rest[0]] : rest;
  const { box, at, fill, hold, anchor, scale, angle, opacity, active, with: more, ...options } = place;
  const node = new Node(name);
  if (box) node.setSize(box[2], box[3]);
  if (anchor) node.setAnchor(...anchor);
  dress(node, withoutGaps(options) as Partial<Options>, place);
  if (scale !== undefined) node.scale = scale;
  if (angle !== undefined) node.angle = angle;
  if (opacity !== undefined) node.opacity = opacity;
  if (active !== undefined) node.active = active;
  unplaced.set(node, { box, at, fill, hold });
  addChildren(node, children);
  for (const add of more ?? []) add(node);
  return node;
}

/** Puts made children into a node, each into its place. */
function addChildren(parent: Node, children: Children): void {
  for (const child of children) {
    if (!child) continue;
    if (child instanceof Node) parent.addChild(child);
    else parent.templates.set(child.template, child.make);
  }
  if (!unplaced.get(parent)?.fill) placeChildren(parent);
}

/** Leaves `bind` to be called with the component of the screen that the node will belong to. */
export function whenBound(node: Node, bind: (screen: Component) => void): void {
  unbound.set(node, bind);
}

export function node(name: string, ...rest: Rest<object>): Node {
  const [options, children] = isChildren(rest) ? [{}, rest[0]] : rest;
  const fill = !options.box && !options.at;
  return make(name, [{ fill, ...options }, children], () => {});
}

/** A component for `with`. */
export function use<T extends Component>(type: new () => T, values?: Partial<T>): (node: Node) => void {
  return (node) => node.add(type, values);
}

/** A node to be copied: `component.template("row")` makes a new one each time. */
export function template(name: string, make: () => Node): Template {
  return { template: name, make: forThisScreen(make) };
}

/** Runs a template's maker again; the copy stands where the layout drew it once it is added there. */
export function copyTemplate(root: Node, name: string): Node | undefined {
  const copy = root.templates.get(name)?.();
  if (copy) place(copy, root);
  return copy ?? firstOf(root.children, (child) => copyTemplate(child, name));
}

declare const LEADER: unique symbol;

/** A node of which the compiler, and only it, knows which component leads it. */
export type LedBy<T> = Node & { readonly [LEADER]?: T };

/** Puts a component on the root of its layout; buttons and the like inside call its methods. */
export function owned<T extends Component>(type: new () => T, root: Node, values?: Partial<T>): LedBy<T> {
  bind(root, root.add(type, values));
  return root;
}

/** A layout as large as the visible area, with the component that leads it. */
export function screen<T extends Component>(type: new () => T, root: Node, values?: Partial<T>): LedBy<T> {
  const middle = { x: 0.5, y: 0.5 };
  const { width, height } = visibleSize();
  place(root, { ...DESIGN, anchorX: middle.x, anchorY: middle.y });
  follow(root, middle, { width: width - DESIGN.width, height: height - DESIGN.height });
  // It may wait for the stage long after it was made.
  root.on("woken", clearCorner);
  return owned(type, root, values);
}

/** Hands the component to all below that waits for it. */
export function bind(root: Node, component: Component): void {
  unbound.get(root)?.(component);
  unbound.delete(root);
  for (const child of root.children) bind(child, component);
}

/** Places a node in a parent of this size and anchor, and then what has waited below it. */
export function place(node: Node, parent: Size & { anchorX: number; anchorY: number }): void {
  const where = unplaced.get(node);
  if (!where) return;
  unplaced.delete(node);
  if (where.fill) node.setSize(parent.width, parent.height);
  const [centreX, centreY] = where.at ?? [parent.width / 2, parent.height / 2];
  const { width, height } = node;
  const [left, top, w, h] = where.box ?? [centreX - width / 2, centreY - height / 2, width, height];
  node.setPosition(
    left + node.anchorX * w - parent.anchorX * parent.width,
    (1 - parent.anchorY) * parent.height - top - (1 - node.anchorY) * h,
  );
  if (where.fill) placeChildren(node);
  node.hold = where.fill ? "stretch" : where.hold;
}

function placeChildren(parent: Node): void {
  for (const child of parent.children) place(child, parent);
}

/** An option that is handed on without a value leaves the default as it is. */
function withoutGaps(options: object): object {
  return Object.fromEntries(Object.entries(options).filter(([, value]) => value !== undefined));
}

function firstOf<T, Found>(list: readonly T[], find: (item: T) => Found | undefined): Found | undefined {
  for (const item of list) {
    const found = find(item);
    if (found !== undefined) return found;
  }
  return undefined;
}

function isChildren<Options>(rest: Rest<Options>): rest is [children?: Children] {
  return rest[0] === undefined || Array.isArray(rest[0]);
}
