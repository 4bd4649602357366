/*
 * Drives the native bridge with two kinds of fake host: one that answers through events and one
 * whose static call returns its answer. A test passes its host to `enter`, which installs the
 * platform and gets a bridge built for that host. Answers are then checked in the callbacks and on
 * the event bus. The bus and the global object outlive a test, so what was left on them is cleared
 * afterwards.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { type Heard, type HostLine, usePlatform } from "../../platform";
import { eventLine, returningLine } from "../../platform/native";
import { EventMgr } from "../EventMgr";
import { NativeBridgeMgr } from "./NativeBridgeMgr";
import { NativeSdkCallback, NativeTools } from "./NativeDefs";

const { getModel, getTrackId } = NativeTools;

beforeEach(() => {
  vi.spyOn(console, "info").mockReturnValue();
});
afterEach(() => {
  EventMgr.remove(getModel);
  Reflect.deleteProperty(globalThis, "onArkTsEvent");
});

/**
 * The bridge is rebuilt when the platform's host is another object, so a test that brings a new
 * host gets a new bridge listening to it.
 */
function enter(host: HostLine) {
  usePlatform({ kind: "native", host });
  return NativeBridgeMgr.instance;
}

/** A host as on Android and iOS. */
function eventHost() {
  // One listener for a name: a later registration replaces the earlier one.
  const listeners = new Map<string, (text: string) => void>();
  return {
    addEventListener: (name: string, heard: (text: string) => void) => void listeners.set(name, heard),
    dispatchEvent: vi.fn(),
    say: (name: string, text: string) => listeners.get(name)?.(text),
  };
}

test("all who ask before the answer comes share it; a second answer changes nothing", () => {
  const host = eventHost();
  const bridge = enter(eventLine(host));
  const [first, second, bystander] = [vi.fn(), vi.fn(), vi.fn()];
  // Registered with `on`, not `once`, so it stays after the first answer and hears "late" too.
  EventMgr.on(getModel, bystander);
  bridge.callNativeMethod(getModel, "", first);
  bridge.callNativeMethod(getModel, "", second);
  host.say(getModel, "phone");
  host.say(getModel, "late");
  expect(first.mock.calls).toEqual([["phone"]]);
  expect(second.mock.calls).toEqual([["phone"]]);
  expect(bystander).toHaveBeenCalledTimes(2);
});

test("a call that fails answers with nothing", () => {
  const error = vi.spyOn(console, "error").mockReturnValue();
  const host = eventHost();
  // The bridge catches this error and emits "" under the call's name, which releases the waiting
  // callback.
  host.dispatchEvent.mockImplementation(() => {
    throw new Error("no such call");
  });
  const answer = vi.fn();
  enter(eventLine(host)).callNativeMethod(getTrackId, "", answer);
  expect(answer.mock.calls).toEqual([[""]]);
  expect(error.mock.lastCall?.[0]).toContain(getTrackId);
});

test("Harmony answers at once or by a promise, and speaks through a global function", async () => {
  const callStaticMethod = vi.fn().mockReturnValueOnce("now").mockReturnValueOnce(Promise.resolve("later"));
  const bridge = enter(returningLine({ callStaticMethod }));
  const [now, later, login] = [vi.fn(), vi.fn(), vi.fn()];
  bridge.callNativeMethod(getModel, "", now);
  expect(now).toHaveBeenCalledWith("now");
  expect(callStaticMethod).toHaveBeenCalledWith("entry/src/main/ets/NativeSDK", "entry/getModel", "", true);
  // The last argument is `isSync`, which was left at true in the call above.
  bridge.callNativeMethod(getModel, "", later, false);
  await vi.waitFor(() => expect(later).toHaveBeenCalledWith("later"));

  EventMgr.once(NativeSdkCallback.LoginCallback, login);
  const { onArkTsEvent } = globalThis as { onArkTsEvent?: Heard };
  // The password must reach the listener, while the log may hold the event's name alone.
  onArkTsEvent?.(NativeSdkCallback.LoginCallback, '{"pwd":"secret"}');
  expect(login).toHaveBeenCalledWith('{"pwd":"secret"}');
  expect(JSON.stringify(vi.mocked(console.info).mock.calls)).not.toContain("secret");
});
