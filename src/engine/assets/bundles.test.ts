/*
 * Checks how long layouts stay loaded, that loads settle and that a removed bundle can come back.
 * All tests share the bundle registered here, whose sources succeed, fail or never answer.
 */
import { expect, test } from "vitest";
import { clock } from "../clock";
import { Node } from "../Node";
import { bundles } from "./bundles";

bundles.register("test", {
  prefabs: {
    toast: async () => () => new Node("toast"),
    broken: async () => {
      throw new Error("offline");
    },
    lost: () => new Promise(() => {}),
  },
  clips: { win: "win.mp3" },
});

test("a layout stays loaded exactly as long as it has references", async () => {
  const bundle = await bundles.load("test");
  // Both calls share one promise, hence one prefab, though each make gives a new node.
  const [prefab, same] = await Promise.all([bundle.load("toast"), bundle.load("toast")]);
  expect(same).toBe(prefab);
  expect(prefab.make()).not.toBe(prefab.make());

  prefab.addRef();
  prefab.addRef();
  prefab.release();
  expect(bundle.get("toast")).toBe(prefab);
  prefab.release();
  expect([bundle.get("toast"), prefab.isValid]).toEqual([undefined, false]);

  // One release too many frees nothing twice, and the next load makes a new prefab with its own
  // count.
  prefab.release();
  const again = await bundle.load("toast");
  expect(again.isValid).toBe(true);
});

test("every load ends", async () => {
  const bundle = await bundles.load("test");
  await expect(bundles.load("nowhere")).rejects.toThrow("nowhere");
  await expect(bundle.load("nothing")).rejects.toThrow("nothing");
  await expect(bundle.clip("nothing")).rejects.toThrow("nothing");
  await expect(bundle.load("broken")).rejects.toThrow("offline");

  // The expectation is attached before the clock moves; awaiting it here would wait forever, since
  // only the time limit ends this load.
  const lost = expect(bundle.load("lost")).rejects.toThrow("in time");
  clock.advance(31, 1);
  await lost;
});

test("a removed bundle loads again", async () => {
  const bundle = await bundles.load("test");
  expect(bundles.get("test")).toBe(bundle);
  bundles.remove("test");
  expect(bundles.get("test")).toBeUndefined();
  expect((await bundles.load("test")).paths).toContain("win");
});
