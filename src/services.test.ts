/*
 * Runs the real `kl` with the real service makers, while spies stand in for the network calls that
 * a scene change makes. Most cases drive `kl.loadScene` and then look at the current scene, the
 * recorded beacons, the paused flag and the dialog. Each test starts from freshly made services
 * with LogoScene showing.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { kl, makeInto } from "./core/kl";
import type { PopLayerMgr } from "./core/popups/PopLayerMgr";
import { Node, scenes } from "./engine";
import * as online from "./onlineServices";
import { services } from "./services";

let beacons: string[] = [];
/**
 * Only the two spies below change this, so its value carries over from one test to the next,
 * unlike `beacons`.
 */
let paused = false;

beforeEach(() => {
  vi.spyOn(console, "info").mockReturnValue();
  // Clearing the flag lets `init` make the services anew; the spies on `kl.NET` come after it, so
  // that they sit on the new object.
  kl.inited = false;
  kl.provide(services, async () => online);
  kl.init();
  beacons = [];
  vi.spyOn(kl.NET.COMMCENTER_PROXY, "serverTimeReq").mockImplementation(({ name }, scene) => {
    beacons.push(`${name}:${scene}`);
  });
  vi.spyOn(kl.NET, "pauseMsgConsume").mockImplementation(() => {
    paused = true;
  });
  vi.spyOn(kl.NET, "resumeMsgConsume").mockImplementation(() => {
    paused = false;
  });
  scenes.register("NextScene", async () => () => new Node());
  scenes.show(new Node(), "LogoScene");
});
afterEach(() => {
  // Some tests put in a partial layer, which must not reach the next test.
  kl.POPLAYER_MGR = undefined;
});

test("services are made once", () => {
  const made = { ...kl };
  kl.init();
  expect({ ...kl }).toEqual(made);
  expect(kl.NET).toBe(made.NET);
});

test("what is made later finds what was made before", () => {
  const owner: { first?: string; second?: string } = {};
  // `second` reads `owner.first` while it is being made, so this gives "undefined2" unless each
  // result is stored before the next maker runs.
  makeInto(owner, { first: () => "1", second: () => `${owner.first}2` });
  expect(owner.second).toBe("12");
});

test("a new scene is announced, and waits with the messages paused", async () => {
  const onLaunched = vi.fn();
  await kl.loadScene("NextScene", onLaunched);
  expect(scenes.current).toBe("NextScene");
  expect(kl.DATACENTER.COMMON_DATA.lastSceneName).toBe("LogoScene");
  expect(beacons).toEqual(["loadScene:NextScene", "loadSceneSucc:NextScene"]);
  expect(onLaunched).toHaveBeenCalledOnce();
  expect(paused).toBe(true);
});

test("once his session has ended a player gets to the login, whatever he taps meanwhile", async () => {
  vi.spyOn(kl.NET, "isWanted", "get").mockReturnValue(false);
  // With `load` stubbed no scene opens; the calls only show which names got through.
  const load = vi.spyOn(scenes, "load").mockResolvedValue(true);
  for (const name of ["LogoScene", "HallScene", "GameScene"]) await kl.loadScene(name);
  expect(load.mock.calls.map(([name]) => name)).toEqual(["LogoScene"]);
});

test("a scene comes even when its spinner does not", async () => {
  vi.spyOn(console, "error").mockReturnValue();
  const showFlashLoading = () => Promise.reject(new Error("no layout"));
  Object.assign(kl, { POPLAYER_MGR: { showFlashLoading, removePopNodeByName() {} } });
  await kl.loadScene("NextScene");
  expect(scenes.current).toBe("NextScene");
});

test("for a scene that cannot be had the player can try again, and only the hall goes on without it", async () => {
  vi.spyOn(console, "error").mockReturnValue();
  const layer = {
    showFlashLoading: async () => {},
    hideFlashLoading: vi.fn(),
    hideLoadingLayer: vi.fn(),
    removePopNodeByName: vi.fn(),
    showCommonDialog1: vi.fn<PopLayerMgr["showCommonDialog1"]>(),
  };
  Object.assign(kl, { POPLAYER_MGR: layer });
  const session = vi.spyOn(kl.NET, "isWanted", "get");
  // The close button stays (0) only if the player comes from the hall and his session lasts;
  // either condition missing gives 1.
  for (const [former, lasts, hideBtnClose] of [
    ["HallScene", true, 0],
    ["HallScene", false, 1],
    ["GameScene", true, 1],
  ] as const) {
    session.mockReturnValue(lasts);
    scenes.show(new Node(), former);
    await kl.loadScene("NoScene");
    expect(layer.showCommonDialog1.mock.lastCall?.[0]).toMatchObject({ hideBtnClose });
  }
  expect(scenes.current).toBe("GameScene");
  expect(layer.hideFlashLoading).toHaveBeenCalled();
  // A failed load has to let the messages flow again, as the former scene stays on.
  expect(paused).toBe(false);
  scenes.register("NoScene", async () => () => new Node());
  layer.showCommonDialog1.mock.lastCall?.[0].rightCallback?.();
  // The retry loads the scene asynchronously, so the test polls until it is current.
  await vi.waitUntil(() => scenes.current === "NoScene");
});
