/*
 * Feeds control points to CtrlPointMgr as events, without a network, and checks which of them
 * become dialogs, jumps or handler calls. The mocked pop layer just collects the options of each
 * dialog, so a test plays the player by calling their callbacks. Points that arrive wait until
 * ctrl_point_pop_show or showCurCtrlPointDialog asks for them, unless their event is registered as
 * immediate.
 */
import type { MessageInitShape } from "@bufbuild/protobuf";
import { create } from "@bufbuild/protobuf";
import { beforeEach, expect, test, vi } from "vitest";
import { newSession } from "../../test/unit/session";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import type { CommonDialogOptions } from "../core/popups/CommonDialog";
import { RespReferencePointSchema } from "../wire/messages";
import { CtrlPointMgr } from "./CtrlPointMgr";

const { Global } = EventDefs;
const JUMP = 4;

let points: CtrlPointMgr;
let jumps: string[];
let dialogs: CommonDialogOptions[];

beforeEach(() => {
  const { popLayer } = newSession();
  points = new CtrlPointMgr();
  jumps = [];
  dialogs = [];
  popLayer.showCommonDialog1.mockImplementation((options) => dialogs.push(options));
  EventMgr.on(Global.module_jump, (jump) => jumps.push(jump));
});

function arrive(...news: MessageInitShape<typeof RespReferencePointSchema>[]) {
  for (const point of news) EventMgr.emit(Global.ctrl_point_msg, create(RespReferencePointSchema, point));
}

const shown = () => dialogs.map(({ contentText }) => contentText);

test("notices come one after another, until one leads away", () => {
  const handler = vi.fn();
  points.registerHandler(points.createPointKey(1, 2), handler);
  arrive(
    { msgContent: "一" },
    { msgContent: "二", controlData: '{"type":12}' },
    { msgContent: "三", controlData: "{}}" },
  );
  expect(shown()).toEqual([]);
  EventMgr.emit(Global.ctrl_point_pop_show);
  dialogs[0]?.closeCallback?.();
  // The right button leads away: the handler under createPointKey(1, 2) gets the parsed data of
  // type 12, and the third notice stays in the queue.
  dialogs[1]?.rightCallback?.();
  expect([shown(), handler.mock.lastCall]).toEqual([["一", "二"], [{ type: 12 }]]);
  vi.spyOn(console, "error").mockReturnValueOnce();
  // Takes up the queue where it stopped. Unreadable controlData costs a notice its target, not its
  // text.
  EventMgr.emit(Global.ctrl_point_pop_show);
  expect(shown()).toEqual(["一", "二", "三"]);
  expect(dialogs[2]?.closeCallback).toBeUndefined();
});

test("a jump needs a readable target, and no next point comes with it", () => {
  vi.spyOn(console, "error").mockReturnValueOnce();
  const jump = '{"type":"store"}';
  arrive(...[jump, "{}}}", "123"].map((controlData) => ({ controlType: JUMP, controlData })));
  // Each call takes one point: the first jumps, then "{}}}" can't be parsed and "123" is JSON but
  // no target, so the count stays at 1.
  for (const expected of [1, 1, 1]) {
    points.showCurCtrlPointDialog();
    expect(jumps).toHaveLength(expected);
  }
  expect(jumps).toEqual([jump]);
});

test("points of some events come at once", () => {
  points.registerImmeEventPoint(7);
  arrive({ eventpoint: 7, msgContent: "马上" });
  points.unregisterImmeEventPoint(7);
  // Once unregistered, the same event waits in the queue like others.
  arrive({ eventpoint: 7, msgContent: "等等" });
  expect(shown()).toEqual(["马上"]);
});
