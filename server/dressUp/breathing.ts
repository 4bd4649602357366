/** A drawing is 148 wide, and its picture twice as fine. */
const SIZE = 296;
const SECONDS = 2;
const FRAMES = 24;

/** The files of a figure that is one picture and breathes, by the ends of their names. */
export const breathing = {
  _ske: {
    frameRate: FRAMES,
    armature: [
      {
        name: "frame",
        aabb: { x: -SIZE / 2, y: -SIZE / 2, width: SIZE, height: SIZE },
        bone: [{ name: "root" }],
        slot: [{ name: "frame", parent: "root" }],
        skin: [{ slot: [{ name: "frame", display: [{ name: "frame" }] }] }],
        animation: [
          { name: "breathe", duration: SECONDS * FRAMES, bone: [{ name: "root", scaleFrame: breath() }] },
        ],
      },
    ],
  },
  _tex: { SubTexture: [{ name: "frame", x: 0, y: 0, width: SIZE, height: SIZE }] },
};

function breath() {
  const duration = (SECONDS * FRAMES) / 2;
  return [{ duration, tweenEasing: 0 }, { duration, tweenEasing: 0, x: 1.08, y: 1.08 }, { duration: 0 }];
}
