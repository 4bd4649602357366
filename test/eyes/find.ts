import { type Node, stage, visibleSize } from "../../src/engine";
import { device } from "../../src/engine/device";
import { middle } from "../../src/engine/hit";
import { isLateDouble } from "../../src/engine/pointer";
import { boxContains } from "../../src/engine/space";
import { hitAt, isOpen, lineage } from "../../src/engine/touch";
import { viewportIn } from "../../src/engine/viewport";
import { pathOf } from "./faults";
import { moment } from "./pace";

/** Less movement than this is a button that breathes. */
const STILL = 2;

/**
 * The topmost shown node with this name. "menu/close" is one that stands anywhere below "menu", "row#2" the second of
 * several, as they are read.
 */
export function find(path: string): Node | undefined {
  const [name = "", place] = path.split("#");
  const found = shown(stage).filter((node) => isAt(node, name.split("/")));
  return place ? found.toSorted(byLine)[Number(place) - 1] : found.at(-1);
}

/** From left to right, line by line. */
function byLine(a: Node, b: Node): number {
  const [from, to] = [middle(a), middle(b)];
  return Math.round(to.y) - Math.round(from.y) || from.x - to.x;
}

const shown = (node: Node): Node[] => (node.active ? [node, ...node.children.flatMap(shown)] : []);

function isAt(node: Node, names: readonly string[]): boolean {
  if (node.name !== names.at(-1)) return false;
  let rest = names.slice(0, -1);
  for (const { name } of lineage(node.parent)) if (name === rest.at(-1)) rest = rest.slice(0, -1);
  return rest.length === 0;
}

/** The node that the next touch is meant for. */
let target: Node | undefined;

/** Whether a touch that begins now meets the node that it is meant for. */
export const isOnTarget = () =>
  !!target?.activeInHierarchy && isOpen(target) && !isLateDouble(middle(target));

/** Why a finger can't tap it yet, or the point of the page to tap. */
export async function pointOf(path: string): Promise<string | { x: number; y: number }> {
  const node = find(path);
  if (!node) return "is not there";
  const before = middle(node);
  await moment(60);
  if (!node.activeInHierarchy) return "has gone";
  const { x, y } = middle(node);
  if (Math.hypot(x - before.x, y - before.y) > STILL) return "does not come to rest";
  if (!boxContains(stage.worldBox, { x, y })) return "is off the screen";
  const hit = hitAt({ x, y });
  if (!lineage(hit).includes(node)) return hit ? `is covered by "${pathOf(hit)}"` : "can't be touched";
  target = node;
  return onPage(x, y);
}

function onPage(x: number, y: number) {
  const { left, top, width, height } = viewportIn(device.window, device.isHandheld);
  const visible = visibleSize();
  return { x: left + (x / visible.width) * width, y: top + (1 - y / visible.height) * height };
}
