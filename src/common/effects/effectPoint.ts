import { type Node, type Point, visibleSize } from "../../engine";

/** A place on the screen, counted from its middle, as the table's effects count. */
export function fromMiddle<Place extends Point>(place: Place): Place {
  const { width, height } = visibleSize();
  return { ...place, x: place.x - width / 2, y: place.y - height / 2 };
}

/** Where a node stands for them. */
export const effectPoint = (node: Node): Point => fromMiddle(node.toWorld({ x: 0, y: 0 }));
