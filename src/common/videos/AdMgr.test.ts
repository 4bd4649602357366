/*
 * Plays the part of an ad service and checks what screens are told, whether the loading cover is
 * up, whether music plays and how often a reward is given. `useService` registers the service, and
 * `ask` starts a video through `watchVideo` and returns the callbacks that the service received,
 * so a test chooses when and in which order answers arrive. Two clocks are moved separately:
 * `clock.advance` runs the engine's timers, and `pass` changes only the server's time. `news`,
 * `isPlaying` and `layer` are shared and set anew before each test.
 */
import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { newPopLayer } from "../../../test/unit/popLayer";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { hear } from "../../core/listen";
import { EAdShowResult, ESdkADType } from "../../core/phone/SdkConstants";
import { AdFactory, type AdSdk } from "../../core/phone/SdkFactory";
import { SystemMgr } from "../../core/phone/SystemMgr";
import { clock, game, Label, press } from "../../engine";
import { AdMgr } from "./AdMgr";
import { type AdTag, adUnit } from "./adUnits";
import { TestVideo } from "./TestVideo";
import { NO_NETWORK } from "./Video";
import { watchVideo } from "./watchVideo";

const { Ad } = EventDefs;
const { eClose, eLoadSuccess, eVideoStart } = EAdShowResult;

/** What the screens hear, in a word and the tag. */
let news: string[];
/**
 * Stands in for the music: the two spies below set it, and nothing is really played or stopped.
 */
let isPlaying: boolean;
let layer: Awaited<ReturnType<typeof newPopLayer>>["layer"];

beforeEach(async () => {
  ({ layer } = await newPopLayer());
  news = [];
  isPlaying = true;
  vi.spyOn(kl.AUDIO_MGR, "stopMusic").mockImplementation(() => {
    isPlaying = false;
  });
  vi.spyOn(kl.AUDIO_MGR, "resumeMusic").mockImplementation(() => {
    isPlaying = true;
  });
  pass(60);
  const stop = hear({
    [Ad.videoad_load_succ]: (tag) => news.push(`loaded ${tag}`),
    [Ad.videoad_finished]: (tag) => news.push(`finished ${tag}`),
    [Ad.videoad_canceled]: (tag) => news.push(`canceled ${tag}`),
  });
  // Vitest runs a function returned from `beforeEach` after the test, so listeners do not pile up
  // and note news twice.
  return stop;
});

/** On the server's clock, which each session begins anew. */
let passedMs = 0;
function pass(seconds: number) {
  // The sum is never set back, so server time keeps growing from test to test although each
  // session starts its clock anew.
  passedMs += seconds * 1000;
  kl.DATACENTER.COMMON_DATA.nowTime = Date.now() + passedMs;
}

/** An ad service that does as the test says. */
function useService(showVideoAd: AdSdk["showVideoAd"]) {
  // Other kinds of ads are refused; only videos matter here.
  const idle = { showInterstitialAd: () => false, showBannerAd: () => false, closeBannerAd: () => {} };
  AdFactory.register(NO_NETWORK, { ...idle, showVideoAd });
}

/** Asks for a video, and gives what the service is told of it. */
async function ask(tag: AdTag, reward = () => {}) {
  // True means that the service has taken the request. Nothing more happens until the test calls
  // `succeed` or `fail`.
  const show = vi.fn<AdSdk["showVideoAd"]>(() => true);
  useService(show);
  watchVideo(adUnit(tag), () => {}, reward);
  // The service is reached only after some asynchronous steps, so its callbacks cannot be read
  // right after `watchVideo`.
  await vi.waitFor(() => expect(show).toHaveBeenCalled());
  const [, succeed, fail] = show.mock.lastCall!;
  return { succeed, fail, show };
}

const isCovered = () => layer.findPopNodeByName("LoadingLayer") !== undefined;

test("a watched video is told of once, whatever the service says after it", async () => {
  const { succeed, fail } = await ask("win");
  expect([isCovered(), isPlaying]).toEqual([true, false]);
  // The `fail` callback also carries progress: loaded and started come through it without ending
  // the video. After them the cover is gone, and thirty seconds more do not cancel it.
  fail(eLoadSuccess);
  fail(eVideoStart);
  clock.advance(30);
  expect([isCovered(), isPlaying]).toEqual([false, false]);
  succeed();
  succeed();
  fail(eClose);
  expect([news, isPlaying]).toEqual([["loaded win", "finished win"], true]);
});

test("who has watched gets his award though the service tells of the closed video first", async () => {
  const { succeed, fail } = await ask("lose");
  // The close is told as canceled at once, yet the success after it is still told as finished, so
  // the award is not lost.
  fail(eClose);
  succeed();
  expect(news).toEqual(["canceled lose", "finished lose"]);
});

test.each([
  ["refuses", () => false],
  [
    "breaks",
    () => {
      throw new Error("no configuration");
    },
  ],
  ["is silent", () => true],
])("a video ends also when the service %s", async (_, showVideoAd) => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  useService(showVideoAd);
  AdMgr.showVideoAd("", "hall");
  // Each try moves the clock by a second. A service that stays silent gives no answer to wait for,
  // so only running time can end its video.
  await vi.waitFor(() => {
    clock.advance(1);
    expect(news).toEqual(["canceled hall"]);
  });
  expect([isCovered(), isPlaying]).toEqual([false, true]);
});

