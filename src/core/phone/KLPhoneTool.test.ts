/*
 * Checks what the phone tool answers with and without a native host. `enterNative` installs a host
 * that emits its prepared answer on the event bus during the call itself, and `newSession` renews
 * the session before each test. Until a test calls `enterNative`, it sees the defaults.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { newSession } from "../../../test/unit/session";
import { type System, usePlatform } from "../../platform";
import { EventMgr } from "../EventMgr";
import { kl } from "../kl";
import { LocalStorageMgr } from "../storage/LocalStorageMgr";
import { PhoneTool } from "./PhoneTool";

const phone = new PhoneTool();

beforeEach(() => {
  newSession();
});

/** A host that answers each call with what `answers` holds for it. */
function enterNative(name: System["name"], answers: Record<string, string> = {}) {
  const call = vi.fn((name: string) => {
    const answer = answers[name];
    // An empty text is emitted too, as the answer of a failed call; the host is silent only for
    // names that `answers` lacks.
    if (answer !== undefined) EventMgr.emit(name as "getModel", answer);
  });
  usePlatform({
    kind: "native",
    system: { name, version: "1", isMobile: true },
    host: { listen: () => {}, call },
  });
  return call;
}

test("without a host the defaults answer", async () => {
  expect(await phone.getIDFAAsync()).toBe("00000000-0000-0000-0000-000000000000");
  expect(await phone.getVersionCodeAsync()).toBe("260731");
  expect(await phone.getTrackIdAsync()).toBe("");
  const consent = vi.fn();
  phone.agreePrivacyPolicy(consent);
  // Without a host consent is given at once, as there is nothing to ask.
  expect(consent).toHaveBeenCalledWith("true");
});

test("a host's answers count, unless they are empty", async () => {
  // The two empty answers are treated differently: the version falls back to its default, while
  // consent is never reported.
  enterNative("Android", { getIDFA: "ABC-1", getVersionCode: "", agreePrivacyPolicy: "" });
  expect(await phone.getIDFAAsync()).toBe("abc-1");
  expect(await phone.getVersionCodeAsync()).toBe("260731");
  const consent = vi.fn();
  phone.agreePrivacyPolicy(consent);
  expect(consent).not.toHaveBeenCalled();
});

test.each([
  ["iPhone10,3", "iPhone X"],
  ["iPhone99,1", "iPhone99 1"],
])("an %s is an %s", (model, name) => {
  // Before `enterNative` the model comes back unchanged, as only native iOS translates it. The
  // second model isn't in the table of names, so just its comma becomes a space.
  expect(phone.convertTerminalInfo(model)).toBe(model);
  enterNative("iOS");
  expect(phone.convertTerminalInfo(model)).toBe(name);
});

test("the device's id is made once", () => {
  // With storage empty the first reading has to make an id; the later ones must find it stored.
  LocalStorageMgr.clear();
  // Without dashes the version digit 4 stands in 13th place, and the 17th is one of 8, 9, a and b.
  expect(phone.UUID).toMatch(/^[0-9a-f]{12}4[0-9a-f]{3}[89ab][0-9a-f]{15}$/);
  expect(phone.UUID).toBe(phone.UUID);
  expect(phone.generateUUID()).toMatch(
    /^[0-9a-f]{8}-[0-9a-f]{4}-4[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}$/,
  );
});

test("the device shakes only when the player likes it, or when forced", () => {
  const settings = { isVibrateOpen: false };
  Object.assign(kl, { AUDIO_MGR: { getSettingData: () => settings } });
  const call = enterNative("Android");
  phone.vibrate();
  expect(call).not.toHaveBeenCalled();
  phone.vibrate(true);
  // The mock hands out this same object each time, so the change counts for the next call. Of
  // three calls two reach the host: the forced one and this last one.
  settings.isVibrateOpen = true;
  phone.vibrate();
  expect(call.mock.calls).toEqual(Array(2).fill(["phoneVibrate", "400", true]));
});

test("a native picture is the file that the host names, if there is one", async () => {
  enterNative("Android");
  usePlatform({ files: { exists: (path: string) => path === "/there.png" } as never });
  const pick = (answer: object) =>
    new Promise((picked) => {
      phone.chooseImageFromPhone(picked);
      // Emitted after the picking has begun, so that the answer finds a listener.
      EventMgr.emit("UploadImageCallback", JSON.stringify(answer));
    });
  expect(await pick({ path: "/there.png" })).toEqual({ data: "/there.png" });
  // A path to a file that doesn't exist counts like an answer without a path: no picture.
  expect(await pick({ path: "/gone.png" })).toBeUndefined();
  expect(await pick({})).toBeUndefined();
});
