/** Where the platform has it on a phone, in its own lengths: from the right and the upper edge. */
const PLACE = { right: 13, top: 12, width: 87, height: 32 };

/** How much of the upper right corner it needs. */
export const MENU_CORNER = { width: PLACE.right + PLACE.width, height: PLACE.top + PLACE.height };

/** Lays it over the page, where it takes all taps. */
export function layMenuButton(scale = 1) {
  const button = document.body.appendChild(document.createElement("div"));
  const place = Object.entries(PLACE).map(([side, length]) => `${side}: ${scale * length}px`);
  const look = ["border-radius: 99px", "background: #0004", "box-shadow: inset 0 0 0 1px #fff8"];
  button.style.cssText = ["position: fixed", "z-index: 9", ...place, ...look].join(";");
}
