/**
 * Draws every picture of art/ and packs them into a few big ones, so that a screen is drawn from few textures.
 * Writes generated/art/*.webp and generated/pictures.ts, from which the names of the pictures get their type.
 */
import { createHash } from "node:crypto";
import { mkdir, readdir, readFile, rm, writeFile } from "node:fs/promises";
import { type Canvas, createCanvas, ImageData } from "@napi-rs/canvas";
import { renderAsync } from "@resvg/resvg-js";

/** Phones are up to twice as fine as the design; pictures that fill the screen are soft enough to be stretched. */
const FINE = 2;
const FULL_SCREEN_WIDTH = 1624;

const ATLAS_SIZE = 4096;
const GAP = 2;
const QUALITY = 92;

type Picture = { name: string; scale: number; width: number; height: number; pixels: Uint8ClampedArray };
type Placed = Picture & { x: number; y: number };
type Atlas = { name: string; pictures: Placed[] };

const pictures = await Promise.all((await pictureNames()).map(draw));
const atlases = arrange(pictures);

await rm("generated/art", { recursive: true, force: true });
await mkdir("generated/art", { recursive: true });
const addresses = Object.fromEntries(await Promise.all(atlases.map(write)));
await writeFile("generated/pictures.ts", await table(atlases, addresses));
console.log(`${pictures.length} pictures in ${atlases.length} files`);

async function pictureNames() {
  const files = await readdir("art", { recursive: true });
  return files
    .filter((file) => file.endsWith(".svg"))
    .map((file) => file.replaceAll("\\", "/").slice(0, -".svg".length))
    .sort();
}

async function draw(name: string): Promise<Picture> {
  const svg = await readFile(`art/${name}.svg`, "utf8");
  const designWidth = Number(svg.match(/<svg[^>]*? width="(\d+)"/)?.[1]);
  if (!designWidth) throw new Error(`art/${name}.svg: the svg element needs a whole width and height`);
  const scale = designWidth < FULL_SCREEN_WIDTH ? FINE : 1;
  const { width, height, pixels } = await renderAsync(svg, {
    fitTo: { mode: "zoom", value: scale },
    font: { loadSystemFonts: false },
  });
  return { name, scale, width, height, pixels: straight(pixels) };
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

/** Full-screen pictures stay alone, for only one of them is ever shown; the hall's own do not burden the table. */
function arrange(pictures: Picture[]): Atlas[] {
  const groups = new Map<string, Picture[]>();
  for (const picture of pictures) {
    const shared = picture.name.startsWith("hall/") ? "hall" : "table";
    const atlas = picture.scale === 1 ? picture.name : shared;
    groups.set(atlas, [...(groups.get(atlas) ?? []), picture]);
  }
  return [...groups].map(([name, group]) => ({ name, pictures: pack(group, name) }));
}

/** The tallest first, each as high up as it can go below those that are placed. */
function pack(pictures: Picture[], atlas: string): Placed[] {
  const filled = new Uint16Array(ATLAS_SIZE + GAP);
  const starts = [0];
  return pictures
    .toSorted((a, b) => b.height - a.height || b.width - a.width)
    .map((picture) => {
      const width = picture.width + GAP;
      const places = starts
        .filter((x) => x + width <= filled.length)
        .map((x) => ({ x, y: Math.max(...filled.subarray(x, x + width)) }));
      const { x, y } = places.reduce((best, place) => (place.y < best.y ? place : best));
      if (y + picture.height > ATLAS_SIZE) throw new Error(`The pictures of "${atlas}" outgrow one atlas`);
      filled.fill(y + picture.height + GAP, x, x + width);
      starts.push(x + width);
      return { ...picture, x, y };
    });
}

/** What is finer than the design comes in half that size too, for screens that are not. */
async function write({ name, pictures }: Atlas): Promise<[name: string, addresses: string[]]> {
  const canvas = createCanvas(
    Math.max(...pictures.map(({ x, width }) => x + width)),
    Math.max(...pictures.map(({ y, height }) => y + height)),
  );
  const context = canvas.getContext("2d");
  for (const { pixels, width, height, x, y } of pictures) {
    context.putImageData(new ImageData(pixels, width, height), x, y);
  }
  const sizes = pictures[0]?.scale === FINE ? [halved(canvas), canvas] : [canvas];
  return [name, await Promise.all(sizes.map((size) => save(name, size)))];
}

/** Pictures begin and end at even pixels, so that none runs into its neighbour. */
function halved(canvas: Canvas): Canvas {
  const half = createCanvas(canvas.width / 2, canvas.height / 2);
  half.getContext("2d").drawImage(canvas, 0, 0, half.width, half.height);
  return half;
}

async function save(name: string, canvas: Canvas): Promise<string> {
  const image = await canvas.encode("webp", QUALITY);
  const hash = createHash("sha256").update(image).digest("hex").slice(0, 8);
  const address = `art/${name.replace("/", "-")}.${hash}.webp`;
  await writeFile(`generated/${address}`, image);
  return address;
}

async function table(atlases: Atlas[], addresses: Record<string, string[]>) {
  const slices: Record<string, number[]> = JSON.parse(await readFile("art/slices.json", "utf8"));
  const digits = JSON.parse(await readFile("art/digits/advance.json", "utf8"));
  const frames = Object.fromEntries(
    atlases
      .flatMap(({ name: atlas, pictures }) =>
        pictures.map(({ name, x, y, width, height, scale }): [string, object] => {
          const slice = slices[name];
          return [name, { atlas, x, y, width, height, scale, ...(slice && { slice }) }];
        }),
      )
      .sort(([a], [b]) => (a < b ? -1 : 1)),
  );
  const unknown = Object.keys(slices).find((name) => !frames[name]);
  if (unknown) throw new Error(`art/slices.json names "${unknown}", which is not there`);
  return `/** Where a picture lies in its atlas, in pixels; \`scale\` of them make one design pixel. */
export type Frame = {
  readonly atlas: string;
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
  readonly scale: number;
  /** Nine-slice insets in design pixels. */
  readonly slice?: readonly [left: number, top: number, right: number, bottom: number];
};

export const pictures = ${JSON.stringify(frames, null, 1)} as const satisfies Record<string, Frame>;

export type PictureName = keyof typeof pictures;

/** Where the atlases are served, in half their size first where they come in two. */
export const atlases = ${JSON.stringify(addresses, null, 1)} as const;

/** Bitmap digits: pen steps in design pixels by character. */
export const digits = ${JSON.stringify(digits, null, 1)} as const;
`;
}
