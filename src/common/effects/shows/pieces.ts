import { DESIGN } from "../../../engine";
import { fade, flicker } from "./moves";
import { type Part, part, type Stance } from "./Show";

/** Light and smoke are drawn at half their size. */
const SOFT = 2;

const BLAST = [
  "effects/blast-1",
  "effects/blast-2",
  "effects/blast-3",
  "effects/blast-4",
  "effects/blast-5",
  "effects/blast-6",
  "effects/blast-7",
] as const;
const BLAST_FRAME_SECONDS = 0.07;

export const flash = (at: number, scale: number, begin: Stance = {}): Part =>
  part(
    "effects/flash",
    { scale: 0.3 * scale * SOFT, opacity: 0, ...begin },
    [at, 0.02, { opacity: 255 }],
    [at, 0.24, { scale: scale * SOFT }, "quadOut"],
    [at + 0.1, 0.24, { opacity: 0 }],
  );

/** A ring that runs outwards. */
export const shock = (at: number, scale: number, begin: Stance = {}): Part =>
  part(
    "effects/shock",
    { scale: 0.2 * SOFT, opacity: 0, ...begin },
    [at, 0.02, { opacity: 230 }],
    [at, 0.5, { scale: scale * SOFT }, "quadOut"],
    [at + 0.16, 0.34, { opacity: 0 }],
  );

/** Its smoke drifts apart. */
export const blast = (at: number, scale: number, begin: Stance = {}): Part => {
  const end = at + BLAST.length * BLAST_FRAME_SECONDS;
  return {
    pictures: BLAST,
    begin: { scale: scale * SOFT, ...begin },
    moves: [
      flicker(at, BLAST_FRAME_SECONDS),
      [end - BLAST_FRAME_SECONDS, 0.4, { scale: 1.2 * scale * SOFT }, "quadOut"],
      [end, 0.3, { opacity: 0 }],
    ],
  };
};

/** Turn slowly behind what is rarer than a plain bomb, until the end. */
export const rays = (at: number, scale: number, end: number, begin: Stance = {}): Part =>
  part(
    "table/result-rays",
    { scale: 0.4 * SOFT, opacity: 0, ...begin },
    [at, 0.15, { opacity: 255 }],
    [at, 0.45, { scale: scale * SOFT }, "quadOut"],
    [at, end - at, { angle: -16 * (end - at) }],
    fade(end, 0.35),
  );

/** Lies over the whole table, on whatever screen: on squarer ones effects are smaller, and stand above the middle. */
const veil = (color: string, ...moves: Part["moves"]): Part => ({
  pictures: ["panels/plain"],
  color,
  size: { width: 3 * DESIGN.width, height: 5 * DESIGN.height },
  begin: { opacity: 0 },
  moves,
});

export const dusk = (opacity: number, end: number) => veil("#1E0B06", [0, 0.25, { opacity }], fade(end));

/** The whole table lights up for a moment. */
export const glare = (at: number) =>
  veil("#FFF3CF", [at, 0, { opacity: 190 }], [at + 0.05, 0.3, { opacity: 0 }, "quadOut"]);

/** A star that twinkles twice. */
export const star = (x: number, y: number, at: number, scale: number): Part =>
  part(
    "effects/spark",
    { x, y, scale: 0 },
    [at, 0.16, { scale }, "quadOut"],
    [at + 0.16, 0.3, { scale: 0, angle: 90 }, "quadIn"],
    [at + 0.7, 0.16, { scale: 0.8 * scale }, "quadOut"],
    [at + 0.86, 0.3, { scale: 0, angle: 180 }, "quadIn"],
  );

/** A splinter that flies off, by `dx` and `dy`. */
export const splinter = (x: number, y: number, dx: number, dy: number, at: number, scale = 1): Part =>
  part(
    "effects/spark",
    { x, y, scale: 0 },
    [at, 0.06, { scale: 1.3 * scale }, "quadOut"],
    [at, 0.4, { x: x + dx, y: y + dy, angle: 120 }, "quadOut"],
    [at + 0.16, 0.24, { scale: 0 }, "quadIn"],
  );

/** A petal that is blown off and sinks. */
export const petal = (x: number, y: number, dx: number, dy: number, turn: number, at: number): Part =>
  part(
    "effects/petal",
    { x, y, scale: 0 },
    [at, 0.08, { scale: 1 }, "quadOut"],
    [at, 0.34, { x: x + 0.7 * dx, y: y + 0.7 * dy + 24, angle: turn / 2 }, "quadOut"],
    [at + 0.34, 0.8, { x: x + dx, y: y + dy - 60, angle: turn }, "sineInOut"],
    [at + 0.8, 0.34, { opacity: 0 }],
  );
