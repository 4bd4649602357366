import { clock, type Ticking } from "./clock";
import type { Node } from "./Node";
import { cornerRoom, isInCorner, takenCorner } from "./space";
import { stage } from "./stage";

/** How far each node has made way, in its parent's space. */
const ways = new WeakMap<Node, number>();

const sweeper: Ticking = {
  tick() {
    clock.leave("arrange", sweeper);
    clear(stage);
  },
};

/**
 * Before the next frame is drawn, all that holds to the screen's right edge makes way for the device's button in the
 * corner, if it would lie beside it.
 */
export function clearCorner(): void {
  if (takenCorner().width > 0) clock.join("arrange", sweeper);
}

function clear(parent: Node): void {
  for (const child of parent.children) {
    if (child.hold?.includes("right")) makeWay(child, parent);
    else if (isInCorner(child.worldBox)) clear(child);
  }
}

function makeWay(node: Node, parent: Node): void {
  const { y, height } = node.worldBox;
  const isBeside = y + height > stage.height - takenCorner().height;
  const way = isBeside ? parent.toLocal({ x: cornerRoom(), y: 0 }).x - parent.toLocal({ x: 0, y: 0 }).x : 0;
  node.x += (ways.get(node) ?? 0) - way;
  ways.set(node, way);
}
