import { type Picture, RIM } from "./draw";

/** Every phone takes textures of this size, and hands one over without a halt. */
const SHEET_SIZE = 2048;

export interface Placed extends Picture {
  x: number;
  y: number;
}

export interface Sheet {
  width: number;
  height: number;
  scale: number;
  pictures: Placed[];
  /** Saved without compression that changes pixels. */
  lossless?: boolean;
}

/** Lays pictures of one scale onto as many sheets as they need, the tallest first. */
export function pack(pictures: Picture[]): Sheet[] {
  const sheets: OpenSheet[] = [];
  for (const picture of pictures.toSorted((a, b) => b.height - a.height || b.width - a.width)) {
    if (sheets.some((sheet) => sheet.take(picture))) continue;
    const sheet = new OpenSheet();
    if (!sheet.take(picture)) throw new Error(tooLarge(picture));
    sheets.push(sheet);
  }
  return sheets.map(({ placed }) => ({
    width: Math.max(...placed.map(({ x, width }) => x + width)),
    height: Math.max(...placed.map(({ y, height }) => y + height)),
    scale: placed[0]!.scale,
    pictures: placed,
  }));
}

function tooLarge({ name, scale }: Picture) {
  const most = (SHEET_SIZE - 2 * RIM) / scale;
  return (
    `art/${name}.svg is larger than ${most} x ${most}, which is the most that a sheet has room for: ` +
    "draw it smaller and stretch it, or 1624 wide if it fills the screen"
  );
}

/** Each picture goes as high up as it can below those that are placed. */
class OpenSheet {
  readonly placed: Placed[] = [];
  private readonly filled = new Uint16Array(SHEET_SIZE);
  private readonly starts = [0];

  /** Gives false when there is no room. */
  take(picture: Picture): boolean {
    const { width, height } = picture;
    const places = this.starts
      .filter((x) => x + width <= SHEET_SIZE)
      .map((x) => ({ x, y: Math.max(...this.filled.subarray(x, x + width)) }))
      .filter(({ y }) => y + height <= SHEET_SIZE);
    if (places.length === 0) return false;
    const { x, y } = places.reduce((best, place) => (place.y < best.y ? place : best));
    this.filled.fill(y + height, x, x + width);
    this.starts.push(x + width);
    this.placed.push({ ...picture, x, y });
    return true;
  }
}
