import { type Adapter, DOMAdapter } from "pixi.js";
import type { MiniGameApi, MiniGameCanvas } from "./MiniGameApi";

/** Whether a context is an old one is all that PixiJS wants to know of its class. */
class OldContext {
  static [Symbol.hasInstance](context: object): boolean {
    return !("texImage3D" in context);
  }
}

/** Gives PixiJS what it would take from a page. */
export function providePixi(api: MiniGameApi, canvas: MiniGameCanvas): void {
  // The platform's canvases have neither styles nor events.
  Object.assign(canvas, { style: {}, addEventListener() {}, removeEventListener() {} });
  const adapter: Partial<Record<keyof Adapter, unknown>> = {
    createCanvas: (width = 1, height = 1) => Object.assign(api.createCanvas(), { width, height }),
    createImage: () => api.createImage(),
    getWebGLRenderingContext: () => OldContext,
    getNavigator: () => ({ userAgent: "", gpu: null }),
    getBaseUrl: () => "",
    getFontFaceSet: () => null,
  };
  DOMAdapter.set(adapter as unknown as Adapter);
}
