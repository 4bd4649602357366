import type { Movement } from "../../../core/widgets/Skeleton";
import { tween } from "../../../engine";
import { fade, flicker, land, shake, sway } from "./moves";
import { dusk, flash, glare, rays, shock } from "./pieces";
import { type Part, part, type Show, type Stance } from "./Show";

/** A tiger looks over the hand, springs up, roars and strikes. */
export const tiger: Show = {
  seconds: 3.3,
  fillsTable: 0.6,
  multiple: { at: 0, x: 360, y: 40 },
  parts: [
    dusk(130, 3.3),
    rays(0.58, 1.5, 3.1),
    part(
      "effects/tiger",
      { y: -900 },
      [0.02, 0.24, { y: -280 }, "quadOut"],
      [0.3, 0.14, { y: -350 }, "sineInOut"],
      [0.46, 0.14, { y: 10, scale: 1.34 }, "quadOut"],
      [0.6, 0.12, { y: 0, scale: 1.2 }, "sineInOut"],
      [0.74, 0.6, { scale: 1.32 }, "quadOut"],
      shake(0.74),
      [1.45, 0.18, { x: -24, scale: 1.16, angle: 7 }, "quadOut"],
      [1.66, 0.1, { x: 10, scale: 1.36, angle: -5 }, "quadIn"],
      [1.76, 0.2, { x: 0, scale: 1.24, angle: 0 }, "sineInOut"],
      sway(2.1, 0.8, { y: 10 }, 0.2),
      [2.95, 0.35, { y: -900 }, "backIn"],
    ),
    shock(0.6, 3.6),
    shock(0.95, 3),
    part(
      "effects/claw",
      { x: -60, y: 150, scale: 1.1, opacity: 0 },
      [1.7, 0.04, { opacity: 255 }],
      [1.7, 0.1, { x: 30, y: -10, scale: 1.5 }, "quadOut"],
      [1.95, 0.25, { y: -40, opacity: 0 }],
    ),
    part("effects/word-bomb", { y: -84, scale: 1.7, opacity: 0 }, ...land(1.96, 0.8), fade(3.1)),
  ],
};

/** A small bird that crosses the table; the others differ from it by their number. */
const bird = (i: number): Part => {
  const y = -260 + ((i * 137) % 420);
  return {
    pictures: ["effects/bird-1", "effects/bird-2"],
    begin: { x: -880, y, scale: 0.7 + ((i * 53) % 50) / 100 },
    moves: [
      flicker(0, 0.09, true),
      [0.1 + 0.07 * i, 1.3 + 0.12 * (i % 3), { x: 900, y: y + 150 }, "sineInOut"],
    ],
  };
};
const flock = Array.from({ length: 14 }, (_, i) => bird(i));

const wing = (begin: Stance): Part =>
  part(
    "effects/phoenix-wing",
    { anchorX: 0.9, anchorY: 0.16, ...begin },
    sway(0.2, 2.8, { angle: -36 }, 0.2),
  );

/** A phoenix rises through a flock of birds. */
export const phoenix: Show = {
  seconds: 3,
  fillsTable: 0.6,
  multiple: { at: 0, x: 300, y: 40 },
  parts: [
    dusk(110, 3),
    rays(0.9, 1.4, 2.8, { x: -60, y: 10 }),
    ...flock.slice(0, 7),
    {
      pictures: [],
      begin: { x: -1480, y: -700, scale: 1.05, angle: 30 },
      // It comes in a curve, hovers, and sinks a little before it flies off.
      moves: [
        [0, 1.2, { x: -150 }, "sineOut"],
        [0.1, 1.1, { y: 20, angle: 0 }, "backOut"],
        sway(1.25, 0.8, { y: 16 }, 0.2),
        [2.1, 0.26, { x: -190, y: -14, angle: -6 }, "sineInOut"],
        [2.36, 0.6, { x: 900 }, "quadIn"],
        [2.36, 0.6, { y: 420, angle: 22 }, "sineIn"],
      ],
      parts: [
        wing({ x: 20, y: 20, scale: 0.82, angle: -34 }),
        part("effects/phoenix", {}),
        wing({ x: -6, scale: 1.05, angle: 6 }),
      ],
    },
    ...flock.slice(7),
    part("effects/word-chain", { x: 240, y: -50, scale: 1.8, opacity: 0 }, ...land(1.24), fade(2.7)),
  ],
};

const WAVE_HEIGHT = 34;
const WAVE_SPEED = 6;
/** How much later each link of a dragon goes up and down than the one before it, and by how much it turns. */
const LAG = 0.75;
const TURN = 22;

/** Link k of a dragon swings like its head, only later. */
const wind =
  (k: number, seconds: number): Movement =>
  (link) =>
    tween(link).to(
      seconds,
      {},
      {
        onUpdate: (_, passed) => {
          const phase = WAVE_SPEED * passed * seconds - LAG * k;
          link.y = WAVE_HEIGHT * Math.sin(phase);
          link.angle = -TURN * Math.cos(phase);
        },
      },
    );

const DRAGON_SECONDS = 2.33;
const LINKS = 10;

const link = (
  picture: "effects/dragon-head" | "effects/dragon-link" | "effects/dragon-tail",
  k: number,
  scale: number,
) => part(picture, { x: k && -96 - 60 * k, scale }, wind(k, DRAGON_SECONDS));

/** Its links follow its head. Mirrored, with `side` -1, it comes from the right. */
const dragon = (side: 1 | -1): Part => ({
  pictures: [],
  begin: { x: -1150 * side, y: 6, scaleX: side },
  moves: [
    [0.05, 0.5, { x: -226 * side }, "quadOut"],
    [1.1, 0.24, { x: -330 * side }, "quadOut"],
    [1.95, 0.38, { x: -520 * side, opacity: 0 }, "quadIn"],
  ],
  parts: [
    link("effects/dragon-tail", LINKS + 1, 0.9),
    ...Array.from({ length: LINKS }, (_, i) => link("effects/dragon-link", LINKS - i, 0.74 + 0.032 * i)),
    link("effects/dragon-head", 0, 1),
  ],
});

/** Two dragons meet at a pearl, which bursts. */
export const dragons: Show = {
  seconds: DRAGON_SECONDS,
  fillsTable: 0.8,
  multiple: { at: 0, x: 0, y: 60 },
  parts: [
    dusk(120, DRAGON_SECONDS),
    rays(0.5, 1.3, DRAGON_SECONDS),
    dragon(1),
    dragon(-1),
    part(
      "effects/pearl",
      { y: -10, scale: 0 },
      [0.4, 0.24, { scale: 1.1 }, "backOut"],
      [0.4, 0.7, { angle: -180 }],
      [0.7, 0.4, { scale: 1.35 }, "quadIn"],
      [1.1, 0, { opacity: 0 }],
    ),
    flash(1.1, 4.4),
    shock(1.1, 3.8),
    shock(1.26, 3),
    glare(1.1),
    part("effects/word-chain", { y: -6, scale: 2, opacity: 0 }, ...land(1.1), fade(DRAGON_SECONDS)),
  ],
};
