import { Component, visibleSize } from "../../engine";

/** Shrinks a dialog's panel only as far as the screen is too narrow for it: it is there to be read. */
export class FittedPanel extends Component {
  /** How far it stays away from the edges, with the close button that stands over its corner. */
  margin = 44;

  override onLoad() {
    for (const node of [this.node, this.node.parent]) node?.on("resized", this.fit, this);
    this.fit();
  }

  private fit() {
    const { node, margin } = this;
    node.scale = Math.min(1, (visibleSize().width - 2 * margin) / node.width);
  }
}
