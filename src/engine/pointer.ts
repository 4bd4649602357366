import type { Point } from "./space";
import { touch } from "./touch";

/** Hears the mouse and the fingers on the canvas. `toGame` turns a place in the window into one in the game. */
export function hearPointers(canvas: HTMLCanvasElement, toGame: (x: number, y: number) => Point): void {
  const at = (event: MouseEvent) => toGame(event.clientX, event.clientY);

  canvas.style.touchAction = "none";
  canvas.addEventListener("pointerdown", (event) => {
    if (event.button !== 0) return;
    stopWriting();
    canvas.setPointerCapture(event.pointerId);
    const { x, y } = at(event);
    touch.down(x, y, event.pointerId);
  });
  canvas.addEventListener("pointermove", (event) => {
    const { x, y } = at(event);
    touch.move(x, y, event.pointerId);
  });
  canvas.addEventListener("pointerup", (event) => {
    const { x, y } = at(event);
    touch.move(x, y, event.pointerId);
    touch.up(event.pointerId);
  });
  canvas.addEventListener("pointercancel", (event) => touch.cancel(event.pointerId));
  // A long press is the game's own.
  canvas.addEventListener("contextmenu", (event) => event.preventDefault());
  canvas.addEventListener(
    "wheel",
    (event) => {
      event.preventDefault();
      const { x, y } = at(event);
      touch.wheel(x, y, { x: event.deltaX, y: -event.deltaY });
    },
    { passive: false },
  );
}

/** A tap elsewhere ends it first, so that a button finds all that the player has written. */
function stopWriting(): void {
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
}
