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
  /** By how much the palest parts stand out, from 1 for none to 21 for black on white. */
  contrast: number;
  /** What shows them, and what lies behind. */
  colors: [ink: string, ground: string];
  /** The share of the text that shows at all. */
  seen: number;
}

/** What a text has changed in a part of its box. */
interface Trace {
  contrast: number;
  /** How many pixels. */
  size: number;
  /** The one that differs most, and by how much. */
  mark: number;
  change: number;
}

/** Smaller changes of a pixel's colours can't be seen. */
const LEAST_CHANGE = 30;
/** Of a part: a letter's mere edge tells nothing of its colour. */
const LEAST_INK = 0.08;
/** Commas and the like may be paler than the rest. */
const PALEST = 0.25;

/** How light each tone of a colour is to the eye. */
const LIGHT = Float32Array.from({ length: 256 }, (_, tone) => {
  const part = tone / 255;
  return part <= 0.04045 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4;
});

/**
 * What is seen of letters of this size in a box of the photos. In each part, the lightest and the darkest of what the text
 * has changed are compared: ink with ground or, if it is stronger, with the ink's own outline.
 */
export function printOf(box: Box, size: number, photos: Photos): Print {
  const parts = divide(box, size / 2);
  const traces = parts
    .map((part) => traceIn(part, photos))
    .filter(({ size }, i) => size > LEAST_INK * parts[i]!.width * parts[i]!.height);
  traces.sort((a, b) => a.contrast - b.contrast);
  const { contrast, mark } = traces[Math.floor(PALEST * traces.length)] ?? { contrast: 1, mark: 0 };
  const colors: Print["colors"] = [colorAt(photos.full, mark), colorAt(photos.bare, mark)];
  return { contrast, colors, seen: traces.length / parts.length };
}

/** Into parts of about this size. */
function divide({ x, y, width, height }: Box, size: number): Box[] {
  const columns = Math.max(1, Math.round(width / size));
  const rows = Math.max(1, Math.round(height / size));
  const part = { width: width / columns, height: height / rows };
  return Array.from({ length: columns * rows }, (_, i) => ({
    ...part,
    x: x + (i % columns) * part.width,
    y: y + Math.floor(i / columns) * part.height,
  }));
}

function traceIn({ x, y, width, height }: Box, { full, bare }: Photos): Trace {
  const trace = { size: 0, mark: 0, change: 0 };
  let darkest = 1;
  let lightest = 0;
  for (let row = Math.max(0, Math.round(y)); row < Math.min(full.height, Math.round(y + height)); row++) {
    const [from, to] = [Math.max(0, Math.round(x)), Math.min(full.width, Math.round(x + width))];
    for (let mark = 4 * (row * full.width + from); mark < 4 * (row * full.width + to); mark += 4) {
      const change = changeAt(mark, full.pixels, bare.pixels);
      if (change < LEAST_CHANGE) continue;
      trace.size++;
      if (change > trace.change) Object.assign(trace, { mark, change });
      const [ink, ground] = [lightAt(full, mark), lightAt(bare, mark)];
      darkest = Math.min(darkest, ink, ground);
      lightest = Math.max(lightest, ink, ground);
    }
  }
  return { ...trace, contrast: (lightest + 0.05) / (darkest + 0.05) };
}

const changeAt = (mark: number, a: ArrayLike<number>, b: ArrayLike<number>) =>
  Math.abs(a[mark]! - b[mark]!) +
  Math.abs(a[mark + 1]! - b[mark + 1]!) +
  Math.abs(a[mark + 2]! - b[mark + 2]!);

const lightAt = ({ pixels }: Photo, mark: number) =>
  0.2126 * LIGHT[pixels[mark]!]! + 0.7152 * LIGHT[pixels[mark + 1]!]! + 0.0722 * LIGHT[pixels[mark + 2]!]!;

const colorAt = ({ pixels }: Photo, mark: number) =>
  `#${[0, 1, 2].map((i) => pixels[mark + i]!.toString(16).padStart(2, "0")).join("")}`;
