import type { PagedList } from "./PagedList";

/** Gives a list as many columns as there is room for, and takes no more of it. */
export function fitColumns<Item>({ node, rows }: PagedList<Item>, room: number) {
  const { padding, spacing, items, rowSize } = rows;
  const step = rowSize.width + spacing;
  const columns = Math.max(1, Math.floor((room - 2 * padding + spacing) / step));
  node.width = columns * step - spacing + 2 * padding;
  if (rows.columns === columns) return;
  rows.columns = columns;
  // They are lined up anew.
  rows.items = items;
}
