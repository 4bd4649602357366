import { createCanvas, Image } from "@napi-rs/canvas";
import type { Adapter } from "pixi.js";
import { afterAll, afterEach, vi } from "vitest";

/** PixiJS builds and measures its scenes in Node once it finds a navigator and canvases. */
Object.assign(globalThis, { navigator: globalThis.navigator ?? { userAgent: "node" } });
const { DOMAdapter } = await import("pixi.js");

const canvases = {
  createCanvas: (width = 1, height = 1) => createCanvas(width, height),
  createImage: () => new Image(),
  getCanvasRenderingContext2D: () => createCanvas(1, 1).getContext("2d").constructor,
  getNavigator: () => navigator,
  getBaseUrl: () => "http://localhost/",
  getFontFaceSet: () => null,
  fetch,
};
// Node's canvases do all that measuring asks of a browser's, yet their types differ in what nobody calls here.
DOMAdapter.set(canvases as unknown as Adapter);

const { setCurrentDeal } = await import("../../src/cards/deal");
const { EventMgr } = await import("../../src/core/EventMgr");
const { waitSigns } = await import("../../src/core/popups/coverWhile");
const { setTimeZone } = await import("../../src/core/utils/dates");
const { clock } = await import("../../src/engine/clock");
const { Node } = await import("../../src/engine/Node");
const { pointers } = await import("../../src/engine/pointer");
const { scenes } = await import("../../src/engine/scenes");
const { DESIGN } = await import("../../src/engine/space");
const { fitStage, stage } = await import("../../src/engine/stage");
const { Sheet } = await import("../../src/engine/textures/Sheet");
const { usePlatform } = await import("../../src/platform");

/** Nothing is drawn here: whatever asks for pictures goes on without them. */
Sheet.prototype.fetch = async () => ({});

/** What comes late on a busy machine comes all the same. */
const { waitFor } = vi;
vi.waitFor = (check, options = 10_000) => waitFor(check, options);

/** Resets what outlives a test, since all files of a worker share their modules. */
const resets: (() => void)[] = [
  () => scenes.show(new Node(), ""),
  () => stage.removeAllChildren(),
  () => fitStage(DESIGN),
  () => clock.reset(),
  // After a tap on nothing the next one is no double.
  () => pointers.down(0, 0, 0),
  () => pointers.cancel(0),
  () => setTimeZone(),
  () => EventMgr.clearAll(),
  ...waitSigns.map((sign) => () => sign.forget()),
  () => setCurrentDeal(),
  // Puts the present platform back.
  usePlatform({}),
  () => vi.resetAllMocks(),
  () => vi.restoreAllMocks(),
  () => vi.unstubAllGlobals(),
  () => vi.useRealTimers(),
];

afterEach(() => {
  for (const reset of resets) reset();
});

/**
 * Code that still loads when a file of tests ends would be missing from the files after it. What closing sockets have to
 * say takes a moment, too, and must not find the runner gone.
 */
afterAll(async () => {
  await vi.dynamicImportSettled();
  await new Promise((end) => setTimeout(end, 10));
});
