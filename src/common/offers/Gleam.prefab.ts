import { sprite, use } from "../../engine";
import { Gleam } from "./Gleam";

/** For a button of this size. */
export const gleam = (width: number, height: number) =>
  sprite("gleam", "hall/gleam", {
    box: [width / 2 - 44, height / 2 - 46, 88, 84],
    opacity: 0,
    with: [use(Gleam, { reach: width / 2 - 44 })],
  });
