import { Component } from "../../engine";

/** Shows the newest of its children. Those before it wait, out of reach, and go on when it has gone. */
export class OneAtATime extends Component {
  override onEnable() {
    this.node.on("childrenChanged", this.choose, this);
  }

  override onDisable() {
    this.node.forget(this);
  }

  private choose() {
    const newest = this.node.children.at(-1);
    for (const child of this.node.children) child.active = child === newest;
  }
}
