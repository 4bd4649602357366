import { type Node, type Tween, tween } from "../engine";

/** A gleam that runs over its parent, so far to both sides of the middle, and comes again after a while. */
export function shine(gleam: Node, reach: number, pauseSeconds: number): Tween<Node> {
  return tween(gleam)
    .to(0, { x: -reach, opacity: 0 })
    .to(0.3, { x: 0, opacity: 255 }, { ease: "sineIn" })
    .to(0.3, { x: reach, opacity: 0 }, { ease: "sineOut" })
    .delay(pauseSeconds)
    .forever();
}
