import { DOMAdapter, type ICanvas, type ICanvasRenderingContext2D } from "pixi.js";
import type { Image } from "./LateSource";

/** A canvas that is painted on, looked at once and used again. */
export class Easel {
  #canvas: ICanvas | undefined;

  /** What this gives stands until the next call. */
  paint(width: number, height: number, paint: (context: ICanvasRenderingContext2D) => void): Image {
    this.#canvas ??= DOMAdapter.get().createCanvas();
    this.#canvas.width = width;
    this.#canvas.height = height;
    paint(this.#canvas.getContext("2d")!);
    return this.#canvas as HTMLCanvasElement;
  }
}
