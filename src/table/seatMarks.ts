import { sprite } from "../engine";

/** What a seat says of its player in the place where his cards lie. */
export const seatMarks = () => [
  sprite("flag_pass", "table/mark-pass", { at: [0, 0], active: false }),
  sprite("flag_ready", "table/mark-ready", { at: [0, 0], active: false }),
  sprite("flag_jingonging", "table/mark-tribute", { at: [0, 0], active: false }),
  sprite("flag_double", "table/mark-double", { at: [0, 0], active: false }),
];
