import { readFile } from "node:fs/promises";
import { renderAsync } from "@resvg/resvg-js";

/** Phones are up to twice as fine as the design; pictures that fill the screen are soft enough to be stretched. */
const FINE = 2;
const FULL_SCREEN_WIDTH = 1624;

/** Pixels around each picture that repeat its edge, so that no neighbour shines in. In half the size one is left. */
export const RIM = 2;

export interface Picture {
  name: string;
  fillsScreen: boolean;
  /** So many pixels make a design pixel. */
  scale: number;
  /** With the rim. */
  width: number;
  height: number;
  pixels: Uint8ClampedArray;
}

export async function draw(name: string): Promise<Picture> {
  const svg = await readFile(`art/${name}.svg`, "utf8");
  const designWidth = Number(svg.match(/<svg[^>]*? width="(\d+)"/)?.[1]);
  if (!designWidth) throw new Error(`art/${name}.svg: the svg element needs a whole width and height`);
  const fillsScreen = designWidth >= FULL_SCREEN_WIDTH;
  const scale = fillsScreen ? 1 : FINE;
  const { width, height, pixels } = await renderAsync(svg, {
    fitTo: { mode: "zoom", value: scale },
    font: { loadSystemFonts: false },
  });
  return {
    name,
    fillsScreen,
    scale,
    width: width + 2 * RIM,
    height: height + 2 * RIM,
    pixels: rimmed(straight(pixels), width, height),
  };
}

/** The renderer multiplies colours by their opacity, a canvas wants them pure. */
function straight(pixels: Uint8Array) {
  const pure = new Uint8ClampedArray(pixels);
  for (let alpha = 3; alpha < pure.length; alpha += 4) {
    const opacity = pure[alpha]! / 255;
    if (opacity === 0 || opacity === 1) continue;
    for (let colour = alpha - 3; colour < alpha; colour++) pure[colour] = pure[colour]! / opacity;
  }
  return pure;
}

function rimmed(pixels: Uint8ClampedArray, width: number, height: number) {
  const from = new Uint32Array(pixels.buffer);
  const to = new Uint32Array((width + 2 * RIM) * (height + 2 * RIM));
  const inside = (at: number, size: number) => Math.min(Math.max(at - RIM, 0), size - 1);
  let next = 0;
  for (let y = 0; y < height + 2 * RIM; y++) {
    const row = inside(y, height) * width;
    for (let x = 0; x < width + 2 * RIM; x++) to[next++] = from[row + inside(x, width)]!;
  }
  return new Uint8ClampedArray(to.buffer);
}
