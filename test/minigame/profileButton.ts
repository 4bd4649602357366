import { toServer } from "./web";
import type { ProfileButtonOptions } from "./wx";

/** Only on this button of the platform does a player hand his profile over. */
export function profileButtonOf(tell: () => void) {
  const button = document.createElement("button");
  button.addEventListener("click", tell);
  return (options?: ProfileButtonOptions) => {
    button.remove();
    if (!options) return;
    const { image, style } = options;
    const place = Object.entries(style).map(([side, length]) => `${side}: ${length}px`);
    const picture = image ? `url("${toServer(image)}") center / 100% 100%` : "none";
    button.style.cssText = ["position: fixed", "border: 0", `background: ${picture}`, ...place].join(";");
    document.body.append(button);
  };
}
