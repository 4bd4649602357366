/*
 * Reads a DragonBones export, a skeleton and an atlas in JSON, into the Rig that lookAt draws
 * from. The checks built from recordOf describe the parts of both files that are used here, and
 * parseJson applies them before anything is converted. readDragonBones then turns names into
 * numbers, frames into seconds, and the file's downward y and clockwise degrees into upward y and
 * anticlockwise ones. Timelines become tracks of keys, one for each number that changes, with
 * easings and curves handed to bent.
 */
import type { Box } from "../../engine";
import { type Check, isNumber, isText, listOf, optional, parseJson, recordOf } from "../utils/json";
import { bent, type Key } from "./keys";
import { type Pose, shortestTurn } from "./Pose";
import { type Cut, cutPicture } from "./pictures";
import { type Movement, numberIn, type Picture, type Rig, type Slot, type Tint, type Track } from "./Rig";

/** y downwards, degrees clockwise. Where both axes are turned apart by half a turn, it is mirrored. */
interface Transform {
  x?: number;
  y?: number;
  skX?: number;
  skY?: number;
  scX?: number;
  scY?: number;
}

/** In percent. */
interface Color {
  rM?: number;
  gM?: number;
  bM?: number;
  aM?: number;
}

/** Lasts for `duration` frames; with neither an easing nor a curve it jumps to the next. */
interface Frame {
  /**
   * Counts as 1 when it is missing.
   */
  duration?: number;
  /** From -1, slow at first, to 1, slow at last. */
  tweenEasing?: number | null;
  curve?: number[];
}

/**
 * For a move x and y are distances and 0 when missing; for a scale they are factors and 1 when
 * missing.
 */
interface BoneFrame extends Frame {
  x?: number;
  y?: number;
  rotate?: number;
  /** How many times it turns that way; 0 takes the shorter one. */
  clockwise?: number;
}

interface BoneTimeline {
  name: string;
  translateFrame?: BoneFrame[];
  rotateFrame?: BoneFrame[];
  scaleFrame?: BoneFrame[];
}

interface SlotTimeline {
  name: string;
  displayFrame?: (Frame & { value?: number })[];
  colorFrame?: (Frame & { value?: Color })[];
}

interface Display {
  name: string;
  /**
   * The picture's name in the atlas, where it differs from the display's own.
   */
  path?: string;
  transform?: Transform;
}

interface Armature {
  /**
   * Goes before the skeleton's rate.
   */
  frameRate?: number;
  aabb?: { width: number; height: number };
  bone: { name: string; parent?: string; transform?: Transform }[];
  slot: { name: string; parent: string; displayIndex?: number; color?: Color }[];
  /**
   * Only the first skin is read.
   */
  skin: { slot: { name: string; display: Display[] }[] }[];
  animation: { name: string; duration: number; bone?: BoneTimeline[]; slot?: SlotTimeline[] }[];
}

interface Skeleton {
  frameRate: number;
  armature: Armature[];
}

interface SubTexture extends Box {
  name: string;
  /** The picture from which clear rims were cut: how much it reaches out to the left and the top is below 0. */
  frameX?: number;
  frameY?: number;
  frameWidth?: number;
  frameHeight?: number;
}
interface Atlas {
  SubTexture: SubTexture[];
}

/**
 * For fields that may be missing; their defaults are filled in where they are read.
 */
const number = optional(isNumber);
const isTransform = optional(
  recordOf<Transform>({ x: number, y: number, skX: number, skY: number, scX: number, scY: number }),
);
const isColor = optional(recordOf<Color>({ rM: number, gM: number, bM: number, aM: number }));
/**
 * A file may say null for no easing, which toKeys treats like a missing one.
 */
const isEasing: Check<number | null | undefined> = (value): value is number | null | undefined =>
  value === null || number(value);
const frame = { duration: number, tweenEasing: isEasing, curve: optional(listOf(isNumber)) };
const isBoneFrames = optional(
  listOf(recordOf<BoneFrame>({ ...frame, x: number, y: number, rotate: number, clockwise: number })),
);
const isBoneTimeline = recordOf<BoneTimeline>({
  name: isText,
  translateFrame: isBoneFrames,
  rotateFrame: isBoneFrames,
  scaleFrame: isBoneFrames,
});
const isSlotTimeline = recordOf<SlotTimeline>({
  name: isText,
  displayFrame: optional(listOf(recordOf({ ...frame, value: number }))),
  colorFrame: optional(listOf(recordOf({ ...frame, value: isColor }))),
});
const isDisplay = recordOf<Display>({ name: isText, path: optional(isText), transform: isTransform });
const isArmature = recordOf<Armature>({
  frameRate: number,
  aabb: optional(recordOf({ width: isNumber, height: isNumber })),
  bone: listOf(recordOf({ name: isText, parent: optional(isText), transform: isTransform })),
  slot: listOf(recordOf({ name: isText, parent: isText, displayIndex: number, color: isColor })),
  skin: listOf(recordOf({ slot: listOf(recordOf({ name: isText, display: listOf(isDisplay) })) })),
  animation: listOf(
    recordOf({
      name: isText,
      duration: isNumber,
      bone: optional(listOf(isBoneTimeline)),
      slot: optional(listOf(isSlotTimeline)),
    }),
  ),
});

