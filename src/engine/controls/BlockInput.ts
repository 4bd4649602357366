import { Component } from "../Component";

/** Lets no touch through to what lies below its node. */
export class BlockInput extends Component {
  override onEnable(): void {
    this.node.on("touchStart", () => {}, this);
  }

  override onDisable(): void {
    this.node.off("touchStart", undefined, this);
  }
}
