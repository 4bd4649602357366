/*
 * Turns Spine's skeleton and atlas texts into a rig, for files before version 4 and since. The
 * JSON is checked against its expected shape first, and without a valid skeleton there is no rig.
 * Names then become numbers: bones and slots by their places in their lists, pictures by their
 * places among the worn skin's attachments of a slot. Timelines go through tracksOf, which looks
 * up what they change in BONE_LINES or SLOT_LINES and leaves times and curves to toKeys.
 * Attachments meet the atlas in toPicture.
 */
import { type Check, isNumber, isText, listOf, mapOf, optional, parseJson, recordOf } from "../utils/json";
import { bent, type Key } from "./keys";
import { type Pose, shortestTurn } from "./Pose";
import { type Cut, cutPicture } from "./pictures";
import { type Movement, numberIn, type Picture, type Rig, type Slot, type Tint, type Track } from "./Rig";
import { readAtlas } from "./spineAtlas";

/**
 * The curve to the next key is "stepped", or has four numbers: as fractions of the way, also `curve` with `c2` to `c4`, or
 * since version 4 as time and value, four for each value of the key.
 */
interface Frame {
  /**
   * Left out, it means 0.
   */
  time?: number;
  curve?: string | number | number[];
  c2?: number;
  c3?: number;
  c4?: number;
}
interface BoneFrame extends Frame {
  x?: number;
  y?: number;
  value?: number;
  /** Until version 3. It turns the shorter way. */
  angle?: number;
}
interface SlotFrame extends Frame {
  /**
   * With null the slot shows nothing from then on.
   */
  name?: string | null;
  color?: string;
  value?: number;
}

/**
 * Its fields for place, turn and scale are optional here as in bones, so toPose takes either.
 */
interface Attachment {
  type?: string;
  path?: string;
  name?: string;
  x?: number;
  y?: number;
  rotation?: number;
  scaleX?: number;
  scaleY?: number;
  width?: number;
  height?: number;
}
/** By the names of their slots, and there by their own. */
type Attachments = Record<string, Record<string, Attachment>>;

interface Skeleton {
  skeleton?: { spine?: string; width?: number; height?: number };
  bones: {
    name: string;
    parent?: string;
    x?: number;
    y?: number;
    rotation?: number;
    scaleX?: number;
    scaleY?: number;
  }[];
  slots?: { name: string; bone: string; attachment?: string; color?: string }[];
  /** Until version 3.7 by their names. */
  skins?: { name: string; attachments?: Attachments }[] | Record<string, Attachments>;
  animations?: Record<
    string,
    {
      bones?: Record<string, Record<string, BoneFrame[]>>;
      slots?: Record<string, Record<string, SlotFrame[]>>;
    }
  >;
}

const number = optional(isNumber);
const text = optional(isText);
const either =
  <A, B>(first: Check<A>, second: Check<B>): Check<A | B> =>
  (value): value is A | B =>
    first(value) || second(value);
const isNull: Check<null> = (value): value is null => value === null;

const frame = {
  ...{ time: number, c2: number, c3: number, c4: number },
  curve: optional(either(either(isText, isNumber), listOf(isNumber))),
};
const isBoneFrame = recordOf<BoneFrame>({ ...frame, x: number, y: number, value: number, angle: number });
const isSlotFrame = recordOf<SlotFrame>({
  ...{ ...frame, name: optional(either(isText, isNull)), color: text, value: number },
});
const isAttachment = recordOf<Attachment>({
  ...{ type: text, path: text, name: text, x: number, y: number, rotation: number },
  ...{ scaleX: number, scaleY: number, width: number, height: number },
});
const areAttachments = mapOf(mapOf(isAttachment));
const isSkeleton = recordOf<Skeleton>({
  skeleton: optional(recordOf({ spine: text, width: number, height: number })),
  bones: listOf(
    recordOf<Skeleton["bones"][number]>({
      ...{
        name: isText,
        parent: text,
        x: number,
        y: number,
        rotation: number,
        scaleX: number,
        scaleY: number,
      },
    }),
  ),
  slots: optional(listOf(recordOf({ name: isText, bone: isText, attachment: text, color: text }))),
  skins: optional(
    either(listOf(recordOf({ name: isText, attachments: optional(areAttachments) })), mapOf(areAttachments)),
  ),
  animations: optional(
    mapOf(
      recordOf({
        bones: optional(mapOf(mapOf(listOf(isBoneFrame)))),
        slots: optional(mapOf(mapOf(listOf(isSlotFrame)))),
      }),
    ),
  ),
});

