import { fade, pop, sway } from "./moves";
import { flash, rays, star } from "./pieces";
import { type Part, part, type Show } from "./Show";

/** A fan blows the lead on to the next player, to the right or to the left. */
export const lead = (side: 1 | -1): Show => {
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

const SECONDS = 3.8;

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
    part("table/result-win", { scale: 0 }, [0, 0.5, { scale: 1.2 }, "expoIn"], fade(SECONDS)),
    star(-250, 96, 0.6, 1.5),
    star(230, 110, 0.8, 1.3),
    star(120, -60, 1, 1),
    star(-110, -70, 1.2, 1.1),
  ],
};

const firework = (
  picture: "effects/firework-1" | "effects/firework-2",
  x: number,
  y: number,
  at: number,
  scale: number,
) => [
  flash(at, 0.8 * scale, { x, y }),
  part(
    picture,
    { x, y, scale: 0.3, opacity: 0 },
    [at, 0.04, { opacity: 255 }],
    [at, 0.5, { scale: 2 * scale }, "quadOut"],
    [at + 0.5, 0.5, { y: y - 26, scale: 2.16 * scale, opacity: 0 }, "quadIn"],
  ),
];

/** First and second place. */
export const twoUp: Show = {
  seconds: SECONDS,
  parts: [
    rays(0.3, 1.5, SECONDS, { y: 20 }),
    ...firework("effects/firework-1", -430, 160, 0.5, 1.3),
    ...firework("effects/firework-2", 440, 180, 0.85, 1.5),
    ...firework("effects/firework-2", -520, -60, 1.3, 1.1),
    ...firework("effects/firework-1", 500, -70, 1.7, 1.2),
    ...firework("effects/firework-1", -330, 210, 2.1, 1.2),
    ...firework("effects/firework-2", 320, 230, 2.5, 1.1),
    part(
      "effects/ribbon-twoup",
      { scale: 0 },
      [0, 0.5, { scale: 1.2 }, "expoIn"],
      [0.5, 0.1, { scale: 1.3 }, "quadOut"],
      [0.6, 0.14, { scale: 1.2 }, "quadOut"],
      fade(SECONDS),
    ),
    star(-250, 96, 0.6, 1.5),
    star(230, 110, 0.8, 1.3),
  ],
};
