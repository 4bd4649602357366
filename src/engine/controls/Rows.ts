import { Component } from "../Component";
import { bind, type Place, whenBound } from "../make";
import type { Node } from "../Node";
import { forThisScreen, type Size } from "../space";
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

  /** Makes a row; all of a kind are of one size. */
  make!: (kind: string) => Node;
  /** What kind of row an entry needs, where there are several. */
  kindOf: (item: Item) => string = () => "";
  /** Lets a row, which may have shown another entry before, show this one. */
  fill: (row: Node, item: Item, index: number) => void = () => {};

  #items: readonly Item[] = [];
  /** Where each line begins. */
  #tops: readonly number[] = [];
  readonly #shown = new Map<number, Shown>();
  readonly #idle = new Map<string, Node[]>();
  readonly #sizes = new Map<string, Size>();
  #foot: Node | undefined;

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
    for (const [index, { row, kind }] of this.#shown) {
      const item = items[index];
      if (item === undefined || this.kindOf(item) !== kind) this.#dismiss(index);
      else if (item !== before[index]) this.#show(row, index);
      else {
        this.#place(row, index);
        this.fill(row, item, index);
      }
    }
    this.#arrange();
  }

  /** Lets the rows in sight show what has changed in their entries. */
  refill(): void {
    for (const [index, { row }] of this.#shown) this.fill(row, this.#items[index]!, index);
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

  /** That of every row, where all are of one kind. */
  get rowSize(): Size {
    return this.#sizeOf("");
  }

  /** Scrolls as little as brings these into sight, and never past the first of them. */
  reveal(first: number, last: number): void {
    const { scroll } = this;
    const top = this.#tops[first]! - this.spacing;
    const end = this.#tops[last]! + this.#sizeOf(this.kindOf(this.#items[last]!)).height;
    const y = Math.min(top, Math.max(scroll.offset.y, end - scroll.view.height));
    scroll.scrollTo({ y: scroll.range.y && y / scroll.range.y }, 0.25);
  }

  /** How much of the list follows below the part in sight. */
  get below(): number {
    const { range, offset } = this.scroll;
    return range.y - offset.y;
  }

  #arrange(): void {
    if (!this.node.activeInHierarchy) return;
    const [from, to] = this.#inSight();
    for (const index of this.#shown.keys()) if (index < from || index >= to) this.#dismiss(index);
    for (let index = from; index < to; index++) {
      if (this.#shown.has(index)) continue;
      const kind = this.kindOf(this.#items[index]!);
      this.#show(this.#idleOf(kind).pop() ?? this.#newRow(kind), index);
    }
    for (const rows of this.#idle.values()) for (const row of rows) row.active = false;
  }

  #inSight(): [from: number, to: number] {
    if (this.#items.length === 0) return [0, 0];
    const { offset, view } = this.scroll;
    const first = Math.max(0, this.#linesAbove(offset.y - OVERHANG) - 1);
    const end = this.#linesAbove(offset.y + view.height + OVERHANG);
    return [first * this.columns, Math.min(end * this.columns, this.#items.length)];
  }

  /** How many begin above a height. */
  #linesAbove(y: number): number {
    let [from, to] = [0, this.#tops.length];
    while (from < to) {
      const middle = (from + to) >> 1;
      if (this.#tops[middle]! < y) from = middle + 1;
      else to = middle;
    }
    return from;
  }

  #dismiss(index: number): void {
    const { row, kind } = this.#shown.get(index)!;
    this.#shown.delete(index);
    this.#idleOf(kind).push(row);
  }

  /** A finger that is on the row means what it has shown so far: it loses its touch. */
  #show(row: Node, index: number): void {
    const item = this.#items[index]!;
    this.#shown.set(index, { row, kind: this.kindOf(item) });
    row.active = false;
    this.#place(row, index);
    row.active = true;
    this.fill(row, item, index);
  }

  #place(row: Node, index: number): void {
    const { width, height } = row;
    const column = index % this.columns;
    const top = this.#tops[Math.floor(index / this.columns)]!;
    row.setPosition(
      this.padding + column * (width + this.spacing) + row.anchorX * width,
      -top - (1 - row.anchorY) * height,
    );
  }

  #idleOf(kind: string): Node[] {
    const rows = this.#idle.get(kind) ?? [];
    this.#idle.set(kind, rows);
    return rows;
  }

  #sizeOf(kind: string): Size {
    const known = this.#sizes.get(kind);
    if (known) return known;
    const row = this.#newRow(kind);
    this.#idleOf(kind).push(row);
    const size = { width: row.width, height: row.height };
    this.#sizes.set(kind, size);
    return size;
  }

  #newRow(kind: string): Node {
    const row = this.make(kind);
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
    const tops = [];
    let end = this.padding;
    for (let index = 0; index < this.#items.length; index += this.columns) {
      tops.push(end);
      end += this.#sizeOf(this.kindOf(this.#items[index]!)).height + this.spacing;
    }
    this.#tops = tops;
    const foot = this.#foot;
    foot?.setPosition(view.width / 2, -end - foot.height / 2);
    const gap = tops.length ? this.spacing : 0;
    content.setSize(view.width, (foot ? end + foot.height : end - gap) + this.padding);
  }
}

interface Shown {
  row: Node;
  kind: string;
}

type RowsOptions = Place & Partial<Pick<Rows, "columns" | "spacing" | "padding">>;

/** A list for any number of entries. The buttons of its rows call the component that the layout belongs to. */
export function rows(name: string, options: RowsOptions, make: (kind: string) => Node): Node {
  const { columns = 1, spacing = 0, padding = 0, ...place } = options;
  const list = scrollView(name, { ...place, size: [0, 0] });
  const makeRow = forThisScreen(make);
  const made = list.add(Rows<unknown>, { columns, spacing, padding, make: makeRow });
  whenBound(list, (screen) => {
    made.make = (kind) => {
      const row = makeRow(kind);
      bind(row, screen);
      return row;
    };
  });
  return list;
}
