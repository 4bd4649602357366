/*
 * Describes as data the effects that lie on cards just played. Small functions turn a place and a
 * moment into a part, and each show lists such parts in drawing order, so a wave named after the
 * ducks covers their lower edge. What must fit the sound of the cards is timed from `LAID`, and
 * words fade back from `SECONDS`. `flush` is checked with `satisfies`, so its `multiple` is known
 * to be there and users need not test for it.
 */
import { fade, land, sway } from "./moves";
import { flash, petal, splinter } from "./pieces";
import { type Part, part, type Show } from "./Show";

/**
 * These lie on the lower part of the cards, which is 114 high here and about 600 wide: the ranks above it stay free, and
 * so does what stands below. The motif comes from the left, the word beside it.
 */
const SECONDS = 2;
/** All cards lie there, and the last of them is heard. */
const LAID = 0.33;

/**
 * The word of `flush` is not among these, as it lands at a moment of its own.
 */
type Word = "effects/word-straight" | "effects/word-pairs" | "effects/word-full";

/**
 * It starts to fall 0.1 seconds early because `land` needs that long to come down, and so it
 * touches the cards at `LAID`. With scale 0.9 it shrinks from 1.53 to 0.9, gives to 0.99 and
 * settles.
 */
const word = (picture: Word, x: number, scale: number) =>
  part(picture, { x, scale: 1.7 * scale, opacity: 0 }, ...land(LAID - 0.1, scale), fade(SECONDS));

/**
 * Drifts right and back while it is seen: from -120 to -106 at 0.94 and to -126 at 1.64, just
 * before it fades at 1.7.
 */
const wave = (x: number): Part =>
  part(
    "effects/wave",
    { x, y: -36, scaleX: 0.2, scaleY: 0.6, opacity: 0 },
    [0, 0.24, { scaleX: 0.8, opacity: 255 }, "quadOut"],
    [0.24, 0.7, { x: x + 14 }, "sineInOut"],
    [0.94, 0.7, { x: x - 6 }, "sineInOut"],
    fade(SECONDS),
  );

/** A boat rides on a wave. */
export const straight: Show = {
  seconds: SECONDS,
  liesOnCards: true,
  parts: [
    part(
      "effects/boat",
      { x: -330, y: 4, scale: 0.8, angle: -6, opacity: 0 },
      [0, 0.12, { opacity: 255 }],
      [0, 0.6, { x: -120 }, "quadOut"],
      [0, 0.2, { angle: 6 }, "sineInOut"],
      [0.2, 0.3, { angle: -4 }, "sineInOut"],
      [0.5, 0.4, { angle: 4 }, "sineInOut"],
      [0.9, 0.5, { angle: -3 }, "sineInOut"],
      [1.7, 0.3, { x: -40, opacity: 0 }, "quadIn"],
    ),
    wave(-120),
    word("effects/word-straight", 70, 1),
  ],
};

/**
 * The swing follows `at`, but the leaving is fixed at 1.7 so that all pairs go up together. The
 * last one, begun at 0.28, hangs still from 1.44 on.
 */
const lanterns = (x: number, at: number): Part =>
  part(
    "effects/lanterns",
    { x, y: 70, scale: 0.8, opacity: 0 },
    [at, 0.06, { opacity: 255 }],
    [at, 0.22, { y: 4 }, "backOut"],
    [at + 0.1, 0.16, { angle: 7 }, "sineOut"],
    [at + 0.26, 0.3, { angle: -5 }, "sineInOut"],
    [at + 0.56, 0.3, { angle: 3 }, "sineInOut"],
    [at + 0.86, 0.3, { angle: 0 }, "sineInOut"],
    [1.7, 0.3, { y: 30, opacity: 0 }, "quadIn"],
  );

/** Three pairs of lanterns are let down. */
export const pairs: Show = {
  seconds: SECONDS,
  liesOnCards: true,
  parts: [
    ...[-240, -124, -8].flatMap((x, i) => [flash(0.24 + 0.1 * i, 0.5, { x }), lanterns(x, 0.08 + 0.1 * i)]),
    word("effects/word-pairs", 180, 0.9),
  ],
};

/**
 * `x` is where it swims to, from 190 further left. A later start also makes for a slower rocking,
 * 0.17 seconds each way at 0 but 0.27 at 0.2, which keeps the birds out of step. The rocking
 * changes y and angle alone, so it may overlap the moves of x and opacity.
 */
