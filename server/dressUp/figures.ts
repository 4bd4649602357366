/*
 * Turns a drawing and a list of star positions into an animated figure, for two animation formats.
 * One sheet holds the drawing and a single star; each format adds a skeleton and an atlas that
 * cuts both out of it again. Sizes and positions are given in units of the drawing and doubled for
 * the files, and both formats take the times of their stars from the same function. The animation
 * ends as it begins, so it can be repeated without a jump.
 */
import type { Drawing } from "../http/drawings";

/** A drawing over which stars flash up, one after the other. */
export interface Starry {
  /**
   * Becomes the "body" picture on the sheet, at the width and height given here.
   */
  art: string;
  width: number;
  height: number;
  /** From the middle, y upwards. */
  stars: readonly (readonly [x: number, y: number])[];
  /** How the drawing itself moves. */
  base: "breathes" | "sways" | "rests" | "elsewhere";
}

const SECONDS = 3;
const FRAMES = 24;
/** A drawing's picture is twice as fine. */
const FINE = 2;
const STAR = 32;
/**
 * Keeps the two pictures apart on the sheet, so that linear filtering at the edge of one doesn't
 * pick up the other.
 */
const GAP = 4;

/** Both pictures of a figure, side by side. */
export const sheetOf = ({ art, width, height }: Starry): Drawing => ({
  art: "sent/sheet",
  over: [
    { art, box: [0, 0, width, height] },
    { art: "sent/star", box: [width + GAP, 0, STAR, STAR] },
  ],
});

const finely = (...numbers: number[]) => numbers.map((number) => FINE * number) as [number, number];

/** When a star flashes up, for how long, and how long it is gone. */
function flash(index: number, count: number) {
  // Dividing by one more than the count leaves time after the last start. Four stars start at 0,
  // 0.6, 1.2 and 1.8 seconds and shine for one second each, so neighbours overlap and the last is
  // gone at 2.8.
  const start = (index * SECONDS) / (count + 1);
  const length = SECONDS / 3;
  // Five stars still end in time, the last at 2 + 1 = 3 seconds; from six on, the last one is cut
  // off at the end of the animation.
  return { start, middle: start + length / 2, end: Math.min(SECONDS, start + length) };
}

/** As DragonBones exports it. */
export function dragonBones({ width, height, stars, base }: Starry) {
  const [wide, high] = finely(width, height);
  const frames = (seconds: number) => Math.round(FRAMES * seconds);
  const half = frames(SECONDS / 2);
  // Durations are in frames: 36 to grow and 36 to shrink make the 72 of the whole animation. The
  // empty last frame is the normal size again.
  const breath = [
    { duration: half, tweenEasing: 0 },
    { duration: half, tweenEasing: 0, x: 1.06, y: 1.06 },
    {},
  ];
  const names = stars.map((_, i) => `star${i}`);
  // A drawing that is shown elsewhere, as the lower layer of a "mixed" thing, gets no slot here,
  // or it would appear twice. Its bone and its place in the atlas stay.
  const bodies = base === "elsewhere" ? [] : ["body"];
  const skeleton = {
    frameRate: FRAMES,
    armature: [
      {
        name: "figure",
        aabb: { x: -wide / 2, y: -high / 2, width: wide, height: high },
        bone: [
          { name: "body" },
          ...stars.map(([x, y], i) => {
            const [left, up] = finely(x, y);
            // Here y points downwards, so it is turned round: a star at [-60, 48] goes to -120,
            // -96. Without a parent, the stars keep their places while the body breathes.
            return { name: names[i], transform: { x: left, y: -up } };
          }),
        ],
        slot: [...bodies, ...names].map((name) => ({ name, parent: name })),
        skin: [
          {
            slot: [
              ...bodies.map((name) => ({ name, display: [{ name: "body" }] })),
              ...names.map((name) => ({ name, display: [{ name: "star" }] })),
            ],
          },
        ],
        animation: [
          {
            name: "shine",
            duration: frames(SECONDS),
            bone: base === "breathes" ? [{ name: "body", scaleFrame: breath }] : [],
            slot: names.map((name, i) => {
              const { start, middle, end } = flash(i, names.length);
              // Frames here have lengths instead of times, hence the differences. The second of
              // four stars waits 29 frames (28.8 rounded), rises for 12 and falls for 12.
              const [before, rise, fall] = [frames(start), frames(middle - start), frames(end - middle)];
              const clear = { value: { aM: 0 } };
              return {
                name,
                displayFrame: [{ duration: before, value: -1 }, { duration: rise + fall }, { value: -1 }],
                colorFrame: [
                  { duration: before, ...clear },
                  { duration: rise, tweenEasing: 1, ...clear },
                  { duration: fall, tweenEasing: -1 },
                  clear,
                ],
              };
            }),
          },
        ],
      },
    ],
  };
  // The same place as in the sheet, doubled: beside a body 148 wide the star is drawn at 152 and
  // cut out at 304. Change both together.
  const star = { name: "star", x: wide + FINE * GAP, y: 0, width: FINE * STAR, height: FINE * STAR };
  return { skeleton, atlas: { SubTexture: [{ name: "body", x: 0, y: 0, width: wide, height: high }, star] } };
}

