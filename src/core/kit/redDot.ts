import { type Place, sprite } from "../../engine";

/** Hidden until something is new. */
export function redDot(name: string, place: Place) {
  return sprite(name, "icons/red-dot", { active: false, ...place });
}