/** A figure by its skeleton and its atlas, in the pictures of its first skin. */
export function readSpine(skeletonText: string, atlasText: string, where: string): Rig | undefined {
  const skeleton = parseJson(skeletonText, isSkeleton, where);
  if (!skeleton) return undefined;
  const { skeleton: about = {}, bones, slots = [], animations = {} } = skeleton;
  const cuts = readAtlas(atlasText);
  const worn = attachmentsOf(skeleton);
  // "3.8.99" gives 3 and "4.1" gives 4. Without a version the comparison is with NaN and fails, so
  // the curves are read as fractions.
  const isAbsolute = Number.parseInt(about.spine ?? "", 10) >= 4;
  // The order of these names is the numbering of the pictures. It has to match the list of
  // `pictures` below, where unreadable ones stay as undefined so that the later ones keep their
  // numbers.
  const picturesIn = (slot: string) => Object.keys(worn[slot] ?? {});

  const toMovement = (animation: (typeof animations)[string]): Movement => {
    const boneTracks = Object.entries(animation.bones ?? {}).flatMap(([name, lines]) => {
      // Timelines of a bone that the skeleton does not have are dropped.
      const index = numberIn(bones, name);
      return index === undefined ? [] : tracksOf(lines, BONE_LINES, index, isAbsolute);
    });
    const slotTracks = Object.entries(animation.slots ?? {}).flatMap(([name, lines]) => {
      const index = numberIn(slots, name);
      if (index === undefined) return [];
      // A null or unknown name gives -1, which is no picture. The keys must stay until the next
      // one, since a value between two numbers would name no picture or a wrong one.
      const looks = (lines.attachment ?? []).map(({ time = 0, name: picture }): Key => {
        return { time, value: picturesIn(name).indexOf(picture ?? ""), way: "stays" };
      });
      // valueAt cannot take an empty list of keys, so without looks there is no track.
      const shown = looks.length > 0 ? [{ index, of: "shown" as const, keys: looks }] : [];
      return [...shown, ...tracksOf(lines, SLOT_LINES, index, isAbsolute)];
    });
    const keys = [...boneTracks, ...slotTracks].flatMap(({ keys }) => keys);
    // The movement lasts until its latest key in any track. The 0 keeps one without keys from
    // lasting -Infinity.
    return { seconds: Math.max(0, ...keys.map(({ time }) => time)), bones: boneTracks, slots: slotTracks };
  };

  return {
    width: about.width ?? 0,
    height: about.height ?? 0,
    bones: bones.map(({ parent, ...pose }) => ({ parent: numberIn(bones, parent), pose: toPose(pose) })),
    slots: slots.map(
      ({ name, bone, attachment = "", color }): Slot => ({
        bone: numberIn(bones, bone) ?? 0,
        tint: toTint(color),
        shown: picturesIn(name).indexOf(attachment),
        pictures: Object.entries(worn[name] ?? {}).map((entry) => toPicture(entry, cuts)),
      }),
    ),
    movements: Object.fromEntries(
      Object.entries(animations).map(([name, animation]) => [name, toMovement(animation)]),
    ),
  };
}

function attachmentsOf({ skins = [] }: Skeleton): Attachments {
  const all = Array.isArray(skins)
    ? skins.map(({ name, attachments = {} }) => [name, attachments] as const)
    : Object.entries(skins);
  // Takes the skin called "default" if there is one, otherwise the first, and without skins
  // nothing.
  return (all.find(([name]) => name === "default") ?? all[0])?.[1] ?? {};
}

/**
 * A scale that is left out is 1; with 0 the part would vanish.
 */
const toPose = ({ x = 0, y = 0, rotation = 0, scaleX = 1, scaleY = 1 }: Attachment): Pose => ({
  ...{ x, y, angle: rotation, scaleX, scaleY },
});

/** Only plain pictures; bodies that bend, paths and the like are left out. */
function toPicture([key, attachment]: [string, Attachment], cuts: Map<string, Cut>): Picture | undefined {
  // Each name falls back on the one before it: "shut" with the path "fist" is looked up as "fist",
  // "open" without either as "open".
  const { type = "region", name = key, path = name } = attachment;
  const cut = cuts.get(path);
  if (type !== "region" || !cut) return undefined;
  const { width = cut.whole.width, height = cut.whole.height } = attachment;
  const pose = toPose(attachment);
  // The attachment may be drawn at another size than the atlas has it: a width of 48 for a whole
  // of 24 doubles scaleX. The whole counts, not the trimmed region, because cutPicture works out
  // the rims inside this pose.
  pose.scaleX *= width / cut.whole.width;
  pose.scaleY *= height / cut.whole.height;
  return cutPicture(cut, pose);
}

