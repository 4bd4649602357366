import { existsSync } from "node:fs";
import { readFile } from "node:fs/promises";
import { join, resolve } from "node:path";
import { renderAsync } from "@resvg/resvg-js";
import { later } from "../store/Later";
import { picture } from "./page";

type Box = readonly [left: number, top: number, width: number, height: number];

/** A picture made of the game's own art. */
export interface Drawing {
  /** Its path in `art/`, without the ending. */
  art: string;
  /** Colours of the art, and what takes their place. */
  colours?: Record<string, string>;
  /** Other drawings on top: left, top, width and height. */
  over?: readonly { art: string; box: Box }[];
  /** On top of all, each around its middle. */
  texts?: readonly { text: string; x: number; y: number; size: number; color: string }[];
  /** Stands on a tile then, over this name. */
  name?: string;
}

const folder = resolve(import.meta.dirname, "../../art");
const FONTS = "'Noto Sans CJK SC', 'PingFang SC', 'Microsoft YaHei', sans-serif";

/** Phones are finer than the design; what fills the screen may be stretched. */
const FINE = 2;
const WIDE = 1000;

const drawn = new Map<string, Promise<Buffer>>();

/** A page that shows a drawing, if there is one. */
export const show = (drawing: Drawing | undefined) =>
  drawing && hasDrawing(drawing.art) ? later(draw(drawing), (png) => picture(png)) : undefined;

/** The drawing as PNG. Each is drawn once: there are as many as the content names. */
export function draw(drawing: Drawing): Promise<Buffer> {
  const key = JSON.stringify(drawing);
  let picture = drawn.get(key);
  if (!picture) {
    picture = render(drawing);
    drawn.set(key, picture);
    picture.catch(() => drawn.delete(key));
  }
  return picture;
}

async function render(drawing: Drawing): Promise<Buffer> {
  const svg = await compose(drawing);
  const hasWords = drawing.name !== undefined || !!drawing.texts;
  const image = await renderAsync(svg, {
    fitTo: { mode: "zoom", value: widthOf(svg) < WIDE ? FINE : 1 },
    font: { loadSystemFonts: hasWords },
  });
  return image.asPng();
}

async function compose({ art, colours = {}, over = [], texts = [], name }: Drawing): Promise<string> {
  let svg = await read(art);
  for (const [from, to] of Object.entries(colours)) svg = svg.replaceAll(from, to);
  const things = over.map(async ({ art, box }, index) => place(await read(art), box, `over${index}-`));
  const top = [...(await Promise.all(things)), ...texts.map(write)].join("");
  if (top) svg = svg.replace(/<\/svg>\s*$/, () => `${top}</svg>`);
  return name === undefined ? svg : tile(svg, name);
}

const write = ({ text, x, y, size, color }: NonNullable<Drawing["texts"]>[number]) =>
  `<text x="${x}" y="${y + 0.36 * size}" text-anchor="middle" font-family="${FONTS}" font-weight="700" font-size="${size}" fill="${color}">${escaped(text)}</text>`;

const fileOf = (art: string) => join(folder, `${art}.svg`);
const read = (art: string) => readFile(fileOf(art), "utf8");

export const hasDrawing = (art: string) => existsSync(fileOf(art));

const widthOf = (svg: string) => Number(/ width="(\d+)"/.exec(svg)?.[1]);

/** A drawing inside another one. Names that both use don't get mixed up. */
function place(svg: string, [x, y, width, height]: Box, prefix = "over-"): string {
  return svg
    .replace(
      /<svg[^>]*? viewBox="([^"]*)"[^>]*>/,
      `<svg x="${x}" y="${y}" width="${width}" height="${height}" viewBox="$1">`,
    )
    .replace(/(id="|url\(#)/g, `$1${prefix}`);
}

function tile(svg: string, name: string): string {
  return `<svg xmlns="http://www.w3.org/2000/svg" width="160" height="160" viewBox="0 0 160 160">
    <rect x="2" y="2" width="156" height="156" rx="24" fill="#FFF3DA" stroke="#9C6B35" stroke-width="3"/>
    ${place(svg, [34, 14, 92, 92])}
    <text x="80" y="138" text-anchor="middle" font-family="${FONTS}" font-weight="700" font-size="${Math.min(26, 148 / [...name].length)}" fill="#4A2816">${escaped(name)}</text>
  </svg>`;
}

const escaped = (text: string) => text.replace(/[<>&"]/g, (character) => `&#${character.charCodeAt(0)};`);
