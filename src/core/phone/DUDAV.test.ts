/*
 * Checks where the facade sends a request: to the native host, a registered SDK, the engine or the
 * platform's `openUrl`. `enterNative` installs a platform whose host only records its calls, and
 * `hear` collects the JSON results that come back over the event bus. What a test does before it
 * calls `enterNative` runs without a host, so the order within a test matters.
 */
import { afterEach, expect, test, vi } from "vitest";
import { game } from "../../engine";
import { type System, usePlatform } from "../../platform";
import { EventMgr } from "../EventMgr";
import { DUDAV } from "./DUDAV";
import { ChargeRequest } from "./SdkConstants";
import { AdFactory, type AdSdk } from "./SdkFactory";

const AD_NETWORK = 1;
const RESULTS = ["ChargeCallback", "Ad.videoad_callback"] as const;

// Listeners added by `hear` would otherwise stay on the bus and go on collecting in later tests.
afterEach(() => {
  for (const key of RESULTS) EventMgr.remove(key);
});

function enterNative(name: System["name"]) {
  const call = vi.fn();
  const system = { name, version: "1", isMobile: true };
  usePlatform({ kind: "native", system, host: { listen: () => {}, call } });
  return call;
}

function hear(key: (typeof RESULTS)[number]) {
  const results: unknown[] = [];
  EventMgr.on(key, (...[text]) => {
    results.push(JSON.parse(text));
  });
  return results;
}

test("without an SDK a charge fails at once, and the engine ends the game", () => {
  const end = vi.spyOn(game, "end").mockReturnValue();
  const results = hear("ChargeCallback");
  // No SDK answers for this charge type, so `charge` emits the failure itself, before it returns;
  // `ret` 2 is `eFail`.
  DUDAV.charge(Object.assign(new ChargeRequest(), { orderId: "a", itemID: 7 }));
  expect(results).toEqual([{ ret: 2, orderId: "a", itemID: 7 }]);
  DUDAV.exitApp();
  expect(end).toHaveBeenCalledOnce();
});

test("texts that a player wrote arrive whole", () => {
  const call = enterNative("Android");
  expect(DUDAV.wxShareForMiniGame("app", 'He said "yes"\n', "\\", 1)).toBe(true);
  const [name, text] = call.mock.lastCall ?? [];
  expect(name).toBe("shareAppMessage");
  // Quotes, a line break and a backslash would spoil JSON put together by hand; parsed again, they
  // must equal what was passed in.
  expect(JSON.parse(text)).toEqual({ srcAppId: "app", title: 'He said "yes"\n', desc: "\\", type: 1 });
});

test.each([
  ["Android", ["exitApp", "restartApp"], 0],
  ["HarmonyOS", ["restartApp"], 1],
  ["iOS", [], 2],
] as const)("%s leaves %j to its host", (system, calls, byEngine) => {
  // Both spies are counted together: on Android neither runs, on HarmonyOS only `end`, on iOS
  // `end` and `restart`.
  const engine = [vi.spyOn(game, "end").mockReturnValue(), vi.spyOn(game, "restart").mockReturnValue()];
  const call = enterNative(system);
  DUDAV.exitApp();
  DUDAV.restartApp();
  expect(call.mock.calls.map(([name]) => name)).toEqual(calls);
  expect(engine.flatMap((spy) => spy.mock.calls)).toHaveLength(byEngine);
});

test("an iPhone also opens its own store by that one's addresses", () => {
  const call = enterNative("iOS");
  DUDAV.openAppStoreForUpdate("itms-apps://apps.apple.com/app/id1");
  expect(call).toHaveBeenCalledOnce();
});

test.each([
  ["https://example.com/game", 1],
  ["HTTP://example.com", 1],
  ["javascript:alert(1)", 0],
  ["intent://example.com#Intent;end", 0],
  ["itms-apps-other://example.com", 0],
  [" https://example.com", 0],
  ["httpsomething", 0],
  ["", 0],
])("of the server's addresses %j is opened %i times on any platform", (url, times) => {
  vi.spyOn(console, "warn").mockReturnValue();
  const openUrl = vi.fn();
  usePlatform({ openUrl });
  DUDAV.openAppStoreForUpdate(url);
  // The Android host's `call` isn't kept, because there the address goes to `openUrl`, as it does
  // without a host. An accepted address therefore makes two `openUrl` calls and one call to the
  // iOS host, a refused one makes none.
  enterNative("Android");
  DUDAV.openAppStoreForUpdate(url);
  const call = enterNative("iOS");
  DUDAV.openAppStoreForUpdate(url);
  expect([openUrl, call].map(({ mock }) => mock.calls.length)).toEqual([2 * times, times]);
});

test("a network's results reach the bus, its faults do not leave the facade", () => {
  vi.spyOn(console, "error").mockReturnValue();
  const sdk = {
    showVideoAd: (_id, _onSuccess, onFail) => {
      onFail(9);
      // A failure without a code is reported as -1.
      onFail();
      return true;
    },
    showInterstitialAd: () => {
      throw new Error("broken");
    },
  } as Partial<AdSdk> as AdSdk;
  // Only type 1 has an SDK, so the request for type 0 at the end gives false.
  vi.spyOn(AdFactory, "getInstance").mockImplementation((type) => (type === AD_NETWORK ? sdk : undefined));
  const results = hear("Ad.videoad_callback");
  expect(DUDAV.showVideoAd(AD_NETWORK)).toBe(true);
  expect(results).toEqual(
    [9, -1].map((callbackType) => ({ isSucc: false, adType: AD_NETWORK, callbackType })),
  );
  // The SDK throws here; the caller sees only false.
  expect(DUDAV.showInterstitialAd(AD_NETWORK)).toBe(false);
  expect(DUDAV.showVideoAd(0)).toBe(false);
});

test("a native build hands ads to its host, but for banners on Harmony", () => {
  const call = enterNative("HarmonyOS");
  expect(DUDAV.showVideoAd(AD_NETWORK, "unit")).toBe(true);
  // The banner is refused before the host is asked, so the video, `showType` 3, is the one call
  // recorded.
  expect(DUDAV.showBannerAd(AD_NETWORK, 0, "unit", 600, 100)).toBe(false);
  expect(call.mock.calls.map(([name, text]) => [name, JSON.parse(text).showType])).toEqual([
    ["showNativeAd", 3],
  ]);
});
