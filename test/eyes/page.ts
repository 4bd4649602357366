import { eyes } from "./eyes";

declare global {
  interface Window {
    eyes: typeof eyes;
  }
}

window.addEventListener("pointerdown", eyes.noteTouch, { capture: true });
window.eyes = eyes;
