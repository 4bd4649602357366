import { device } from "../../src/engine/device";
import { layMenuButton, MENU_CORNER } from "../minigame/menuButton";
import { eyes } from "./eyes";
import { SHAPES } from "./shapes";

declare global {
  interface Window {
    /** Set before the page loads, for the tour. */
    hurries?: boolean;
    eyes: typeof eyes;
  }
}

/** The title picture lies over the game until that is there. */
const isOnSplash = ({ target }: Event) => target instanceof Element && !!target.closest("#splash");

window.addEventListener("pointerdown", (event) => eyes.noteTouch(!isOnSplash(event)), { capture: true });
window.eyes = eyes;
coverCorner();
if (window.hurries) eyes.goOn();

/** The tour's phone with a mini game has the platform's button over the page. */
function coverCorner() {
  const shape = SHAPES.find(({ width }) => width === innerWidth);
  if (!shape || !("corner" in shape)) return;
  const { corner } = shape;
  Object.assign(device, { corner });
  layMenuButton(corner.width / MENU_CORNER.width);
}
