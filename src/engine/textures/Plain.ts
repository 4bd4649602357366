import { Sprite } from "pixi.js";
import type { Picture } from "../Figure";
import type { Node } from "../Node";
import type { Point } from "../space";

/**
 * How a picture lies in its node: filling it whatever its shape, in its own size, which the node takes on, or in its
 * own shape, so large that it covers the node or so small that it stays inside.
 */
export type Fit = "stretch" | "natural" | "cover" | "contain";

const both = (scale: number): Point => ({ x: scale, y: scale });

const SCALES: Record<Fit, (across: number, down: number) => Point> = {
  stretch: (x, y) => ({ x, y }),
  natural: (x, y) => ({ x, y }),
  cover: (x, y) => both(Math.max(x, y)),
  contain: (x, y) => both(Math.min(x, y)),
};

/** A picture in one piece. */
export class Plain implements Picture {
  readonly view = new Sprite({ anchor: 0.5 });

  constructor(private readonly sprite: { readonly node: Node; readonly fit: Fit }) {}

  /** The middles of picture and node meet. */
  fit(): Point {
    const { width, height, anchorX, anchorY } = this.sprite.node;
    const { texture, pivot } = this.view;
    const scale = SCALES[this.sprite.fit](width / texture.width, height / texture.height);
    pivot.x = scale.x && ((anchorX - 0.5) * width) / scale.x;
    pivot.y = scale.y && ((0.5 - anchorY) * height) / scale.y;
    return scale;
  }
}
