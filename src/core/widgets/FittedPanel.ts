import { Component, visibleSize } from "../../engine";

/** Shrinks a dialog's panel only as far as the screen is too narrow for it: it is there to be read. */
export class FittedPanel extends Component {
  /** How far it stays away from the edges, with the close button that stands over its corner. */
  margin = 44;
  /** By which part of itself it may grow beyond the upper and lower edge, if it then fills the screen's width. */
  overlap = 0;

  override onLoad() {
    for (const node of [this.node, this.node.parent]) node?.on("resized", this.fit, this);
    this.fit();
  }

  private fit() {
    const { node, margin, overlap } = this;
    const scale = (visibleSize().width - 2 * margin) / node.width;
    node.scale = scale <= 1 + overlap ? scale : 1;
  }
}
