import type { Device } from "../device/Device";
import type { Viewport } from "../viewport";
import { PageField } from "./PageField";
import { loadLargePicture, loadPicture } from "./pictures";
import { hearPointers } from "./pointers";
import { loadClip, openSound } from "./sound";
import { watchWindow } from "./watchWindow";

let canvas: HTMLCanvasElement | undefined;
/** Holds the canvas, and the fields that lie over it. */
let frame: HTMLElement | undefined;

/** A page, in a browser or in the web view of a native host. */
export const pageDevice: Device = {
  get window() {
    return { width: innerWidth, height: innerHeight };
  },
  get pixelRatio() {
    return devicePixelRatio;
  },
  get screen() {
    return { width: screen.width * devicePixelRatio, height: screen.height * devicePixelRatio };
  },
  corner: { width: 0, height: 0 },
  get isHandheld() {
    return matchMedia("(pointer: coarse)").matches;
  },
  get background() {
    return getComputedStyle(document.body).backgroundColor;
  },

  openCanvas() {
    frame = document.body.appendChild(document.createElement("div"));
    canvas = frame.appendChild(document.createElement("canvas"));
    // In a line of text it would have some room below it, into which keyboards scroll the page.
    canvas.style.display = "block";
    return canvas;
  },
  place: (viewport) => Object.assign(frame!.style, styleOf(viewport)),
  /** The title picture of index.html. */
  unveil: () => document.getElementById("splash")?.remove(),
  watch: watchWindow,
  hearPointers: (pointers) => hearPointers(canvas!, pointers),

  now: () => performance.now(),
  onFrame: (draw) => requestAnimationFrame(draw),

  loadPicture,
  loadLargePicture,
  openSound,
  loadClip,
  openField: (box, label) => frame && new PageField(frame, box, label),

  /** Where the browser does not close the page, it has a way back in place of the game. */
  end() {
    frame?.remove();
    document.getElementById("farewell")?.removeAttribute("hidden");
    window.close();
  },
  restart: () => location.reload(),
};

function styleOf({ left, top, width, height, turned }: Viewport): Partial<CSSStyleDeclaration> {
  return {
    position: "absolute",
    left: `${left}px`,
    top: `${top}px`,
    width: `${width}px`,
    height: `${height}px`,
    transformOrigin: "0 0",
    transform: turned ? "rotate(90deg)" : "",
  };
}
