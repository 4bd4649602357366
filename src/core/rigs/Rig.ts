import type { Box } from "../../engine";

/** How something stands on what carries it: y upwards, degrees anticlockwise. */
export interface Pose {
  x: number;
  y: number;
  angle: number;
  scaleX: number;
  scaleY: number;
}

interface Bone {
  /** The number of the bone that carries this one, which comes before it. */
  parent: number | undefined;
  pose: Pose;
}

/** A picture on a bone: a part of the figure's one file, from its top left. */
interface Part {
  bone: number;
  pose: Pose;
  region: Box;
}

/** How one number of a bone differs from its rest: scales by a factor, all others by a distance. */
export interface Track {
  bone: number;
  of: keyof Pose;
  keys: readonly Key[];
}

export interface Key {
  /** In seconds. */
  time: number;
  value: number;
  /** Stays until the next key instead of moving there. */
  holds: boolean;
}

export interface Movement {
  seconds: number;
  tracks: readonly Track[];
}

/** A drawn figure that moves on bones. */
export interface Rig {
  width: number;
  height: number;
  bones: readonly Bone[];
  /** The lowest first. */
  parts: readonly Part[];
  movements: Readonly<Record<string, Movement>>;
}

/** Where each part of a figure stands at a moment of a movement. */
export function posesAt({ bones, parts }: Rig, { tracks }: Movement, time: number): Pose[] {
  const own = bones.map(({ pose }) => ({ ...pose }));
  for (const { bone, of, keys } of tracks) {
    const value = valueAt(keys, time);
    if (of === "scaleX" || of === "scaleY") own[bone]![of] *= value;
    else own[bone]![of] += value;
  }
  const placed: Pose[] = [];
  for (const [index, { parent }] of bones.entries()) placed.push(on(placed[parent ?? -1], own[index]!));
  return parts.map(({ bone, pose }) => on(placed[bone], pose));
}

function on(carrier: Pose | undefined, pose: Pose): Pose {
  if (!carrier) return pose;
  const turn = (carrier.angle * Math.PI) / 180;
  const [x, y] = [pose.x * carrier.scaleX, pose.y * carrier.scaleY];
  return {
    x: carrier.x + x * Math.cos(turn) - y * Math.sin(turn),
    y: carrier.y + x * Math.sin(turn) + y * Math.cos(turn),
    angle: carrier.angle + pose.angle,
    scaleX: carrier.scaleX * pose.scaleX,
    scaleY: carrier.scaleY * pose.scaleY,
  };
}

function valueAt(keys: readonly Key[], time: number): number {
  const next = keys.findIndex((key) => key.time > time);
  const from = keys.at(next === -1 ? -1 : Math.max(0, next - 1))!;
  const to = keys[next];
  if (!to || from === to || from.holds) return from.value;
  return from.value + ((to.value - from.value) * (time - from.time)) / (to.time - from.time);
}
