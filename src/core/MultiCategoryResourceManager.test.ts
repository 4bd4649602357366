/*
 * Runs the resource manager against a made-up list, with fetch and the sprite's loading replaced,
 * so no picture is really fetched. Before each test a new manager loads that list; the tests then
 * dress nodes and look at the children added, the addresses asked for and the errors logged.
 * Several replace fetch again midway to play a server that fails or recovers.
 */
import { beforeEach, expect, type MockInstance, test, vi } from "vitest";
import { newSession } from "../../test/unit/session";
import { clock, Node, Sprite } from "../engine";
import { ECardNumber, ECardSuit } from "../rules";
import { MultiCategoryResourceManager } from "./MultiCategoryResourceManager";
import { Skeleton } from "./widgets/Skeleton";

const FOLDER = "http://localhost/minigame/rzgd/dressup/";
/**
 * Picture 0 is the fallback for a card that has none of its own.
 */
const FACES = [0, 1, 5].map((id) => ({ id, path: `face/${id}.png` }));

/**
 * One item for each way of showing: a picture per card, a type that isn't supported, a moving
 * figure and a stack of layers.
 */
const CARDS = {
  category: "card",
  resources: [
    { id: 301, name: "jade", type: "multi-png", path: "face", images: FACES },
    { id: 302, name: "dragon", type: "video", path: "dragon" },
    { id: 304, name: "lily", type: "dragonBones", path: "dancer" },
    {
      id: 303,
      name: "garden",
      type: "mixed",
      path: "garden",
      layers: [
        { type: "png", path: "flowers.png", zOrder: 2, position: { x: 5, y: 6 } },
        { type: "png", path: "grass.png", zOrder: 1 },
      ],
    },
  ],
};

let manager: MultiCategoryResourceManager;
let load: MockInstance<Sprite["setRemote"]>;
let complaint: MockInstance<Console["error"]>;

beforeEach(async () => {
  newSession();
  manager = new MultiCategoryResourceManager();
  // True stands for a picture that arrived; single tests put false in its place for one call.
  load = vi.spyOn(Sprite.prototype, "setRemote").mockResolvedValue(true);
  complaint = vi.spyOn(console, "error").mockImplementation(() => {});
  vi.stubGlobal("fetch", async () => Response.json(CARDS));
  // Asked for as "faces", but the reply calls itself "card". Items are filed under the name in the
  // reply, which is why the addresses below contain card/.
  await manager.loadCategoryConfig("faces");
});

/** Both files of the figure. */
function serveDancer() {
  const files: Record<string, object> = {
    "dancer/lily_ske.json": {
      frameRate: 24,
      armature: [
        {
          bone: [{ name: "root" }],
          slot: [{ name: "lily", parent: "root" }],
          skin: [{ slot: [{ name: "lily", display: [{ name: "lily" }] }] }],
          animation: [{ name: "dance", duration: 48 }],
        },
      ],
    },
    "dancer/lily_tex.json": { SubTexture: [{ name: "lily", x: 0, y: 0, width: 9, height: 9 }] },
  };
  // Cuts the folder off the address to find the file. The mock is returned so that a test can
  // count the requests.
  const fetch = vi.fn(async (url: string) => Response.json(files[url.replace(`${FOLDER}card/`, "")]));
  vi.stubGlobal("fetch", fetch);
  return fetch;
}

const namesIn = (node: Node) => node.children.map(({ name }) => name);

test("a card's face follows its suit, a joker's its rank", async () => {
  const face = (subId: number) => manager.getPictureUrl(301, subId);
  // The spade gets picture 1 and the red joker 5; 99 has no picture and falls back to 0.
  expect(await Promise.all([ECardSuit.eSpade, ECardNumber.eRedJoker, 99].map(face))).toEqual(
    [1, 5, 0].map((id) => `${FOLDER}card/face/${id}.png`),
  );
});

test("a set of cards is fetched as a whole before it is worn", async () => {
  vi.stubGlobal("fetch", async () => Response.json(CARDS));
  await manager.loadCategoryConfig("card");
  await manager.prepare(301);
  // Compared as sets, so neither the order nor repeated requests matter. The fallback picture 0 is
  // not among them.
  const fetched = new Set(load.mock.calls.map(([url]) => url));
  expect(fetched).toEqual(new Set([1, 5].map((id) => `${FOLDER}card/face/${id}.png`)));
});

test("two nodes can ask for one item at once", async () => {
  // The last request is remembered per node, so neither node's request cancels the other's.
  const nodes = [new Node(), new Node()];
  await Promise.all(nodes.map((node) => manager.loadResourceById(301, node)));
  expect(nodes.map(namesIn)).toEqual([["301"], ["301"]]);
});

