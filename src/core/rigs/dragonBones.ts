import type { Box } from "../../engine";
import { type Check, isNumber, isText, listOf, optional, recordOf } from "../utils/json";
import type { Key, Movement, Pose, Rig, Track } from "./Rig";

/** y downwards, degrees clockwise. */
interface Transform {
  x?: number;
  y?: number;
  skY?: number;
  scX?: number;
  scY?: number;
}

/** Lasts for `duration` frames; without an easing it jumps to the next. */
interface Frame {
  duration?: number;
  tweenEasing?: number | null;
  x?: number;
  y?: number;
  rotate?: number;
}

interface BoneTimeline {
  name: string;
  translateFrame?: Frame[];
  rotateFrame?: Frame[];
  scaleFrame?: Frame[];
}

interface Armature {
  frameRate?: number;
  aabb?: { width: number; height: number };
  bone: { name: string; parent?: string; transform?: Transform }[];
  slot: { name: string; parent: string }[];
  skin: { slot: { name: string; display: { name: string; transform?: Transform }[] }[] }[];
  animation: { name: string; duration: number; bone?: BoneTimeline[] }[];
}

/** The skeleton and the atlas, as the editor exports them. */
export interface Skeleton {
  frameRate: number;
  armature: Armature[];
}
export interface Atlas {
  SubTexture: (Box & { name: string })[];
}

const number = optional(isNumber);
const isTransform = optional(
  recordOf<Transform>({ x: number, y: number, skY: number, scX: number, scY: number }),
);
const isEasing: Check<number | null | undefined> = (value): value is number | null | undefined =>
  value === null || number(value);
const isFrames = optional(
  listOf(recordOf<Frame>({ duration: number, tweenEasing: isEasing, x: number, y: number, rotate: number })),
);
const isTimeline = recordOf<BoneTimeline>({
  name: isText,
  translateFrame: isFrames,
  rotateFrame: isFrames,
  scaleFrame: isFrames,
});
const isDisplay = recordOf({ name: isText, transform: isTransform });
const isArmature = recordOf<Armature>({
  frameRate: number,
  aabb: optional(recordOf({ width: isNumber, height: isNumber })),
  bone: listOf(recordOf({ name: isText, parent: optional(isText), transform: isTransform })),
  slot: listOf(recordOf({ name: isText, parent: isText })),
  skin: listOf(recordOf({ slot: listOf(recordOf({ name: isText, display: listOf(isDisplay) })) })),
  animation: listOf(recordOf({ name: isText, duration: isNumber, bone: optional(listOf(isTimeline)) })),
});

export const isSkeleton = recordOf<Skeleton>({ frameRate: isNumber, armature: listOf(isArmature) });
export const isAtlas = recordOf<Atlas>({
  SubTexture: listOf(recordOf({ name: isText, x: isNumber, y: isNumber, width: isNumber, height: isNumber })),
});

/** The first figure of an export, with the first picture of each slot. */
export function toRig({ frameRate, armature: [armature] }: Skeleton, { SubTexture }: Atlas): Rig | undefined {
  if (!armature) return undefined;
  const { aabb, bone, slot, skin, animation } = armature;
  const boneOf = (name: string | undefined) => {
    const index = bone.findIndex((other) => other.name === name);
    return index < 0 ? undefined : index;
  };
  const parts = slot.flatMap(({ name, parent }) => {
    const display = skin[0]?.slot.find((other) => other.name === name)?.display[0];
    const region = SubTexture.find((other) => other.name === display?.name);
    return region ? [{ bone: boneOf(parent) ?? 0, pose: toPose(display?.transform), region }] : [];
  });
  const rate = armature.frameRate ?? frameRate;
  return {
    width: aabb?.width ?? 0,
    height: aabb?.height ?? 0,
    bones: bone.map(({ parent, transform }) => ({ parent: boneOf(parent), pose: toPose(transform) })),
    parts,
    movements: Object.fromEntries(
      animation.map(({ name, duration, bone = [] }): [string, Movement] => [
        name,
        { seconds: duration / rate, tracks: bone.flatMap((line) => toTracks(line, boneOf(line.name), rate)) },
      ]),
    ),
  };
}

const toPose = ({ x = 0, y = 0, skY = 0, scX = 1, scY = 1 }: Transform = {}): Pose => ({
  x,
  y: -y || 0,
  angle: -skY || 0,
  scaleX: scX,
  scaleY: scY,
});

function toTracks(line: BoneTimeline, bone: number | undefined, rate: number): Track[] {
  if (bone === undefined) return [];
  const { translateFrame: moves = [], rotateFrame: turns = [], scaleFrame: scales = [] } = line;
  const track = (of: keyof Pose, frames: Frame[], read: (frame: Frame) => number) =>
    frames.length > 0 ? [{ bone, of, keys: toKeys(frames, rate, read) }] : [];
  return [
    ...track("x", moves, ({ x = 0 }) => x),
    ...track("y", moves, ({ y = 0 }) => -y),
    ...track("angle", turns, ({ rotate = 0 }) => -rotate),
    ...track("scaleX", scales, ({ x = 1 }) => x),
    ...track("scaleY", scales, ({ y = 1 }) => y),
  ];
}

function toKeys(frames: readonly Frame[], rate: number, read: (frame: Frame) => number): Key[] {
  let passed = 0;
  return frames.map((frame) => {
    const time = passed / rate;
    passed += frame.duration ?? 1;
    return { time, value: read(frame), holds: typeof frame.tweenEasing !== "number" };
  });
}
