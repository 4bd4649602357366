/*
 * Passes the platform's touches on to the engine's pointers, one call for each changed finger.
 */
import type { Pointers } from "../../engine/device";
import type { MiniGameApi, TouchChange } from "./MiniGameApi";

/** Several fingers may change at once. */
export function hearTouches(api: MiniGameApi, pointers: Pointers): void {
  const each = (tell: (x: number, y: number, id: number) => void) => (change: TouchChange) => {
    for (const { clientX, clientY, identifier } of change.changedTouches) tell(clientX, clientY, identifier);
  };
  api.onTouchStart(each(pointers.down));
  api.onTouchMove(each(pointers.move));
  api.onTouchEnd(
    each((x, y, id) => {
      // A finger may lift away from its last reported place, and `up` takes no place, so it is
      // moved there first.
      pointers.move(x, y, id);
      pointers.up(id);
    }),
  );
  api.onTouchCancel(each((_x, _y, id) => pointers.cancel(id)));
}
