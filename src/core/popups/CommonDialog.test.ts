/*
 * Tests the common dialogs and the loading layer on a real pop layer, with the clock moved by
 * hand. Each test opens a dialog through the layer, lets it come to rest, then looks at its nodes
 * by path or presses its buttons. Node names and many of the expected sizes come from the prefabs,
 * so a change of layout there shows up here. Tests that resize the shared stage set it back when
 * they finish.
 */
import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { newPopLayer } from "../../../test/unit/popLayer";
import {
  Button,
  button,
  clock,
  DESIGN,
  Label,
  type Node,
  ProgressBar,
  press,
  RichText,
  stage,
} from "../../engine";
import { fitStage } from "../../engine/stage";
import type { PopLayerMgr } from "./PopLayerMgr";

let layer: PopLayerMgr;
beforeEach(async () => {
  ({ layer } = await newPopLayer());
});

/**
 * Moves the clock past the spring of a panel that has just opened, so that it can be measured and
 * pressed at rest.
 */
const standing = () => clock.advance(0.3);
/**
 * The names come in this fixed order, whatever the order of the nodes; a dialog that is undefined
 * gives an empty list.
 */
const buttons = (dialog: Node | undefined) =>
  ["btn_left", "btn_right", "btn_close"].filter((name) => dialog?.find(`body/${name}`)?.active);

test("a dialog shows the buttons that have texts, a single one in the middle", async () => {
  const both = await layer.showCommonDialog1({ leftBtnText: "取消", rightBtnText: "购买" });
  expect(buttons(both)).toEqual(["btn_left", "btn_right", "btn_close"]);
  const one = await layer.showCommonDialog1({ rightBtnText: "确定", hideBtnClose: 1 });
  // With one button left, updateUI sets its x to 0, the middle of the body.
  expect([buttons(one), one?.find("body/btn_right")?.x]).toEqual([["btn_right"], 0]);
  // No title was passed, so the one from the prefab stays.
  expect(one?.find("body/title")?.get(Label)?.text).toBe("提示");
  // Here hideBtnClose changes nothing: CommonDialog1 is the one that reads it.
  expect(buttons(await layer.showCommonDialog2({ hideBtnClose: 1 }))).toEqual(["btn_close"]);
});

test("a question that is too long for one line goes on where its speaker pauses", async () => {
  const linesOf = async (contentText: string) => {
    const dialog = await layer.showCommonDialog1({ contentText, rightBtnText: "购买" });
    return dialog!.find("body/content")!.get(RichText)!.text.split("\n");
  };
  for (const lines of [
    ["钻石不足，是否购买60钻石，", "然后再进行兑换"],
    ["你报名的“天天福利赛”，", "1分钟后即将开赛，请做好准备。", "如比赛开始前未进入比赛，视为弃赛。"],
  ]) {
    // Joining removes the breaks that the dialog has to find by itself. The replace puts one back
    // in the second text, which thus tests a break of the writer's own beside a found one.
    expect(await linesOf(lines.join("").replace("。如", "。\n如"))).toEqual(lines);
  }
  // Fifteen full-width signs at size 32 take about 480 of the 640 that the content is wide.
  expect(await linesOf("比赛即将开始，请不要离开游戏！")).toHaveLength(1);
});

test("a pressed button closes the dialog and then acts, once", async () => {
  const rightCallback = vi.fn(() => {
    expect(layer.findPopNodeByName("CommonDialog1")).toBeUndefined();
    // Opens a dialog of the same name from within the callback; closing the first must not take
    // this one along.
    layer.showCommonDialog1({ contentText: "再来一次", rightBtnText: "确定" });
  });
  const dialog = await layer.showCommonDialog1({ rightBtnText: "重试", rightCallback });
  standing();
  const button = dialog!.find("body/btn_right")!;
  press(button);
  press(button);
  expect(rightCallback).toHaveBeenCalledOnce();
  await vi.waitFor(() => expect(layer.findPopNodeByName("CommonDialog1")).toBeDefined());
  standing();
  expect([dialog!.isValid, layer.childrenCnt()]).toEqual([false, 1]);
});

