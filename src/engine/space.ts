/** Places are counted in design pixels, y upwards. */
export interface Point {
  x: number;
  y: number;
}

export interface Size {
  width: number;
  height: number;
}

/** The lower left corner and the size. */
export interface Box extends Point, Size {}

/** What layouts are drawn for. The height always fits the screen; the width follows from its ratio. */
export const DESIGN: Readonly<Size> = { width: 1624, height: 750 };

let visible: Size = { ...DESIGN };

export function visibleSize(): Size {
  return { ...visible };
}

/** Takes over the ratio of a screen of this size, in pixels of any kind. */
export function fitScreen(width: number, height: number): Size {
  visible = { width: (DESIGN.height * width) / height, height: DESIGN.height };
  return visibleSize();
}

export function boxContains(box: Box, { x, y }: Point): boolean {
  return x >= box.x && x <= box.x + box.width && y >= box.y && y <= box.y + box.height;
}

/** The smallest box around the points. */
export function boxAround(points: readonly Point[]): Box {
  const xs = points.map((point) => point.x);
  const ys = points.map((point) => point.y);
  const x = Math.min(...xs);
  const y = Math.min(...ys);
  return { x, y, width: Math.max(...xs) - x, height: Math.max(...ys) - y };
}

/** What lies in both boxes; without a size when there is nothing. */
export function overlap(a: Box, b: Box): Box {
  const x = Math.max(a.x, b.x);
  const y = Math.max(a.y, b.y);
  const width = Math.min(a.x + a.width, b.x + b.width) - x;
  const height = Math.min(a.y + a.height, b.y + b.height) - y;
  return { x, y, width: Math.max(0, width), height: Math.max(0, height) };
}
