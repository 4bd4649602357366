/*
 * Describes as data what is seen when the lead passes on and when a game is won; nothing moves
 * until the parts are performed. The lead is a function because its places, angles and widths are
 * mirrored by `side`, while the two results are constants that share their length, banner, rays
 * and stars. Parts are drawn in the order of their list, so the rays come first and stay behind
 * the rest.
 */
import { fade, pop, sway } from "./moves";
import { flash, rays, star } from "./pieces";
import { type Part, part, type Show } from "./Show";

/** A fan blows the lead on to the next player, to the right or to the left. */
export const lead = (side: 1 | -1): Show => {
  // One node serves both gusts. The move of no length puts it back to its start, unseen: the first
  // gust, begun at 0.16, has faded at 0.8, and the second begins at 0.86. Bring them closer and
  // the jump back shows. `as const` keeps the tuples that a `Move` needs.
  const breeze = (x: number, at: number) =>
    [
      [at, 0, { x, scaleX: 0.3 * side }],
      [at, 0.08, { opacity: 255 }],
      [at, 0.3, { scaleX: side, x: x + 80 * side }, "quadOut"],
      [at + 0.34, 0.3, { opacity: 0 }],
    ] as const;
  return {
    seconds: 2,
    parts: [
      part("effects/breeze", { y: 20, opacity: 0 }, ...breeze(-60 * side, 0.16), ...breeze(-40 * side, 0.86)),
      part(
        "effects/fan",
        { x: -120 * side, y: 10, scale: 0, angle: 40 * side, anchorY: 0.17 },
        [0, 0.16, { scale: 1.05 }, "backOut"],
        sway(0.1, 1.5, { angle: -62 * side }, 0.17),
        fade(2),
      ),
      part("effects/word-lead", { x: 36 * side, y: -30, scale: 0 }, ...pop(0.34), fade(2)),
    ],
  };
};

/**
 * Rays and banner count their fading back from this end. The fireworks have times of their own:
 * the last bursts at 2.36 and is gone a second later, at 3.36, so a shorter show could cut it off.
 */
const SECONDS = 3.8;

/** Grows, springs back a little, and swells once more when the music does. */
const banner = (picture: "table/result-win" | "effects/ribbon-twoup", beat: number) =>
  part(
    picture,
    { scale: 0 },
    [0, 0.5, { scale: 1.2 }, "expoIn"],
    [0.5, 0.09, { scale: 1.32 }, "quadOut"],
    [0.59, 0.16, { scale: 1.2 }, "sineInOut"],
    [beat, 0.1, { scale: 1.28 }, "quadOut"],
    [beat + 0.1, 0.2, { scale: 1.2 }, "sineInOut"],
    fade(SECONDS),
  );

/**
 * Fading ends together with the fall, 2.6 seconds after `at`: the last one, begun at 0.8, is gone
 * at 3.4, before the show is over.
 */
const confetti = (x: number, at: number): Part =>
  part(
    "effects/confetti",
    { x, y: 420, scale: 2, opacity: 0 },
    [at, 0, { opacity: 255 }],
    [at, 2.6, { y: -300 }, "quadOut"],
    [at + 1.9, 0.7, { opacity: 0 }],
  );

export const win: Show = {
  seconds: SECONDS,
  parts: [
    rays(0.3, 1.5, SECONDS, { y: 20 }),
    confetti(-420, 0.4),
    confetti(420, 0.5),
    confetti(0, 0.8),
    banner("table/result-win", 1.5),
    star(-250, 96, 0.6, 1.5),
    star(230, 110, 0.8, 1.3),
    star(120, -60, 1, 1),
    star(-110, -70, 1.2, 1.1),
  ],
};

/**
 * The spark sets out this long before its burst, so a firework's `at` must not be less. The
 * earliest, at 0.45, leaves the ground at 0.11.
 */
const RISE_SECONDS = 0.34;

/** A spark climbs, stands still for a moment and bursts. */
const firework = (
  picture: "effects/firework-1" | "effects/firework-2",
  x: number,
  y: number,
  at: number,
  scale: number,
) => [
  part(
    "effects/spark",
    { x: 0.8 * x, y: -420, scale: 0.5, opacity: 0 },
    [at - RISE_SECONDS, 0, { opacity: 255 }],
    [at - RISE_SECONDS, RISE_SECONDS, { x, y, angle: 360 }, "quadOut"],
    [at, 0, { opacity: 0 }],
  ),
  flash(at, 0.8 * scale, { x, y }),
  part(
    picture,
    { x, y, scale: 0.3, opacity: 0 },
    [at, 0.04, { opacity: 255 }],
    [at, 0.5, { scale: 2 * scale }, "quadOut"],
    [at + 0.5, 0.5, { y: y - 26, scale: 2.16 * scale, opacity: 0 }, "quadIn"],
  ),
];

/** First and second place. The fireworks burst as they are heard, two by two. */
export const twoUp: Show = {
  seconds: SECONDS,
  parts: [
    rays(0.3, 1.5, SECONDS, { y: 20 }),
    ...firework("effects/firework-1", -430, 160, 0.45, 1.3),
    ...firework("effects/firework-2", 440, 190, 0.62, 1.5),
    ...firework("effects/firework-2", -520, 30, 1.45, 1.2),
    ...firework("effects/firework-1", 500, -10, 1.58, 1.3),
    ...firework("effects/firework-1", -340, 220, 2.2, 1.4),
    ...firework("effects/firework-2", 330, 240, 2.36, 1.3),
    banner("effects/ribbon-twoup", 1.3),
    star(-250, 96, 0.6, 1.5),
    star(230, 110, 0.8, 1.3),
  ],
};
