/*
 * Checks the mini-game SDK against a fake platform. A test calls the SDK, then uses
 * `platform.given` to fetch the options or function that the platform was handed, and plays the
 * platform's part by calling them. Platform, session and SDK are made anew before each test,
 * because `init` and shares leave state behind. Videos also depend on the engine's clock, which
 * their tests move by hand.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { newSession } from "../../../../test/unit/session";
import { standInForWx } from "../../../../test/unit/standInForWx";
import { clock } from "../../../engine";
import { EventMgr } from "../../EventMgr";
import { kl } from "../../kl";
import { NativeSdkCallback } from "../NativeDefs";
import { EAdShowResult } from "../SdkConstants";
import { WechatSDK } from "./WechatSDK";

/**
 * These codes reach a caller through `onFail`, even the two that report a loaded ad and no
 * failure.
 */
const { eFail, eClose, eLoadSuccess, eSharePageLoadSuccess } = EAdShowResult;
const SETTINGS = { appId: "wx1", shareSwitch: true, shareTitle: "来玩", shareImageUrlId: "id" };

let platform: ReturnType<typeof standInForWx>;
let sdk: WechatSDK;

beforeEach(() => {
  platform = standInForWx();
  newSession();
  sdk = new WechatSDK();
});

describe("the login", () => {
  const heard = vi.fn();
  beforeEach(() => {
    vi.spyOn(console, "error").mockReturnValue();
    // The event carries JSON text; parsing it lets the tests compare objects, whatever the order
    // of the fields.
    EventMgr.on(NativeSdkCallback.LoginCallback, (text) => heard(JSON.parse(text)));
  });

  test("brings the platform's code, or tells that there is none", () => {
    sdk.init(SETTINGS);
    expect(sdk.login()).toBe(true);
    // Both ends of one request are played in turn, so two results are heard. The first has `ret` 1
    // for success, `loginType` 1 for this platform, the app id as account and the code as
    // password; the second has just `ret` 2 for failure.
    platform.given("login").success({ code: "c" });
    platform.given("login").fail({ errMsg: "login:fail" });
    expect(heard.mock.calls).toEqual([[{ ret: 1, loginType: 1, account: "wx1", pwd: "c" }], [{ ret: 2 }]]);
  });

  test("is left to the game's own accounts before the start, and without an app id", () => {
    // False tells the caller that the SDK has not taken on the login, and the platform must not
    // have been asked either.
    expect(sdk.login()).toBe(false);
    sdk.init({ ...SETTINGS, appId: "" });
    expect(sdk.login()).toBe(false);
    expect(platform.wx.login).not.toHaveBeenCalled();
  });
});

describe("the profile", () => {
  const answers = { onSuccess: vi.fn(), onFail: vi.fn(), onComplete: vi.fn(), beforeButton: vi.fn() };
  const { onSuccess, onFail, onComplete, beforeButton } = answers;
  const ask = (authSetting: object) => {
    // Counts start from zero at each question, so the expectations below cover the latest one
    // alone.
    for (const answer of Object.values(answers)) answer.mockReset();
    sdk.getUserInfo(onSuccess, onFail, onComplete, beforeButton);
    // The SDK looks at the settings first, and this answer decides between asking directly and
    // showing a button.
    platform.given("getSetting").success({ authSetting });
  };

  test("comes at once from who has allowed it", () => {
    ask({ "scope.userInfo": true });
    platform.given("getUserInfo").success({ userInfo: {} });
    expect([onSuccess.mock.calls.length, beforeButton.mock.calls.length]).toEqual([1, 0]);
  });

  test("comes from others by one button, which waits for a yes", () => {
    const buttons = [1, 2].map(() => ({ onTap: vi.fn(), destroy: vi.fn() }));
    platform.wx.getWindowInfo!.mockReturnValue({ pixelRatio: 3, windowWidth: 800, windowHeight: 400 });
    for (const button of buttons) platform.wx.createUserInfoButton!.mockReturnValueOnce(button);
    ask({});
    ask({});
    // The button is centred in the window of 800 by 400: (800 - 165) / 2 = 317.5. Its lower edge
    // is at 269 + 51 = 320, which leaves 80 below. The pixel ratio of 3 does not enter into these
    // numbers.
    expect(platform.given("createUserInfoButton").style).toEqual({
      left: 317.5,
      top: 269,
      width: 165,
      height: 51,
    });
    const [former, button] = buttons;
    // The second question has removed the first one's button. `beforeButton` counts one call
    // because `ask` reset it in between.
    expect([former!.destroy.mock.calls.length, beforeButton.mock.calls.length]).toEqual([1, 1]);
    const [tapped] = button!.onTap.mock.lastCall!;
    // A refusal is reported but leaves the button in place for another try; the profile then
    // removes it. `onComplete` follows both taps.
    tapped({ errMsg: "deny" });
    expect([onFail.mock.calls.length, button!.destroy.mock.calls.length]).toEqual([1, 0]);
    tapped({ userInfo: {} });
    expect([onSuccess.mock.calls.length, button!.destroy.mock.calls.length]).toEqual([1, 1]);
    expect(onComplete).toHaveBeenCalledTimes(2);
  });
});