const isSkeleton = recordOf<Skeleton>({ frameRate: isNumber, armature: listOf(isArmature) });
const isAtlas = recordOf<Atlas>({
  SubTexture: listOf(
    recordOf<SubTexture>({
      ...{ name: isText, x: isNumber, y: isNumber, width: isNumber, height: isNumber },
      ...{ frameX: number, frameY: number, frameWidth: number, frameHeight: number },
    }),
  ),
});

/** The first figure of an export, by its skeleton and its atlas. */
export function readDragonBones(skeletonText: string, atlasText: string, where: string): Rig | undefined {
  const skeleton = parseJson(skeletonText, isSkeleton, where);
  const atlas = parseJson(atlasText, isAtlas, where);
  const armature = skeleton?.armature[0];
  // Without a figure or an atlas there is nothing to draw, and the caller gets undefined.
  if (!armature || !atlas) return undefined;
  const { aabb, bone, slot, skin, animation } = armature;
  const slots = slot.map(({ name, parent, displayIndex = 0, color }): Slot => {
    // Slots and their displays are listed apart and belong together by name. A display whose
    // picture isn't found stays in the list as undefined, since displayIndex and the keys count by
    // position.
    const displays = skin[0]?.slot.find((other) => other.name === name)?.display ?? [];
    return {
      bone: numberIn(bone, parent) ?? 0,
      tint: toTint(color),
      shown: displayIndex,
      pictures: displays.map((display) => toPicture(display, atlas)),
    };
  });
  const rate = armature.frameRate ?? skeleton.frameRate;
  const movements = animation.map(({ name, duration, ...lines }): [string, Movement] => [
    name,
    {
      seconds: duration / rate,
      bones: (lines.bone ?? []).flatMap((line) => boneTracks(line, numberIn(bone, line.name), rate)),
      slots: (lines.slot ?? []).flatMap((line) => slotTracks(line, numberIn(slot, line.name), rate)),
    },
  ]);
  // The bones keep the file's order. lookAt places them in one pass, so a bone has to come after
  // the one that carries it.
  return {
    width: aabb?.width ?? 0,
    height: aabb?.height ?? 0,
    bones: bone.map(({ parent, transform }) => ({ parent: numberIn(bone, parent), pose: toPose(transform) })),
    slots,
    movements: Object.fromEntries(movements),
  };
}

function toPicture({ name, path = name, transform }: Display, { SubTexture }: Atlas): Picture | undefined {
  const found = SubTexture.find((other) => other.name === path);
  if (!found) return undefined;
  const { x, y, width, height } = found;
  const { frameX = 0, frameY = 0, frameWidth = width, frameHeight = height } = found;
  // Tells how much was cut off at the left and the bottom. Of a whole 50 high with frameY -4 and
  // 40 left, 4 are missing at the top and 50 - 4 - 40 = 6 at the bottom.
  const cut: Cut = {
    region: { x, y, width, height },
    whole: { width: frameWidth, height: frameHeight },
    left: -frameX,
    bottom: frameHeight + frameY - height,
  };
  return cutPicture(cut, toPose(transform));
}

/**
 * A missing skX follows skY, which means a plain turn without mirroring.
 */
function toPose({ x = 0, y = 0, skY = 0, skX = skY, scX = 1, scY = 1 }: Transform = {}): Pose {
  // The cosine is below 0 when the axes are more than a quarter turn off, so 180 and -180 both
  // count as mirrored.
  const isMirrored = Math.cos(((skX - skY) * Math.PI) / 180) < 0;
  // The `|| 0` makes a plain 0 of -0.
  return { x, y: -y || 0, angle: -skY || 0, scaleX: scX, scaleY: isMirrored ? -scY : scY };
}

const toTint = ({ rM = 100, gM = 100, bM = 100, aM = 100 }: Color = {}): Tint => ({
  red: rM / 100,
  green: gM / 100,
  blue: bM / 100,
  alpha: aM / 100,
});

/**
 * The values are changes from the rest pose, as lookAt adds moves and turns and multiplies scales.
 * Timelines of a bone that isn't listed are dropped.
 */
