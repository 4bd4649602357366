/*
 * Lays out the fire around a selected bomb: a rim, two lights, and a template of a flame for each
 * edge, which AniFire2 copies in a row once it knows the size of the block.
 */
import { node, owned, type Place, sprite, template, use } from "../../engine";
import { AniFire2 } from "./AniFire2";
import { AniFrame } from "./AniFrame";
import { FLAMES } from "./flames";

/** The glow of the rim reaches beyond the cards by this much. */
const GLOW = 20;

/**
 * The 100 x 100 box is only a start, as restUISize sets the real size; the rim begins at 140 x
 * 140, 20 beyond each side.
 */
export default () =>
  owned(
    AniFire2,
    node("ani_fire2", { box: [0, 0, 100, 100] }, [
      sprite("rim", "table/fire-rim", {
        box: [-GLOW, -GLOW, 100 + 2 * GLOW, 100 + 2 * GLOW],
        hold: "stretch",
      }),
      sprite("light_left", "table/spark", { at: [0, 50] }),
      sprite("light_right", "table/spark", { at: [100, 50] }),
      template("top", () => flame("top", { anchor: [0.5, 0.12] })),
      template("bottom", () => flame("bottom", { anchor: [0.5, 0.2], opacity: 220 })),
    ]),
  );

function flame(name: string, place: Place) {
  const burning = use(AniFrame, { frames: FLAMES, duration: 0.08, loop: true });
  return sprite(name, FLAMES[0], { box: [0, 0, 132, 72], ...place, with: [burning] });
}
