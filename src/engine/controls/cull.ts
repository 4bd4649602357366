import type { Node } from "../Node";
import type { Box } from "../space";

/** Nodes may be drawn so far beyond their own boxes, with a flag at a corner say. */
export const OVERHANG = 60;

/** Leaves undrawn those children that stand wholly outside of a part of their parent's space. */
export function drawWithin(parent: Node, part: Box): void {
  for (const child of parent.children) child.view.culled = !mayShow(child, part);
}

export function drawAll(parent: Node): void {
  for (const child of parent.children) child.view.culled = false;
}

function mayShow(node: Node, part: Box): boolean {
  if (node.angle !== 0 || node.width === 0 || node.height === 0) return true;
  const reachX = Math.max(node.anchorX, 1 - node.anchorX) * node.width * Math.abs(node.scaleX) + OVERHANG;
  const reachY = Math.max(node.anchorY, 1 - node.anchorY) * node.height * Math.abs(node.scaleY) + OVERHANG;
  return (
    node.x + reachX >= part.x &&
    node.x - reachX <= part.x + part.width &&
    node.y + reachY >= part.y &&
    node.y - reachY <= part.y + part.height
  );
}
