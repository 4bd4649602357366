import type { Point } from "../../../engine";
import { fade, fly, land, shake, sway } from "./moves";
import { blast, dusk, flash, glare, rays, shock, splinter } from "./pieces";
import { type Part, part, type Show, type Stance } from "./Show";

/** When the bang of a thrown bomb is heard, and that of a big one. */
const BANG = 0.63;
const BIG_BANG = 0.5;
/** A big one bangs once more. */
const ECHO = BIG_BANG + 0.24;

/** Design pixels a second, and the least seconds in which a throw can be followed. */
const PACE = 2600;
const SHORTEST = 0.2;
/** How far it is drawn back before it is thrown. */
const SWING = 36;

interface ThrownBomb {
  path: readonly [Point, Point, Point];
  /** 1 for the smallest. */
  size: number;
  /** In rooms that see many of them it goes off gently. */
  isGentle: boolean;
}

/** A bomb comes out, is drawn back and thrown along a curve. */
export function thrownBomb({ path: [from, bend, to], size, isGentle }: ThrownBomb): Show {
  const way = Math.hypot(to.x - from.x, to.y - from.y);
  const thrown = BANG - Math.max(way / PACE, SHORTEST);
  const share = SWING / Math.max(way, SWING);
  const back = { x: from.x + share * (from.x - to.x), y: from.y + share * (from.y - to.y) };
  const impact = isGentle ? [] : [BANG];
  return {
    seconds: BANG + 1.2,
    shakes: impact,
    vibrates: impact,
    multiple: { at: BANG, x: to.x, y: to.y - 40 },
    parts: [
      flash(BANG, 1.9 * size, to),
      shock(BANG, 1.9 * size, to),
      part(
        "icons/bomb",
        { ...from, scale: 0 },
        [0.03, 0.17, { scale: size }, "backOut"],
        [thrown - 0.14, 0.14, { ...back, angle: 30 }, "sineOut"],
        fly(thrown, BANG - thrown, [back, bend, to]),
        [thrown, BANG - thrown, { angle: -300, scale: 1.25 * size }],
        [BANG, 0, { opacity: 0 }],
      ),
      blast(BANG, 1.1 * size, to),
      ...embers(BANG, 0.8 * size, to),
    ],
  };
}

/** Sparks that fly off to all sides. */
const embers = (at: number, scale: number, { x, y }: Point = { x: 0, y: 0 }) =>
  [20, 80, 145, 200, 260, 325].map((degrees, i) => {
    const angle = (degrees * Math.PI) / 180;
    const reach = scale * (190 + 40 * (i % 3));
    const [right, up] = [Math.cos(angle), Math.sin(angle)];
    return splinter(x + 60 * right, y + 60 * up, reach * right, reach * up, at + 0.02 * (i % 2), scale);
  });

/** A heavy bomb drops on the table, swells and bursts, twice. */
export const bigBomb: Show = {
  seconds: 2,
  fillsTable: 0.8,
  shakes: [BIG_BANG],
  vibrates: [ECHO],
  multiple: { at: 0.8, x: 0, y: 90 },
  parts: [
    dusk(90, 2),
    rays(BIG_BANG, 1.25, 2),
    part(
      "icons/bomb",
      { y: 560, scale: 2.1, angle: 24 },
      [0.02, 0.18, { y: -10, angle: 0 }, "quadIn"],
      [0.2, 0.05, { scaleX: 2.5, scaleY: 1.7, y: -30 }, "quadOut"],
      [0.25, 0.08, { scaleX: 2.1, scaleY: 2.1, y: -10 }, "quadOut"],
      [0.35, 0.11, { scale: 2.8 }, "quadIn"],
      [BIG_BANG, 0, { opacity: 0 }],
    ),
    flash(BIG_BANG, 3.6),
    shock(BIG_BANG, 3.4),
    blast(BIG_BANG, 2),
    ...embers(BIG_BANG, 1.5),
    shock(ECHO, 2.8),
    flash(ECHO, 2.4),
    part(
      "effects/word-bomb",
      { scale: 1.9, opacity: 0 },
      ...land(ECHO - 0.1, 0.8),
      shake(ECHO + 0.18),
      [ECHO + 0.2, 1, { scale: 0.87 }],
      fade(2, 0.2),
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

const CRASH = 1.47;

/** The ring closes on the place that is aimed at. */
const aim = (at: number, to: number) =>
  part(
    "effects/shock",
    { scale: 2.4, opacity: 0 },
    [at, 0.12, { opacity: 255 }],
    [at, 0.46, { scale: to, angle: 60 }, "quadIn"],
    [at + 0.4, 0.08, { opacity: 0 }],
  );

/** A rocket goes up, out of sight, and comes down in the middle of the table. */
export const rocket: Show = {
  seconds: 2.97,
  fillsTable: 0.8,
  shakes: [CRASH],
  vibrates: [0, 1.77],
  multiple: { at: 1.77, x: 0, y: 90 },
  parts: [
    dusk(120, 2.97),
    aim(0.5, 1),
    aim(0.97, 0.6),
    missile(
      { x: -360, y: -620, angle: -16 },
      [0, 0.14, { x: -345, y: -560 }, "quadOut"],
      [0.14, 0.5, { x: -20, y: 760 }, "quadIn"],
      [0.64, 0, { opacity: 0 }],
    ),
    missile(
      { x: 500, y: 530, scale: 1.4, angle: -222, opacity: 0 },
      [0.84, 0, { opacity: 255 }],
      [0.84, CRASH - 0.84, { x: 6, y: 6 }, "quadIn"],
      [CRASH, 0, { opacity: 0 }],
    ),
    rays(CRASH, 1.8, 2.97),
    flash(CRASH, 6),
    shock(CRASH, 4.6),
    shock(CRASH + 0.15, 3.4),
    blast(CRASH, 2.4),
    ...embers(CRASH, 2),
    glare(CRASH),
    part(
      "effects/word-rocket",
      { scale: 0 },
      [1.87, 0.15, { scale: 1.2 }, "backOut"],
      shake(2.02),
      [2.05, 0.65, { scale: 1.27 }],
      [2.7, 0.27, { scale: 1.5, opacity: 0 }, "quadIn"],
    ),
  ],
};
