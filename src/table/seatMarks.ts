import { sprite } from "../engine";

/** What a seat says of its player in the place where his cards lie. */
export const seatMarks = (at: readonly [x: number, y: number]) => [
  sprite("flag_pass", "table/mark-pass", { at, active: false }),
  sprite("flag_ready", "table/mark-ready", { at, active: false }),
  sprite("flag_jingonging", "table/mark-tribute", { at, active: false }),
  sprite("flag_double", "table/mark-double", { at, active: false }),
];
