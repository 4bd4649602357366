/*
 * Checks two sides of the bubble's initData: that a chosen frame keeps its corner like the plain
 * one, and that long text is broken evenly. For the frames, the category config comes from a
 * stubbed fetch and the image is a fake of fixed size.
 */
import { DOMAdapter, type NineSliceSprite } from "pixi.js";
import { expect, test, vi } from "vitest";
import { newSession } from "../../../test/unit/session";
import { edition } from "../../core/kit";
import { MultiCategoryResourceManager } from "../../core/MultiCategoryResourceManager";
import { Label, node, Sprite } from "../../engine";
import { GameChatDialog } from "./GameChatDialog";
import makeBubble from "./GameChatDialog.prefab";

const [PICTURE, LAYERS] = [1, 2];
const layers = [{ type: "png", path: "bubble.png", zOrder: 0 }];
const FRAMES = {
  category: "chat",
  resources: [
    { id: PICTURE, name: "", type: "png", path: "bubble.png" },
    { id: LAYERS, name: "", type: "mixed", path: "", layers },
  ],
};

/** How much of a bubble, from the left, keeps its shape however long the text is: the corner and the tail. */
async function cornerOf(frame: number) {
  const bubble = makeBubble(edition()).get(GameChatDialog)!;
  await bubble.initData("打得好", frame);
  const [drawn] = bubble.at("icon").inChildren(Sprite).reverse();
  const view = drawn!.node.picture!.view as NineSliceSprite;
  // leftWidth counts in the picture's own pixels; times the scale it can be compared between
  // pictures of different fineness.
  return view.leftWidth * view.scale.x;
}

test("a bubble that is worn keeps its shape as the plain one does, however finely it is drawn", async () => {
  newSession();
  vi.stubGlobal("fetch", async () => Response.json(FRAMES));
  await MultiCategoryResourceManager.instance.loadCategoryConfig("chat");
  const image = { width: 192, height: 168, decode: async () => {} } as HTMLImageElement;
  vi.spyOn(DOMAdapter.get(), "createImage").mockReturnValue(image);
  const plain = await cornerOf(0);
  expect(plain).toBeGreaterThan(0);
  expect([await cornerOf(PICTURE), await cornerOf(LAYERS)]).toEqual([plain, plain]);
});

test("what is a little too long for one line is spread evenly over two", async () => {
  const bubble = makeBubble(edition()).get(GameChatDialog)!;
  node("place", { box: [0, 0, 164, 82] }, [bubble.node]);
  // Eight characters at font size 20 need about 160, but 164 less the rim of 20 leaves 144, so the
  // text breaks. evenOut then narrows the label in steps of 10 down to 84, where four still fit in
  // a line; 74 would need a third line.
  await bubble.initData("你的牌打得太好啦");
  const { node: text, fontSize } = bubble.part("lbTxt", Label);
  expect(Math.floor(text.width / fontSize)).toBe(4);
});
