import { Rectangle, Texture, type TextureSource } from "pixi.js";
import { device } from "../device";
import { logError } from "../log";
import type { Box } from "../space";
import { LateSource } from "./LateSource";

/** Pictures that were shown lately appear at once when they are asked for again. */
const KEPT = 100;
const kept = new Map<string, Texture | Promise<Texture | undefined>>();

/** Gives nothing when the picture cannot be had. */
export function remoteTexture(url: string): Texture | Promise<Texture | undefined> {
  const texture = kept.get(url) ?? fetchTexture(url);
  kept.delete(url);
  kept.set(url, texture);
  for (const oldest of kept.keys()) {
    if (kept.size <= KEPT) break;
    kept.delete(oldest);
  }
  return texture;
}

/** A picture holds on to its parts as long as it is there itself, so each is made once, however many show it. */
const parts = new WeakMap<TextureSource, Map<string, Texture>>();

/** A part of a picture, counted from its top left. */
export function partOf({ source }: Texture, { x, y, width, height }: Box): Texture {
  const made = parts.get(source) ?? new Map<string, Texture>();
  const place = [x, y, width, height].join();
  const part = made.get(place) ?? new Texture({ source, frame: new Rectangle(x, y, width, height) });
  parts.set(source, made.set(place, part));
  return part;
}

async function fetchTexture(url: string): Promise<Texture | undefined> {
  try {
    const image = await device.loadPicture(url);
    const { width, height } = image;
    const texture = new Texture({ source: new LateSource({ width, height, resource: () => image }) });
    if (kept.has(url)) kept.set(url, texture);
    return texture;
  } catch (error) {
    kept.delete(url);
    logError(`picture ${url}`, error);
    return undefined;
  }
}
