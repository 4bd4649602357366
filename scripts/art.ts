/**
 * Draws every picture of art/ and packs them into sheets, so that a screen is drawn from few textures. Writes
 * generated/art/<atlas>/*.webp and generated/pictures.ts, from which pictures and atlases get the types of their names.
 */
import { createHash } from "node:crypto";
import { mkdir, readdir, readFile, rm, writeFile } from "node:fs/promises";
import { type Canvas, createCanvas, ImageData } from "@napi-rs/canvas";
import { draw, type Picture } from "./art/draw";
import { pack, type Sheet } from "./art/pack";
import { type Atlas, type SavedSheet, type Slices, tableOf } from "./art/table";

/** The finer the pixels, the less is seen of what compression does to them. */
const COARSE_QUALITY = 92;
const FINE_QUALITY = 86;
/** From here on the format keeps every pixel. */
const LOSSLESS = 100;

/** What the server sends comes by itself and is in no atlas. */
const SENT = "sent/";

const slices: Slices = await readJson("slices");
/** The longest first: it says most about a picture. */
const prefixes = Object.entries(await readJson<Record<string, string[]>>("atlases"))
  .flatMap(([atlas, names]) => names.map((prefix) => ({ atlas, prefix })))
  .sort((a, b) => b.prefix.length - a.prefix.length);

await rm("generated/art", { recursive: true, force: true });
const pictures = await Promise.all((await pictureNames()).map(draw));
const atlases = await Promise.all(grouped(pictures).map(writeAtlas));
await writeFile("generated/pictures.ts", tableOf(atlases, slices, await readJson("digits/advance")));
for (const { name, sheets } of atlases) {
  const megabytes = sheets.reduce((sum, { width, height }) => sum + width * height * 4, 0) / 1e6;
  console.log(`${name.padEnd(24)} ${megabytes.toFixed(1).padStart(5)} MB on the graphics card`);
}

async function readJson<T>(name: string): Promise<T> {
  return JSON.parse(await readFile(`art/${name}.json`, "utf8"));
}

async function pictureNames() {
  const files = await readdir("art", { recursive: true });
  return files
    .filter((file) => file.endsWith(".svg"))
    .map((file) => file.replaceAll("\\", "/").slice(0, -".svg".length))
    .filter((name) => !name.startsWith(SENT))
    .sort();
}

function grouped(pictures: Picture[]) {
  const groups = new Map<string, Picture[]>();
  for (const picture of pictures) {
    const atlas = atlasOf(picture);
    groups.set(atlas, [...(groups.get(atlas) ?? []), picture]);
  }
  return [...groups];
}

/** Only one of the full-screen pictures is ever shown, so that each stays alone. */
function atlasOf({ name, fillsScreen }: Picture) {
  if (fillsScreen) return name;
  return prefixes.find(({ prefix }) => name.startsWith(prefix))?.atlas ?? name.replace(/\/.*/, "");
}

/** What is stretched shows every fault of compression, and gets sheets of its own that have none. */
function arrange(group: Picture[]): Sheet[] {
  const isStretched = ({ name }: Picture) => name in slices;
  return [
    ...pack(group.filter((picture) => !isStretched(picture))),
    ...pack(group.filter(isStretched)).map((sheet) => ({ ...sheet, lossless: true })),
  ];
}

async function writeAtlas([name, group]: [name: string, group: Picture[]]): Promise<Atlas> {
  return { name, sheets: await Promise.all(arrange(group).map((sheet) => writeSheet(name, sheet))) };
}

/** What is finer than the design comes in half that size too, for screens that are not. */
async function writeSheet(atlas: string, sheet: Sheet): Promise<SavedSheet> {
  const { width, height, scale, pictures, lossless } = sheet;
  const canvas = createCanvas(width, height);
  const context = canvas.getContext("2d");
  for (const { pixels, x, y, ...size } of pictures) {
    context.putImageData(new ImageData(pixels, size.width, size.height), x, y);
  }
  const coarse = save(atlas, scale > 1 ? halved(canvas) : canvas, lossless ? LOSSLESS : COARSE_QUALITY);
  const fine = scale > 1 && save(atlas, canvas, lossless ? LOSSLESS : FINE_QUALITY);
  return { ...sheet, files: await Promise.all(fine ? [coarse, fine] : [coarse]) };
}

function halved(canvas: Canvas): Canvas {
  const half = createCanvas(canvas.width / 2, canvas.height / 2);
  half.getContext("2d").drawImage(canvas, 0, 0, half.width, half.height);
  return half;
}

async function save(atlas: string, canvas: Canvas, quality: number): Promise<string> {
  const image = await canvas.encode("webp", quality);
  const hash = createHash("sha256").update(image).digest("hex").slice(0, 8);
  const folder = `art/${atlas.replace("/", "-")}`;
  const address = `${folder}/${hash}.webp`;
  await mkdir(`generated/${folder}`, { recursive: true });
  await writeFile(`generated/${address}`, image);
  return address;
}
