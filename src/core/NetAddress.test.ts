/*
 * Checks the strings that the one shared `NetAddress` builds, against made-up hosts and a clock
 * held at 13:05 on 1 March 2026. Hosts and session are set anew before a test; afterwards test
 * mode goes off and the first hosts return, because `address` and `settings` are shared objects
 * that outlive a test.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { newSession } from "../../test/unit/session";
import { ESPConfig } from "../wire/app";
import { kl } from "./kl";
import { NetAddress } from "./NetAddress";
import { settings } from "./settings";
import { calendar } from "./utils/dates";

/**
 * Taken while the module loads, before `beforeEach` puts other hosts in, so that `afterEach` has
 * the originals to restore.
 */
const { servers, testServers } = settings;
const address = NetAddress.instance;

beforeEach(() => {
  // Only `Date` is faked and real timers keep running; the fixed time makes the `rn` stamps
  // predictable.
  vi.useFakeTimers({ now: calendar.parse("2026-03-01 13:05")!, toFake: ["Date"] });
  newSession();
  settings.servers = { game: "wss://game", web: "https://web", api: "https://api", resource: "https://res" };
  settings.testServers = {
    game: "ws://test",
    web: "http://test",
    api: "http://test",
    resource: "http://test",
  };
});
afterEach(() => {
  address.testMode = false;
  Object.assign(settings, { servers, testServers });
});

test("pictures have their places on the resource server", () => {
  const zones = "https://res/tessel/sys/gd";
  // The folder is the id's remainder by 100: 12345 lies in 45.
  expect(address.getUsertHeadAddress(12345)).toBe("https://res/tessel/user/rzgd_weix_icon/45/12345.jpg");
  expect(address.chargeMenuLargeIconUrl(7)).toBe(`${zones}/chargeinfo/ci_7_img_1.png?rn=2026030113`);
  expect(address.hallModuleEntryImageUrl("a.png")).toBe(`${zones}/zoneinfo/a.png`);
  expect(address.matchAwardUrl(3, 2)).toBe(`${zones}/matchinfo/3_award_2.png`);
});

test("test mode moves all servers at once and breaks caches", () => {
  address.testMode = true;
  const { serverAddress, vnWapAddress, apiWapAddress, srcAddress } = address;
  expect([serverAddress, vnWapAddress, apiWapAddress, srcAddress].join(" ")).toBe(
    "ws://test http://test http://test http://test",
  );
  // The stamp reaches to the minute here, whereas the charge picture above has one to the hour.
  expect(address.popUpBgUrl("a.png")).toBe("http://test/tessel/sys/gd/activity/a.png?rn=202603011305");
});

test("each edition shares its own picture of a room", () => {
  const shared = () => [false, true].map((isDuplicate) => address.getBuddyRoomShareImageByMode(isDuplicate));
  expect(shared()).toEqual([
    "https://res/tessel/sys/gd/zoneinfo/share_buddyroom_1.png",
    "https://web/vnbox/images/share_buddyroom_2.png",
  ]);
  kl.CONFIG.SP = ESPConfig.eNoctar_WeiXin;
  expect(shared()).toEqual([
    "https://web/vnbox/images/invite_noctar_2vs2.jpg",
    "https://web/vnbox/images/invite_noctar_4vs4.jpg",
  ]);
});
