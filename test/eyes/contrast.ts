import type { Box } from "../../src/engine";

/** Red, green, blue and opacity of each of the screen's pixels, row by row from below. */
export interface Photo {
  width: number;
  height: number;
  pixels: ArrayLike<number>;
}

/** The same screen as it is, and without its texts. */
export interface Photos {
  full: Photo;
  bare: Photo;
}

export interface Print {
  /** By how much the palest letters stand out, from 1 for none to 21 for black on white. */
  contrast: number;
  /** What shows them, and what lies behind. */
  colors: [ink: string, ground: string];
  /** The part of the letters that shows at all. */
  seen: number;
}

interface Letter {
  contrast: number;
  /** The pixel that the text changes most, and by how much. */
  mark: number;
  change: number;
}

/** A text that changes a pixel's colours by less leaves no trace there. */
const TRACE = 30;
/** Commas and the like may be paler than the rest. */
const PALEST = 0.25;

/** How light each part of a colour is to the eye. */
const LIGHT = Float32Array.from({ length: 256 }, (_, tone) => {
  const part = tone / 255;
  return part <= 0.04045 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4;
});

/**
 * What is seen of letters of this size in a box of the photos. Letter by letter, the lightest and the darkest of what the
 * text has changed are compared: ink with ground or, if it is stronger, with the ink's own outline.
 */
export function printOf(box: Box, size: number, photos: Photos): Print {
  const cells = cellsOf(box, size);
  const letters = cells.map((cell) => letterIn(cell, photos)).filter(({ change }) => change >= TRACE);
  letters.sort((a, b) => a.contrast - b.contrast);
  const { contrast, mark } = letters[Math.floor(PALEST * letters.length)] ?? { contrast: 1, mark: 0 };
  const colors: Print["colors"] = [colorAt(photos.full, mark), colorAt(photos.bare, mark)];
  return { contrast, colors, seen: letters.length / cells.length };
}

/** About one for each letter. */
function cellsOf({ x, y, width, height }: Box, size: number): Box[] {
  const columns = Math.max(1, Math.round(width / size));
  const rows = Math.max(1, Math.round(height / size));
  const cell = { width: width / columns, height: height / rows };
  return Array.from({ length: columns * rows }, (_, i) => ({
    ...cell,
    x: x + (i % columns) * cell.width,
    y: y + Math.floor(i / columns) * cell.height,
  }));
}

function letterIn({ x, y, width, height }: Box, { full, bare }: Photos): Letter {
  const letter = { change: 0, mark: 0 };
  let darkest = 1;
  let lightest = 0;
  for (let row = Math.max(0, Math.round(y)); row < Math.min(full.height, Math.round(y + height)); row++) {
    const [from, to] = [Math.max(0, Math.round(x)), Math.min(full.width, Math.round(x + width))];
    for (let mark = 4 * (row * full.width + from); mark < 4 * (row * full.width + to); mark += 4) {
      const change = changeAt(mark, full.pixels, bare.pixels);
      if (change < TRACE) continue;
      if (change > letter.change) Object.assign(letter, { change, mark });
      const [ink, ground] = [lightAt(full, mark), lightAt(bare, mark)];
      darkest = Math.min(darkest, ink, ground);
      lightest = Math.max(lightest, ink, ground);
    }
  }
  return { ...letter, contrast: (lightest + 0.05) / (darkest + 0.05) };
}

const changeAt = (mark: number, a: ArrayLike<number>, b: ArrayLike<number>) =>
  Math.abs(a[mark]! - b[mark]!) +
  Math.abs(a[mark + 1]! - b[mark + 1]!) +
  Math.abs(a[mark + 2]! - b[mark + 2]!);

const lightAt = ({ pixels }: Photo, mark: number) =>
  0.2126 * LIGHT[pixels[mark]!]! + 0.7152 * LIGHT[pixels[mark + 1]!]! + 0.0722 * LIGHT[pixels[mark + 2]!]!;

const colorAt = ({ pixels }: Photo, mark: number) =>
  `#${[0, 1, 2].map((i) => pixels[mark + i]!.toString(16).padStart(2, "0")).join("")}`;
