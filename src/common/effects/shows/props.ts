import type { Movement } from "../../../core/widgets/Skeleton";
import { type PictureName, type Point, tween } from "../../../engine";
import { EMagicFid } from "../../../wire/items";
import type { ThrownFid } from "../../game/thrownProps";
import { fade, flicker, fly, pop, shake, sway } from "./moves";
import { flash, petal, splinter } from "./pieces";
import { type Move, type Part, part, type Show } from "./Show";

/** How a thrown thing comes to whom it is thrown at. All points are counted from where it arrives. */
export interface Flight {
  path: readonly [Point, Point, Point];
  isStraight: boolean;
  /** On which side of the head there is room: 1 at the right, -1 at the left. */
  inwards: 1 | -1;
}

interface Prop {
  picture: PictureName;
  /** How long it flies, and what is seen for how long afterwards. */
  flight: number;
  stay: number;
  /** From the middle of the head to where it arrives. */
  aim: Point;
  /** How far below that it is seen, if that is further than usual. */
  below?: number;
  /** Degrees that it turns on its way. */
  turn?: number;
  /** Whether it is mirrored when it flies to the left. */
  looksAhead?: true;
  /** So many come, one after the other, to places around the aim. */
  times?: number;
  pause?: number;
  places?: readonly Point[];
  /** When the head trembles, counted from the first arrival. */
  hurts?: readonly number[];
  /** What is seen from the first arrival on. */
  arrival(at: number, end: number, flight: Flight): Part[];
}

const PAUSE = 0.2;
const TEN = 10;
/** When each of ten arrives, counted from the first. */
const arrivals = (pause = PAUSE) => Array.from({ length: TEN }, (_, k) => k * pause);

const heart = (x: number, y: number, dx: number, dy: number, at: number, scale: number): Part =>
  part(
    "props/heart",
    { x, y, scale: 0, angle: dx / 4 },
    [at, 0.16, { scale }, "backOut"],
    [at, 1.1, { x: x + dx, y: y + dy }, "quadOut"],
    [at + 0.7, 0.4, { opacity: 0 }],
  );

const petals = (at: number) => [
  petal(-60, 90, -30, -90, 200, at + 0.1),
  petal(50, 96, 26, -80, -220, at + 0.16),
  petal(-20, 110, -14, -90, 240, at + 0.4),
  petal(28, 104, 18, -86, -180, at + 0.6),
  petal(-70, 74, -10, -70, 200, at + 0.8),
];

const sparks = (at: number) => [
  splinter(0, 40, -96, 60, at, 0.9),
  splinter(0, 40, 80, 76, at),
  splinter(0, 40, -80, -50, at, 0.8),
  splinter(0, 40, 76, -40, at, 0.8),
  splinter(0, 40, 0, 110, at, 0.7),
];

/** An egg that has burst, and slides down a little. */
const splash = (x: number, y: number, at: number, scale: number, end: number): Part => ({
  pictures: ["props/egg-1", "props/egg-2", "props/egg-3"],
  begin: { x, y, scale: 0.8 * scale },
  moves: [
    flicker(at, 0.12),
    [at, 0.1, { scale: 1.12 * scale }, "quadOut"],
    [at + 0.1, 0.1, { scale }, "quadOut"],
    [at + 0.4, 1.8, { y: y - 18 }, "sineInOut"],
    fade(end),
  ],
});

const cheer = (x: number, y: number, at: number): Part =>
  part(
    "props/word-like",
    { x, y, scale: 0 },
    [at, 0.14, { scale: 0.9 }, "backOut"],
    [at, 1.1, { y: y + 60 }, "quadOut"],
    [at + 0.7, 0.4, { opacity: 0 }],
  );

/** A piece of the brick that jumps off and falls. */
const stone = (dx: number, dy: number, at: number, turn: number, scale = 1): Part =>
  part(
    "props/rubble",
    { y: 40, scale: 0 },
    [at, 0.04, { scale }],
    [at, 0.28, { x: 0.6 * dx, y: 40 + dy, angle: 0.4 * turn }, "quadOut"],
    [at + 0.28, 0.4, { x: dx, y: -90, angle: turn }, "quadIn"],
    [at + 0.56, 0.12, { opacity: 0 }],
  );

const dust = (x: number, dx: number, at: number): Part =>
  part(
    "effects/dust",
    { x, y: 36, scale: 0.4, opacity: 0 },
    [at, 0.03, { opacity: 255 }],
    [at, 0.4, { x: x + dx, y: 54, scale: 1.1 }, "quadOut"],
    [at + 0.16, 0.3, { opacity: 0 }],
  );

