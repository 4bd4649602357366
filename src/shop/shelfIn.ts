export const TILE = { width: 308, height: 290 };
export const SPACING = 16;
/** Flags and badges stick out of their tiles. */
export const PADDING = 20;

/** How many tiles stand beside each other in so much room, and what they take of it. */
export function shelfIn(room: number) {
  const step = TILE.width + SPACING;
  const columns = Math.max(1, Math.floor((room - 2 * PADDING + SPACING) / step));
  return { columns, width: columns * step - SPACING + 2 * PADDING };
}
