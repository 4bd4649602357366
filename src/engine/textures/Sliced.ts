import { NineSliceSprite, Texture } from "pixi.js";
import type { Picture } from "../Figure";
import type { Node } from "../Node";
import type { Point } from "../space";

/** The widths of a picture's rim, which stay the same however large it is drawn. */
export type Rim = readonly [left: number, top: number, right: number, bottom: number];

export class Sliced implements Picture {
  readonly view = new NineSliceSprite({ texture: Texture.EMPTY });

  #fineness = 1;

  constructor(private readonly sprite: { readonly node: Node }) {}

  /** `fineness` is how many of the texture's pixels there are to one of the rim's. */
  cut(rim: Rim, fineness: number): void {
    const [leftWidth, topHeight, rightWidth, bottomHeight] = rim.map((side) => side * fineness);
    Object.assign(this.view, { leftWidth, topHeight, rightWidth, bottomHeight });
    this.#fineness = fineness;
  }

  fit(): Point {
    const { width, height, anchorX, anchorY } = this.sprite.node;
    this.view.setSize(width * this.#fineness, height * this.#fineness);
    this.view.anchor.set(anchorX, 1 - anchorY);
    return { x: 1 / this.#fineness, y: 1 / this.#fineness };
  }
}