function boneTracks(line: BoneTimeline, index: number | undefined, rate: number): Track<keyof Pose>[] {
  if (index === undefined) return [];
  const { translateFrame: moves = [], rotateFrame: turns = [], scaleFrame: scales = [] } = line;
  // Worked out for the whole line first, because each angle depends on the one before.
  const angles = anglesOf(turns);
  const tracks: Track<keyof Pose>[] = [
    { index, of: "x", keys: toKeys(moves, rate, ({ x = 0 }) => x) },
    { index, of: "y", keys: toKeys(moves, rate, ({ y = 0 }) => -y) },
    { index, of: "angle", keys: toKeys(turns, rate, (_, i) => angles[i]!) },
    { index, of: "scaleX", keys: toKeys(scales, rate, ({ x = 1 }) => x) },
    { index, of: "scaleY", keys: toKeys(scales, rate, ({ y = 1 }) => y) },
  ];
  // A kind without frames makes no track, and the bone keeps its rest there.
  return tracks.filter(({ keys }) => keys.length > 0);
}

/**
 * Unlike those of bones, these values replace what the slot has at rest, so a missing one stands
 * for the first picture or the full colour.
 */
function slotTracks(line: SlotTimeline, index: number | undefined, rate: number) {
  if (index === undefined) return [];
  const { displayFrame: looks = [], colorFrame: colors = [] } = line;
  // The number of a picture can't pass through values in between: 0.5 would find no picture. So
  // each key holds until the next, whatever easing the frame names.
  const shown = toKeys(looks, rate, ({ value = 0 }) => value).map((key) => ({
    ...key,
    way: "stays" as const,
  }));
  const tints = (["red", "green", "blue", "alpha"] as const).map((of) => ({
    ...{ index, of, keys: toKeys(colors, rate, ({ value }) => toTint(value)[of]) },
  }));
  return [{ index, of: "shown" as const, keys: shown }, ...tints].filter(({ keys }) => keys.length > 0);
}

/** Anticlockwise, each by as many turns from the one before as the editor says. */
function anglesOf(turns: readonly BoneFrame[]): number[] {
  // `last` is the angle reached so far and may go beyond a full turn. `rounds` comes from the
  // frame before, which rules the way to this one.
  let [last, rounds] = [0, 0];
  return turns.map(({ rotate = 0, clockwise = 0 }, i) => {
    // After rotate 170 comes -170: the way from -170 to 170 is -20, which gives -190 and no swing
    // back through 340 degrees.
    const shortest = shortestTurn(last, -rotate);
    const isThatWay = rounds > 0 ? shortest <= 0 : shortest >= 0;
    // The first round is used up by the way itself if that leads in the wanted direction. From 0
    // to rotate -90 with clockwise 1, the shorter way is +90, the wrong one, so a full round comes
    // off: 90 - 360 = -270.
    const more = rounds === 0 ? 0 : rounds - (isThatWay ? Math.sign(rounds) : 0);
    last = i === 0 ? -rotate : last + shortest - 360 * more;
    // Set only now, as it holds for the way to the next frame.
    rounds = clockwise;
    return last;
  });
}

/**
 * Adds up the durations to the time at which each frame begins, then decides how each key leads to
 * the next. At 10 frames a second, two frames of 10 begin at 0 and 1.
 */
function toKeys<F extends Frame>(frames: readonly F[], rate: number, read: (frame: F, i: number) => number) {
  let passed = 0;
  const keys = frames.map((frame, i): Key => {
    const time = passed / rate;
    passed += frame.duration ?? 1;
    return { time, value: read(frame, i) };
  });
  // A flatMap, because bent may give several keys for one frame.
  return keys.flatMap((key, i): Key[] => {
    const { tweenEasing, curve } = frames[i]!;
    const next = keys[i + 1];
    // A curve goes before an easing. The last frame has no next key to bend towards.
    if (curve && next) return bent(key, next, curve);
    if (typeof tweenEasing !== "number") return [{ ...key, way: "stays" }];
    // An easing of 0 is an even change and needs no bending.
    return tweenEasing && next ? bent(key, next, easing(tweenEasing)) : [key];
  });
}

/** From 1 to 2 it is slow at both ends. */
function easing(strength: number): number[] {
  // Heights of a curve's two handles, which stand at a third and two thirds of the time. -1 gives
  // 0 and 1/3, a slow start; 1 gives 2/3 and 1, a slow end; 2 gives 0 and 1, slow at both.
  const [first, second] = strength > 1 ? [2 - strength, 1 + strength] : [1 + strength, 2 + strength];
  return [1 / 3, first / 3, 2 / 3, second / 3];
}
