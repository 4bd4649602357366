import { Component } from "../../engine";

/** Shows the newest of its children. Those before it come back when it has gone. */
export class OneAtATime extends Component {
  override onEnable() {
    this.node.on("childrenChanged", this.choose, this);
  }

  override onDisable() {
    this.node.forget(this);
  }

  private choose() {
    const newest = this.node.children.findLast(({ active }) => active);
    for (const child of this.node.children) child.opacity = child === newest ? 255 : 0;
  }
}