/** "RRGGBBAA", or without the last two. */
function toTint(color = "FFFFFFFF"): Tint {
  // Past the end of a six-digit colour the slice is empty, and "FF" makes it opaque. "FFFFFF00"
  // has alpha 0.
  const part = (at: number) => Number.parseInt(color.slice(at, at + 2) || "FF", 16) / 255;
  return { red: part(0), green: part(2), blue: part(4), alpha: part(6) };
}

/** What a kind of timeline changes, in the order in which the curves of its keys stand. */
type Lines<F, Of> = Record<string, readonly (readonly [of: Of, read: (frame: F) => number])[]>;

/**
 * The place in a list picks the four curve numbers in toKeys, so y must stay second in
 * `translate`. Numbers left out are 0 for turns and shifts, but 1 for scales. `rotate` takes
 * `value` and falls back on the older `angle`.
 */
const BONE_LINES: Lines<BoneFrame, keyof Pose> = {
  rotate: [["angle", ({ angle = 0, value = angle }) => value]],
  translate: [
    ["x", ({ x = 0 }) => x],
    ["y", ({ y = 0 }) => y],
  ],
  translatex: [["x", ({ value = 0 }) => value]],
  translatey: [["y", ({ value = 0 }) => value]],
  scale: [
    ["scaleX", ({ x = 1 }) => x],
    ["scaleY", ({ y = 1 }) => y],
  ],
  scalex: [["scaleX", ({ value = 1 }) => value]],
  scaley: [["scaleY", ({ value = 1 }) => value]],
};

/**
 * Reads the whole colour again for each part, so that each gets a track with its own curve. In
 * `rgba` alpha is fourth, and its numbers start at 12.
 */
const tinted = (...parts: (keyof Tint)[]) =>
  parts.map((of) => [of, ({ color }: SlotFrame) => toTint(color)[of]] as const);
const SLOT_LINES: Lines<SlotFrame, keyof Tint> = {
  color: tinted("red", "green", "blue", "alpha"),
  rgba: tinted("red", "green", "blue", "alpha"),
  rgb: tinted("red", "green", "blue"),
  alpha: [["alpha", ({ value = 1 }) => value]],
};

/**
 * Splits each timeline into one track for each value it changes. Kinds that the table does not
 * know give none; among them is `attachment`, which toMovement reads itself. Empty timelines are
 * left out too.
 */
function tracksOf<F extends Frame, Of>(
  lines: Record<string, F[]>,
  known: Lines<F, Of>,
  index: number,
  isAbsolute: boolean,
): Track<Of>[] {
  return Object.entries(lines).flatMap(([name, frames]) =>
    (frames.length > 0 ? (known[name] ?? []) : []).map(([of, read], place) => {
      const values = frames.map(read);
      // This has to come before toKeys, which works out fractional curves from the distance
      // between neighbouring values.
      if (name === "rotate" && !isAbsolute) takeShortestWays(values);
      return { index, of, keys: toKeys(frames, values, isAbsolute ? place : undefined) };
    }),
  );
}

/**
 * Changes the list in place, each angle measured from the one already corrected before it. If the
 * step from 170 to -170 is a turn of 20, the second becomes 190, and the keys between them do not
 * swing back through 0.
 */
function takeShortestWays(angles: number[]) {
  for (let i = 1; i < angles.length; i++) {
    const last = angles[i - 1]!;
    angles[i] = last + shortestTurn(last, angles[i]!);
  }
}

/** `place` tells whose four numbers of an absolute curve are meant. */
function toKeys(frames: readonly Frame[], values: readonly number[], place: number | undefined): Key[] {
  const keys = frames.map(({ time = 0 }, i): Key => ({ time, value: values[i]! }));
  // One frame can give several keys, as bent cuts a longer curve into stretches.
  return keys.flatMap((key, i): Key[] => {
    const { curve, c2 = 0, c3 = 1, c4 = 1 } = frames[i]!;
    const next = keys[i + 1];
    if (curve === "stepped") return [{ ...key, way: "stays" }];
    // Between 0 at 0 seconds and 90 at 2 seconds, the fractions 1/3, 0, 2/3, 1/3 give the points
    // (2/3, 0) and (4/3, 30). The last key has no next one to bend towards and stays plain.
    if (typeof curve === "number" && next) return bent(key, next, [curve, c2, c3, c4]);
    if (!Array.isArray(curve) || !next) return [key];
    if (place === undefined) return bent(key, next, curve);
    // For `translate`, y has place 1 and takes the numbers 4 to 7. Where they are missing, the
    // points fall on the two keys themselves, which makes the way straight.
    const [x1 = key.time, y1 = key.value, x2 = next.time, y2 = next.value] = curve.slice(4 * place);
    return [
      {
        ...key,
        way: [
          [x1, y1],
          [x2, y2],
        ],
      },
    ];
  });
}
