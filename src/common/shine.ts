import { type Node, type Tween, tween } from "../engine";

/** A gleam that runs over its parent, so far to both sides of the middle. */
export function gleam(light: Node, reach: number): Tween<Node> {
  return tween(light)
    .to(0, { x: -reach, opacity: 0 })
    .to(0.3, { x: 0, opacity: 255 }, { ease: "sineIn" })
    .to(0.3, { x: reach, opacity: 0 }, { ease: "sineOut" });
}

/** The same again and again, with a pause between. */
export const shine = (light: Node, reach: number, pauseSeconds: number) =>
  gleam(light, reach).delay(pauseSeconds).forever();
