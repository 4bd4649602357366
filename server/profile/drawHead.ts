import { typeOfHead } from "./typeOfHead";

/** As large as heads are shown. */
const LONGEST_SIDE = 320;
const QUALITY = 80;

/**
 * Draws a player's picture anew, as a square of some 30 KB: whatever else was in the file, such as where it was taken, stays
 * with him. Nothing for a file that is no picture.
 */
export async function drawHead(file: Buffer): Promise<Buffer | undefined> {
  if (!typeOfHead(file)) return undefined;
  // Takes a moment to load, which the server's start needn't wait for.
  const { createCanvas, loadImage } = await import("@napi-rs/canvas");
  try {
    const image = await loadImage(file);
    const { width, height } = image;
    const square = Math.min(width, height);
    const side = Math.min(square, LONGEST_SIDE);
    const canvas = createCanvas(side, side);
    const pen = canvas.getContext("2d");
    pen.fillStyle = "white";
    pen.fillRect(0, 0, side, side);
    pen.drawImage(image, (width - square) / 2, (height - square) / 2, square, square, 0, 0, side, side);
    return await canvas.encode("jpeg", QUALITY);
  } catch {
    return undefined;
  }
}
