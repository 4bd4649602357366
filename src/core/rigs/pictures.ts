import type { Box } from "../../engine";
import { matrixOf, on, type Pose, poseOf } from "./Pose";
import type { Picture } from "./Rig";

/** Where a picture lies in the figure's file, without the clear rims that were cut from it. */
export interface Cut {
  region: Box;
  /** The picture with its rims, and how much of it was cut at the left and at the bottom. */
  whole: { width: number; height: number };
  left: number;
  bottom: number;
  /** It lies on its side there, turned anticlockwise. */
  isTurned?: boolean;
}

/** Places what is left of a picture so that the whole of it would stand there. */
export function cutPicture({ region, whole, left, bottom, isTurned }: Cut, pose: Pose): Picture {
  const [width, height] = isTurned ? [region.height, region.width] : [region.width, region.height];
  const rest: Pose = {
    x: left + (width - whole.width) / 2,
    y: bottom + (height - whole.height) / 2,
    angle: isTurned ? -90 : 0,
    scaleX: 1,
    scaleY: 1,
  };
  return { region, pose: poseOf(on(matrixOf(pose), matrixOf(rest))) };
}
