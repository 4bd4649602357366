import { frame, graphics } from "../../bench/pages/screen";
import * as engine from "../../src/engine";
import gallery from "../gallery/Gallery.prefab";

declare global {
  interface Window {
    engine: typeof engine;
    told: string[];
    openGallery: typeof openGallery;
  }
}

const { clock, game, holdPictures, Node, scenes } = engine;

/** Opens and closes the page with every control so many times, and tells what is left then. */
async function openGallery(times: number) {
  for (let i = 0; i < times; i++) {
    scenes.show(gallery());
    await frame();
    await frame();
    scenes.show(new Node());
    await frame();
  }
  return { textures: graphics.textures, moving: clock.waiting, elements: document.all.length };
}

await game.start();
await holdPictures(["kit", "common", "cards", "panels/page"]);
Object.assign(window, { engine, told: [], openGallery });