const crack = (at: number, scale: number, end: number): Part =>
  part(
    "props/crack",
    { x: 10, y: 30, scale: 0.85 * scale, opacity: 0 },
    [at, 0.03, { opacity: 255 }],
    [at, 0.08, { scale }, "quadOut"],
    fade(end),
  );

const ROUND_SECONDS = 1.1;

/** Goes round the head, `from` 0 to 1 on the way. */
const circle =
  (at: number, end: number, from: number): Movement =>
  (node) =>
    tween(node)
      .delay(at)
      .to(
        end - at,
        {},
        {
          onUpdate: (_, done) => {
            const turn = 2 * Math.PI * (from + (done * (end - at)) / ROUND_SECONDS);
            node.setPosition(58 * Math.cos(turn), 92 + 15 * Math.sin(turn));
          },
        },
      );

/** What a brick leaves: a bump, and stars that go round it. */
const dizziness = (at: number, end: number, scale: number, ...moves: Part["moves"]): Part[] => [
  part(
    "props/bump",
    { x: 10, y: 74, scale: 0, anchorY: 0.08 },
    [at, 0.3, { scale }, "backOut"],
    ...moves,
    fade(end),
  ),
  ...[0, 1 / 3, 2 / 3].map((from) =>
    part(
      "effects/spark",
      { scale: 0 },
      circle(at + 0.1, end, from),
      [at + 0.1, 0.2, { scale: 0.85 }, "backOut"],
      [end - 0.2, 0.2, { scale: 0 }],
    ),
  ),
];

const flower: Prop = {
  picture: "goods/flower",
  flight: 0.5,
  stay: 2.5,
  aim: { x: -15, y: -40 },
  arrival: (at, end) => [
    flash(at, 0.9, { y: 40 }),
    ...petals(at),
    part(
      "goods/flower",
      { y: 20, scale: 0.9, opacity: 0 },
      [at, 0, { opacity: 255 }],
      [at, 0.26, { y: 42, scale: 1.5 }, "backOut"],
      sway(at + 0.3, 1.6, { angle: 8 }, 0.4),
      [end - 0.3, 0.3, { scale: 1.2, opacity: 0 }, "quadIn"],
    ),
    heart(-50, 60, -34, 90, at + 0.12, 0.8),
    heart(46, 70, 30, 84, at + 0.22, 0.7),
    heart(-20, 90, -10, 96, at + 0.4, 0.9),
    heart(30, 30, 44, 70, at + 0.6, 0.6),
  ],
};

const flowers: Prop = {
  ...flower,
  aim: { x: -10, y: -15 },
  times: TEN,
  arrival: (at, end) => [
    flash(at, 1.3, { y: 10 }),
    ...petals(at),
    part(
      "props/bouquet",
      { y: -10, scale: 0.3, opacity: 0 },
      [at, 0, { opacity: 255 }],
      // It grows with every flower.
      ...arrivals().flatMap((later, k): Move[] => [
        [at + later, 0.07, { scale: 0.62 + 0.046 * k }, "quadOut"],
        [at + later + 0.07, 0.1, { scale: 0.55 + 0.046 * k }, "sineInOut"],
      ]),
      sway(at + 0.4, 1.6, { angle: 6 }, 0.4),
      [end - 0.3, 0.3, { scale: 0.8, opacity: 0 }, "quadIn"],
    ),
    heart(-80, 60, -40, 90, at, 1),
    heart(76, 60, 20, 96, at + 0.05, 0.9),
    heart(-30, 110, -16, 80, at + 0.36, 0.8),
    heart(40, 110, 16, 70, at + 0.42, 1),
    heart(-70, 20, -40, 90, at + 0.82, 0.7),
    heart(70, 10, 24, 110, at + 0.88, 0.8),
    heart(-10, 100, 10, 90, at + 1.28, 1),
  ],
};

/** A thumb turns about its wrist. */
const thumb = (at: number, end: number, scale: number, seconds: number): Part =>
  part(
    "goods/like",
    { y: 20, scale: 0.8, opacity: 0, anchorX: 0.4, anchorY: 0.1 },
    [at, 0, { opacity: 255 }],
    [at, 0.22, { scale }, "backOut"],
    sway(at + 0.3, seconds, { angle: 14 }, 0.15),
    fade(end),
  );

