/*
 * Turns packed sheets into the source text of a TypeScript module, with frames keyed by picture
 * name and sheets by atlas name. Lengths arrive in sheet pixels and are divided by their sheet's
 * scale on the way. A frame points to its sheet by index, so both tables must be built from the
 * same order of sheets.
 */
import { RIM } from "./draw";
import type { Sheet } from "./pack";

/**
 * Width, height and scale describe the finest file, even where the half-size one stands first.
 */
export interface SavedSheet extends Sheet {
  /** The coarse one first, if it comes in two sizes. */
  files: string[];
}

export interface Atlas {
  name: string;
  sheets: SavedSheet[];
}

/** Nine-slice insets by picture. */
export type Slices = Record<string, readonly number[]>;

/** The source of generated/pictures.ts. All lengths are in design pixels. */
export function tableOf(atlases: Atlas[], slices: Slices, digits: object): string {
  const frames = Object.fromEntries(atlases.flatMap((atlas) => framesOf(atlas, slices)).sort(byName));
  // Insets are looked up from the picture's side, so a misspelt name would otherwise be dropped
  // silently.
  const unknown = Object.keys(slices).find((name) => !frames[name]);
  if (unknown) throw new Error(`art/slices.json names "${unknown}", which is not there`);
  const sheets = Object.fromEntries(
    atlases.map(({ name, sheets }) => [
      name,
      sheets.map(({ width, height, scale, files }) => ({
        width: width / scale,
        height: height / scale,
        scale,
        files,
      })),
    ]),
  );
  return `/** Where a picture lies, in design pixels as all lengths here. */
export interface Frame {
  readonly atlas: AtlasName;
  readonly sheet: number;
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
  /** Nine-slice insets. */
  readonly slice?: readonly [left: number, top: number, right: number, bottom: number];
}

export interface Sheet {
  readonly width: number;
  readonly height: number;
  /** So many pixels of the finest file make a design pixel. */
  readonly scale: number;
  /** Where it is served, in half its size first where it comes in two. */
  readonly files: readonly string[];
}

export const atlases = ${JSON.stringify(sheets, null, 1)} as const satisfies Record<string, readonly Sheet[]>;

export type AtlasName = keyof typeof atlases;

export const pictures = ${JSON.stringify(frames, null, 1)} as const satisfies Record<string, Frame>;

export type PictureName = keyof typeof pictures;

/** Bitmap digits: pen steps by character. */
export const digits = ${JSON.stringify(digits, null, 1)} as const;
`;
}

type Entry = [name: string, frame: object];

/**
 * Compares code units, so the order does not depend on the machine's locale.
 */
const byName = ([a]: Entry, [b]: Entry) => (a < b ? -1 : 1);

function framesOf({ name: atlas, sheets }: Atlas, slices: Slices): Entry[] {
  return sheets.flatMap(({ pictures, scale }, sheet) =>
    pictures.map(({ name, x, y, width, height }): Entry => {
      // The rim comes off both sides: at scale 2, x 100 and width 204 become 102 / 2 = 51 and 200
      // / 2 = 100.
      const [left, top, across, down] = [x + RIM, y + RIM, width - 2 * RIM, height - 2 * RIM].map(
        (length) => length / scale,
      );
      const slice = slices[name];
      return [name, { atlas, sheet, x: left, y: top, width: across, height: down, ...(slice && { slice }) }];
    }),
  );
}
