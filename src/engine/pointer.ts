import type { Pointers } from "./device";
import { touch } from "./touch";
import { fromWindow } from "./viewport";

/** What the device tells of fingers and the mouse, at their places in the game. */
export const pointers: Pointers = {
  down(x, y, id) {
    const place = fromWindow(x, y);
    touch.down(place.x, place.y, id);
  },
  move(x, y, id) {
    const place = fromWindow(x, y);
    touch.move(place.x, place.y, id);
  },
  up: (id) => touch.up(id),
  cancel: (id) => touch.cancel(id),
  wheel(x, y, by) {
    const place = fromWindow(x, y);
    touch.wheel(place.x, place.y, by);
  },
};
