/*
 * Checks which picture a Sprite ends up with when requests overlap, fail or outlive their node,
 * and how the node's size, shared textures and grey go along with that. Where the order of arrival
 * matters, `holdImages` replaces the creation of images, and the test settles the promise of a
 * load by hand. A load enters the map only once it has begun, so the request has to come before
 * its `arrive` or `fail`.
 */
import { DOMAdapter, type Sprite as PixiSprite } from "pixi.js";
import { beforeEach, expect, test, vi } from "vitest";
import { Node } from "../Node";
import type { PictureName } from "../textures/pictures";
import { Display, setGrey } from "./Display";
import { label } from "./Label";
import { Sprite, sprite } from "./Sprite";

/** The smallest of all PNG files. */
const pixel =
  "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==";

let complaint: ReturnType<typeof vi.spyOn>;

beforeEach(() => {
  complaint = vi.spyOn(console, "error").mockReturnValue(undefined);
});

test("a node takes the picture's size unless it has one", () => {
  const free = sprite("coin", "icons/coin", { at: [0, 0] });
  expect([free.width, free.height]).toEqual([96, 96]);
  // In the natural fit a texture that was not measured last resizes the node. The box further down
  // makes the fit "stretch", so the same change leaves 40 by 30 alone.
  free.get(Sprite)!.picture = "cards/face";
  expect([free.width, free.height]).toEqual([119, 158]);

  const boxed = sprite("coin", "icons/coin", { box: [0, 0, 40, 30] });
  boxed.get(Sprite)!.picture = "cards/face";
  expect([boxed.width, boxed.height]).toEqual([40, 30]);
});

test("a picture that does not exist is told once", () => {
  const name = "icons/nothing" as PictureName;
  sprite("a", name);
  sprite("b", name);
  expect(complaint).toHaveBeenCalledTimes(1);
});

test("a picture from elsewhere shows, whatever its address says", async () => {
  const shown = new Node().add(Sprite);
  // The address claims plain text although the data is a PNG, so loading must not depend on the
  // type it names.
  const url = `data:text/plain;base64,${pixel}`;
  expect(await shown.setRemote(url)).toBe(true);
  expect([shown.node.width, shown.node.height]).toEqual([1, 1]);
});

/** Pictures that arrive, or fail, when the test says so. */
function holdImages() {
  const arrivals = new Map<string, { arrive(): void; fail(): void }>();
  vi.spyOn(DOMAdapter.get(), "createImage").mockImplementation(() => {
    const image = {
      src: "",
      width: 10,
      height: 10,
      decode: () =>
        new Promise<void>((arrive, reject) => {
          // `src` is read when `decode` runs, so the entry is filed under the address that the
          // image has by then.
          arrivals.set(image.src, { arrive, fail: () => reject(new Error("lost")) });
        }),
    };
    return image as unknown as HTMLImageElement;
  });
  return arrivals;
}

test("nothing late takes the place of something newer, and a failure changes nothing", async () => {
  const arrivals = holdImages();
  const coin = sprite("head", "icons/coin").get(Sprite)!;

  const first = coin.setRemote("a.png");
  const second = coin.setRemote("b.png");
  // The newer request arrives first. When a.png follows, its wish is no longer the latest, so it
  // gives false and leaves b.png in place.
  arrivals.get("b.png")!.arrive();
  arrivals.get("a.png")!.arrive();
  expect(await Promise.all([first, second])).toEqual([false, true]);

  const outdated = coin.setRemote("c.png");
  // One of the game's own pictures counts as a wish too, so c.png is outdated although no other
  // address was asked for.
  coin.picture = "icons/gift";
  arrivals.get("c.png")!.arrive();
  expect(await outdated).toBe(false);

  const lost = coin.setRemote("d.png");
  arrivals.get("d.png")!.fail();
  expect(await lost).toBe(false);
  expect(coin.picture).toBe("icons/gift");

  const dead = coin.setRemote("e.png");
  // There is no newer wish this time: e.png is turned away because the sprite is no longer valid.
  coin.node.destroy();
  arrivals.get("e.png")!.arrive();
  expect(await dead).toBe(false);
});

test("nothing stands in for a picture that is only asked for again", async () => {
  const arrivals = holdImages();
  const coin = sprite("head", "icons/coin").get(Sprite)!;
  const asked = [1, 2].map(() => coin.setRemoteOr("icons/gift", "h.png"));
  arrivals.get("h.png")!.arrive();
  await Promise.all(asked);
  expect(coin.picture).toBeUndefined();

  const lost = coin.setRemoteOr("icons/gift", "g.png");
  arrivals.get("g.png")!.fail();
  await lost;
  expect(coin.picture).toBe("icons/gift");
});

test("a picture that was shown lately shows again before the next frame", async () => {
  const arrivals = holdImages();
  const heads = ["one", "other"].map((name) => sprite(name, "icons/coin").get(Sprite)!);
  const [one, other] = heads.map(({ node }) => node.picture!.view as PixiSprite);
  const first = heads[0]!.setRemote("f.png");
  arrivals.get("f.png")!.arrive();
  await first;
  // Not awaited: a texture already at hand is put in place before `setRemote` first yields, so the
  // next line can see it.
  heads[1]!.setRemote("f.png");
  expect(other!.texture).toBe(one!.texture);
});

test("however many cards show a part of a picture, it is there once", async () => {
  const arrivals = holdImages();
  const cards = ["one", "other"].map((name) => sprite(name, "cards/face").get(Sprite)!);
  const shown = cards.map((card) => card.setRemote("i.png", { x: 1, y: 2, width: 3, height: 4 }));
  arrivals.get("i.png")!.arrive();
  expect(await Promise.all(shown)).toEqual([true, true]);
  const [one, other] = cards.map(({ node }) => (node.picture!.view as PixiSprite).texture);
  expect(one!.frame).toMatchObject({ x: 1, y: 2, width: 3, height: 4 });
  // The very same object, not just an equal frame: both cards share one texture for the part.
  expect(other).toBe(one);
});

test("all below a node loses its colours, and gets them back", () => {
  const card = sprite("card", "cards/face", [label("name", "王"), sprite("suit", "cards/suit-heart")]);
  const textures = () =>
    card.inChildren(Display).map(({ node }) => (node.picture!.view as PixiSprite).texture);
  const colored = textures();
  setGrey(card, true);
  // The label counts here along with the two sprites: not one may keep its coloured texture.
  expect(textures().some((texture, i) => texture === colored[i])).toBe(false);
  setGrey(card, false);
  expect(card.inChildren(Sprite).map(({ grey }) => grey)).toEqual([false, false]);
  // A sprite holds on to its coloured texture while it is grey, so turning grey off puts that very
  // object back.
  expect(textures()[0]).toBe(colored[0]);
});
