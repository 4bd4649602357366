export const frame = () => new Promise<number>(requestAnimationFrame);

export async function until(holds: () => unknown) {
  while (!holds()) await frame();
}

/** What the graphics card was told: to draw so often, and to hold so many textures. */
export const graphics = { draws: 0, textures: 0 };

const COUNTED: Partial<Record<keyof WebGL2RenderingContext, () => void>> = {
  drawElements: () => graphics.draws++,
  drawArrays: () => graphics.draws++,
  drawElementsInstanced: () => graphics.draws++,
  drawArraysInstanced: () => graphics.draws++,
  createTexture: () => graphics.textures++,
  deleteTexture: () => graphics.textures--,
};

for (const [name, count] of Object.entries(COUNTED)) {
  const command = Reflect.get(WebGL2RenderingContext.prototype, name);
  Object.assign(WebGL2RenderingContext.prototype, {
    [name](...args: unknown[]) {
      count();
      return Reflect.apply(command, this, args);
    },
  });
}
