/*
 * Builds a rig from a small skeleton and atlas made by hand, and follows the glove through one
 * movement. The glove hangs on the hand and the hand on the arm, so every number checked passes
 * through the whole chain of bones.
 */
import { expect, test } from "vitest";
import { type Atlas, isAtlas, isSkeleton, toRig } from "./dragonBones";
import { posesAt } from "./Rig";

/** An arm with a hand at its end. It turns a quarter in a second, and jumps up after another. */
const SKELETON: unknown = {
  frameRate: 10,
  armature: [
    {
      aabb: { x: -50, y: -50, width: 100, height: 100 },
      bone: [
        { name: "arm", transform: { x: 10, y: -20 } },
        { name: "hand", parent: "arm", transform: { x: 30 } },
      ],
      slot: [{ name: "glove", parent: "hand" }],
      skin: [{ slot: [{ name: "glove", display: [{ name: "hand/glove", transform: { y: 5 } }] }] }],
      animation: [
        {
          name: "wave",
          duration: 20,
          bone: [
            {
              name: "arm",
              rotateFrame: [
                { duration: 10, tweenEasing: 0 },
                { duration: 10, rotate: -90 },
              ],
              translateFrame: [{ duration: 20 }, { duration: 0, y: -8 }],
            },
          ],
        },
      ],
    },
  ],
};
const ATLAS: Atlas = { SubTexture: [{ name: "hand/glove", x: 1, y: 2, width: 30, height: 40 }] };

test("a figure's parts follow their bones", () => {
  if (!isSkeleton(SKELETON) || !isAtlas(ATLAS)) throw new Error("not what an editor exports");
  const rig = toRig(SKELETON, ATLAS)!;
  const wave = rig.movements.wave!;
  const glove = (time: number) => {
    const [{ x, y, angle } = { x: 0, y: 0, angle: 0 }] = posesAt(rig, wave, time);
    return [x, y, angle].map(Math.round);
  };
  // 20 frames at 10 a second make 2 seconds.
  expect([wave.seconds, rig.width, rig.parts[0]?.region.width]).toEqual([2, 100, 30]);
  // At rest x is 10 + 30, and y is 20 - 5, as the file counts y downwards.
  expect(glove(0)).toEqual([40, 15, 0]);
  // Halfway through the even turn, the glove's (30, -5) from the arm is turned by 45 degrees to
  // about (25, 18), and the arm's (10, 20) is added.
  expect(glove(0.5)).toEqual([35, 38, 45]);
  expect(glove(1.9)).toEqual([15, 50, 90]);
  // The move has no easing, so its 8 come all at once with the last key.
  expect(glove(2)).toEqual([15, 58, 90]);
});
