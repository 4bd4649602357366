import { eyes } from "./eyes";

declare global {
  interface Window {
    /** Set before the page loads, for the tour. */
    hurries?: boolean;
    eyes: typeof eyes;
  }
}

window.addEventListener("pointerdown", eyes.noteTouch, { capture: true });
window.eyes = eyes;
if (window.hurries) eyes.goOn();
