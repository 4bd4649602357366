/*
 * Sends a player away and back through `hide` and `show`, and checks what becomes of his
 * connection, session and launch parameters. The helper `leave` shifts `Date.now` between the two
 * calls, because `show` measures the absence with it. Cases that need the installed app or the
 * mini game swap the platform first. One `LifeCycleMgr` serves several absences where launch
 * options matter, since it remembers the last ones itself.
 */
import { describe, expect, vi } from "vitest";
import { noFiles } from "../../../test/unit/noFiles";
import { line, logIn, pass, test, until } from "../../../test/unit/online";
import { standInForWx } from "../../../test/unit/standInForWx";
import { clock, game } from "../../engine";
import { usePlatform } from "../../platform";
import { ask } from "../ask";
import { EventDefs } from "../EventDefs";
import { EventMgr } from "../EventMgr";
import { kl } from "../kl";
import { DUDAV } from "../phone/DUDAV";
import { renewPopLayer } from "../popups/PopLayerMgr";
import { LocalStorageMgr } from "../storage/LocalStorageMgr";
import { StorageKeys } from "../storage/StorageKeys";
import { EPopNodeName } from "../TypeDefs";
import { enterParameter, partnerParameter } from "./enterOptions";
import { LifeCycleMgr } from "./LifeCycleMgr";
import "../phone/wechat/WechatSDK";

const VERSION = StorageKeys.Global.current_Version;

/** Out of sight for so many seconds. */
async function leave(lifeCycle: LifeCycleMgr, seconds: number) {
  // `hide` stamps the present time, so it must run before the clock is moved.
  lifeCycle.hide();
  const back = Date.now() + seconds * 1000;
  vi.spyOn(Date, "now").mockReturnValue(back);
  await lifeCycle.show();
  vi.mocked(Date.now).mockRestore();
}

describe("back in sight", () => {
  test("after a while, the game goes on", async ({ net }) => {
    await logIn();
    const { channelId } = net;
    // One second under the limit of 150, so the channel must still be the same one.
    await leave(new LifeCycleMgr(), 149);
    expect([net.isConnected, net.channelId]).toEqual([true, channelId]);
  });

  test("the player goes on waiting for what he has asked for", async ({ net: _ }) => {
    await renewPopLayer();
    await logIn();
    line.ms = 1000;
    const reply = ask({
      send: () => kl.NET.USER_PROXY.guandanUserInfoReq(),
      answer: EventDefs.User.user_info_guandan,
    });
    const isCovered = () => !!kl.POPLAYER_MGR?.findPopNodeByName(EPopNodeName.LoadingLayer);
    await until(isCovered);
    const lifeCycle = new LifeCycleMgr();
    lifeCycle.hide();
    // `hide` takes the loading layer away though the request is still open; `resume` covers the
    // screen again on return.
    expect(isCovered()).toBe(false);
    await pass(12);
    lifeCycle.show();
    await until(isCovered);
    await until(() => !isCovered());
    expect((await reply).answer).toBeDefined();
  });

  test("after long, the player logs in again", async ({ net }) => {
    await logIn();
    // Just over the limit: `comeBack` ends the session and loads the logo scene, and the ids fall
    // back to 0.
    await leave(new LifeCycleMgr(), 151);
    expect(kl.loadScene).toHaveBeenLastCalledWith("LogoScene");
    expect([net.isWanted, net.channelId, kl.DATACENTER.USER_DATA.userID]).toEqual([false, 0, 0]);
  });

  test.for(["page", "mini game"])(
    "of a %s, a connection that was lost meanwhile is made again",
    async (kind, { server, net }) => {
      await logIn();
      const lifeCycle = new LifeCycleMgr();
      // The connection drops only after `hide`, so that the wait below proves that nothing
      // reconnects in the background.
      lifeCycle.hide();
      server.sockets.drop();
      await until(() => !net.isConnected);
      await pass(5);
      expect(net.isConnected).toBe(false);
      // Switched this late, the platform only decides which way `show` takes: `showOnWechat` or
      // `comeBack`. Both must notice the lost connection, however short the absence was.
      if (kind === "mini game") standInForWx();
      await lifeCycle.show();
      await until(() => net.isConnected);
    },
  );

  test("nobody is connected who has not agreed, or was sent away", async ({ net }) => {
    await leave(new LifeCycleMgr(), 10);
    // 200 seconds would end a session, but `comeBack` does nothing to the connection unless
    // `isWanted` is true.
    await leave(new LifeCycleMgr(), 200);
    await pass(1);
    expect(net.isWanted).toBe(false);
  });
});

