import type { Point } from "../../../engine";
import { fade, fly, shake, sway } from "./moves";
import { blast, dusk, flash, rays, shock } from "./pieces";
import { type Part, part, type Show, type Stance } from "./Show";

/** Design pixels a second. */
const PACE = 2600;
const BLAST_SECONDS = 0.49;

/** A bomb is thrown along a curve; in rooms that see many of them it goes off gently. */
export function thrownBomb(path: readonly [Point, Point, Point], isGentle: boolean): Show {
  const [from, , to] = path;
  const hit = Math.hypot(to.x - from.x, to.y - from.y) / PACE;
  const impact = isGentle ? [] : [hit];
  return {
    seconds: hit + BLAST_SECONDS + 0.5,
    shakes: impact,
    vibrates: impact,
    multiple: { at: hit, ...to },
    parts: [
      flash(hit, 1.9, to),
      shock(hit, 1.9, to),
      part(
        "icons/bomb",
        { ...from, scale: 1.1 },
        fly(0, hit, path),
        [0, hit, { angle: -300 }],
        [hit, 0, { opacity: 0 }],
      ),
      blast(hit, 1.15, to),
    ],
  };
}

export const bigBomb: Show = {
  seconds: 1.5,
  shakes: [0],
  vibrates: [0.3],
  multiple: { at: 0.3, x: 0, y: 110 },
  parts: [
    rays(0, 1.25, 1.5),
    flash(0, 3.6),
    shock(0, 3.4),
    shock(0.2, 2.6),
    blast(0, 2),
    part(
      "effects/word-bomb",
      { scale: 1.4, opacity: 0 },
      [0.3, 0, { opacity: 255 }],
      [0.4, 0.15, { scale: 0.8 }, "quadIn"],
      shake(0.55),
      fade(1.5, 0.15),
    ),
  ],
};

/** With the fire behind it. */
const missile = (begin: Stance, ...moves: Part["moves"]): Part => ({
  pictures: [],
  begin,
  moves,
  parts: [
    part("effects/jet", { y: -198, scale: 1.1 }, sway(0, 1.5, { scaleY: 0.3 }, 0.05)),
    part("effects/missile", {}),
  ],
});

const CRASH_SECONDS = 1.47;

/** A rocket goes up, out of sight, and comes down in the middle of the table. */
export const rocket: Show = {
  seconds: 2.97,
  shakes: [CRASH_SECONDS],
  vibrates: [0, 1.77],
  multiple: { at: 1.77, x: 0, y: 150 },
  parts: [
    dusk(120, 2.97),
    // The ring closes on the place that is aimed at.
    part(
      "effects/shock",
      { scale: 2.2, opacity: 0 },
      [0.5, 0.1, { opacity: 255 }],
      [0.5, 0.45, { scale: 1 }, "quadIn"],
      [0.95, 0, { scale: 2.2 }],
      [0.95, 0.5, { scale: 0.6 }, "quadIn"],
      [1.45, 0, { opacity: 0 }],
    ),
    missile(
      { x: -380, y: -370, angle: -16 },
      [0, 0.62, { x: -84, y: 760 }, "quadIn"],
      [0.62, 0, { opacity: 0 }],
    ),
    missile(
      { x: 500, y: 530, scale: 1.4, angle: -222, opacity: 0 },
      [0.84, 0, { opacity: 255 }],
      [0.84, CRASH_SECONDS - 0.84, { x: 6, y: 6 }, "sineIn"],
      [CRASH_SECONDS, 0, { opacity: 0 }],
    ),
    rays(CRASH_SECONDS, 1.8, 2.97),
    flash(CRASH_SECONDS, 6),
    shock(CRASH_SECONDS, 4.6),
    shock(CRASH_SECONDS + 0.15, 3.4),
    blast(CRASH_SECONDS, 2.4),
    part(
      "effects/word-rocket",
      { scale: 0 },
      [1.87, 0.15, { scale: 1.2 }, "backOut"],
      shake(2.02),
      fade(2.97, 0.15),
    ),
  ],
};