const like: Prop = {
  picture: "goods/like",
  flight: 0.5,
  stay: 2.5,
  aim: { x: -10, y: -33 },
  arrival: (at, end, { inwards }) => [
    flash(at, 1.1, { y: 34 }),
    thumb(at, end, 1.35, 0.9),
    part(
      "props/word-like",
      { x: 102 * inwards, y: 84, scale: 0, angle: -10 * inwards },
      ...pop(at + 0.18),
      fade(end),
    ),
    ...sparks(at),
  ],
};

const likes: Prop = {
  ...like,
  aim: { x: 5, y: -33 },
  times: TEN,
  arrival: (at, end, { inwards }) => [
    flash(at, 1.4, { y: 34 }),
    thumb(at, end, 1.7, 1.8),
    cheer(100 * inwards, 60, at),
    cheer(20 * inwards, 110, at + 0.4),
    cheer(120 * inwards, 10, at + 0.9),
    cheer(60 * inwards, 90, at + 1.4),
    ...[0, 0.4, 0.9, 1.4].flatMap((later) => sparks(at + later)),
  ],
};

const egg: Prop = {
  picture: "goods/egg",
  flight: 0.4,
  stay: 2.5,
  aim: { x: -15, y: -20 },
  turn: -540,
  hurts: [0],
  arrival: (at, end) => [splash(12, 16, at, 0.9, end)],
};

/** The last one hits the middle. */
const SPLASHES: readonly Point[] = [
  { x: -34, y: 44 },
  { x: 44, y: 34 },
  { x: -28, y: -24 },
  { x: 40, y: -34 },
  { x: 6, y: 56 },
  { x: -52, y: 8 },
  { x: 58, y: 4 },
  { x: 4, y: -48 },
  { x: -20, y: 20 },
  { x: 8, y: 10 },
];

const eggs: Prop = {
  ...egg,
  aim: { x: -10, y: -20 },
  times: TEN,
  places: SPLASHES,
  hurts: [0, 0.8, 1.8],
  arrival: (at, end) =>
    SPLASHES.map(({ x, y }, k) =>
      splash(x, y, at + k * PAUSE, k === TEN - 1 ? 1 : 0.66 + 0.04 * (k % 3), end),
    ),
};

/** A brick lies still on the head for a moment before it breaks. */
const STILL_SECONDS = 0.1;

const brick: Prop = {
  picture: "goods/brick",
  flight: 0.4,
  stay: 2,
  aim: { x: -10, y: -30 },
  turn: -480,
  hurts: [STILL_SECONDS],
  arrival: (at, end) => {
    const hit = at + STILL_SECONDS;
    return [
      flash(hit, 0.9, { y: 36 }),
      part(
        "goods/brick",
        { angle: -480, opacity: 0 },
        [at, 0, { opacity: 255 }],
        [at, 0.06, { scaleX: 1.16, scaleY: 0.86 }, "quadOut"],
        [hit + 0.03, 0, { opacity: 0 }],
      ),
      crack(hit + 0.1, 0.86, end),
      dust(-20, -40, hit),
      dust(40, 34, hit + 0.02),
      stone(-90, 60, hit, 240),
      stone(70, 70, hit, -260, 0.9),
      stone(-34, 96, hit + 0.02, 200, 0.7),
      stone(34, 90, hit + 0.02, -200, 0.8),
      ...dizziness(hit + 0.3, end, 0.8, sway(hit + 0.7, 0.8, { scale: 0.07 }, 0.2)),
    ];
  },
};

const BRICK_PAUSE = 0.23;
/** When the head has had enough, and one more comes all the same. */
const BUMP = 2.5;
const LAST_BRICK = 3.1;

const bricks: Prop = {
  ...brick,
  stay: 4,
  times: TEN,
  pause: BRICK_PAUSE,
  hurts: [0.1, 0.7, 1.3, 1.9, LAST_BRICK],
  arrival: (at, end) => [
    crack(at + 0.1, 0.95, end),
    ...arrivals(BRICK_PAUSE).flatMap((later, k) => {
      const side = k % 2 ? 1 : -1;
      const hit = at + later;
      return [
        dust(0, 50 * side, hit),
        stone(-84 * side, 60, hit, 240 * side),
        stone(42 * side, 92, hit, -200 * side, 0.8),
      ];
    }),
    ...dizziness(
      at + BUMP,
      end,
      1.1,
      [at + LAST_BRICK, 0.06, { scaleX: 1.4, scaleY: 0.6 }, "quadOut"],
      [at + LAST_BRICK + 0.06, 0.3, { scaleX: 1.1, scaleY: 1.1 }, "backOut"],
    ),
    part(
      "props/rubble",
      { x: 10, y: 330, scale: 1.2, opacity: 0 },
      [at + LAST_BRICK - 0.3, 0.08, { opacity: 255 }],
      [at + LAST_BRICK - 0.3, 0.3, { y: 130, angle: 200 }, "quadIn"],
      [at + LAST_BRICK, 0.5, { x: 110, angle: 520 }],
      [at + LAST_BRICK, 0.2, { y: 190 }, "quadOut"],
      [at + LAST_BRICK + 0.2, 0.3, { y: 20 }, "quadIn"],
      [at + LAST_BRICK + 0.36, 0.14, { opacity: 0 }],
    ),
  ],
};