describe("a share", () => {
  beforeEach(() => {
    // The link ends with the time, so a fixed clock makes it predictable: `t=9`.
    vi.spyOn(Date, "now").mockReturnValue(9);
    kl.SDK = { track: vi.fn() } as never;
    sdk.init(SETTINGS);
  });
  afterEach(() => {
    // `kl` is shared by the tests, so the fake tracker must not stay on it.
    kl.SDK = undefined;
  });

  // The order of the link is fixed, not that of the object: `shareScene` is written last in the
  // third case but comes before `matchId`. A `roomNo` of 0 leaves no trace.
  test.each([
    [{}, "sp=10130001&t=9"],
    [{ roomNo: 0, playId: 5 }, "sp=10130001&playId=5&t=9"],
    [
      { activityTaskId: 3, matchPwd: "a&b=1", matchId: 2, shareScene: "InviteUI" },
      "sp=10130001&shareScene=InviteUI&matchId=2&matchPwd=a%26b%3D1&activityTaskId=3&t=9",
    ],
  ])("of %j has the link %s", (share, query) => {
    expect(sdk.createShareQuery(share)).toBe(query);
  });

  test("names its player, and has the game's title and picture unless it brings its own", () => {
    kl.DATACENTER.USER_DATA.userID = 7;
    const picture = expect.stringContaining("/vnbox/images/wxshare.png");
    const query = "sp=10130001&shareUserId=7&t=9";
    expect(sdk.shareAppMessage({})).toBe(true);
    expect(platform.given("shareAppMessage")).toEqual({
      title: "来玩",
      imageUrl: picture,
      imageUrlId: "id",
      query,
    });
    // Brings a full address and a path together, and the address wins. The path counts in the next
    // share, which has no address.
    sdk.shareAppMessage({
      shareTitle: "三缺一",
      shareImageUrl: "http://a/b.png",
      shareImagePath: "texture/c",
    });
    expect(platform.given("shareAppMessage")).toMatchObject({ title: "三缺一", imageUrl: "http://a/b.png" });
    sdk.shareAppMessage({ shareImagePath: "texture/c" });
    expect(platform.given("shareAppMessage")).toMatchObject({ imageUrl: "texture/c.png" });
  });

  // Each row has the menu entry, the `shareType` expected in the link, the flag that must be set
  // and the record that must be tracked.
  test.each([
    ["onShareAppMessage", 1, "isClickShare", ["SHARE", { target: "APP_MESSAGE" }]],
    ["onShareTimeline", 2, "isClickShare", ["SHARE", { target: "TIME_LINE" }]],
    ["onAddToFavorites", 3, "isAddToFavorites", ["ADD_TO_WISHLIST", { type: "default" }]],
  ] as const)("from the platform's menu by %s", (menu, shareType, sign, record) => {
    // `init` has registered these functions, as the test itself registers none. The second call in
    // this line plays the player's choice in the menu.
    expect(platform.given(menu)()).toMatchObject({
      title: "来玩",
      query: `sp=10130001&shareType=${shareType}&t=9`,
    });
    expect([sdk[sign], vi.mocked(kl.SDK!.track).mock.calls]).toEqual([true, [record]]);
  });
});

