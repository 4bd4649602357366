import { NineSliceSprite, Texture } from "pixi.js";
import type { Picture } from "../Figure";
import type { Node } from "../Node";
import type { Point } from "../space";

/** The widths of a picture's rim, which stay the same however large it is drawn. */
export type Rim = readonly [left: number, top: number, right: number, bottom: number];

export class Sliced implements Picture {
  readonly view = new NineSliceSprite({ texture: Texture.EMPTY });

  constructor(private readonly sprite: { readonly node: Node }) {}

  set rim([left, top, right, bottom]: Rim) {
    Object.assign(this.view, { leftWidth: left, topHeight: top, rightWidth: right, bottomHeight: bottom });
  }

  fit(): Point {
    const { width, height, anchorX, anchorY } = this.sprite.node;
    this.view.setSize(width, height);
    this.view.anchor.set(anchorX, 1 - anchorY);
    return { x: 1, y: 1 };
  }
}
