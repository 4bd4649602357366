import type { Node } from "./Node";
import type { Point, Size } from "./space";

/** The edges of its parent that a node keeps to when the parent grows or shrinks; "stretch" keeps to all. */
export type Hold =
  "left" | "right" | "top" | "bottom" | "top left" | "top right" | "bottom left" | "bottom right" | "stretch";

/** Moves a node as its parent, which has grown by `growth`, asks for. Anything not held keeps to the middle. */
export function follow(node: Node, parentAnchor: Point, growth: Size): void {
  const hold = node.hold ?? "";
  const stretch = hold === "stretch";
  const shareX = stretch ? node.anchorX : hold.includes("left") ? 0 : hold.includes("right") ? 1 : 0.5;
  const shareY = stretch ? node.anchorY : hold.includes("bottom") ? 0 : hold.includes("top") ? 1 : 0.5;
  node.setPosition(
    node.x + (shareX - parentAnchor.x) * growth.width,
    node.y + (shareY - parentAnchor.y) * growth.height,
  );
  // Whoever hears of the new size may measure what is in the node.
  if (stretch) node.setSize(node.width + growth.width, node.height + growth.height);
}