test("a second tap is none, and ends at once", async () => {
  const { show, succeed } = await ask("sign");
  const reward = vi.fn();
  // The first video is still unanswered, so neither the same place nor another one gets through:
  // both calls end with false and give no reward.
  for (const tag of ["sign", "hall"] as const) {
    expect(await watchVideo(adUnit(tag), () => {}, reward)).toBe(false);
  }
  succeed();
  expect([show.mock.calls.length, reward.mock.calls.length, news]).toEqual([1, 0, ["finished sign"]]);
});

test("a video that comes late still counts, once, for the place that has asked for it", async () => {
  const rewards = [vi.fn(), vi.fn()] as const;
  const counts = () => rewards.map((reward) => reward.mock.calls.length);
  const late = await ask("sign", rewards[0]);
  // Eleven seconds without an answer are enough to give up: the cover goes, the music returns and
  // the place hears that it was canceled.
  clock.advance(11);
  expect([news, isCovered(), isPlaying]).toEqual([["canceled sign"], false, true]);
  pass(1.5);
  const next = await ask("sign", rewards[1]);
  // The first video now answers while the second waits. Its reward is given once despite two
  // successes, and the cover and silence of the second stay as they are.
  late.fail(eLoadSuccess);
  late.succeed();
  late.succeed();
  expect([counts(), isCovered(), isPlaying]).toEqual([[1, 0], true, false]);
  next.succeed();
  expect([counts(), isCovered(), isPlaying]).toEqual([[1, 1], false, true]);
});

test("a player who leaves a late video is told, and hears the music again", async () => {
  const toast = vi.spyOn(layer, "showToast");
  const { fail } = await ask("sign");
  clock.advance(11);
  // The video was already given up, but its late arrival silences the music again. Only closing it
  // brings the message and the music back.
  fail(eLoadSuccess);
  expect([toast.mock.calls.length, isPlaying]).toEqual([0, false]);
  fail(eClose);
  expect([toast.mock.calls.length, isPlaying]).toEqual([1, true]);
});

test("who comes back from another app to his video hears no music with it, whenever it came", async () => {
  // A key for the listener, by which `forget` can remove it after the test.
  const player = {};
  game.on("shown", () => kl.AUDIO_MGR.resumeMusic(), player);
  onTestFinished(() => game.forget(player));
  // Gives whether music is left playing once all listeners of "shown" have run, not just the one
  // above.
  const comeBack = () => {
    game.emit("shown");
    return isPlaying;
  };
  const { fail, succeed } = await ask("win");
  const heard = [comeBack()];
  clock.advance(11);
  heard.push(comeBack());
  fail(eLoadSuccess);
  heard.push(comeBack());
  succeed();
  // The four returns fall while waiting, after giving up, during the late video and after its end.
  // Music may play only in the second and fourth.
  expect([...heard, comeBack()]).toEqual([false, true, false, true]);
});

test.each([
  ["signupMatch", "视频未看完,报名失败！"],
  ["sign", "看视频失败或视频未看完，领取奖励失败！"],
] as const)(
  "on the mini game a failed %s video says what is lost, though one unit serves all places",
  async (tag, text) => {
    vi.spyOn(SystemMgr, "isWechatGame", "get").mockReturnValue(true);
    const toast = vi.spyOn(layer, "showToast");
    const show = vi.fn<AdSdk["showVideoAd"]>(() => true);
    AdFactory.register(ESdkADType.eWeiXin, { showVideoAd: show } as Partial<AdSdk> as AdSdk);
    // Both rows pass the same unit id, so the message can only be chosen by the tag.
    AdMgr.showVideoAd("unit", tag);
    await vi.waitFor(() => expect(show).toHaveBeenCalled());
    show.mock.lastCall![2](eClose);
    expect(toast).toHaveBeenCalledWith(text);
  },
);

// A `ret` of 7 is a completed video and 6 an incomplete one, while 5 only reports the start and
// brings no news. The last row has a successful `ret`, but its `showType` is not that of a video,
// so it is ignored.
test.each([
  [{ ret: 7, showType: 3 }, ["finished win"]],
  [{ ret: 6, showType: 3 }, ["canceled win"]],
  [{ ret: 5, showType: 3 }, []],
  [{ ret: 1, showType: 2 }, []],
])("a native host's %o is understood", async (reply, expected) => {
  const { succeed } = await ask("win");
  AdMgr.onSdkAdverCallback(JSON.stringify({ ...reply, sdkType: 370 }));
  expect(news).toEqual(expected);
  // Ends the video for the rows that leave it open, as `AdMgr` holds it in a static field that
  // outlives the test.
  succeed();
});

test("where there is no service the player says whether he has watched", async () => {
  AdFactory.register(NO_NETWORK, new TestVideo());
  const openDialog = async () => {
    pass(1.5);
    news = [];
    AdMgr.showVideoAd("", "bankrupt");
    await vi.waitFor(() => expect(news).toEqual(["loaded bankrupt"]));
    clock.advance(0.5);
    return layer.findPopNodeByName("TestVideo")!;
  };
  const dialog = await openDialog();
  expect(dialog.find("body/title")?.get(Label)?.text).toBe("模拟视频广告");
  press(dialog.find("body/btn_right")!);
  clock.advance(0.5);
  await vi.waitFor(() => expect(news.at(-1)).toBe("finished bankrupt"));

  // Removing the dialog without pressing a button counts as not having watched.
  (await openDialog()).destroy();
  await vi.waitFor(() => expect(news).toEqual(["loaded bankrupt", "canceled bankrupt"]));
});
