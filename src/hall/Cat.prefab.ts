import { node, owned, type PictureName, type Place, sprite } from "../engine";
import { Cat } from "./Cat";

const DRAWN = { width: 376, height: 460 };

/** Left, top, width and height of each part in the drawn cat, and the point around which it turns. */
const PARTS: readonly [
  name: string,
  art: PictureName,
  box: NonNullable<Place["box"]>,
  joint?: [x: number, y: number],
][] = [
  ["tail", "cat/tail", [226, 296, 112, 132], [252, 398]],
  ["body", "cat/body", [32, 216, 288, 244]],
  ["ear_left", "cat/ear-left", [58, 24, 96, 110], [112, 104]],
  ["ear_right", "cat/ear-right", [200, 24, 96, 110], [240, 104]],
  ["head", "cat/head", [34, 62, 342, 300]],
  ["lids", "cat/lids", [104, 146, 144, 52]],
];

/** The house's cat, 376 x 460. It stands on its feet. */
export function cat(name: string, place: Place) {
  return owned(
    Cat,
    node(
      name,
      { box: [0, 0, DRAWN.width, DRAWN.height], anchor: [0.47, 0.05], ...place },
      PARTS.map(([part, art, box, joint]) =>
        sprite(part, art, {
          box,
          ...(joint && { anchor: anchorAt(joint, box) }),
          opacity: part === "lids" ? 0 : 255,
        }),
      ),
    ),
  );
}

function anchorAt([x, y]: [number, number], [left, top, width, height]: NonNullable<Place["box"]>) {
  return [(x - left) / width, 1 - (y - top) / height] as const;
}
