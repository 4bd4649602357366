import type { Sheet as SheetFile } from "../../../generated/pictures";
import { device, type LargePicture } from "../device";
import { game } from "../game";
import { DESIGN } from "../space";
import { type Image, LateSource } from "./LateSource";

/** Screens with hardly more pixels than the design, as cheap phones and small laptops have them. */
const COARSE = 1.1 * DESIGN.height;

/** Many pictures in one file. */
export class Sheet {
  readonly source: LateSource;
  #image: Image | undefined;

  constructor(
    private readonly file: SheetFile,
    onMissed: () => void,
  ) {
    this.source = new LateSource({
      width: file.width,
      height: file.height,
      resolution: file.scale,
      resource: () => {
        if (!this.#image) onMissed();
        return this.#image;
      },
    });
    // The graphics card keeps it: to hand over so large a picture again would halt the game for a moment.
    this.source.autoGarbageCollect = false;
  }

  fetch(): Promise<Partial<LargePicture>> {
    return device.loadLargePicture(addressOf(this.file));
  }

  /** Nothing frees the memory, on the graphics card too. */
  show({ image, pixels }: Partial<LargePicture> = {}): void {
    this.#image = image;
    this.source.pixels?.close();
    this.source.pixels = pixels;
    this.source.unload();
    game.redraw();
  }
}

function addressOf({ files }: SheetFile): string {
  const { width, height } = device.screen;
  const isCoarse = Math.min(width, height) <= COARSE;
  return files.at(isCoarse ? 0 : -1)!;
}
