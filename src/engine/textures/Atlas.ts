import { atlases, type Frame, pictures } from "../../../generated/pictures";
import { clock } from "../clock";
import { game } from "../game";
import { logError } from "../log";
import { DESIGN } from "../space";
import { type LargeImage, loadLargeImage } from "./images";
import { LateSource } from "./LateSource";

export type AtlasName = keyof typeof atlases;

const RETRY_MS = 5000;

/** Screens with hardly more pixels than the design, as cheap phones and small laptops have them. */
const COARSE = 1.1 * DESIGN.height;

/** Many pictures in one file, which is fetched when the first of them is to be seen. */
export class Atlas {
  readonly source: LateSource;
  #image: HTMLImageElement | undefined;
  #arrival: Promise<void> | undefined;

  constructor(private readonly name: AtlasName) {
    const frames = Object.values<Frame>(pictures).filter((frame) => frame.atlas === name);
    const { scale } = frames[0]!;
    this.source = new LateSource({
      width: Math.max(...frames.map(({ x, width }) => x + width)) / scale,
      height: Math.max(...frames.map(({ y, height }) => y + height)) / scale,
      resolution: scale,
      resource: () => {
        this.load();
        return this.#image;
      },
    });
    // The graphics card keeps it: to hand over so large a picture again would halt the game for a moment.
    this.source.autoGarbageCollect = false;
  }

  /** Ends when the pictures are there: what fails is tried again until it comes. */
  load(): Promise<void> {
    this.#arrival ??= this.#fetch();
    return this.#arrival;
  }

  async #fetch(): Promise<void> {
    let loaded: LargeImage | undefined;
    for (let failures = 0; !loaded; failures++) {
      if (failures > 0) await new Promise<void>((resolve) => clock.after(RETRY_MS, resolve));
      loaded = await loadLargeImage(addressOf(this.name)).catch((error) => {
        if (failures === 0) logError(`pictures "${this.name}"`, error);
        return undefined;
      });
    }
    this.#image = loaded.image;
    this.source.pixels = loaded.pixels;
    this.source.unload();
    game.redraw();
  }
}

function addressOf(name: AtlasName): string {
  const { width, height } = screen;
  const isCoarse = Math.min(width, height) * devicePixelRatio <= COARSE;
  const sizes: readonly string[] = atlases[name];
  return sizes.at(isCoarse ? 0 : -1)!;
}
