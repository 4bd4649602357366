import type { Movement } from "../../../core/widgets/Skeleton";
import { type Point, tween } from "../../../engine";
import { AniFrame } from "../AniFrame";
import type { Move, Stance } from "./Show";
import { tremble } from "./tremble";

/** What a tween does from its moment on. */
const from =
  (at: number, movement: Movement): Movement =>
  (part) =>
    tween(part).delay(at).parallel(movement(part));

const opposite = (stance: Stance): Stance =>
  Object.fromEntries(Object.entries(stance).map(([key, value]) => [key, -value]));

/** Goes by this much and back again, `half` seconds each way, until the time is over. */
export const sway = (at: number, seconds: number, by: Stance, half: number): Movement =>
  from(at, (part) =>
    tween(part)
      .by(half, by, { ease: "sineInOut" })
      .by(half, opposite(by), { ease: "sineInOut" })
      .repeat(Math.round(seconds / (2 * half))),
  );

export const shake =
  (at: number): Movement =>
  (part) =>
    tween(part)
      .delay(at)
      .call(() => tremble(part).start());

/** Along the curve from the first point to the last, which the middle one bends. */
export const fly = (
  at: number,
  seconds: number,
  [start, bend, end]: readonly [Point, Point, Point],
): Movement =>
  from(at, (part) =>
    tween(part).to(
      seconds,
      {},
      {
        onUpdate: (_, u) => {
          const [a, b, c] = [(1 - u) ** 2, 2 * u * (1 - u), u ** 2];
          part.setPosition(a * start.x + b * bend.x + c * end.x, a * start.y + b * bend.y + c * end.y);
        },
      },
    ),
  );

/** Shows the pictures of the part one after the other, each for so long. */
export const flicker =
  (at: number, each: number, loop = false): Movement =>
  (part) => {
    const frames = part.get(AniFrame)!;
    Object.assign(frames, { duration: each, loop });
    return tween(part)
      .delay(at)
      .call(() => frames.startEffect(true));
  };

/** Comes down from above the table, gives a little and lies still. */
export const land = (at: number, scale = 1): Move[] => [
  [at, 0.1, { scale, opacity: 255 }, "quadIn"],
  [at + 0.1, 0.07, { scale: 1.1 * scale }, "quadOut"],
  [at + 0.17, 0.1, { scale }, "quadOut"],
];

/** Springs up out of nothing. */
export const pop = (at: number, scale = 1): Move[] => [
  [at, 0.14, { scale: 1.18 * scale }, "quadOut"],
  [at + 0.14, 0.1, { scale }, "quadOut"],
];

/** The last move of most parts. */
export const fade = (end: number, seconds = 0.3): Move => [end - seconds, seconds, { opacity: 0 }];
