import { DOMAdapter } from "pixi.js";
import { inTime } from "../inTime";

/** Fetches a picture and makes it ready to be drawn, whatever its address looks like. */
export async function loadImage(url: string): Promise<HTMLImageElement> {
  const image = DOMAdapter.get().createImage();
  image.crossOrigin = "anonymous";
  image.src = url;
  await inTime(image.decode());
  return image as HTMLImageElement;
}

/** Decodes a large image beside the game, which would stand still if the graphics card had to wait for that. */
export async function pixelsOf(image: HTMLImageElement): Promise<ImageBitmap | undefined> {
  return globalThis.createImageBitmap?.(image, { premultiplyAlpha: "premultiply" }).catch(() => undefined);
}
