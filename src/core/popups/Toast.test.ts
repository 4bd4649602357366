/*
 * Drives toasts through a fresh pop-up layer and a clock moved by hand, so that times and places
 * can be checked exactly. The first tests follow how long toasts last and in which order they
 * stand, and the next one hands them over to the scene. The last group opens dialogs on screens of
 * several widths and checks that toasts cover neither titles nor buttons.
 */
import { beforeEach, describe, expect, test, vi } from "vitest";
import { newPopLayer } from "../../../test/unit/popLayer";
import { clock, DESIGN, type Node } from "../../engine";
import { overlap } from "../../engine/space";
import { fitStage } from "../../engine/stage";
import type { PopLayerMgr } from "./PopLayerMgr";
import { Toast } from "./Toast";

let layer: PopLayerMgr;
beforeEach(async () => {
  ({ layer } = await newPopLayer());
});

const boxes = () => layer.node.inChildren(Toast).map((toast) => toast.at("bg").worldBox);
const said = () => layer.node.inChildren(Toast).map(({ text }) => text);

test("the newest toast stands on top, each for its time", async () => {
  await layer.showToast("一", 2);
  await layer.showToast("二", 3);
  clock.advance(0.5);
  expect(layer.node.inChildren(Toast).map((toast) => toast.at("bg").opacity)).toEqual([255, 255]);
  const [first, second] = boxes();
  // y grows upwards, so the second box has to begin above the first one's upper edge.
  expect(second!.y).toBeGreaterThan(first!.y + first!.height);
  // Now 2.1 seconds have passed: the first toast went at 2, the second stays until 3.
  clock.advance(1.6);
  expect(said()).toEqual(["二"]);
  clock.advance(1);
  expect(said()).toEqual([]);
});

test("what has been read goes for something newer, unless it is to stay for long", async () => {
  await layer.showToast("验证码已发送");
  await layer.showToast("您的验证码是123456", 20);
  clock.advance(2.5);
  await layer.showToast("验证码错误");
  clock.advance(0.2);
  expect(said()).toEqual(["您的验证码是123456", "验证码错误"]);
  clock.advance(1);
  await layer.showToast("绑定成功");
  // The error has stood for 1.2 seconds when the newer toast comes, so it goes at 2, which is 0.8
  // seconds later.
  clock.advance(1.1);
  expect(said()).toEqual(["您的验证码是123456", "绑定成功"]);
});

test("a toast that says what one says already only makes it stay longer, and on top", async () => {
  for (const text of ["一", "二", "一"]) {
    await layer.showToast(text, 2);
    clock.advance(0.6);
  }
  expect(said()).toEqual(["二", "一"]);
  // At 2.7 seconds the second toast, shown at 0.6, has had its 2, while the repeated one counts
  // from 1.2 and lasts until 3.2.
  clock.advance(0.9);
  expect(said()).toEqual(["一"]);
});

test("what is said over a screen goes on in the scene's own place once that screen has gone", async () => {
  const sayInScene = vi.fn();
  Object.assign(layer, { sayInScene });
  const dialog = await layer.showCommonDialog1({ contentText: "是否更换？" });
  await layer.showToast("换座成功", 3);
  clock.advance(1);
  expect([said(), sayInScene.mock.calls]).toEqual([["换座成功"], []]);
  dialog!.destroy();
  clock.advance(0.1);
  expect([said(), sayInScene.mock.calls]).toEqual([[], [["换座成功", expect.closeTo(2, 1)]]]);
  await layer.showToast("好运连连进入");
  expect([said(), sayInScene.mock.lastCall]).toEqual([[], ["好运连连进入", 5]]);
});

const dialogs = {
  "a question": () =>
    layer.showCommonDialog1({ contentText: "是否更换？", leftBtnText: "不换", rightBtnText: "更换" }),
  "a long text": () =>
    layer.showBigTextDialog({
      contentText: "一\n".repeat(60),
      leftBtnText: "不同意",
      rightBtnText: "同意",
    }),
};

/** What of a dialog lies under a toast. */
const coveredOf = (dialog: Node) =>
  ["title", "btn_left", "btn_right", "btn_close"].filter((name) =>
    boxes().some((box) => {
      // Boxes that only touch have an overlap without area and don't count.
      const { width, height } = overlap(box, dialog.find(`body/${name}`)!.worldBox);
      return width * height > 0;
    }),
  );

describe.each([1667, 1334, 1000])("on a screen %i wide", (width) => {
  beforeEach(() => {
    fitStage({ width, height: DESIGN.height });
    // Vitest runs the returned function after each test, so the next one finds the usual stage
    // again.
    return () => fitStage(DESIGN);
  });

  test.each(Object.entries(dialogs))("toasts leave title and buttons of %s free", async (_name, open) => {
    const first = (await open())!;
    await layer.showToast("换座请求发送成功");
    clock.advance(0.3);
    expect([boxes().length, coveredOf(first)]).toEqual([1, []]);
    first.destroy();
    clock.advance(0.3);
    const second = (await open())!;
    clock.advance(0.3);
    // The count of boxes matters too: without a toast nothing could be covered, and the check
    // would prove nothing.
    expect([boxes().length, coveredOf(second)]).toEqual([1, []]);
  });
});
