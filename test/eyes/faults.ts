import { cornerRoom, DESIGN, type Node, type Point, stage } from "../../src/engine";
import { middle } from "../../src/engine/hit";
import { boxAround, boxContains, isInCorner, overlap } from "../../src/engine/space";
import { hitAt, lineage } from "../../src/engine/touch";
import { area, clip, depth } from "./polygon";
import type { SeenText, View } from "./seen";

/** In which way something falls short. */
type FaultKind =
  "overlap" | "cut" | "small" | "off" | "notch" | "taken" | "low" | "covered" | "pale" | "ending";

export interface Fault {
  kind: FaultKind;
  /** The node by its name and those around it. */
  node: string;
  /** What else a designer needs to find and mend it. */
  detail: string;
}

type Seen = View["targets"][number];

/**
 * In design pixels, as are the other sizes: narrower screens show everything smaller, and so do those that end at a button
 * of the device.
 */
const SMALLEST_LETTERS = 20;
/** Long phones have their cameras there. It is 44 for what is drawn; pictures have a little air around them. */
const NOTCH = 40;
const LONG = 1.9;
const LOWEST_TARGET = 66;
/** Letters that touch by so little stand well apart for the eye. */
const TOUCHING = 3;
const TOLERANCE = 1;

export const onScreen = (size: number) => size * Math.min(1, (stage.width - cornerRoom()) / DESIGN.width);

/** All that falls short in what the player sees. */
export const faultsIn = (view: View): Fault[] => [
  ...faultsAtAGlance(view),
  ...view.targets.flatMap(heightFaults),
];

/** The same without what takes many touches to find out: how high the targets are for a finger. */
export function faultsAtAGlance({ texts, targets, solids }: View): Fault[] {
  const open = texts.filter((text) => text.isRank || !solids.some((solid) => hides(solid, text)));
  return [
    ...open.flatMap((text) => [
      ...textFaults(text, solids),
      ...open.filter((other) => overlaps(text, other, solids)).map((other) => overlapFault(text, other)),
    ]),
    ...targets.flatMap(coverFaults),
    ...[...open, ...targets].flatMap(placeFaults),
  ];
}

function textFaults(text: SeenText, solids: readonly Seen[]): Fault[] {
  const faults: Fault[] = [];
  const tell = (kind: FaultKind, detail: string) =>
    faults.push({ kind, node: pathOf(text.node), detail: `${quote(text)} ${detail}` });
  const fontSize = text.fontSize / onScreen(1);
  if (fontSize < SMALLEST_LETTERS - 0.1) tell("small", `is ${fontSize.toFixed(1)} high`);
  if (text.isCut) tell("cut", "is cut off");
  const cover = solids.find((solid) => touches(solid, text));
  if (cover) tell("covered", `lies under ${pathOf(cover.node)}`);
  return faults;
}

/** Whether something lies over at least a part of a text. */
export const touches = ({ order, shape }: Seen, text: SeenText) =>
  order > text.order && depth(shape, text.shape) > TOUCHING;

export function hides(solid: Seen, { order, shape }: Seen): boolean {
  if (solid.order <= order) return false;
  return area(clip(shape, boxAround(solid.shape))) > 0.95 * area(shape);
}

/** Told once for two texts. What a panel between them hides is the panel's fault. */
function overlaps(below: SeenText, above: SeenText, solids: readonly Seen[]): boolean {
  if (above.order <= below.order || depth(below.shape, above.shape) <= TOUCHING) return false;
  const shared = overlap(boxAround(below.shape), boxAround(above.shape));
  const center = { x: shared.x + shared.width / 2, y: shared.y + shared.height / 2 };
  return !solids.some(
    ({ order, shape }) => order > below.order && order < above.order && boxContains(boxAround(shape), center),
  );
}

function overlapFault(text: SeenText, other: SeenText): Fault {
  return { kind: "overlap", node: pathOf(text.node), detail: `${quote(text)} and ${quote(other)} overlap` };
}

function placeFaults({ node, shape }: Seen): Fault[] {
  const { x, y, width, height } = boxAround(shape);
  const isAsWide = x <= 0 && x + width >= stage.width;
  if (isAsWide) return [];
  const off = Math.max(-x, -y, x + width - stage.width, y + height - stage.height);
  if (off > TOLERANCE)
    return [{ kind: "off", node: pathOf(node), detail: `lies ${Math.round(off)} off the screen` }];
  if (isInCorner({ x, y, width: width - TOLERANCE, height: height - TOLERANCE }))
    return [{ kind: "taken", node: pathOf(node), detail: "lies under the device's button" }];
  const edge = Math.min(x, stage.width - x - width);
  if (edge >= NOTCH - TOLERANCE || stage.width / stage.height < LONG) return [];
  return [{ kind: "notch", node: pathOf(node), detail: `is ${Math.round(edge)} from the edge` }];
}

function coverFaults(target: Seen): Fault[] {
  const { node } = target;
  const aim = aimAt(target);
  const other = aim && stranger(node, aim);
  return other ? [{ kind: "covered", node: pathOf(node), detail: `lies under ${other}` }] : [];
}

/** Asks with a finger: what is small gets touches beside it too, where nothing else wants them. */
function heightFaults(target: Seen): Fault[] {
  const { node } = target;
  const aim = aimAt(target);
  if (!aim || stranger(node, aim)) return [];
  const { x, y } = aim;
  const enough = onScreen(LOWEST_TARGET);
  const reach = (way: 1 | -1) => {
    let far = 0;
    while (far < enough / 2 && stranger(node, { x, y: y + way * (far + 1) }) === false) far++;
    return far;
  };
  const height = reach(1) + reach(-1);
  if (height >= enough - TOLERANCE) return [];
  return [
    { kind: "low", node: pathOf(node), detail: `takes touches ${Math.round(height / onScreen(1))} high` },
  ];
}

/** Where a finger goes for it, unless it has to be scrolled there first, or is tapped beside everything else. */
function aimAt({ node, shape, isScrolled }: Seen): Point | undefined {
  const aim = middle(node);
  const { width, height } = boxAround(shape);
  const isBehindAll = width > stage.width - TOLERANCE && height > stage.height - TOLERANCE;
  return !isScrolled && !isBehindAll && boxContains(stage.worldBox, aim) ? aim : undefined;
}

/** The other node that gets a touch which was meant for this one; false when there is none. */
function stranger(node: Node, point: Point): string | false {
  const hit = hitAt(point);
  if (lineage(hit).includes(node)) return false;
  return hit ? pathOf(hit) : "nothing that listens";
}

export function quote({ text }: Pick<SeenText, "text">): string {
  const words = text.replace(/\s+/g, " ");
  return `"${words.length > 12 ? `${words.slice(0, 11)}…` : words}"`;
}

/** The last three names tell enough. */
export function pathOf(node: Node): string {
  const names = lineage(node).map(({ name }) => name);
  return names.slice(0, 3).reverse().join("/");
}