test("layers lie in their order, the lowest at the bottom", async () => {
  const node = new Node();
  await manager.loadResourceById(303, node);
  // The list names the flowers first, but their zOrder is 2 and that of the grass is 1. The grass
  // therefore becomes layer-0 and the flowers layer-1, with their x of 5.
  expect(load.mock.calls).toEqual([[`${FOLDER}card/grass.png`], [`${FOLDER}card/flowers.png`]]);
  expect(namesIn(node)).toEqual(["layer-0", "layer-1"]);
  expect(node.child("layer-1")?.x).toBe(5);
});

test("only what a node was asked to wear last is put on", async () => {
  const node = new Node();
  // Holds back only the first picture, that of item 301, by 20 ms. By then the node has been asked
  // to wear 303, so the late child is destroyed instead of added.
  load.mockImplementationOnce(() => new Promise((late) => setTimeout(late, 20, true)));
  await Promise.all([manager.loadResourceById(301, node), manager.loadResourceById(303, node)]);
  expect(namesIn(node)).toEqual(["layer-0", "layer-1"]);
});

test("a figure comes with its files, and moves", async () => {
  const node = new Node();
  serveDancer();
  expect(await manager.loadResourceById(304, node)).toBe(true);
  // The picture's address has no fetch of its own here; it goes through the replaced sprite
  // method, with the width of 9 from the texture file.
  expect(load).toHaveBeenCalledWith(
    `${FOLDER}card/dancer/lily_tex.png`,
    expect.objectContaining({ width: 9 }),
  );
  expect(node.child("304")?.get(Skeleton)?.movements).toHaveProperty("dance");
});

test("a figure's files are fetched once for all cards that wear it, and again when some were lost", async () => {
  const fetch = serveDancer();
  const dress = () => manager.loadResourceById(304, new Node());
  // The first try loses its picture, and that failure must not be kept for later ones.
  load.mockResolvedValueOnce(false);
  expect(await dress()).toBe(false);
  fetch.mockClear();
  expect([...(await Promise.all([dress(), dress()])), await dress()]).toEqual([true, true, true]);
  // Two requests, one for each JSON file, serve three cards: two dressed at once and one
  // afterwards.
  expect(fetch).toHaveBeenCalledTimes(2);
});

test("what can't be had adds nothing", async () => {
  // A destroyed node is no longer valid, so its picture loads but is not added.
  const [node, gone] = [new Node(), new Node()];
  gone.destroy();
  load.mockResolvedValueOnce(false);
  const added = [
    await manager.loadResourceById(301, node),
    await manager.loadResourceById(301, gone),
    await manager.loadResourceById(302, node),
    await manager.loadResourceById(999, node),
  ];
  expect([...added, namesIn(node).length]).toEqual([false, false, false, false, 0]);
  // Only the unsupported type and the unknown id are logged here; the lost picture and the
  // destroyed node just return false.
  expect(complaint.mock.calls.map(([, reason]) => reason)).toEqual([
    "不支持的资源类型: video",
    "找不到 ID 为 999 的资源配置",
  ]);
});

test("who wants to wear something waits for its list, and a lost one is asked for again", async () => {
  const late = new MultiCategoryResourceManager();
  vi.stubGlobal("fetch", async () => new Response("", { status: 500 }));
  // Not awaited on purpose: the next call has to wait for the list by itself.
  late.loadCategoryConfig("card");
  expect(await late.getPictureUrl(301, ECardSuit.eSpade)).toBeUndefined();
  vi.stubGlobal("fetch", async () => Response.json(CARDS));
  // The server answers again, but no time has passed on the game clock, and a lost list is asked
  // for again only after 20 seconds.
  expect(await late.getPictureUrl(301, ECardSuit.eSpade)).toBeUndefined();
  // With 21 seconds gone, the next call starts the fetch and waits for it, so it already returns
  // the address.
  clock.advance(21);
  expect(await late.getPictureUrl(301, ECardSuit.eSpade)).toBe(`${FOLDER}card/face/1.png`);
});

test("without its list a category is empty", async () => {
  // This reply has no resources and is refused as a list; the later 404 fails by its status. Each
  // logs one error, and the category reads as an empty array instead of undefined.
  vi.stubGlobal("fetch", async () => Response.json({ category: "head" }));
  await manager.loadCategoryConfig("head");
  vi.stubGlobal("fetch", async () => new Response("", { status: 404 }));
  await manager.loadCategoryConfig("head");
  expect([manager.getResourcesByCategory("head"), complaint.mock.calls.length]).toEqual([[], 2]);
});
