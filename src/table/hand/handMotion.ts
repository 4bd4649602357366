import { type Node, stopTweens, tween } from "../../engine";

/** The hand closes its gaps quickly enough for the next tap. */
export function slide(node: Node, x: number, y: number) {
  stopTweens(node);
  if (node.x !== x || node.y !== y) tween(node).to(0.12, { x, y }, { ease: "quadOut" }).start();
}

/** From the back to the front. */
export function drawInOrder(slots: readonly { readonly node: Node }[]) {
  slots.forEach(({ node }, i) => {
    if (node.parent?.children[i] !== node) node.siblingIndex = i;
  });
}
