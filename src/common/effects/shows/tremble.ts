import { type Node, type Tween, tween } from "../../../engine";

/** Steps away from where the node stands. */
const STEPS = [
  [8, 4],
  [-9, 6],
  [-10, -5],
  [7, -8],
  [-6, 6],
  [5, -7],
  [-7, -5],
  [4, 8],
  [-3, -4],
] as const;
const STEP_SECONDS = 0.015;

/** Shakes a node, which then stands where it stood. */
export function tremble(node: Node, times = 4): Tween<Node> {
  const { x, y } = node;
  const motion = tween(node);
  for (const [right, up] of STEPS) motion.to(STEP_SECONDS, { x: x + right, y: y + up });
  return motion.to(STEP_SECONDS, { x, y }, { ease: "quadIn" }).repeat(times);
}
