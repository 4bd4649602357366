import { game } from "../../src/engine";
import type { Photo, Photos } from "./contrast";
import { draw } from "./pace";
import type { SeenText } from "./seen";

/** Leaves the screen as it was. */
export function takePhotos(texts: readonly SeenText[]): Photos {
  const show = (on: boolean) => {
    for (const { node } of texts) node.picture!.view.renderable = on;
    game.redraw();
    draw();
    return photo();
  };
  const bare = show(false);
  return { bare, full: show(true) };
}

/** Right after the drawing: later the browser has taken it away. */
function photo(): Photo {
  const context = document.querySelector("canvas")!.getContext("webgl2")!;
  const { drawingBufferWidth: width, drawingBufferHeight: height, RGBA, UNSIGNED_BYTE } = context;
  const pixels = new Uint8Array(4 * width * height);
  context.readPixels(0, 0, width, height, RGBA, UNSIGNED_BYTE, pixels);
  return { width, height, pixels };
}