/** Looks to the middle of the table. */
const crowing = (at: number, end: number, inwards: number): Part => ({
  pictures: [],
  begin: { scaleX: inwards },
  moves: [],
  parts: [
    part(
      "props/cock-crow",
      { x: -16, y: -62, scale: 0.7, opacity: 0, anchorY: 0.05 },
      [at, 0, { opacity: 255 }],
      [at, 0.2, { scale: 1 }, "backOut"],
      sway(at + 0.24, 0.9, { scaleY: 0.07 }, 0.1),
      fade(end),
    ),
    ...[at + 0.16, at + 0.54].map((call) =>
      part(
        "props/call",
        { x: 70, y: 70, scale: 0.4, opacity: 0 },
        [call, 0.06, { opacity: 255 }],
        [call, 0.26, { x: 84, scale: 0.8 }, "quadOut"],
        [call + 0.26, 0.12, { opacity: 0 }],
      ),
    ),
  ],
});

const cock: Prop = {
  picture: "props/cock",
  flight: 0.5,
  stay: 1.5,
  aim: { x: 0, y: -20 },
  below: 102,
  looksAhead: true,
  arrival: (at, end, { inwards }) => [
    flash(at, 1.1, { y: 20 }),
    crowing(at, end, inwards),
    part(
      "props/word-getup",
      { x: 6 * inwards, y: -58, scale: 0 },
      ...pop(at + 0.2),
      shake(at + 0.44),
      fade(end),
    ),
  ],
};

const props: Partial<Record<number, Prop>> = {
  [EMagicFid.eFid_Gd_Flower]: flower,
  [EMagicFid.eFid_Gd_FlowerX10]: flowers,
  [EMagicFid.eFid_Gd_Like]: like,
  [EMagicFid.eFid_Gd_LikeX10]: likes,
  [EMagicFid.eFid_Gd_Egg]: egg,
  [EMagicFid.eFid_Gd_EggX10]: eggs,
  [EMagicFid.eFid_Gd_Brick]: brick,
  [EMagicFid.eFid_Gd_BrickX10]: bricks,
  [EMagicFid.eFid_Gd_QCL]: cock,
} satisfies Record<ThrownFid, Prop>;

/** A thing that is thrown, by what the player takes for it; some are thrown ten at a time. */
export const propOf = (fid: number) => props[fid];

/** First what flies, then what becomes of it. */
export function propShow(prop: Prop, flight: Flight): Show {
  const { times = 1, pause = PAUSE, places = [] } = prop;
  const end = prop.flight + prop.stay;
  const flying = Array.from({ length: times }, (_, k) => onItsWay(prop, aimAt(flight, places[k]), k * pause));
  return { seconds: end, parts: [...flying, ...prop.arrival(prop.flight, end, flight)] };
}

/** When the head that is hit trembles. */
export const hurtsOf = ({ flight, hurts = [] }: Prop) => hurts.map((later) => flight + later);

function aimAt(flight: Flight, place: Point = { x: 0, y: 0 }): Flight {
  const [from, bend, to] = flight.path;
  return { ...flight, path: [from, bend, { x: to.x + place.x, y: to.y + place.y }] };
}

function onItsWay(prop: Prop, { path, isStraight }: Flight, at: number): Part {
  const { picture, flight: seconds, turn = 0, looksAhead } = prop;
  const [from, , to] = path;
  const side = looksAhead && from.x > to.x ? -1 : 1;
  const size = { scaleX: side, scaleY: 1 };
  const way: Part["moves"] = isStraight
    ? [[at, seconds, { ...to, ...size }, "sineOut"]]
    : [fly(at, seconds, path), [at, seconds, size, "expoInOut"]];
  return part(
    picture,
    { ...from, scaleX: side / 2, scaleY: 0.5, opacity: 0 },
    [at, 0.05, { opacity: 255 }],
    ...way,
    [at, seconds, { angle: turn }],
    [at + seconds, 0, { opacity: 0 }],
  );
}
