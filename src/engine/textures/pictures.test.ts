/*
 * Checks how long atlases stay loaded while scenes and layouts come and go. `Sheet.fetch` is
 * replaced by a mock that gives an empty image and closable pixels, so the real counting of holds
 * runs without any download. Whether a picture is there is read from the `pixels` of its source.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { bundles, Node, scenes } from "../index";
import type { LargeImage } from "./images";
import type { LateSource } from "./LateSource";
import { type PictureName, textureOf } from "./pictures";
import { Sheet } from "./Sheet";

const fetched = vi.fn(async () => ({ image: {}, pixels: { close() {} } }) as LargeImage);
const layout = (atlases: readonly ("cards" | "common")[], code = async () => () => new Node()) =>
  Object.assign(code, { atlases: () => atlases });

const sourceOf = (name: PictureName) => textureOf(name).source as LateSource;
/**
 * Nothing is drawn here, so no upload takes the pixels away, and they stay until the sheet is
 * shown without any.
 */
const isThere = (name: PictureName) => !!sourceOf(name).pixels;

beforeEach(() => {
  fetched.mockClear();
  vi.spyOn(Sheet.prototype, "fetch").mockImplementation(fetched);
  vi.spyOn(console, "error").mockReturnValue();
  scenes.register("table", layout(["cards", "common"]));
  scenes.register("hall", layout(["common"]));
  bundles.register("test", {
    prefabs: {
      hand: layout(["cards"]),
      lost: layout(["cards"], () => Promise.reject(new Error("offline"))),
    },
  });
});

test("pictures are there for as long as a scene or a layout needs them", async () => {
  const bundle = await bundles.load("test");
  await scenes.load("table");
  const hand = await bundle.load("hand");
  hand.addRef();
  expect([isThere("cards/back"), isThere("icons/coin")]).toEqual([true, true]);
  const before = fetched.mock.calls.length;
  // The hall names no cards, so the referenced hand alone keeps them, while the common atlas
  // passes from scene to scene without a new fetch.
  await scenes.load("hall");
  expect([isThere("cards/back"), isThere("icons/coin")]).toEqual([true, true]);
  expect(fetched).toHaveBeenCalledTimes(before);
  hand.release();
  expect([isThere("cards/back"), isThere("icons/coin")]).toEqual([false, true]);
  scenes.show(new Node());
  expect(isThere("icons/coin")).toBe(false);
});

test("a layout whose pictures or code cannot be had does not open, and holds nothing", async () => {
  const bundle = await bundles.load("test");
  fetched.mockRejectedValueOnce(new Error("offline"));
  await expect(bundle.load("hand")).rejects.toThrow("offline");
  // One failed fetch is enough to make the load give false, though the table wants two atlases.
  fetched.mockRejectedValueOnce(new Error("offline"));
  expect(await scenes.load("table")).toBe(false);
  // Here the pictures arrive and the code is refused. The check below waits, as the pictures may
  // be let go a little after the rejection.
  await expect(bundle.load("lost")).rejects.toThrow("offline");
  await vi.waitFor(() => expect(isThere("cards/back")).toBe(false));

  const hand = await bundle.load("hand");
  hand.addRef();
  expect(isThere("cards/back")).toBe(true);
  hand.release();
});

test("what is drawn without being named is told, and comes late", async () => {
  // Asking for the resource is what drawing does: with no image yet it reports the atlas and
  // starts the late fetch.
  expect(sourceOf("table/seal").resource()).toBeUndefined();
  expect(console.error).toHaveBeenCalledWith(
    "pictures:",
    new Error('"gameend" is drawn, but no open screen names it'),
  );
  await vi.waitFor(() => expect(isThere("table/seal")).toBe(true));
});
