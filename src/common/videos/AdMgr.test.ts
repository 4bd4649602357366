import { beforeEach, expect, test, vi } from "vitest";
import { newPopLayer } from "../../../test/unit/popLayer";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { hear } from "../../core/listen";
import { EAdShowResult } from "../../core/phone/SdkConstants";
import { AdFactory, type AdSdk } from "../../core/phone/SdkFactory";
import { clock, Label, press } from "../../engine";
import { AdMgr } from "./AdMgr";
import { TestVideo } from "./TestVideo";
import { NO_NETWORK } from "./Video";

const { Ad } = EventDefs;
const { eClose, eLoadSuccess, eVideoStart } = EAdShowResult;

/** What the screens hear, in a word and the tag. */
let news: string[];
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
  return stop;
});

/** On the server's clock, which each session begins anew. */
let passedMs = 0;
function pass(seconds: number) {
  passedMs += seconds * 1000;
  kl.DATACENTER.COMMON_DATA.nowTime = Date.now() + passedMs;
}

/** An ad service that does as the test says. */
function useService(showVideoAd: AdSdk["showVideoAd"]) {
  const idle = { showInterstitialAd: () => false, showBannerAd: () => false, closeBannerAd: () => {} };
  AdFactory.register(NO_NETWORK, { ...idle, showVideoAd });
}

/** Asks for a video, and gives what the service is told of it. */
async function ask(tag: string) {
  const show = vi.fn<AdSdk["showVideoAd"]>(() => true);
  useService(show);
  AdMgr.showVideoAd("", tag);
  await vi.waitFor(() => expect(show).toHaveBeenCalled());
  const [, succeed, fail] = show.mock.lastCall!;
  return { succeed, fail, show };
}

const isCovered = () => layer.findPopNodeByName("LoadingLayer") !== undefined;

test("a watched video is told of once, whatever the service says after it", async () => {
  const { succeed, fail } = await ask("win");
  expect([isCovered(), isPlaying]).toEqual([true, false]);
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
  await vi.waitFor(() => {
    clock.advance(1);
    expect(news).toEqual(["canceled hall"]);
  });
  expect([isCovered(), isPlaying]).toEqual([false, true]);
});

test("a second tap is none, and a later video ends the one before under its own tag", async () => {
  const first = await ask("sign");
  AdMgr.showVideoAd("", "sign");
  AdMgr.showVideoAd("", "hall");
  expect([first.show.mock.calls.length, news]).toEqual([1, ["canceled hall"]]);
  pass(1.5);
  const { succeed } = await ask("bigWheel");
  succeed();
  expect(news.slice(1)).toEqual(["canceled sign", "finished bigWheel"]);
});

test.each([
  [{ ret: 7, showType: 3 }, ["finished win"]],
  [{ ret: 6, showType: 3 }, ["canceled win"]],
  [{ ret: 5, showType: 3 }, []],
  [{ ret: 1, showType: 2 }, []],
])("a native host's %o is understood", async (reply, expected) => {
  const { succeed } = await ask("win");
  AdMgr.onSdkAdverCallback(JSON.stringify({ ...reply, sdkType: 370 }));
  expect(news).toEqual(expected);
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

  (await openDialog()).destroy();
  await vi.waitFor(() => expect(news).toEqual(["loaded bankrupt", "canceled bankrupt"]));
});
