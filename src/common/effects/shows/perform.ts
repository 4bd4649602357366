/*
 * Turns parts from data into nodes and starts their tweens. `perform` and `makeNode` call each
 * other, so the inner parts of a part are built and started before it joins the stage itself.
 */
import { Node, Sprite, tween } from "../../../engine";
import { AniFrame } from "../AniFrame";
import type { Move, Part } from "./Show";

/** Puts the parts on a node, in drawing order, and sets them going. */
export function perform(stage: Node, parts: readonly Part[]) {
  for (const part of parts) {
    const node = stage.addChild(makeNode(part));
    // The moves of a part all start at once and wait out their own delays, so they can overlap.
    for (const move of part.moves) (typeof move === "function" ? move(node) : follow(node, move)).start();
  }
}

const follow = (node: Node, [at, seconds, end, ease]: Move) =>
  tween(node).delay(at).to(seconds, end, { ease });

function makeNode({ pictures, begin, parts = [], size, color }: Part): Node {
  const node = new Node(pictures[0]);
  if (size) node.setSize(size.width, size.height);
  if (pictures.length > 0) node.add(Sprite, { picture: pictures[0], color });
  // `flicker` looks for this `AniFrame` when the moves are made, so it has to be there before
  // them.
  if (pictures.length > 1) {
    node.add(AniFrame, { frames: pictures });
    node.active = false;
  }
  Object.assign(node, begin);
  perform(node, parts);
  return node;
}
