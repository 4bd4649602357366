/*
 * Lays out the gold rain: the point where the coins start, and the template that AniGoldRain
 * copies for each coin it throws.
 */
import { node, screen, sprite, template } from "../../engine";
import { AniGoldRain } from "./AniGoldRain";

export default () =>
  screen(
    AniGoldRain,
    node("ani_goldrain", [
      node("nd_start", { at: [812, 400] }),
      template("gold", () => sprite("gold", "icons/coin", { box: [0, 0, 56, 56] })),
    ]),
  );
