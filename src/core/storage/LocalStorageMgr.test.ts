/*
 * Runs the plain and the protected store against in-memory platform stores that are made anew
 * before each test. ProtectedStorageMgr keeps its memory and its chain of writes in static fields,
 * so they outlive a test and have to be emptied after it. Plain items can be checked at once; what
 * reaches the protected storage only after a wait.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { usePlatform } from "../../platform";
import { memorySecrets, memoryStore } from "../../platform/headless";
import { LocalStorageMgr } from "./LocalStorageMgr";
import { ProtectedStorageMgr } from "./ProtectedStorageMgr";
import { StorageKeys } from "./StorageKeys";

const KEY = "key";
const PWD = StorageKeys.User.pwd;
let storage = memoryStore();
let secrets = memorySecrets();

beforeEach(() => {
  storage = memoryStore();
  secrets = memorySecrets();
  usePlatform({ storage, secrets });
});
// The queued removal looks up the platform's secrets when it runs, so it must finish before the
// next test puts in other stores.
afterEach(async () => {
  ProtectedStorageMgr.removeItem(PWD);
  await settled();
});

/**
 * A timer fires after the promise callbacks that are already queued, which lets the chain of
 * writes run out.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve));

// The texts "0" and "false" are not empty and pass, while the number 0 and the boolean false are
// refused.
test.each([
  [{ a: [1] }, '{"a":[1]}'],
  [12, "12"],
  [true, "true"],
  ["0", "0"],
  ["false", "false"],
])("%j is kept as %s", (value, text) => {
  LocalStorageMgr.setItem(KEY, value);
  expect(LocalStorageMgr.getItem(KEY)).toBe(text);
});

test("what means nothing is refused", () => {
  const warn = vi.spyOn(console, "warn").mockReturnValue();
  for (const value of [0, false, "", null, undefined, Number.NaN]) LocalStorageMgr.setItem(KEY, value);
  LocalStorageMgr.setItem("", "text");
  // Six values and the empty key make seven warnings.
  expect(warn.mock.calls).toEqual(Array(7).fill(["localStorage key或value不合法"]));
  expect(LocalStorageMgr.getItem(KEY)).toBeUndefined();
});

test("an empty text reads as missing, and only the exact word is true", () => {
  // Written past the manager, which would refuse an empty text.
  storage.setItem(KEY, "");
  expect(LocalStorageMgr.getItem(KEY, "default")).toBe("default");
  expect(LocalStorageMgr.getBoolean(KEY, true)).toBe(true);
  for (const text of ["TRUE", "1", "false"]) {
    storage.setItem(KEY, text);
    expect(LocalStorageMgr.getBoolean(KEY, true)).toBe(false);
  }
});

test("full or forbidden storage costs one log line each time and reads as missing", () => {
  const error = vi.spyOn(console, "error").mockReturnValue();
  const deny = () => {
    throw new Error("denied");
  };
  usePlatform({ storage: { getItem: deny, setItem: deny, removeItem: deny, clear: deny } });
  LocalStorageMgr.setItem(KEY, "text");
  LocalStorageMgr.removeItem(KEY);
  expect(LocalStorageMgr.getItem(KEY, "default")).toBe("default");
  expect(LocalStorageMgr.getBoolean(KEY, true)).toBe(true);
  // One for each of the four calls; getBoolean reads through getItem and adds none of its own.
  expect(error).toHaveBeenCalledTimes(4);
});

test("a secret is there at once, written behind, and never in the plain store", async () => {
  ProtectedStorageMgr.setItem(PWD, "old");
  ProtectedStorageMgr.setItem(PWD, "new");
  expect(ProtectedStorageMgr.getItem(PWD)).toBe("new");
  expect(storage.getItem(PWD)).toBeNull();
  await settled();
  expect(await secrets.get(PWD)).toBe("new");
});

test("the secrets of the last run are known once they are loaded", async () => {
  await secrets.set(PWD, "kept");
  // Memory is emptied first, so "kept" can only come from the secrets.
  ProtectedStorageMgr.load();
  expect(await ProtectedStorageMgr.isLoaded()).toBe(true);
  expect(ProtectedStorageMgr.getItem(PWD)).toBe("kept");
});

test("a password that an earlier version left in the plain store moves over, but is not lost on the way", async () => {
  vi.spyOn(console, "error").mockReturnValue();
  storage.setItem(PWD, "left");
  usePlatform({ secrets: { ...secrets, set: () => Promise.reject(new Error("no space")) } });
  expect(ProtectedStorageMgr.getItem(PWD)).toBe("left");
  await settled();
  // The plain copy is removed only after the secret has been written, so the rejected write leaves
  // it there.
  expect(storage.getItem(PWD)).toBe("left");

  usePlatform({ secrets });
  // The same text is written again, because a failed write doesn't count the key as stored.
  ProtectedStorageMgr.setItem(PWD, "left");
  await settled();
  expect([storage.getItem(PWD), await secrets.get(PWD)]).toEqual([null, "left"]);
});
