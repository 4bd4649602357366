import { Component } from "../Component";
import { Sprite, sprite } from "../display/Sprite";
import { type Children, make, type Place } from "../make";
import type { Node } from "../Node";
import type { PictureName } from "../textures/pictures";

/** Its child "bar" grows from the left. */
export class ProgressBar extends Component {
  /** Between the node's edges and the full bar. */
  margin = 3;
  #progress = 0;

  override onLoad(): void {
    this.node.on("resized", this.#show, this);
    this.#show();
  }

  get progress(): number {
    return this.#progress;
  }

  /** 0 to 1. What lies outside counts as the nearer end, and what is no number as 0. */
  set progress(progress: number) {
    this.#progress = Math.min(Math.max(progress || 0, 0), 1);
    this.#show();
  }

  /** The bar is never shorter than its round ends. */
  #show(): void {
    const { node, margin } = this;
    const bar = node.child("bar");
    if (!bar) return;
    const height = node.height - 2 * margin;
    bar.active = this.#progress > 0;
    bar.setSize(Math.max(height, this.#progress * (node.width - 2 * margin)), height);
    bar.setPosition(
      margin + bar.anchorX * bar.width - node.anchorX * node.width,
      margin + bar.anchorY * height - node.anchorY * node.height,
    );
  }
}

type ProgressOptions = Partial<Pick<ProgressBar, "progress" | "margin">>;
type Pictures = { track?: PictureName; bar?: PictureName };

export function progressBar(
  name: string,
  options: Place & ProgressOptions & Pictures,
  children: Children = [],
): Node {
  const { track = "panels/bar-track", bar = "panels/bar-fill", ...rest } = options;
  const filling = sprite("bar", bar, { fit: "stretch" });
  return make<ProgressOptions>(name, [rest, [filling, ...children]], (node, values) => {
    node.add(Sprite, { picture: track });
    node.add(ProgressBar, values);
  });
}
