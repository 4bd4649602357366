import { Rectangle, Texture } from "pixi.js";
import { type AtlasName, type Frame, type PictureName, pictures } from "../../../generated/pictures";
import { logError } from "../log";
import { Atlas } from "./Atlas";
import type { Rim } from "./Sliced";

export type { AtlasName, PictureName };

const frames: Partial<Record<string, Frame>> = pictures;
const atlases = new Map<AtlasName, Atlas>();
const textures = new Map<PictureName, Texture>();

/** Fetches the pictures of atlases, which are there until the function that this gives is called. */
export async function holdPictures(names: readonly AtlasName[]): Promise<() => void> {
  const wanted = names.map(atlasOf);
  const arrivals = await Promise.allSettled(wanted.map((atlas) => atlas.hold()));
  const held = wanted.filter((_, index) => arrivals[index]?.status === "fulfilled");
  const release = () => {
    for (const atlas of held) atlas.release();
  };
  const failure = arrivals.find((arrival) => arrival.status === "rejected");
  if (!failure) return release;
  release();
  throw failure.reason;
}

/** A white box stands for a picture that does not exist, such as the server may name. */
export function textureOf(name: PictureName): Texture {
  const texture = textures.get(name) ?? cutOut(name);
  textures.set(name, texture);
  return texture;
}

/** Of a picture that may be stretched. */
export function rimOf(name: PictureName): Rim | undefined {
  return frames[name]?.slice;
}

function cutOut(name: PictureName): Texture {
  const frame = frames[name];
  if (!frame) {
    logError("pictures", new Error(`There is no "${name}"`));
    return Texture.WHITE;
  }
  const { x, y, width, height } = frame;
  return new Texture({
    source: atlasOf(frame.atlas).sheets[frame.sheet]!.source,
    frame: new Rectangle(x, y, width, height),
  });
}

function atlasOf(name: AtlasName): Atlas {
  const atlas = atlases.get(name) ?? new Atlas(name);
  atlases.set(name, atlas);
  return atlas;
}
