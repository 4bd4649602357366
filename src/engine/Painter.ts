import "pixi.js/unsafe-eval";
import "pixi.js/graphics";
import "pixi.js/sprite-nine-slice";
import "./textures/ClipPipe";
import "./textures/LateSource";
import { Container, type RenderGroup, WebGLRenderer } from "pixi.js";
import type { Ticking } from "./clock";
import { device } from "./device";
import { openContext } from "./openContext";
import { DESIGN, type Size } from "./space";
import { stage } from "./stage";
import { sharpness } from "./textures/sharpness";

/** Even a still picture is drawn this often, so that PixiJS keeps its textures. */
const REFRESH_SECONDS = 1;

/** In one draw call: more of them slow down drawing without a graphics card, fewer make more calls. */
const MOST_TEXTURES = 12;

/** Draws the stage whenever something on it has changed. */
export class Painter implements Ticking {
  readonly #renderer = new WebGLRenderer();
  readonly #root = new Container();
  #still = Number.POSITIVE_INFINITY;

  /** In its final size from the beginning: to change that makes the graphics card start anew. */
  async init(canvas: HTMLCanvasElement, { width, height }: Size): Promise<void> {
    const resolution = Math.min(device.pixelRatio, 3);
    const antialias = resolution < 2;
    canvas.width = Math.round(width * resolution);
    canvas.height = Math.round(height * resolution);
    await this.#renderer.init({
      canvas,
      context: openContext(canvas, antialias),
      width,
      height,
      resolution,
      autoDensity: true,
      antialias,
      backgroundColor: device.background,
      skipExtensionImports: true,
    });
    const { limits } = this.#renderer;
    limits.maxBatchableTextures = Math.min(limits.maxBatchableTextures, MOST_TEXTURES);
    canvas.addEventListener("webglcontextrestored", () => this.#restart());
    this.#root.addChild(stage.view);
  }

  resize({ width, height }: Size): void {
    this.#renderer.resize(width, height);
    this.#root.scale.set(height / DESIGN.height);
    this.#root.position.y = height;
    sharpness.pixels = this.#renderer.resolution * this.#root.scale.y;
    this.redraw();
  }

  /** For what PixiJS does not notice by itself. */
  redraw(): void {
    this.#still = Number.POSITIVE_INFINITY;
  }

  tick(seconds: number): void {
    this.#still += seconds;
    if (this.#still < REFRESH_SECONDS && !hasChanged(this.#root.renderGroup)) return;
    this.#still = 0;
    this.#renderer.render(this.#root);
  }

  /** The graphics card has lost everything; PixiJS still takes some textures for bound. */
  #restart(): void {
    this.#renderer.resetState();
    this.redraw();
  }

  destroy(): void {
    this.#root.removeChildren();
    this.#renderer.destroy();
  }
}

/** Asks the lists of what PixiJS will bring up to date when it draws next. */
function hasChanged(group: RenderGroup): boolean {
  return (
    group.structureDidChange ||
    group.childrenRenderablesToUpdate.index > 0 ||
    Object.values(group.childrenToUpdate).some((depth) => depth.index > 0) ||
    group.renderGroupChildren.some(hasChanged)
  );
}
