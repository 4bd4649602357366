/**
 * Draws every picture of art/ and packs them into sheets, so that a screen is drawn from few textures. Writes
 * generated/art/<atlas>/*.webp and generated/pictures.ts, from which pictures and atlases get the types of their names,
 * and the same as PNG into generated/minigame/, since the mini game's platform takes no WebP.
 */
import { createHash } from "node:crypto";
import { mkdir, readdir, readFile, rm, writeFile } from "node:fs/promises";
import { type Canvas, createCanvas, ImageData } from "@napi-rs/canvas";
import { draw, type Picture } from "./art/draw";
import { pack, type Sheet } from "./art/pack";
import { encodePng } from "./art/png";
import { type Atlas, type SavedSheet, type Slices, tableOf } from "./art/table";

/** The finer the pixels, the less is seen of what compression does to them. */
const COARSE_QUALITY = 92;
const FINE_QUALITY = 86;
/** From here on the format keeps every pixel. */
const LOSSLESS = 100;

interface Format {
  folder: string;
  ending: string;
  encode(canvas: Canvas, quality: number): Promise<Buffer>;
}

const FORMATS: Format[] = [
  { folder: "generated", ending: "webp", encode: (canvas, quality) => canvas.encode("webp", quality) },
  { folder: "generated/minigame", ending: "png", encode: encodePng },
];

/** What the server sends comes by itself and is in no atlas. */
const SENT = "sent/";

const slices: Slices = await readJson("slices");
/** The longest first: it says most about a picture. */
const prefixes = Object.entries(await readJson<Record<string, string[]>>("atlases"))
  .flatMap(([atlas, names]) => names.map((prefix) => ({ atlas, prefix })))
  .sort((a, b) => b.prefix.length - a.prefix.length);

const pictures = await Promise.all((await pictureNames()).map(draw));
const atlases = grouped(pictures).map(([name, group]) => ({ name, sheets: arrange(group) }));
for (const format of FORMATS) {
  await rm(`${format.folder}/art`, { recursive: true, force: true });
  const saved = await Promise.all(atlases.map(({ name, sheets }) => writeAtlas(name, sheets, format)));
  const table = tableOf(saved, slices, await readJson("digits/advance"));
  await writeFile(`${format.folder}/pictures.ts`, table);
}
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

async function writeAtlas(name: string, sheets: Sheet[], format: Format): Promise<Atlas> {
  return { name, sheets: await Promise.all(sheets.map((sheet) => writeSheet(name, sheet, format))) };
}

/**
 * What is finer than the design comes in half that size too, for screens that are not. Each size has its own folder:
 * the mini game fetches whole folders.
 */
async function writeSheet(atlas: string, sheet: Sheet, format: Format): Promise<SavedSheet> {
  const { width, height, scale, pictures, lossless } = sheet;
  const canvas = createCanvas(width, height);
  const context = canvas.getContext("2d");
  for (const { pixels, x, y, ...size } of pictures) {
    context.putImageData(new ImageData(pixels, size.width, size.height), x, y);
  }
  const folder = `art/${atlas.replace("/", "-")}`;
  const save = async (folder: string, canvas: Canvas, quality: number) => {
    const image = await format.encode(canvas, lossless ? LOSSLESS : quality);
    return write(image, folder, format);
  };
  if (scale === 1) return { ...sheet, files: [await save(folder, canvas, COARSE_QUALITY)] };
  const coarse = save(folder, halved(canvas), COARSE_QUALITY);
  const fine = save(`${folder}-fine`, canvas, FINE_QUALITY);
  return { ...sheet, files: await Promise.all([coarse, fine]) };
}

function halved(canvas: Canvas): Canvas {
  const half = createCanvas(canvas.width / 2, canvas.height / 2);
  half.getContext("2d").drawImage(canvas, 0, 0, half.width, half.height);
  return half;
}

/** Says where the game finds it. */
async function write(image: Buffer, folder: string, format: Format): Promise<string> {
  const hash = createHash("sha256").update(image).digest("hex").slice(0, 8);
  const address = `${folder}/${hash}.${format.ending}`;
  await mkdir(`${format.folder}/${folder}`, { recursive: true });
  await writeFile(`${format.folder}/${address}`, image);
  return address;
}
