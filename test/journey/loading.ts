import { vi } from "vitest";
import { type LayoutLoader, type Layouts, provideScenes } from "../../src/core/BundleMgr";
import { prefabs as builtIn } from "../../src/core/prefabs";
import { Sheet } from "../../src/engine/textures/Sheet";
import { layouts, sceneLayouts } from "../../src/services";
import { provideScreens } from "../unit/screens";

/** How long code and pictures are on their way, and whether the next that are asked for get lost. */
export const loading = { ms: 0, isBroken: false };
let lastLoss = Number.NEGATIVE_INFINITY;

/** A scene needs several pieces of code and pictures, one after the other. */
const MOST_LOADS = 5;

/** So many seconds, and as many more as code and pictures may take. */
export const withLoads = (seconds: number) => seconds + (MOST_LOADS * loading.ms) / 1000;

export const hurry = () => void Object.assign(loading, { ms: 0, isBroken: false });

/** The game may complain of it more than once, in different words, and of a picture when its code is there too. */
export const hasJustLostSome = () => Date.now() - lastLoss < 5000;

export async function arrive() {
  const { ms, isBroken } = loading;
  if (ms) await new Promise((end) => setTimeout(end, ms));
  if (!isBroken) return;
  loading.isBroken = false;
  lastLoss = Date.now();
  throw new Error("It got lost on the way");
}

const code = new Map<LayoutLoader, Awaited<ReturnType<LayoutLoader>>>();

/** At real speed it would make no journey twice: all code is there already, and comes as late as it is said here. */
export async function fetchAll() {
  const loaders: LayoutLoader[] = Object.values({ ...layouts, ...sceneLayouts });
  await Promise.all(loaders.map(async (load) => code.set(load, await load())));
  vi.spyOn(Sheet.prototype, "fetch").mockImplementation(async () => {
    await arrive();
    return {};
  });
}

/** For an app that was just opened, which has nothing but what came with it. */
export function forgetAll() {
  const { HallScene, GameScene } = sceneLayouts;
  provideScreens({ ...late(layouts), ...builtIn });
  provideScenes(late({ HallScene: HallScene!, GameScene: GameScene! }));
}

function late(some: Layouts): Layouts {
  const entries = Object.entries(some).map(([name, load]) => {
    const loadLate = async () => {
      await arrive();
      return code.get(load)!;
    };
    return [name, Object.assign(loadLate, load)];
  });
  return Object.fromEntries(entries);
}
