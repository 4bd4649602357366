import type { Node, Tween } from "../engine";
import { kl } from "./kl";

/** Starts a motion that is only there to look alive; it rests while a screen lies in front of its node. */
export function idle(node: Node, motion: Tween<Node>) {
  const layer = kl.POPLAYER_MGR;
  const follow = () => (layer?.isOver(node) ? motion.pause() : motion.resume());
  motion.start();
  follow();
  layer?.node.on("childrenChanged", follow, motion);
  motion.done.then(() => layer?.node.off("childrenChanged", follow, motion));
}
