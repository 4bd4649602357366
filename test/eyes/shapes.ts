/** From the longest phones to tablets. */
export const SHAPES = [
  { name: "20x9", width: 1667, height: 750 },
  { name: "16x9", width: 1333, height: 750 },
  { name: "4x3", width: 1000, height: 750 },
] as const;

export type Shape = (typeof SHAPES)[number];
export type ShapeName = Shape["name"];
