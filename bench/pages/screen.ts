export const frame = () => new Promise<number>(requestAnimationFrame);

export async function until(holds: () => unknown) {
  while (!holds()) await frame();
}

const PIXEL_BYTES = 4;

/** What the graphics card was told: to draw so often, and to hold so many textures. */
export const graphics = {
  draws: 0,
  textures: 0,

  /** What it holds, together with the canvas. */
  megabytes() {
    const { width, height } = document.querySelector("canvas")!;
    const pixels = [...held.values()].reduce((sum, size) => sum + size, width * height);
    return (pixels * PIXEL_BYTES) / 1e6;
  },
};

/** Pixels by texture. */
const held = new Map<unknown, number>();

/** An image is the last argument and brings its size; empty textures are given theirs. */
function noteImage(this: WebGL2RenderingContext, ...args: unknown[]) {
  const image = args.length === 6 ? args[5] : { width: args[3], height: args[4] };
  const { width, height } = image as { width: number; height: number };
  held.set(this.getParameter(this.TEXTURE_BINDING_2D), width * height);
}

const COUNTED: Partial<Record<keyof WebGL2RenderingContext, (...args: unknown[]) => void>> = {
  drawElements: () => graphics.draws++,
  drawArrays: () => graphics.draws++,
  drawElementsInstanced: () => graphics.draws++,
  drawArraysInstanced: () => graphics.draws++,
  createTexture: () => graphics.textures++,
  deleteTexture: (texture) => {
    graphics.textures--;
    held.delete(texture);
  },
  texImage2D: noteImage,
};

for (const [name, count] of Object.entries(COUNTED)) {
  const command = Reflect.get(WebGL2RenderingContext.prototype, name);
  Object.assign(WebGL2RenderingContext.prototype, {
    [name](...args: unknown[]) {
      Reflect.apply(count, this, args);
      return Reflect.apply(command, this, args);
    },
  });
}
