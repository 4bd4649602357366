import { Component, type Node, stage, visibleSize } from "../../engine";
import { isInCorner, takenCorner } from "../../engine/space";

/** Under a panel that had to make way for the device's button. */
const FOOT = 16;

/** Shrinks a dialog's panel, or a row, only as far as the screen is too narrow for it: it is there to be read. */
export class FittedPanel extends Component {
  /** How far it stays away from the edges, with the close button that stands over its corner. */
  margin = 44;
  /** By which part of itself it may grow beyond the upper and lower edge, if it then fills the screen's width. */
  overlap = 0;
  private sunk = 0;

  override onLoad() {
    for (const node of [this.node, this.node.parent]) node?.on("resized", this.fit, this);
    this.fit();
  }

  private fit() {
    const { node, margin, overlap } = this;
    const scale = (visibleSize().width - 2 * margin) / node.width;
    node.scale = scale <= 1 + overlap ? scale : 1;
    node.y += this.sunk;
    this.sunk = 0;
    const close = node.child("btn_close");
    if (margin > 0 && close && isInCorner(close.worldBox)) this.sink(close);
  }

  /** What closes the panel comes to lie below the device's button. */
  private sink(close: Node) {
    const { node } = this;
    const topOf = ({ worldBox: { y, height } }: Node) => y + height;
    const room = stage.height - takenCorner().height;
    node.scale *= Math.min(1, (room - FOOT) / (topOf(close) - node.worldBox.y));
    this.sunk = topOf(close) - room;
    node.y -= this.sunk;
  }
}
