/*
 * Makes colourless twins of textures, painted when the graphics card asks for their image. A
 * twin's source calls `resource` of the coloured one, cuts its frame out on one shared canvas and
 * hands that canvas over, so it must be uploaded before the next twin is painted. Twins are
 * remembered per texture and are unloaded and destroyed along with the coloured source.
 */
import { Color, type ICanvasRenderingContext2D, Texture } from "pixi.js";
import { Easel } from "./Easel";
import { type Image, LateSource } from "./LateSource";

const easel = new Easel();
const greys = new WeakMap<Texture, Texture>();

/** The same picture without its colours. It is drawn along with all others, where a filter would need its own steps. */
export function greyTexture(texture: Texture): Texture {
  const { source } = texture;
  if (!(source instanceof LateSource)) return texture;
  const grey = greys.get(texture) ?? new Texture({ source: greySource(source, texture.frame) });
  greys.set(texture, grey);
  return grey;
}

export function greyTone(color: string): Color {
  const [red = 0, green = 0, blue = 0] = new Color(color).toRgbArray();
  const light = 0.3 * red + 0.59 * green + 0.11 * blue;
  return new Color([light, light, light]);
}

function greySource(colored: LateSource, { x, y, width, height }: Texture["frame"]): LateSource {
  const grey = new LateSource({
    width,
    height,
    resolution: colored.resolution,
    resource() {
      const image = colored.resource();
      if (!image) return undefined;
      // The image may be finer than the source's measure: 2000 pixels for a width of 1000 give 2,
      // and a frame at x 100 starts at pixel 200.
      const pixels = image.width / colored.width;
      const [left = 0, top = 0, across = 0, down = 0] = [x, y, width, height].map(
        (length) => length * pixels,
      );
      return easel.paint(Math.round(across), Math.round(down), (context) => {
        context.translate(-left, -top);
        paintGrey(context, image);
      });
    },
  });
  colored.on("unload", () => grey.unload());
  colored.on("destroy", () => grey.destroy());
  return grey;
}

function paintGrey(context: ICanvasRenderingContext2D, image: Image): void {
  context.drawImage(image, 0, 0);
  context.globalCompositeOperation = "saturation";
  context.fillStyle = "grey";
  context.fillRect(0, 0, image.width, image.height);
  // The grey fill also covers what was transparent, so the image is drawn again to cut its own
  // outline back out.
  context.globalCompositeOperation = "destination-in";
  context.drawImage(image, 0, 0);
}