test("what a dialog has covered can be tapped as soon as it is closed", async () => {
  const tapped = vi.fn();
  const behind = stage.addChild(button("behind", undefined, { box: [0, 0, 100, 100] }), 0);
  behind.get(Button)!.onClick(tapped);
  const dialog = await layer.showCommonDialog2({ contentText: "一" });
  standing();
  expect(() => press(behind)).toThrow("lies over it");
  press(dialog!.find("body/btn_close")!);
  // The clock hasn't moved since the close, so the dialog is still valid, yet it must no longer
  // catch the tap.
  press(behind);
  expect([dialog!.isValid, tapped.mock.calls.length]).toEqual([true, 1]);
});

test("a panel fits into the window, also one that changes while the panel springs up", async () => {
  // Registered before anything can fail, since the other tests share this stage.
  onTestFinished(() => fitStage(DESIGN));
  const dialog = await layer.showCommonDialog2({ contentText: "一" });
  const widthIn = (width: number) => {
    fitStage({ width, height: DESIGN.height });
    standing();
    return dialog!.child("body")!.worldBox.width;
  };
  clock.advance(0.1);
  // The panel leaves 88 of the window free, 1000 - 88 = 912, until it reaches its full width of
  // 1060.
  expect([widthIn(1000), widthIn(1100), widthIn(1624)]).toEqual(
    [912, 1012, 1060].map((width) => expect.closeTo(width)),
  );
});

test("a high panel comes to lie below the device's button, and only as long as there is one", async () => {
  onTestFinished(() => fitStage(DESIGN));
  const dialog = await layer.showBigTextDialog({ contentText: Array(60).fill("一").join("\n") });
  const panel = dialog!.child("body")!;
  standing();
  const before = panel.worldBox;
  // The second size is that of the device's button in the upper corner. Heights count from the
  // bottom, so the close button's top edge must end at 750 - 88 = 662.
  fitStage({ width: 1334, height: 750 }, { width: 200, height: 88 });
  const close = panel.child("btn_close")!.worldBox;
  expect(close.y + close.height).toBeCloseTo(750 - 88);
  expect(panel.worldBox.y).toBeGreaterThan(0);
  expect(panel.scale).toBeGreaterThan(0.85);
  fitStage(DESIGN);
  expect(panel.worldBox).toEqual(before);
});

test("a panel is as high as its text, up to a point from where buttons take their room from the text", async () => {
  const heights = async (lines: number, options: object = {}) => {
    const contentText = Array(lines).fill("一").join("\n");
    const dialog = await layer.showBigTextDialog({ contentText, ...options });
    standing();
    return ["body", "body/scroll"].map((path) => dialog!.find(path)!.height);
  };
  const [short, long] = [await heights(6), await heights(60)];
  expect(short[0]).toBeLessThan(long[0]!);
  // Six lines at the prefab's lineHeight of 40.
  expect(short[1]).toBe(6 * 40);
  expect((await heights(6, { rightBtnText: "同意" }))[1]).toBe(6 * 40);
  // A long text has the panel at its greatest height already, so the button's 100 come off the
  // scrolled part.
  expect(await heights(60, { rightBtnText: "同意" })).toEqual([long[0], long[1]! - 100]);
});

test("a loading layer goes when its time is up, and only then says so", async () => {
  const callback = vi.fn();
  await layer.showLoadingLayer({ timeout: 3, callback });
  // Hidden before its time is up, so its callback must never run; the single call counted at the
  // end belongs to the second layer.
  layer.hideLoadingLayer();
  await layer.showLoadingLayer({ timeout: 3, callback });
  clock.advance(2.9);
  expect(callback).not.toHaveBeenCalled();
  clock.advance(0.2);
  expect([callback.mock.calls.length, layer.childrenCnt()]).toEqual([1, 0]);
});

test("a loading layer's bar never arrives, and its picture gives way to a text", async () => {
  const bar = (await layer.showLoadingLayer({ progressBar: true }))!.find("progressBar")!.get(ProgressBar)!;
  clock.advance(5);
  expect(bar.progress).toBe(0.99);
  const words = async (options: object) => {
    const row = (await layer.showLoadingLayer(options))!.find("loadingNode/Layout")!;
    return row.children.filter((child) => child.active).map((child) => child.name);
  };
  expect(await words({})).toEqual(["splash", "txt_loading"]);
  expect(await words({ matching: true })).toEqual(["splash", "common_txt_waitplay"]);
  // A text of one's own wins over the picture for matching.
  expect(await words({ matching: true, text: "正在加入房间" })).toEqual(["splash", "lb_loading"]);
});
