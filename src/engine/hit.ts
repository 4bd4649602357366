import { Mask } from "./display/Mask";
import type { Node } from "./Node";
import { type Box, boxContains, grow, type Point } from "./space";

/** What is smaller than a fingertip is also hit beside its edge. */
const FINGERTIP = 72;

/** Whether a point of the visible area lies on the node's own box, however the node is turned or scaled. */
export function covers(node: Node, point: Point): boolean {
  const { x, y } = node.toLocal(point);
  const { width, height } = node;
  return boxContains({ x: -node.anchorX * width, y: -node.anchorY * height, width, height }, { x, y });
}

/** Like `covers`, with this much room around it. */
export function isNear(node: Node, point: Point, room: number): boolean {
  return boxContains(grow(node.worldBox, room, room), point);
}

/**
 * The topmost node at a point of those that listen. A small one that was just missed gets the touch all the same
 * if only its own background would have it otherwise.
 */
export function topmost(root: Node, point: Point, listens: (node: Node) => boolean): Node | undefined {
  let missed: Node | undefined;

  function search(node: Node): Node | undefined {
    if (!node.active || (node.get(Mask)?.enabled && !covers(node, point))) return undefined;
    for (let i = node.children.length - 1; i >= 0; i--) {
      const hit = search(node.children[i]!);
      if (hit) return hit;
    }
    if (!listens(node)) return undefined;
    if (covers(node, point)) return node;
    if (!missed && boxContains(reachOf(node), point)) missed = node;
    return undefined;
  }

  const hit = search(root);
  return missed && (!hit || covers(hit, middle(missed))) ? missed : hit;
}

export function middle(node: Node): Point {
  const { x, y, width, height } = node.worldBox;
  return { x: x + width / 2, y: y + height / 2 };
}

/** Where a finger means the node if nothing else wants the touch. */
export function reachOf(node: Node): Box {
  const box = node.worldBox;
  const room = (size: number) => Math.max(0, (FINGERTIP - size) / 2);
  return grow(box, room(box.width), room(box.height));
}
