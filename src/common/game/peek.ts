import type { Node } from "../../engine";

/** While a finger is down on a result, the table shows instead. */
export function peekThrough(body: Node, backdrop: Node) {
  const show = (on: boolean) => {
    backdrop.active = on;
    body.opacity = on ? 255 : 0;
  };
  body.on("touchStart", () => show(false));
  body.on("touchEnd", () => show(true));
  body.on("touchCancel", () => show(true));
}
