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
