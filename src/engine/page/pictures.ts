/*
 * Loads pictures from the network, each promise ending only when its picture can be used. A large
 * one comes as an image element and as a bitmap of its pixels, both made from one download.
 */
import { DOMAdapter } from "pixi.js";
import type { LargePicture } from "../device/Device";
import { inTime } from "../inTime";
import { fetchFile } from "./fetchFile";

export async function loadPicture(url: string): Promise<HTMLImageElement> {
  const image = DOMAdapter.get().createImage();
  image.crossOrigin = "anonymous";
  image.src = url;
  await inTime(image.decode());
  return image as HTMLImageElement;
}

export async function loadLargePicture(url: string): Promise<LargePicture> {
  if (!globalThis.createImageBitmap) return { image: await loadPicture(url) };
  const file = await fetchFile(url, "image/webp");
  // Alpha is multiplied in while the bitmap is made, so whoever uses the pixels must not do it
  // again.
  const [image, pixels] = await Promise.all([
    open(file),
    createImageBitmap(file, { premultiplyAlpha: "premultiply" }),
  ]);
  return { image, pixels };
}

/** The browser decodes it when it is first drawn. */
function open(file: Blob): Promise<HTMLImageElement> {
  return new Promise((resolve, reject) => {
    const image = new Image();
    // The object URL has to last until the picture has loaded; then it is let go, which frees its
    // hold on the file.
    image.onload = () => {
      URL.revokeObjectURL(image.src);
      resolve(image);
    };
    image.onerror = reject;
    image.src = URL.createObjectURL(file);
  });
}
