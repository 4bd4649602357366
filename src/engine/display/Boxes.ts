import { Graphics } from "pixi.js";
import type { Picture } from "../Figure";
import type { Box, Point } from "../space";
import { Display, shown } from "./Display";

/** Fills boxes of its node's space, which counts from the anchor, with one colour. */
export class Boxes extends Display implements Picture {
  /** "#RRGGBB", or "#RRGGBBAA" to let something shine through. */
  @shown accessor color = "#000000";
  @shown accessor boxes: readonly Box[] = [];
  @shown accessor grey = false;

  readonly view = new Graphics();

  override onAdd(): void {
    this.show(this);
  }

  refresh(): void {
    this.view.clear();
    for (const { x, y, width, height } of this.boxes) this.view.rect(x, -y - height, width, height);
    if (this.boxes.length > 0) this.view.fill(this.color);
  }

  fit(): Point {
    return { x: 1, y: 1 };
  }
}
