import type { MiniGameApi, MiniGameImage } from "./MiniGameApi";

/** By its address on the web, or its path in the game's folder. */
export async function openPicture(api: MiniGameApi, path: string): Promise<MiniGameImage> {
  const image = api.createImage();
  await new Promise((resolve, reject) => {
    image.onload = resolve;
    image.onerror = reject;
    image.src = path;
  });
  return image;
}
