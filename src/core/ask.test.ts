/*
 * Runs requests through `ask` without a server: a test emits on `EventMgr` what the network would
 * bring, and moves `clock` by hand to let time pass. What it then checks is the reply, the toast
 * shown and the loading layer. Each request must be asked before its news is emitted, since
 * listeners are added only by the call itself. The pop layer is made anew before each test.
 */
import { create } from "@bufbuild/protobuf";
import { beforeEach, expect, test, vi } from "vitest";
import { newPopLayer } from "../../test/unit/popLayer";
import { clock } from "../engine";
import { GeneralMsgSchema } from "../wire/messages";
import { ask, NO_ANSWER } from "./ask";
import { EventDefs } from "./EventDefs";
import { EventMgr } from "./EventMgr";
import { kl } from "./kl";
import type { PopLayerMgr } from "./popups/PopLayerMgr";
import { EPopNodeName } from "./TypeDefs";

const HEAD = 0x010101;
const send = () => ({ requestMsgType: HEAD });
const sendOf = (reasonType: number) => () => ({ requestMsgType: HEAD, reasonType });
const answer = EventDefs.Ad.videoad_callback;

let layer: PopLayerMgr;
beforeEach(async () => {
  ({ layer } = await newPopLayer());
});

/**
 * `values` is spread last, so a test may replace even the message type; a `result` left out is 0,
 * which counts as carried out.
 */
const result = (values: object) =>
  EventMgr.emit(EventDefs.Global.general_msg, create(GeneralMsgSchema, { requestMsgType: HEAD, ...values }));
const isCovered = () => !!layer.findPopNodeByName(EPopNodeName.LoadingLayer);
/** Lets everything happen that waits for nothing but its turn. */
const flush = () => new Promise((resolve) => setTimeout(resolve));

test("an answer ends it, whatever else comes by", async () => {
  // With `answer` given, success under reason 2 ends nothing, and "another's" is turned down by
  // `fits`. "mine" ends it and removes the listeners, so the late one changes nothing.
  const reply = ask({ send: sendOf(2), answer, fits: (text) => text.startsWith("mine") });
  result({ result: 1, reasonType: 3 });
  result({ result: 1, requestMsgType: 5 });
  result({ result: 0, reasonType: 2 });
  EventMgr.emit(answer, "another's");
  EventMgr.emit(answer, "mine");
  EventMgr.emit(answer, "mine, but late");
  expect(await reply).toEqual({ answer: ["mine"] });
});

test.each([
  [undefined, ["金币不足"]],
  ["兑换失败", ["兑换失败"]],
  ["", []],
])("so does a refusal, and the player hears of it as the screen wants it: %s", async (refused, said) => {
  const toast = vi.spyOn(layer, "showToast");
  // `refused` replaces the server's reason only if it isn't undefined: "" is kept, and being falsy
  // it shows no toast.
  const reply = ask({ send, answer, refused });
  result({ result: 1, reasonType: 4, reason: "金币不足" });
  expect((await reply).refusal?.reason).toBe("金币不足");
  expect(toast.mock.calls.flat()).toEqual(said);
});

test("a request without an answer of its own ends when it has been carried out", async () => {
  const reply = ask({ send });
  result({ result: 0 });
  const { answer, refusal } = await reply;
  expect([answer?.[0].result, refusal]).toEqual([0, undefined]);
});

test.each([
  ["on its way to a server that has forgotten the player", true, [NO_ANSWER]],
  ["with the whole session, which a dialog tells", false, []],
])("nobody waits for the answer to a request that was lost %s", async (_, isWanted, said) => {
  Object.assign(kl.NET, { isWanted });
  const toast = vi.spyOn(layer, "showToast");
  const reply = ask({ send, answer });
  EventMgr.emit(EventDefs.Net.requests_lost);
  expect(await reply).toEqual({});
  expect(toast.mock.calls.flat()).toEqual(said);
});

test("of two that ask the same, each gets its own answer", async () => {
  // Both listen to the same event, and the answers come in reverse, so only `fits` can match them,
  // not the order of asking.
  const replies = ["a", "b"].map((name) => ask({ send, answer, fits: (text) => text === name }));
  EventMgr.emit(answer, "b");
  EventMgr.emit(answer, "a");
  expect(await Promise.all(replies)).toEqual([{ answer: ["a"] }, { answer: ["b"] }]);
});

test("a loading layer comes after a moment, and goes with the last who waits", async () => {
  const first = ask({ send: sendOf(1) });
  const second = ask({ send: sendOf(2) });
  // Nothing covers the screen at 0.3 seconds, but at 0.5 the layer is due; it appears
  // asynchronously, hence the `waitFor`.
  clock.advance(0.3);
  expect(isCovered()).toBe(false);
  clock.advance(0.2);
  await vi.waitFor(() => expect(isCovered()).toBe(true));
  result({ reasonType: 1 });
  await first;
  expect(isCovered()).toBe(true);
  result({ reasonType: 2 });
  await second;
  await flush();
  expect(isCovered()).toBe(false);
});

test("a loading layer that has yet to come does not stay", async () => {
  const reply = ask({ send });
  clock.advance(0.5);
  // The answer comes when the layer is already due but not yet shown; `flush` then gives a late
  // one the chance to appear.
  result({ result: 0 });
  await reply;
  await flush();
  expect(isCovered()).toBe(false);
});

test("when nothing comes, the player is told and may go on", async () => {
  const reply = ask({ send, seconds: 3 });
  clock.advance(3.1);
  expect(await reply).toEqual({});
  await vi.waitFor(() => expect(layer.findPopNodeByName(EPopNodeName.Toast)).toBeDefined());
  await flush();
  expect(isCovered()).toBe(false);
});

test("while answers wait to be heard, nobody takes them for lost", async () => {
  const takeBack = vi.fn();
  const reply = ask({ send: () => ({ ...send(), takeBack }), seconds: 3 });
  // Time spent behind doesn't count towards the 3 seconds: 2 + 0.9 = 2.9 is still too early, and
  // 1.1 more makes 4.0, which ends the wait and calls `takeBack` once.
  clock.advance(2);
  Object.assign(kl.NET, { isBehind: true });
  clock.advance(20);
  Object.assign(kl.NET, { isBehind: false });
  clock.advance(0.9);
  expect(takeBack).not.toHaveBeenCalled();
  clock.advance(1.1);
  expect(await reply).toEqual({});
  expect(takeBack).toHaveBeenCalledOnce();
});

test.each([
  ["went nowhere", () => undefined],
  [
    "failed",
    () => {
      throw new Error("no such item");
    },
  ],
])("nobody waits for a request that %s", async (_, send) => {
  const toast = vi.spyOn(layer, "showToast");
  // The reply comes without any event or passing time, as there is no request to wait for; a
  // throwing `send` doesn't reject it either.
  expect(await ask({ send })).toEqual({});
  expect(toast).toHaveBeenCalledWith(NO_ANSWER);
});