describe("a video", () => {
  // Counts up so that each test gets a place of its own; a place that has had a video shows the
  // next one without the wait.
  let unit = 0;
  const onSuccess = vi.fn();
  const onFail = vi.fn();
  const ad = {
    ...{ onLoad: vi.fn(), onError: vi.fn(), onClose: vi.fn() },
    ...{ offLoad: vi.fn(), offError: vi.fn(), offClose: vi.fn() },
    show: vi.fn(),
    load: vi.fn(),
  };
  // Calls the listener registered last, as the platform would.
  const tell = (event: "onLoad" | "onError" | "onClose", news?: object) => ad[event].mock.lastCall![0](news);
  const frame = async (seconds: number) => {
    clock.advance(seconds);
    // Moving the clock doesn't run promise callbacks; this pause lets those of `show` and `load`
    // finish before anything is checked.
    await new Promise(setImmediate);
  };
  // Puts the number of successes first and then the codes given to `onFail`: a video left early
  // reads [0, eLoadSuccess, eClose].
  const told = () => [onSuccess.mock.calls.length, ...onFail.mock.calls.flat()];

  beforeEach(() => {
    for (const call of [ad.show, ad.load]) call.mockResolvedValue(undefined);
    vi.spyOn(console, "error").mockReturnValue();
    platform.wx.createRewardedVideoAd!.mockReturnValue(ad);
    unit++;
    sdk.showVideoAd(`unit ${unit}`, onSuccess, onFail);
  });

  test.each([
    ["watched to its end", { isEnded: true }, [1, eLoadSuccess]],
    ["closed by an old platform", undefined, [1, eLoadSuccess]],
    ["left", { isEnded: false }, [0, eLoadSuccess, eClose]],
  ])("%s", async (_, end, result) => {
    // The first video of a place is held back: it is not shown after 1.4 seconds, but is after
    // 1.6.
    await frame(1.4);
    expect(ad.show).not.toHaveBeenCalled();
    await frame(0.2);
    expect(ad.show).toHaveBeenCalledOnce();
    // A missing `end` counts as watched, so just an explicit `isEnded: false` costs the player the
    // reward.
    tell("onClose", end);
    expect(told()).toEqual(result);
  });

  test("comes at once when its place has had one before", async () => {
    await frame(1.6);
    tell("onClose");
    sdk.showVideoAd(`unit ${unit}`, onSuccess, onFail);
    // A tenth of a second is enough this time. The ad object is used again: two shows, but one
    // creation.
    await frame(0.1);
    expect([ad.show.mock.calls.length, platform.wx.createRewardedVideoAd!.mock.calls.length]).toEqual([2, 1]);
  });

  test("that is replaced by a page to share tells so", () => {
    tell("onLoad", { useFallbackSharePage: true });
    expect(told()).toEqual([0, eSharePageLoadSuccess]);
  });

  test("that can't be shown is loaded once more, and then has failed", async () => {
    // The refusal leads to one `load` and a second `show`, whose refusal is final. `eLoadSuccess`
    // is missing because no show has succeeded.
    ad.show.mockRejectedValue("not ready");
    await frame(1.6);
    expect([ad.load.mock.calls.length, ad.show.mock.calls.length, told()]).toEqual([1, 2, [0, eFail]]);
  });

  test("that has failed is not shown any more", async () => {
    // The error comes during the wait, so the show still to come must be dropped, and the failure
    // is told once.
    tell("onError", { errMsg: "no ad" });
    await frame(1.6);
    expect([ad.show.mock.calls.length, told()]).toEqual([0, [0, eFail]]);
  });

  test("without a place to show it in has failed", () => {
    sdk.showVideoAd("", onSuccess, onFail);
    // The video from `beforeEach` is still waiting, as the clock has not moved, so this code comes
    // from the call above.
    expect(told()).toEqual([0, eFail]);
  });
});

test("an advertisement between two games answers whoever asked for it", async () => {
  // `load` rejects from the start, but that matters just for the second caller, as the first one's
  // `show` succeeds.
  const ad = { show: vi.fn().mockResolvedValue(undefined), load: vi.fn().mockRejectedValue("no ad") };
  platform.wx.createInterstitialAd!.mockReturnValue(ad);
  vi.spyOn(console, "error").mockReturnValue();
  const callers = [1, 2].map(() => ({ onSuccess: vi.fn(), onFail: vi.fn() }));
  for (const { onSuccess, onFail } of callers) {
    sdk.showInterstitialAd("unit", onSuccess, onFail);
    // The first caller's promises must settle before `show` is changed for the second.
    await new Promise(setImmediate);
    ad.show.mockRejectedValue("not ready");
  }
  expect(callers.map(({ onSuccess }) => onSuccess.mock.calls.length)).toEqual([1, 0]);
  // The second failure must reach the second caller alone; the callbacks of the first are not used
  // again.
  expect(callers.map(({ onFail }) => onFail.mock.calls.length)).toEqual([0, 1]);
});

test("a new version runs when the player agrees to a restart", () => {
  const updates = {
    onCheckForUpdate: vi.fn(),
    onUpdateReady: vi.fn(),
    onUpdateFailed: vi.fn(),
    applyUpdate: vi.fn(),
  };
  platform.wx.getUpdateManager!.mockReturnValue(updates);
  sdk.checkForUpdate();
  // Plays the platform's news that the new version has been fetched, which opens the question to
  // the player.
  updates.onUpdateReady.mock.lastCall![0]();
  const { title, success } = platform.given("showModal");
  // A closed dialog is a success for the platform too, so the SDK has to look at `confirm` before
  // it restarts.
  success({ confirm: false });
  expect([title, updates.applyUpdate.mock.calls.length]).toEqual(["更新提示", 0]);
  success({ confirm: true });
  expect(updates.applyUpdate).toHaveBeenCalledOnce();
  // When the update can't be fetched, there is nothing to apply, and the player gets a notice with
  // another title.
  updates.onUpdateFailed.mock.lastCall![0]();
  expect(platform.given("showModal").title).toBe("已经有新版本了哟~");
});
