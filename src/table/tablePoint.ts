import { type Node, type Point, visibleSize } from "../engine";

/** Where a node stands, counted from the middle of the screen, as the table's effects count. */
export function tablePoint(node: Node): Point {
  const { x, y } = node.toWorld({ x: 0, y: 0 });
  const { width, height } = visibleSize();
  return { x: x - width / 2, y: y - height / 2 };
}
