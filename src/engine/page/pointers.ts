import type { Pointers } from "../device/Device";

/** Hears the mouse and the fingers on the canvas. */
export function hearPointers(canvas: HTMLCanvasElement, pointers: Pointers): void {
  canvas.style.touchAction = "none";
  canvas.addEventListener("pointerdown", (event) => {
    const { button, pageX, pageY, pointerId } = event;
    // After a touch the browser sends a mouse press, too, which would close a text field that has just opened.
    event.preventDefault();
    if (button !== 0) return;
    stopWriting();
    canvas.setPointerCapture(pointerId);
    pointers.down(pageX, pageY, pointerId);
  });
  canvas.addEventListener("pointermove", ({ pageX, pageY, pointerId }) => {
    pointers.move(pageX, pageY, pointerId);
  });
  canvas.addEventListener("pointerup", ({ pageX, pageY, pointerId }) => {
    pointers.move(pageX, pageY, pointerId);
    pointers.up(pointerId);
  });
  canvas.addEventListener("pointercancel", ({ pointerId }) => pointers.cancel(pointerId));
  // A long press is the game's own.
  canvas.addEventListener("contextmenu", (event) => event.preventDefault());
  canvas.addEventListener(
    "wheel",
    (event) => {
      event.preventDefault();
      pointers.wheel(event.pageX, event.pageY, { x: event.deltaX, y: -event.deltaY });
    },
    { passive: false },
  );
}

/** A tap elsewhere ends it first, so that a button finds all that the player has written. */
function stopWriting(): void {
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
}
