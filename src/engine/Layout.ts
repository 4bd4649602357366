import { Component } from "./Component";
import { clock } from "./clock";
import type { Node } from "./Node";

/** Lines the children up from the top left corner. Hidden ones take no room. */
export class Layout extends Component {
  /** A row leaves the children's heights above each other as they are, a column their left and right. */
  @arranged accessor type: "row" | "column" | "grid" = "row";
  @arranged accessor spacingX = 0;
  @arranged accessor spacingY = 0;
  @arranged accessor padding = 0;
  /** Of a grid; as many as fit unless given. */
  @arranged accessor columns = 0;
  /** The node becomes as long as its children need, a grid as large. */
  @arranged accessor resize = false;

  override onEnable(): void {
    this.node.on("childrenChanged", this.#changed, this);
    this.node.on("resized", this.#changed, this);
    this.apply();
  }

  override onDisable(): void {
    this.node.off("childrenChanged", this.#changed, this);
    this.node.off("resized", this.#changed, this);
    clock.leave("arrange", this);
  }

  /** Changes are applied before the next frame is drawn; this applies them at once. */
  apply(): void {
    const { node, type, padding, spacingX, spacingY } = this;
    const spots: { child: Node; left: number; top: number }[] = [];
    let right = padding;
    let top = padding;
    for (const line of this.#lines()) {
      const height = Math.max(...line.map((child) => child.height));
      let left = padding;
      for (const child of line) {
        spots.push({ child, left, top: top + (height - child.height) / 2 });
        left += child.width + spacingX;
      }
      right = Math.max(right, left - spacingX);
      top += height + spacingY;
    }
    const bottom = Math.max(padding, top - spacingY);
    if (this.resize) {
      node.setSize(
        type === "column" ? node.width : right + padding,
        type === "row" ? node.height : bottom + padding,
      );
    }
    for (const { child, left, top } of spots) {
      if (type !== "column") child.x = left + child.anchorX * child.width - node.anchorX * node.width;
      if (type !== "row")
        child.y = (1 - node.anchorY) * node.height - top - (1 - child.anchorY) * child.height;
    }
    clock.leave("arrange", this);
  }

  tick(): void {
    this.apply();
  }

  #lines(): Node[][] {
    const children = this.node.children.filter((child) => child.active);
    const perLine = this.#perLine(children);
    const lines: Node[][] = [];
    for (let i = 0; i < children.length; i += perLine) lines.push(children.slice(i, i + perLine));
    return lines;
  }

  #perLine(children: readonly Node[]): number {
    if (this.type === "row") return children.length;
    if (this.type === "column") return 1;
    if (this.columns > 0) return this.columns;
    const room = this.node.width - 2 * this.padding + this.spacingX;
    return Math.max(1, Math.floor(room / ((children[0]?.width ?? 0) + this.spacingX)));
  }

  #changed(): void {
    clock.join("arrange", this);
  }
}

/** Has the children lined up anew when a property changes. */
function arranged<Value>(
  property: ClassAccessorDecoratorTarget<Layout, Value>,
): ClassAccessorDecoratorResult<Layout, Value> {
  return {
    set(value) {
      if (value === property.get.call(this)) return;
      property.set.call(this, value);
      if (this.node.activeInHierarchy) clock.join("arrange", this);
    },
  };
}
