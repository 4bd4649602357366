import type { Box } from "../../engine";
import { type Key, valueAt } from "./keys";
import { type Matrix, matrixOf, on, type Pose, poseOf } from "./Pose";

interface Bone {
  /** The number of the bone that carries this one, which comes before it. */
  parent: number | undefined;
  pose: Pose;
}

/** Factors from 0 to 1, laid over a picture. */
export interface Tint {
  red: number;
  green: number;
  blue: number;
  alpha: number;
}

/** A place on a bone, where one of several pictures shows. */
export interface Slot {
  bone: number;
  tint: Tint;
  /** The number of the picture that shows at rest, or -1. */
  shown: number;
  /** Nothing where a file has none of a kind that can be shown. */
  pictures: readonly (Picture | undefined)[];
}

/** A part of the figure's one file, from its top left. */
export interface Picture {
  pose: Pose;
  region: Box;
}

/** How one number changes: of a bone scales by a factor and all others by a distance from its rest, of a slot itself. */
export interface Track<Of> {
  /** The number of the bone or slot. */
  index: number;
  of: Of;
  keys: readonly Key[];
}

export interface Movement {
  seconds: number;
  bones: readonly Track<keyof Pose>[];
  slots: readonly Track<keyof Tint | "shown">[];
}

/** A drawn figure that moves on bones. */
export interface Rig {
  width: number;
  height: number;
  bones: readonly Bone[];
  /** The lowest first. */
  slots: readonly Slot[];
  movements: Readonly<Record<string, Movement>>;
}

/** What a slot shows at a moment. */
export interface Sight {
  /** The number of the picture, if there is one. */
  shown: number;
  tint: Tint;
  pose: Pose;
}

/** How a figure looks at a moment of a movement, or at rest: slot by slot. */
export function lookAt(rig: Rig, movement?: Movement, time = 0): Sight[] {
  const bones = rig.bones.map(({ pose }) => ({ ...pose }));
  for (const { index, of, keys } of movement?.bones ?? []) {
    const value = valueAt(keys, time);
    if (of === "scaleX" || of === "scaleY") bones[index]![of] *= value;
    else bones[index]![of] += value;
  }
  const placed: Matrix[] = [];
  for (const [index, { parent }] of rig.bones.entries()) {
    placed.push(on(placed[parent ?? -1], matrixOf(bones[index]!)));
  }

  const slots = rig.slots.map(({ tint, shown }) => ({ ...tint, shown }));
  for (const { index, of, keys } of movement?.slots ?? []) slots[index]![of] = valueAt(keys, time);
  return rig.slots.map(({ bone, pictures }, index) => {
    const { shown, ...tint } = slots[index]!;
    const picture = pictures[shown];
    const place = picture ? on(placed[bone], matrixOf(picture.pose)) : placed[bone]!;
    return { shown: picture ? shown : -1, tint, pose: poseOf(place) };
  });
}

/** The files of both editors name their bones and slots, which are numbered here. */
export function numberIn(list: readonly { name: string }[], name: string | undefined): number | undefined {
  const index = list.findIndex((other) => other.name === name);
  return index < 0 ? undefined : index;
}
