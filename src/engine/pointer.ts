import { clock } from "./clock";
import type { Pointers } from "./device";
import type { Node } from "./Node";
import type { Point } from "./space";
import { hitAt, touch } from "./touch";
import { fromWindow } from "./viewport";

/** So soon after the screen shows what a tap has done, and so near, the next one is its double. */
const DOUBLE_MS = 300;
const DOUBLE_REACH = 72;

interface Tap extends Point {
  node: Node | undefined;
  at: number;
  /** The finger, while it is down. */
  id?: number;
}

let last: Tap = { x: 0, y: 0, node: undefined, at: -DOUBLE_MS };

/** Whether a finger that goes down here means what its first tap has closed or covered, and not what is there instead. */
export function isLateDouble({ x, y }: Point): boolean {
  const isDouble = clock.now - last.at < DOUBLE_MS && Math.hypot(x - last.x, y - last.y) < DOUBLE_REACH;
  return isDouble && !!last.node && hitAt(last) !== last.node;
}

/** What a tap does is drawn with the next frame, which a slow phone has finished only when the one after it begins. */
function countFromShown(tap: Tap): void {
  const renew = () => {
    tap.at = clock.now;
  };
  clock.after(0, () => {
    renew();
    clock.after(0, renew);
  });
}

/** What the device tells of fingers and the mouse, at their places in the game. */
export const pointers: Pointers = {
  down(x, y, id) {
    const place = fromWindow(x, y);
    if (isLateDouble(place)) return;
    last = { ...place, node: hitAt(place), at: clock.now, id };
    touch.down(place.x, place.y, id);
  },
  move(x, y, id) {
    const place = fromWindow(x, y);
    touch.move(place.x, place.y, id);
  },
  up(id) {
    const scrolls = touch.isTaken(id);
    touch.up(id);
    if (id !== last.id) return;
    // Who scrolls may do so again at once, though other rows lie there by now.
    if (scrolls) last.node = undefined;
    last.id = undefined;
    countFromShown(last);
  },
  cancel: (id) => touch.cancel(id),
  wheel(x, y, by) {
    const place = fromWindow(x, y);
    touch.wheel(place.x, place.y, by);
  },
};