const swim = (picture: "effects/duck" | "effects/duckling", x: number, at: number): Part =>
  part(
    picture,
    { x: x - 190, y: -2, scale: 0.9, opacity: 0 },
    [at, 0.1, { opacity: 255 }],
    [at, 0.6, { x }, "quadOut"],
    sway(at, 1.5, { y: 8, angle: 5 }, 0.17 + at / 2),
    [1.7, 0.3, { x: x + 60, opacity: 0 }, "quadIn"],
  );

/** Three ducks lead two ducklings. */
export const full: Show = {
  seconds: SECONDS,
  liesOnCards: true,
  parts: [
    swim("effects/duckling", -286, 0.2),
    swim("effects/duckling", -232, 0.16),
    swim("effects/duck", -164, 0.1),
    swim("effects/duck", -86, 0.05),
    swim("effects/duck", -8, 0),
    wave(-130),
    word("effects/word-full", 160, 0.8),
  ],
};

/**
 * With `side` -1 the dust runs to the left, from -190 to -254, away from the plate that raises it.
 */
const puff = (x: number, side: number, at: number): Part =>
  part(
    "effects/dust",
    { x, y: -30, scale: 0.3, opacity: 0 },
    [at, 0.03, { opacity: 255 }],
    [at, 0.4, { x: x + 64 * side, y: -10, scale: 0.9 }, "quadOut"],
    [at + 0.2, 0.25, { opacity: 0 }],
  );

/** A plate of steel falls on the cards as soon as they lie there. */
export const plate: Show = {
  seconds: 1.2,
  liesOnCards: true,
  parts: [
    puff(-190, -1, LAID),
    puff(190, 1, LAID),
    flash(LAID, 1.4),
    part(
      "effects/plate",
      { y: 130, scale: 2, angle: 7, opacity: 0 },
      [LAID - 0.17, 0.06, { opacity: 255 }],
      [LAID - 0.17, 0.17, { y: -6, scale: 0.9, angle: 0 }, "quadIn"],
      [LAID, 0.06, { y: 8, angle: -2 }, "quadOut"],
      [LAID + 0.06, 0.06, { y: 0, angle: 0 }, "quadIn"],
      [1, 0.2, { scale: 0.84, opacity: 0 }, "quadIn"],
    ),
    part(
      "hall/gleam",
      { x: -150, scaleY: 1.1, opacity: 0 },
      [0.56, 0.08, { opacity: 200 }],
      [0.56, 0.34, { x: 150 }, "sineInOut"],
      [0.82, 0.08, { opacity: 0 }],
    ),
    splinter(-180, 40, -70, 40, LAID),
    splinter(180, 40, 66, 46, LAID),
    splinter(-186, -20, -60, -30, LAID + 0.01, 0.7),
    splinter(186, -20, 64, -24, LAID + 0.01, 0.7),
  ],
};

/**
 * Opens at its own moment but leaves at 1.66 with all the others, and is gone at 1.96, just before
 * the show ends. The left ones get earlier moments, as the blade comes from there.
 */
const bloom = (x: number, y: number, at: number, scale: number): Part =>
  part(
    "effects/blossom",
    { x, y, scale: 0, angle: 130 },
    [at, 0.22, { scale, angle: 0 }, "backOut"],
    [1.66, 0.3, { y: y - 26, scale: 0.7 * scale, angle: -60, opacity: 0 }, "quadIn"],
  );

/** A blade draws a line through the cards, and blossoms open on it. */
export const flush = {
  seconds: SECONDS,
  liesOnCards: true,
  multiple: { at: 0.5, x: 350, y: -20 },
  parts: [
    bloom(-258, -8, 0.1, 1),
    bloom(-196, 18, 0.15, 0.9),
    bloom(-186, -30, 0.18, 0.7),
    bloom(186, -30, 0.3, 0.7),
    bloom(196, 18, 0.32, 0.9),
    bloom(258, -8, 0.36, 1),
    part(
      "table/slash",
      { x: -420, opacity: 0 },
      [0, 0.08, { opacity: 255 }],
      [0, 0.42, { x: 300 }, "quadIn"],
      [0.4, 0.12, { opacity: 0 }],
    ),
    flash(0.42, 2.4),
    part("effects/word-flush", { scale: 2.2, opacity: 0 }, ...land(0.36, 1.05), fade(SECONDS)),
    petal(-210, 10, -120, 70, 200, 0.44),
    petal(-100, 30, -60, 90, -180, 0.44),
    petal(90, 30, 70, 86, 220, 0.44),
    petal(212, 12, 122, 66, -210, 0.44),
    petal(-240, -20, -100, 10, 160, 0.48),
    petal(240, -20, 106, 4, -170, 0.48),
    petal(0, 40, 12, 104, 240, 0.48),
  ],
} satisfies Show;
