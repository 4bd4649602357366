import { digits, node, owned, sprite } from "../../engine";
import { ClockNode } from "./ClockNode";

/** The size stays as it is, however finely a skin is drawn. */
const FACE = { box: [0, 0, 96, 104] } as const;

/** A seat's clock, hidden until it is the seat's turn. */
export function turnClock(name: string) {
  return owned(
    ClockNode,
    sprite(name, "table/clock", { ...FACE, active: false }, [
      sprite("gs_clock_bg", "table/clock-alert", { ...FACE, active: false }),
      digits("lb_num", "", { box: [18, 33, 60, 46], set: "plain", color: "#7A2A08" }),
      node("tipNode", { at: [48, 52], active: false }, [
        sprite("arraw", "icons/glyph-arrow", { at: [0, -60], angle: 90, scale: 0.8 }),
        sprite("finger", "icons/finger", { at: [0, 0], scale: 0.75 }),
      ]),
    ]),
  );
}
