/*
 * Clips a node with a Graphics shape that is redrawn when the node's size or `shape` changes.
 */
import { Graphics } from "pixi.js";
import { Component } from "./Component";

/** Shows of its node, children included, only what lies inside the shape. */
export class Mask extends Component {
  #shape: "rect" | "round" = "rect";
  #cut = new Graphics();

  get shape(): "rect" | "round" {
    return this.#shape;
  }

  set shape(shape: "rect" | "round") {
    this.#shape = shape;
    this.#draw();
  }

  override onAdd(): void {
    // Asking for `container` wraps the node's picture, so picture and children are both cut and
    // the mask outlasts a change of picture.
    const { container } = this.node;
    container.addChildAt(this.#cut, 0);
    container.mask = this.#cut;
    this.node.on("resized", this.#draw, this);
    this.#draw();
  }

  override onDestroy(): void {
    this.node.off("resized", this.#draw, this);
    this.node.container.mask = null;
    this.#cut.destroy();
  }

  #draw(): void {
    const { width, height, anchorX, anchorY } = this.node;
    const left = -anchorX * width;
    // PixiJS counts y downwards: with anchorY 1 the top is 0, with 0.5 and a height of 50 it is
    // -25.
    const top = (anchorY - 1) * height;
    this.#cut.clear();
    if (this.#shape === "rect") this.#cut.rect(left, top, width, height);
    else this.#cut.ellipse(left + width / 2, top + height / 2, width / 2, height / 2);
    this.#cut.fill("white");
  }
}