describe("a new version of an installed game", () => {
  test("drops what an older one had fetched, and starts again once", async ({ net: _ }) => {
    const restart = vi.spyOn(DUDAV, "restartApp").mockReturnValue();
    const remove = vi.fn();
    const files = { ...noFiles, writablePath: "/data", exists: () => true, remove };
    const system = { name: "Android", version: "14", isMobile: true } as const;
    usePlatform({ kind: "native", system, files });
    vi.spyOn(kl.PHONE_TOOL, "getVersionCodeAsync").mockResolvedValue("2");
    // The stored "1" differs from the app's "2", so the folder of version 1 is removed.
    LocalStorageMgr.setItem(VERSION, "1");
    await leave(new LifeCycleMgr(), 1);
    clock.advance(0.6);
    // By now "2" is stored, so `dropOldUpdate` returns false and neither removes nor restarts
    // again.
    await leave(new LifeCycleMgr(), 1);
    clock.advance(0.6);
    expect(remove.mock.calls).toEqual([["/data/kl-gd-asset/1/"]]);
    expect(restart).toHaveBeenCalledOnce();
    expect(LocalStorageMgr.getItem(VERSION)).toBe("2");
  });
});

test("the mini game takes up what it is opened with, and starts again for another channel", async ({
  net,
}) => {
  // The same object is returned each time and changed in place; `hasChanged` still notices, as it
  // compares JSON text.
  const options = { query: { shareUserId: "7", roomNo: "12" } as Record<string, string> };
  const { wx } = standInForWx();
  wx.getEnterOptionsSync!.mockReturnValue(options);
  const restart = vi.spyOn(game, "restart").mockReturnValue();
  const news = vi.fn();
  EventMgr.on(EventDefs.Global.app_onshow, news);
  const lifeCycle = new LifeCycleMgr();
  await leave(lifeCycle, 1);
  kl.DATACENTER.USER_DATA.userID = 1;
  // Logged in now, but with the options of the first return, which were remembered then, so no
  // event is sent.
  await leave(lifeCycle, 1);
  expect([kl.DATACENTER.USER_DATA.inviteUserId, news.mock.calls]).toEqual([7, []]);
  // Another room is news once; the second return finds the same text and stays silent.
  options.query.roomNo = "13";
  await leave(lifeCycle, 1);
  await leave(lifeCycle, 1);
  expect([news.mock.calls, restart.mock.calls]).toEqual([[[options]], []]);
  // A new channel makes `show` restart the game instead of sending the event, and again only the
  // first time.
  options.query.sp = "10140001";
  await leave(lifeCycle, 1);
  await leave(lifeCycle, 1);
  expect([kl.CONFIG.SP, restart.mock.calls.length, net.hide]).toEqual([10140001, 1, false]);
});

// The last column counts the events in the hall. Without a room of his own, 12 matches nothing, so
// the options stay unremembered and count as new later. With room 12 they are remembered at the
// table.
test.for([
  ["none", undefined, 1],
  ["that of its own room", { roomNo: 12 }, 0],
] as const)(
  "an invitation that was tapped at a table can be followed from the hall, but for %s",
  async ([, buddyRoomInfo, times], { net: _ }) => {
    const { wx } = standInForWx();
    wx.getEnterOptionsSync!.mockReturnValue({ query: { roomNo: "12" } });
    const { COMMON_DATA, GAME_DATA, USER_DATA } = kl.DATACENTER;
    USER_DATA.userID = 1;
    Object.assign(GAME_DATA, { buddyRoomInfo });
    const isGameScene = vi.spyOn(COMMON_DATA, "isGameScene").mockReturnValue(true);
    const lifeCycle = new LifeCycleMgr();
    await leave(lifeCycle, 1);
    isGameScene.mockReturnValue(false);
    const news = vi.fn();
    // Listening starts only here, because `show` sends the event at the table too.
    EventMgr.on(EventDefs.Global.app_onshow, news);
    await leave(lifeCycle, 1);
    // The hall has remembered the options by now, so this return must add no event.
    await leave(lifeCycle, 1);
    expect(news).toHaveBeenCalledTimes(times);
  },
);

test("launch parameters come in the link, or from a partner in three ways", () => {
  const data = { sp: "10140001", sign: "a\\b" };
  const json = JSON.stringify({ sp: 10140001 });
  // The escaped form fails to parse at first and succeeds once its backslashes are stripped. The
  // number in the JSON comes out as a string.
  for (const extraData of [data, json, json.replaceAll('"', '\\"')]) {
    expect(enterParameter({ referrerInfo: { extraData } }, "sp")).toBe("10140001");
  }
  // The link wins over the partner's data in `enterParameter`, while `partnerParameter` ignores
  // the link. An object is taken as it is, so the backslash in its sign survives.
  expect(enterParameter({ query: { sp: "7" }, referrerInfo: { extraData: data } }, "sp")).toBe("7");
  expect(partnerParameter({ query: { sign: "x" }, referrerInfo: { extraData: data } }, "sign")).toBe("a\\b");
  // Broken JSON gives undefined rather than an exception.
  expect(partnerParameter({ referrerInfo: { extraData: "{" } }, "sp")).toBeUndefined();
});
