import { Graphics } from "pixi.js";
import { Component } from "../Component";
import { make, type Rest } from "../make";
import type { Node } from "../Node";
import type { Box } from "../space";
import { Clip } from "../textures/ClipPipe";

/** Each shape sets its cut up and gives what takes it away again. */
const CUTS = { rect: cutBox, round: cutEllipse };

/**
 * Shows of its node, children included, only what lies inside the node's box or the ellipse in it. A "rect" stays
 * upright. Each mask takes steps to draw: switch it off while nothing sticks out.
 */
export class Mask extends Component {
  #shape: keyof typeof CUTS = "rect";
  #undo: (() => void) | undefined;

  get shape(): keyof typeof CUTS {
    return this.#shape;
  }

  set shape(shape: keyof typeof CUTS) {
    this.#shape = shape;
    if (!this.#undo) return;
    this.onDisable();
    this.onEnable();
  }

  override onEnable(): void {
    this.#undo = CUTS[this.#shape](this.node);
  }

  override onDisable(): void {
    this.#undo?.();
    this.#undo = undefined;
  }
}

function cutBox(node: Node): () => void {
  const clip = new Clip(() => drawnBox(node));
  const { container } = node;
  container.addEffect(clip);
  return () => container.removeEffect(clip);
}

/** A dialog that springs up is drawn larger for a moment, and so is what can be seen of a list on it. */
function drawnBox(node: Node): Box {
  let box = node.worldBox;
  for (let around: Node | undefined = node; around; around = around.parent) {
    const { zoom } = around;
    if (zoom === 1) continue;
    const { x, y } = around.toWorld({ x: 0, y: 0 });
    box = {
      x: x + zoom * (box.x - x),
      y: y + zoom * (box.y - y),
      width: zoom * box.width,
      height: zoom * box.height,
    };
  }
  return box;
}

function cutEllipse(node: Node): () => void {
  const ellipse = new Graphics();
  const draw = () => {
    const { width, height, anchorX, anchorY } = node;
    ellipse.clear();
    ellipse.ellipse((0.5 - anchorX) * width, (anchorY - 0.5) * height, width / 2, height / 2).fill("white");
  };
  draw();
  node.on("resized", draw);
  const { container } = node;
  container.addChildAt(ellipse, 0);
  container.mask = ellipse;
  return () => {
    node.off("resized", draw);
    container.mask = null;
    ellipse.destroy();
  };
}

/** A node that shows its children only as far as they lie in it. */
export function mask(name: string, ...rest: Rest<{ shape?: Mask["shape"] }>): Node {
  return make<{ shape?: Mask["shape"] }>(name, rest, (node, options) => {
    node.add(Mask, options);
  });
}
