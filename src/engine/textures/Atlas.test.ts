/*
 * Checks that atlas pictures stay loaded exactly while they are held, first on a single atlas with
 * faked fetching, then by counting the holds and releases that scenes and bundles make.
 */
import { beforeEach, expect, test, vi } from "vitest";
import type { LargePicture } from "../device";
import { bundles, Node, scenes } from "../index";
import { Atlas } from "./Atlas";
import { Sheet } from "./Sheet";

const offline = new Error("offline");

beforeEach(() => {
  vi.spyOn(console, "error").mockReturnValue();
});

test("pictures are there for as long as somebody holds them", async () => {
  const fetched = vi.spyOn(Sheet.prototype, "fetch");
  fetched.mockImplementation(async () => ({ image: {}, pixels: { close() {} } }) as LargePicture);
  const atlas = new Atlas("cards");
  const isThere = () => !!atlas.sheets[0]!.source.pixels;

  // A failed hold gives itself back and forgets the failed fetch, so the holds below can try
  // again.
  fetched.mockRejectedValueOnce(offline);
  await expect(atlas.hold()).rejects.toBe(offline);
  expect(isThere()).toBe(false);

  await Promise.all([atlas.hold(), atlas.hold()]);
  atlas.release();
  expect(isThere()).toBe(true);
  atlas.release();
  expect(isThere()).toBe(false);

  // The last holder leaves before the pictures arrive; the fetch then finds no holders and shows
  // nothing, though the hold still ends well.
  const late = atlas.hold();
  atlas.release();
  await late;
  expect(isThere()).toBe(false);
});

test("what is drawn though no screen names it is told, and comes late", async () => {
  const atlas = new Atlas("cards");
  const hold = vi.spyOn(atlas, "hold");
  // Asks for the picture as drawing would, while nobody holds the atlas.
  atlas.sheets[0]!.source.resource();
  expect(console.error).toHaveBeenCalledOnce();
  expect(hold).toHaveBeenCalledOnce();
});

test("scenes and layouts hold their pictures, and give back as many as they took", async () => {
  const hold = vi.spyOn(Atlas.prototype, "hold").mockResolvedValue();
  const release = vi.spyOn(Atlas.prototype, "release").mockReturnValue();
  const calls = () => [hold.mock.calls.length, release.mock.calls.length];
  // Each layout names two atlases, so the counts below grow in twos.
  const layout = (code = async () => () => new Node()) =>
    Object.assign(code, { atlases: () => ["cards", "common"] as const });
  scenes.register("table", layout());
  bundles.register("test", { prefabs: { hand: layout(), lost: layout(() => Promise.reject(offline)) } });
  const bundle = await bundles.load("test");

  await scenes.load("table");
  expect(calls()).toEqual([2, 0]);
  scenes.show(new Node());
  expect(calls()).toEqual([2, 2]);

  const hand = await bundle.load("hand");
  hand.addRef();
  hand.release();
  expect(calls()).toEqual([4, 4]);

  // The code fails after both atlases were asked for, so both are given back: 6 and 6.
  await expect(bundle.load("lost")).rejects.toBe(offline);
  hold.mockRejectedValueOnce(offline);
  await expect(bundle.load("hand")).rejects.toBe(offline);
  // Of the last two holds one fails. A failed hold has already released itself, so only the other
  // is given back: 6 + 2 holds, 6 + 1 releases.
  expect(calls()).toEqual([8, 7]);
});
