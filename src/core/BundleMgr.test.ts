/*
 * Runs the bundle manager against small bundles registered on the spot, and checks which layouts
 * are loaded and when they are let go. A loaded layout is one that `bundles.get(name)?.get(path)`
 * finds, so the tests read reference counting from outside.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { newPopLayer } from "../../test/unit/popLayer";
import { bundles, Node } from "../engine";
import { ESPConfig } from "../wire/app";
import { bundleMgr } from "./BundleMgr";
import { EventDefs } from "./EventDefs";
import { EventMgr } from "./EventMgr";
import type { Edition } from "./kit";
import { kl } from "./kl";
import { MiniModule } from "./MiniModule";

beforeEach(async () => {
  // The node is named after the edition's backdrop, which lets a test tell from the name which
  // edition built it.
  const page = ({ backdrop }: Edition) => new Node(backdrop);
  await newPopLayer({ "test/page": async () => ({ default: page }) });
  vi.spyOn(console, "error").mockReturnValue();
});

test("each edition builds the screens in its own look", async () => {
  const make = () => bundleMgr.loadAndInstantiatePrefab("test/page");
  // Gives the plain bundle first and the themed one second.
  const loaded = () => ["Prefab", "PrefabNoctar"].map((name) => !!bundles.get(name)?.get("test/page"));
  const plain = await make();
  // The bundle's name is worked out at each load, so the same path now comes from PrefabNoctar.
  kl.CONFIG.SP = ESPConfig.eNoctar_WeiXin;
  const themed = await make();
  expect([plain.name, themed.name]).toEqual(["hall/background", "table/felt-blue"]);
  plain.destroy();
  // Ending the plain node gives back the only reference to its layout, and the themed one is
  // untouched.
  expect(loaded()).toEqual([false, true]);
  themed.destroy();
  expect(loaded()).toEqual([false, false]);
});

test("what cannot be loaded is told once and harms nobody", async () => {
  await expect(bundleMgr.loadAndInstantiatePrefab("test/nothing")).rejects.toThrow(
    "预制体test/nothing未找到",
  );
  await expect(bundleMgr.loadAudioClip("nothing")).rejects.toThrow("nothing");
  expect(await bundleMgr.getBundle("nowhere")).toBeUndefined();
  // One each for the prefab, the clip and the bundle. The prefab's second error, with the
  // friendlier text, is thrown without being logged again.
  expect(console.error).toHaveBeenCalledTimes(3);
  // Unlike loading, preloading logs the failure and resolves, and releasing what was never loaded
  // does nothing.
  await bundleMgr.preloadPrefab("test/nothing");
  bundleMgr.releasePrefab("test/nothing");
});

test("a bundle tells how much of it has come", async () => {
  const load = async () => () => new Node();
  bundles.register("test/two", { prefabs: { a: load, b: load } });
  bundles.register("test/none", {});
  const progress: number[] = [];
  await bundleMgr.getBundle("test/two", "1", (fraction) => progress.push(fraction));
  await bundleMgr.getBundle("test/none", "1", (fraction) => progress.push(fraction));
  // Two layouts give 1/2 and 2/2. The empty bundle still reports 1, so that whoever waits for the
  // end gets it.
  expect(progress).toEqual([0.5, 1, 1]);
});

test("a mini module is loaded when it opens, and let go when it closes", async () => {
  const { open_mini_module, close_mini_module } = EventDefs.MiniModule;
  const fetched = vi.fn(async () => () => new Node());
  bundles.register("test/mini", { prefabs: { entry: fetched } });
  const bundle = await bundles.load("test/mini");
  const modules = new MiniModule({ fallBox: { entryPath: "entry", componentName: "FallBox" } });

  // Neither a known name before the bundle is set nor an unknown one afterwards may fetch
  // anything.
  EventMgr.emit(open_mini_module, { name: "fallBox" });
  modules.setBundle(bundle);
  EventMgr.emit(open_mini_module, { name: "unknown" });
  expect(fetched).not.toHaveBeenCalled();

  EventMgr.emit(open_mini_module, { name: "fallBox" });
  await vi.waitFor(() => expect(bundle.get("entry")).toBeDefined());
  EventMgr.emit(close_mini_module, "fallBox");
  expect(bundle.get("entry")).toBeUndefined();
});
