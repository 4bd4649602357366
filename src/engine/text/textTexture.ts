import { Texture } from "pixi.js";
import type { Box } from "../space";
import { Easel } from "../textures/Easel";
import { LateSource } from "../textures/LateSource";
import { sharpness } from "../textures/sharpness";
import type { TextBlock } from "./TextBlock";

/** In pixels; longer texts are painted less fine, for not every phone takes larger textures. */
const LARGEST = 8192;

const easel = new Easel();

/** A part of a block, counted from its top left corner, painted in just the pixels that the screen has for it. */
export function textTexture(block: TextBlock, { x, y, width, height }: Box): Texture {
  const resolution = Math.min(sharpness.pixels, LARGEST / width, LARGEST / height);
  const across = Math.ceil(width * resolution);
  const down = Math.ceil(height * resolution);
  const source = new LateSource({
    width: across / resolution,
    height: down / resolution,
    resolution,
    resource: () =>
      easel.paint(across, down, (context) => {
        context.scale(resolution, resolution);
        context.translate(-x, -y);
        block.paint(context);
      }),
  });
  return new Texture({ source });
}
