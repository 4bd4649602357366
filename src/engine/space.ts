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

const NOTHING: Readonly<Size> = { width: 0, height: 0 };

let visible: Size = { ...DESIGN };
let taken = NOTHING;

export function visibleSize(): Size {
  return { ...visible };
}

/** What is made later is drawn for the screen of this moment, and so suits what has been made for it before. */
export function forThisScreen<Args extends unknown[], Made>(make: (...args: Args) => Made) {
  const screen = [visible, taken] as const;
  return (...args: Args): Made => {
    const now = [visible, taken] as const;
    [visible, taken] = screen;
    try {
      return make(...args);
    } finally {
      [visible, taken] = now;
    }
  };
}

/** How much of the upper right corner belongs to a button of the device. */
export function takenCorner(): Size {
  return { ...taken };
}

/** Beside that button things need less room than at the edge of a phone, where its notch may be. */
const CLOSER = 28;

/** How far what stands at the right edge has to make way for the button. */
export function cornerRoom(): number {
  return Math.max(0, taken.width - CLOSER * Math.min(1, visible.width / DESIGN.width));
}

/** Whether some of a box lies under the button. */
export function isInCorner({ x, y, width, height }: Box): boolean {
  return x + width > visible.width - taken.width && y + height > visible.height - taken.height;
}

/** Takes over the ratio of a screen of this size, in pixels of any kind. */
export function fitScreen(screen: Size, corner = NOTHING): Size {
  const scaled = (length: number) => (DESIGN.height * length) / screen.height;
  visible = { width: scaled(screen.width), height: DESIGN.height };
  taken = { width: scaled(corner.width), height: scaled(corner.height) };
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

/** With so much more room at each side, and above and below. */
export function grow({ x, y, width, height }: Box, sides: number, ends = sides): Box {
  return { x: x - sides, y: y - ends, width: width + 2 * sides, height: height + 2 * ends };
}
