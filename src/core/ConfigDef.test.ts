/*
 * Checks which channel a new ConfigDef starts on, what a switch of channel changes, and what the
 * native host receives. The constructor reads the stored channel, so each test that needs one
 * writes it before building the object.
 */
import { afterEach, expect, test, vi } from "vitest";
import { usePlatform } from "../platform";
import { ESPConfig } from "../wire/app";
import { ConfigDef } from "./ConfigDef";
import { LocalStorageMgr } from "./storage/LocalStorageMgr";
import { StorageKeys } from "./storage/StorageKeys";

afterEach(() => {
  LocalStorageMgr.clear();
});

// Only a number above zero counts as a channel. "0" and "-5" fail that check, "channel" parses to
// NaN, and " 10140001x" still gives 10140001, because parseInt skips the leading space and stops
// at the x.
test.each([
  ["0", ESPConfig.eOrbelGame],
  ["-5", ESPConfig.eOrbelGame],
  ["channel", ESPConfig.eOrbelGame],
  [" 10140001x", ESPConfig.eYSDK],
])("a stored channel of %j starts %i", (stored, sp) => {
  LocalStorageMgr.setItem(StorageKeys.User.sp, stored);
  expect(new ConfigDef().SP).toBe(sp);
});

test("another channel changes the edition at once, and the next start keeps it", () => {
  const config = new ConfigDef();
  const edition = () => [config.GAME_NAME, config.CATEGORYID, config.isLumoGuandan];
  expect(edition()).toEqual(["Zarvo掼蛋", "RZGuandan", false]);
  config.saveSpToLocalStorage(ESPConfig.eYSDK);
  expect(edition()).toEqual(["Lumo掼蛋", "LMVGuandan", true]);
  expect(new ConfigDef().SP).toBe(ESPConfig.eYSDK);
});

test("the native host is told of the stored channel", () => {
  const call = vi.fn();
  const system = { name: "iOS", version: "18", isMobile: true } as const;
  usePlatform({ kind: "native", system, host: { listen: () => {}, call } });
  LocalStorageMgr.setItem(StorageKeys.User.sp, ESPConfig.eHonor);
  // Built only for its constructor, which passes the record on to the host.
  new ConfigDef();
  const [name, text] = call.mock.lastCall ?? [];
  expect(name).toBe("initBaseInfo");
  expect(JSON.parse(text)).toMatchObject({ sp: ESPConfig.eHonor, gameHallId: 4041411, testMode: false });
});