/** As Spine exports it. */
export function spine({ width, height, stars, base }: Starry) {
  const [wide, high] = finely(width, height);
  const names = stars.map((_, i) => `star${i}`);
  // The first and last angles are equal, which closes the loop.
  const sway = [{ angle: -4 }, { time: SECONDS / 2, angle: 4 }, { time: SECONDS, angle: -4 }];
  const smoothly = { curve: 0.3, c2: 0, c3: 0.7, c4: 1 };
  const skeleton = {
    skeleton: { spine: "3.8.99", x: -wide / 2, y: -high / 2, width: wide, height: high },
    bones: [
      { name: "root" },
      { name: "body", parent: "root" },
      ...stars.map(([x, y], i) => {
        const [left, up] = finely(x, y);
        // Spine's y points upwards like that of the stars, so nothing is turned round. As children
        // of the body, the stars sway with it.
        return { name: names[i], parent: "body", x: left, y: up };
      }),
    ],
    slots: [
      { name: "body", bone: "body", attachment: "body" },
      ...names.map((name) => ({ name, bone: name })),
    ],
    skins: [
      {
        name: "default",
        attachments: {
          body: { body: { width: wide, height: high } },
          ...Object.fromEntries(
            names.map((name) => [name, { star: { width: FINE * STAR, height: FINE * STAR } }]),
          ),
        },
      },
    ],
    animations: {
      shine: {
        bones: base === "sways" ? { body: { rotate: sway.map((key) => ({ ...key, ...smoothly })) } } : {},
        slots: Object.fromEntries(
          names.map((name, i) => {
            // Spine takes times in seconds, so these go in as they are. The slots of the stars
            // start without an attachment and show one only between start and end.
            const { start, middle, end } = flash(i, names.length);
            return [
              name,
              {
                attachment: [
                  { time: start, name: "star" },
                  { time: end, name: null },
                ],
                color: [
                  { time: start, color: "ffffff00", ...smoothly },
                  { time: middle, color: "ffffffff", ...smoothly },
                  { time: end, color: "ffffff00" },
                ],
              },
            ];
          }),
        ),
      },
    },
  };
  const region = (name: string, x: number, size: readonly number[]) =>
    [
      name,
      "  rotate: false",
      `  xy: ${x}, 0`,
      `  size: ${size.join(", ")}`,
      `  orig: ${size.join(", ")}`,
    ].join("\n");
  // The regions must lie within this size: with a body 148 wide the star ends at 368, and a body
  // 158 high ends at 316.
  const atlas = [
    ...["figure.png", "size: 384,320", "format: RGBA8888", "filter: Linear,Linear", "repeat: none"],
    region("body", 0, [wide, high]),
    region("star", wide + FINE * GAP, [FINE * STAR, FINE * STAR]),
  ].join("\n");
  return { skeleton, atlas };
}
