import { DOMAdapter, getMaxFragmentPrecision } from "pixi.js";

/**
 * The canvas's way to the graphics card, such as PixiJS would open. But before that it would open another one, which it
 * keeps, only to ask how exactly the card counts: a tenth of a second of each start.
 */
export function openContext(canvas: HTMLCanvasElement, antialias: boolean) {
  const wanted: WebGLContextAttributes = { alpha: false, antialias, stencil: true };
  const context = canvas.getContext("webgl2", wanted) ?? undefined;
  if (!context) return undefined;
  const adapter = DOMAdapter.get();
  const asked = Object.assign(adapter.createCanvas(), { getContext: () => context });
  DOMAdapter.set({ ...adapter, createCanvas: () => asked });
  getMaxFragmentPrecision();
  DOMAdapter.set(adapter);
  return context;
}
