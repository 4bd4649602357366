import { Component } from "../Component";
import { bind, type Place, whenBound } from "../make";
import type { Node } from "../Node";
import type { Size } from "../space";
import { OVERHANG } from "./cull";
import { ScrollView, scrollView } from "./ScrollView";

/**
 * Any number of entries in a scroll view, of which only those in sight have a row. A row that leaves on one side
 * comes back on the other with another entry.
 */
export class Rows<Item = unknown> extends Component {
  /** How many stand beside each other. */
  columns = 1;
  spacing = 0;
  /** Around all of them. */
  padding = 0;

  /** Makes a row; all are of one size. */
  make!: () => Node;
  /** Lets a row, which may have shown another entry before, show this one. */
  fill: (row: Node, item: Item, index: number) => void = () => {};

  #items: readonly Item[] = [];
  readonly #shown = new Map<number, Node>();
  readonly #idle: Node[] = [];
  #foot: Node | undefined;
  #size: Size | undefined;

  override onEnable(): void {
    this.#arrange();
  }

  override update(): void {
    this.#arrange();
  }

  get items(): readonly Item[] {
    return this.#items;
  }

  /** The list stays where it is scrolled to, as far as there are entries. */
  set items(items: readonly Item[]) {
    const before = this.#items;
    this.#items = items;
    this.#measure();
    for (const [index, row] of this.#shown) {
      if (index >= items.length) this.#dismiss(index, row);
      else if (items[index] === before[index]) this.fill(row, items[index]!, index);
      else this.#show(row, index);
    }
    this.#arrange();
  }

  /** Lets the rows in sight show what has changed in their entries. */
  refill(): void {
    for (const [index, row] of this.#shown) this.fill(row, this.#items[index]!, index);
  }

  /** What follows the last row, as "more is on its way" does. */
  set foot(foot: Node | undefined) {
    if (foot === this.#foot) return;
    if (this.#foot) this.#foot.active = false;
    this.#foot = foot;
    if (foot) this.#add(foot).active = true;
    this.#measure();
  }

  get scroll(): ScrollView {
    return this.part("", ScrollView);
  }

  /** That of every row. */
  get rowSize(): Size {
    if (!this.#size) {
      const row = this.#newRow();
      this.#idle.push(row);
      this.#size = { width: row.width, height: row.height };
    }
    return this.#size;
  }

  /** How much of the list follows below the part in sight. */
  get below(): number {
    const { range, offset } = this.scroll;
    return range.y - offset.y;
  }

  #arrange(): void {
    if (!this.node.activeInHierarchy) return;
    const [from, to] = this.#inSight();
    for (const [index, row] of this.#shown) if (index < from || index >= to) this.#dismiss(index, row);
    for (let index = from; index < to; index++) {
      if (!this.#shown.has(index)) this.#show(this.#idle.pop() ?? this.#newRow(), index);
    }
    for (const row of this.#idle) row.active = false;
  }

  #inSight(): [from: number, to: number] {
    if (this.#items.length === 0) return [0, 0];
    const { offset, view } = this.scroll;
    const step = this.rowSize.height + this.spacing;
    const top = offset.y - this.padding;
    const first = Math.max(0, Math.floor((top - OVERHANG) / step));
    const end = Math.max(0, Math.ceil((top + view.height + OVERHANG) / step));
    return [first * this.columns, Math.min(end * this.columns, this.#items.length)];
  }

  #dismiss(index: number, row: Node): void {
    this.#shown.delete(index);
    this.#idle.push(row);
  }

  /** A finger that is on the row means what it has shown so far: it loses its touch. */
  #show(row: Node, index: number): void {
    const { width, height } = this.rowSize;
    const column = index % this.columns;
    const line = Math.floor(index / this.columns);
    this.#shown.set(index, row);
    row.active = false;
    row.setPosition(
      this.padding + column * (width + this.spacing) + row.anchorX * width,
      -this.padding - line * (height + this.spacing) - (1 - row.anchorY) * height,
    );
    row.active = true;
    this.fill(row, this.#items[index]!, index);
  }

  #newRow(): Node {
    const row = this.make();
    row.active = false;
    return this.#add(row);
  }

  /** What stands in the list keeps its place when that grows. */
  #add(node: Node): Node {
    node.hold = "top left";
    return this.scroll.content.addChild(node);
  }

  #measure(): void {
    const { content, view } = this.scroll;
    const lines = Math.ceil(this.#items.length / this.columns);
    const end = this.padding + (lines && lines * (this.rowSize.height + this.spacing));
    const foot = this.#foot;
    foot?.setPosition(view.width / 2, -end - foot.height / 2);
    content.setSize(view.width, (foot ? end + foot.height : end - (lines && this.spacing)) + this.padding);
  }
}

type RowsOptions = Place & Partial<Pick<Rows, "columns" | "spacing" | "padding">>;

/** A list for any number of entries. The buttons of its rows call the component that the layout belongs to. */
export function rows(name: string, options: RowsOptions, make: () => Node): Node {
  const { columns = 1, spacing = 0, padding = 0, ...place } = options;
  const list = scrollView(name, { ...place, size: [0, 0] });
  const made = list.add(Rows<unknown>, { columns, spacing, padding, make });
  whenBound(list, (screen) => {
    made.make = () => {
      const row = make();
      bind(row, screen);
      return row;
    };
  });
  return list;
}
