/** From the longest phones to tablets, and a phone whose mini games have a button of the platform in their corner. */
export const SHAPES = [
  { name: "20x9", width: 1667, height: 750 },
  { name: "16x9", width: 1333, height: 750 },
  { name: "4x3", width: 1000, height: 750 },
  { name: "mini", width: 1334, height: 750, corner: { width: 200, height: 88 } },
] as const;

export type Shape = (typeof SHAPES)[number];
export type ShapeName = Shape["name"];
