import type { Size } from "../engine/space";

/** The longest side of a cropped picture. */
const HEAD_SIDE = 320;

/** The square in the middle of a picture, and how large it is drawn: no larger than heads are shown. */
export function headSquare({ width, height }: Size) {
  const square = Math.min(width, height);
  const [left, top] = [(width - square) / 2, (height - square) / 2];
  return { left, top, square, side: Math.min(square, HEAD_SIDE) };
}
