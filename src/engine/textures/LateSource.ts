import { ExtensionType, extensions, type GlTexture, TextureSource } from "pixi.js";

export type Image = HTMLImageElement | HTMLCanvasElement;

/**
 * A texture whose image is asked for when it is first drawn, and again whenever the graphics card has let go of it:
 * what is never seen costs nothing. As long as there is none, nothing shows. `unload` has it asked for anew.
 */
export class LateSource extends TextureSource<() => Image | undefined> {
  override uploadMethodId = "late";
  override autoGarbageCollect = true;
  /** The image as the graphics card takes it without a halt. It is handed over once. */
  pixels: ImageBitmap | undefined;
}

extensions.add({
  type: ExtensionType.TextureUploaderWebGL,
  name: "late",
  ref: {
    upload(source: LateSource, texture: GlTexture, gl: WebGL2RenderingContext): void {
      const { target, internalFormat, format, type } = texture;
      const image = source.pixels ?? source.resource();
      if (image) gl.texImage2D(target, 0, internalFormat, format, type, image);
      else gl.texImage2D(target, 0, internalFormat, 1, 1, 0, format, type, null);
      source.pixels?.close();
      source.pixels = undefined;
    },
  },
});
