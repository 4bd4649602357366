import { Rectangle, Texture } from "pixi.js";
import { type Frame, type PictureName, pictures } from "../../../generated/pictures";
import { inTime } from "../inTime";
import { logError } from "../log";
import { Atlas, type AtlasName } from "./Atlas";
import type { Rim } from "./Sliced";

export type { PictureName };

const frames: Partial<Record<string, Frame>> = pictures;
const atlases = new Map<string, Atlas>();
const textures = new Map<PictureName, Texture>();

/** Fetches pictures ahead, so that a screen opens whole. Ends after half a minute even if they have not come. */
export async function loadPictures(...names: AtlasName[]): Promise<void> {
  await Promise.all(names.map((name) => inTime(atlasOf(name).load()).catch(() => {})));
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
  const [x, y, width, height] = [frame.x, frame.y, frame.width, frame.height].map((at) => at / frame.scale);
  return new Texture({
    source: atlasOf(frame.atlas as AtlasName).source,
    frame: new Rectangle(x, y, width, height),
  });
}

function atlasOf(name: AtlasName): Atlas {
  const atlas = atlases.get(name) ?? new Atlas(name);
  atlases.set(name, atlas);
  return atlas;
}
