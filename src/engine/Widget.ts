/*
 * Places and sizes a node within its parent, anew whenever either of them is resized while the
 * widget is enabled. Each axis goes through align, whose result apply turns into a position
 * between the two anchors. Setting a field moves nothing until apply runs.
 */
import { Component } from "./Component";
import type { Node } from "./Node";

/** Keeps margins between its node and the parent's edges, or the distance of their middles. */
export class Widget extends Component {
  left?: number;
  right?: number;
  top?: number;
  bottom?: number;
  centerX?: number;
  centerY?: number;

  /**
   * Kept because a node taken from its parent has already lost it when onDisable runs.
   */
  #parent: Node | undefined;

  override onEnable(): void {
    this.#parent = this.node.parent;
    this.#parent?.on("resized", this.apply, this);
    this.node.on("resized", this.apply, this);
    this.apply();
  }

  override onDisable(): void {
    this.#parent?.off("resized", this.apply, this);
    this.node.off("resized", this.apply, this);
  }

  apply(): void {
    const { node } = this;
    const { parent } = node;
    if (!parent) return;
    const across = align(this.left, this.right, this.centerX, parent.width, node.width);
    const upwards = align(this.bottom, this.top, this.centerY, parent.height, node.height);
    // The size comes first, as the positions use the new one. With a parent 200 wide, left 10,
    // right 30 and both anchors 0.5, the width is 160 and x is 10 + 80 - 100 = -10.
    node.setSize(across?.length ?? node.width, upwards?.length ?? node.height);
    if (across) node.x = across.start + node.anchorX * node.width - parent.anchorX * parent.width;
    if (upwards) node.y = upwards.start + node.anchorY * node.height - parent.anchorY * parent.height;
  }
}

/** Along one axis: where the node begins in its parent, and how long it is. */
function align(
  before: number | undefined,
  after: number | undefined,
  center: number | undefined,
  space: number,
  length: number,
): { start: number; length: number } | undefined {
  // Margins win over the middle: two stretch the node, one keeps its length.
  if (before !== undefined && after !== undefined) return { start: before, length: space - before - after };
  if (before !== undefined) return { start: before, length };
  if (after !== undefined) return { start: space - after - length, length };
  if (center !== undefined) return { start: (space - length) / 2 + center, length };
  return undefined;
}
