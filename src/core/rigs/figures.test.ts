/*
 * Describes one small figure three times, once in DragonBones' format and twice in Spine's, and
 * expects the same places, pictures and fading from each. An entry of the table turns its texts
 * into a rig by readDragonBones or readSpine, and the one test body then asks lookAt for the glove
 * at chosen times. As the expected numbers are shared, a reader that takes an axis, a curve or a
 * cut rim differently from the others fails under its own name.
 */
import { expect, test } from "vitest";
import { readDragonBones } from "./dragonBones";
import { lookAt, type Rig } from "./Rig";
import { readSpine } from "./spine";

/**
 * An arm with a glove at its end, which is trimmed and lies on its side in Spine's file. In two seconds the arm turns a
 * quarter, slowly at first, and rises at the end. The hand closes after one second, and fades in the next one.
 */
const figures: Record<string, () => Rig | undefined> = {
  // Here y grows downwards, so -20, a turn of -90 and a move of -8 have to come out as 20, 90 and
  // 8. Twenty frames at a frameRate of 10 make the two seconds.
  DragonBones() {
    const skeleton = {
      frameRate: 10,
      armature: [
        {
          aabb: { x: -50, y: -50, width: 100, height: 100 },
          bone: [
            { name: "arm", transform: { x: 10, y: -20 } },
            { name: "hand", parent: "arm", transform: { x: 30, skX: 180 } },
          ],
          slot: [{ name: "glove", parent: "hand" }],
          skin: [{ slot: [{ name: "glove", display: [{ name: "open" }, { name: "shut", path: "fist" }] }] }],
          animation: [
            {
              name: "wave",
              duration: 20,
              bone: [
                {
                  name: "arm",
                  rotateFrame: [{ duration: 20, tweenEasing: -1 }, { rotate: -90 }],
                  translateFrame: [{ duration: 20 }, { duration: 0, y: -8 }],
                },
              ],
              slot: [
                {
                  name: "glove",
                  displayFrame: [{ duration: 10 }, { duration: 10, value: 1 }],
                  colorFrame: [
                    { duration: 10, tweenEasing: 0 },
                    { duration: 10, tweenEasing: 0 },
                    { value: { aM: 0 } },
                  ],
                },
              ],
            },
          ],
        },
      ],
    };
    const atlas = {
      SubTexture: [
        { name: "open", x: 1, y: 2, width: 30, height: 40 },
        {
          name: "fist",
          x: 40,
          y: 2,
          width: 20,
          height: 10,
          frameX: -4,
          frameY: 0,
          frameWidth: 24,
          frameHeight: 10,
        },
      ],
    };
    return readDragonBones(JSON.stringify(skeleton), JSON.stringify(atlas), "");
  },

  "Spine 3": () =>
    readSpine(
      JSON.stringify(spine("3.8.99", "angle", { curve: 1 / 3, c2: 0, c3: 2 / 3, c4: 1 / 3 })),
      ATLAS,
      "",
    ),
  "Spine 4": () =>
    readSpine(JSON.stringify(spine("4.1", "value", { curve: [2 / 3, 0, 4 / 3, 30] })), ATLAS, ""),
};

/**
 * Serves both versions, which differ in the field of the turn, its curve and the name of the
 * colour timeline. As texts, "3.8.99" < "4" holds and "4.1" < "4" does not. The first colour key
 * comes at one second, so before it the glove must already have that key's full alpha.
 */
const spine = (version: string, turned: string, curve: object) => ({
  skeleton: { spine: version, width: 100, height: 100 },
  bones: [
    { name: "arm", x: 10, y: 20 },
    { name: "hand", parent: "arm", x: 30, scaleY: -1 },
  ],
  slots: [{ name: "glove", bone: "hand", attachment: "open" }],
  skins: [{ name: "default", attachments: { glove: { open: {}, shut: { path: "fist" } } } }],
  animations: {
    wave: {
      bones: {
        arm: {
          rotate: [curve, { time: 2, [turned]: 90 }],
          translate: [{ curve: "stepped" }, { time: 2, y: 8 }],
        },
      },
      slots: {
        glove: {
          attachment: [{ name: "open" }, { time: 1, name: "shut" }],
          [version < "4" ? "color" : "rgba"]: [
            { time: 1, color: "FFFFFFFF" },
            { time: 2, color: "FFFFFF00" },
          ],
        },
      },
    },
  },
});

/**
 * The size is that of the upright picture: the fist's 20 by 10 fill 10 by 20 in the file. With 4
 * of 24 cut at the left, its middle lies 4 + (20 - 24) / 2 = 2 beside that of the whole.
 */
const ATLAS = `
glove.png
size: 64,64
filter: Linear,Linear
open
  rotate: false
  xy: 1, 2
  size: 30, 40
  orig: 30, 40
  offset: 0, 0
  index: -1
fist
  rotate: true
  xy: 40, 2
  size: 20, 10
  orig: 24, 10
  offset: 4, 0
  index: -1
`;

test.for(Object.keys(figures))("a figure of %s moves, changes its pictures and fades", (format) => {
  const rig = figures[format]!()!;
  const { wave } = rig.movements;
  const glove = (time: number) => {
    const [{ shown, tint, pose }] = lookAt(rig, wave, time) as [ReturnType<typeof lookAt>[number]];
    return {
      shown,
      alpha: tint.alpha,
      x: Math.round(pose.x),
      y: Math.round(pose.y),
      isFlipped: pose.scaleY < 0,
    };
  };
  expect([wave!.seconds, rig.width, rig.slots[0]?.pictures[0]?.region.width]).toEqual([2, 100, 30]);
  expect(glove(0)).toEqual({ shown: 0, alpha: 1, x: 40, y: 20, isFlipped: true });
  // A quarter of the turn in half of the time, and the fist's clear rim moves it along the arm.
  const turn = (22.5 * Math.PI) / 180;
  // 32 is the hand's 30 and the 2 of the rim. The rise has not begun, so the arm still starts at
  // 20, and the glove comes to 40 and 32.
  const half = { x: Math.round(10 + 32 * Math.cos(turn)), y: Math.round(20 + 32 * Math.sin(turn)) };
  expect(glove(1)).toEqual({ shown: 1, alpha: 1, ...half, isFlipped: true });
  expect(glove(1.5).alpha).toBeCloseTo(0.5);
  // The arm now points straight up, so x is back at 10 and y is 20 + 8 + 32 = 60.
  expect(glove(2)).toEqual({ shown: 1, alpha: 0, x: 10, y: 60, isFlipped: true });
});
