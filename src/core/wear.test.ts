/*
 * Checks how wear dresses a sprite with a plain picture or with layers held by a child named
 * "worn". A stubbed fetch supplies the catalogue of cards, and a mocked setRemote gives layers
 * their sizes without loading images. The tests then compare the returned word with the layers
 * left on the node, also when calls overlap or the node goes away.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { newSession } from "../../test/unit/session";
import { Node, Sprite } from "../engine";
import { ECardNumber, ECardSuit } from "../rules";
import { MultiCategoryResourceManager } from "./MultiCategoryResourceManager";
import { wear } from "./wear";

const [PICTURE, LAYERS] = [1, 2];
const CARDS = {
  category: "card",
  resources: [
    { id: PICTURE, name: "", type: "png", path: "face.png" },
    {
      ...{ id: LAYERS, name: "", type: "mixed", path: "" },
      layers: [
        { type: "png", path: "face.png", zOrder: 0 },
        { type: "png", path: "star.png", zOrder: 1, position: { x: 20, y: 10 } },
      ],
    },
  ],
};

let face: Sprite;

beforeEach(async () => {
  newSession();
  vi.stubGlobal("fetch", async () => Response.json(CARDS));
  await MultiCategoryResourceManager.instance.loadCategoryConfig("card");
  const node = new Node();
  node.setSize(100, 200);
  face = node.add(Sprite);
  // Layers take the size of their pretended image, 50 by 50 or 10 by 50; the face keeps its 100 by
  // 200, which the layers must fill.
  vi.spyOn(Sprite.prototype, "setRemote").mockImplementation(async function (this: Sprite, address) {
    const url = await address;
    if (url && this !== face) this.node.setSize(url.endsWith("face.png") ? 50 : 10, 50);
    return !!url;
  });
});

const layers = () =>
  face.node.child("worn")?.children.map(({ x, y, scaleX, scaleY }) => [x, y, scaleX, scaleY]);

test("what has layers lies over the picture, as large as that, until something else is worn", async () => {
  expect(await wear(face, LAYERS, ECardSuit.eClub)).toBe("figure");
  // The largest layer is 50 by 50, so the scale is 100 / 50 = 2 and 200 / 50 = 4, and the star
  // moves from 20, 10 to 40, 40.
  expect(layers()).toEqual([
    [0, 0, 2, 4],
    [40, 40, 2, 4],
  ]);
  expect(await wear(face, PICTURE)).toBe("picture");
  expect(layers()).toBeUndefined();
  await wear(face, LAYERS);
  expect([await wear(face, 0), layers()]).toEqual([undefined, undefined]);
});

test("of two things the later one is worn", async () => {
  // Both calls register their wish before either goes on after its await, so the first finds
  // itself replaced and adds no layers.
  await Promise.all([wear(face, LAYERS), wear(face, PICTURE)]);
  expect(layers()).toBeUndefined();
});

test("a card that has gone meanwhile puts on nothing, and nothing fails", async () => {
  const report = vi.spyOn(console, "error");
  const dressing = wear(face, LAYERS);
  face.node.destroy();
  expect(await dressing).toBeUndefined();
  expect(report).not.toHaveBeenCalled();
});

test("a joker is still known when all cards look the same", async () => {
  // The joker goes in as subId; the holder made for its layers is destroyed again when loading
  // them gives nothing.
  expect(await wear(face, LAYERS, ECardNumber.eRedJoker)).toBeUndefined();
  expect(layers()).toBeUndefined();
});
