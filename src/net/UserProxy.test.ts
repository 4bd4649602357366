/*
 * Checks what `UserProxy` does with messages about the player, and which reports leave through
 * `ReportMgr`. Messages are fed in with `receive`, and requests are caught at `NetMgr.send`, so
 * nothing goes out. Every test starts with a new session and a new proxy, and therefore with no
 * report keys until a list has been received.
 */
import { create } from "@bufbuild/protobuf";
import { afterEach, beforeEach, describe, expect, type MockInstance, test, vi } from "vitest";
import { newSession, receive } from "../../test/unit/session";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { LocalStorageMgr } from "../core/storage/LocalStorageMgr";
import { StorageKeys } from "../core/storage/StorageKeys";
import {
  ClientActionListMsgSchema,
  RespLoginMsgSchema,
  RespUserInfoSchema,
  RspTxCallBackMsgSchema,
} from "../wire/messages";
import { ActionKeyDefs } from "./ActionKeyDefs";
import { takeLoginAnswer } from "./login/takeLoginAnswer";
import { NetMgr } from "./NetMgr";
import { ReportMgr } from "./ReportMgr";
import type { UserData } from "./records/UserData";
import { UserProxy } from "./UserProxy";

const ME = 1234;

let user: UserData;
let send: MockInstance<NetMgr["send"]>;

beforeEach(() => {
  user = newSession().USER_DATA;
  user.userID = ME;
  Object.assign(kl.NET, { USER_PROXY: new UserProxy() });
  send = vi.spyOn(NetMgr.instance, "send").mockReturnValue();
});
afterEach(() => {
  // The last test puts an SDK here, and `kl` is shared by all tests.
  kl.SDK = undefined;
});

describe("a player's information", () => {
  const infoOf = (userID: number, more = {}) =>
    receive(RespUserInfoSchema, {
      guandanUserInfo: { gold: 700, userInfo: { userID, nickname: "小明" }, ...more },
    });

  test("changes the records only when it is the player's own", () => {
    const seen: number[] = [];
    EventMgr.on(EventDefs.User.user_info_guandan, ({ gold }) => seen.push(gold));
    // Somebody else's information leaves the records as they were, but the event is still emitted:
    // that is why `seen` holds 700 twice.
    infoOf(ME + 1);
    expect([user.gold, user.nickname, user.userInfo]).toEqual([0, "", undefined]);
    infoOf(ME);
    expect([user.gold, user.nickname, seen]).toEqual([700, "小明", [700, 700]]);
    // Basic information has no gold, so the 700 from before must stay.
    receive(RespUserInfoSchema, { basicUserInfo: { userID: ME, nickname: "小红", headID: 5 } });
    expect([user.nickname, user.headFrameId, user.gold]).toEqual(["小红", 5, 700]);
  });

  test("tells once that the review of a head picture has ended", () => {
    const reviews = [true, false, false].map((iconChecking) => {
      infoOf(ME, { iconChecking });
      const state = LocalStorageMgr.getItem(StorageKeys.User.icon_checking_status);
      // Whoever loads the head takes the word away.
      if (state === "2") LocalStorageMgr.removeItem(StorageKeys.User.icon_checking_status);
      return state;
    });
    // Under review gives "1", and the end of it "2". The third message brings no change, so the
    // word that was taken away doesn't come back.
    expect(reviews).toEqual(["1", "2", undefined]);
  });

  test("sets the VIP grade from which on a new one is news, for each account", () => {
    const news = vi.fn();
    EventMgr.on(EventDefs.User.user_vip_grade_up, news);
    const takeGrade = (vipGrade: number) => {
      receive(RespUserInfoSchema, { userVipInfo: { userId: user.userID, vipGrade } });
      user.checkVipGradeUpAndTriggerEvent();
      // The count runs on over all calls, so news shows as a step up from one entry to the next.
      return news.mock.calls.length;
    };
    // The first 5 only sets the mark, the second equals it, and 6 is above it.
    expect([5, 5, 6].map(takeGrade)).toEqual([0, 0, 1]);
    // Another account starts without a mark: its 8 sets one and leaves the count at 1, and 9
    // brings it to 2.
    takeLoginAnswer(create(RespLoginMsgSchema, { userId: ME + 1 }));
    expect([8, 9].map(takeGrade)).toEqual([1, 2]);
  });
});

describe("reports", () => {
  const { win, click_game_over_ad } = ActionKeyDefs.ad;
  const purchase = ActionKeyDefs.chargeNew.store.success;
  const reports = new ReportMgr();

  /** The parts of the keys that were sent. */
  const sent = () =>
    send.mock.calls.map(([{ userMsgBody }]) => {
      const { gameType, module1, module2, module3 } = userMsgBody!.reqClientAction!;
      // Joining puts the key together again from its four fields. A key of two parts leaves two of
      // them empty, so "a.b" shows as "a.b..".
      return [gameType, module1, module2, module3].join(".");
    });

  // Runs after the outer `beforeEach`, whose new proxy has to be there to take the list.
  // `win.click` is left out on purpose, as a key that the server hasn't named.
  beforeEach(() => {
    const keywords = [win.finished, win.finishedbyadcard, win.show, click_game_over_ad, purchase];
    receive(ClientActionListMsgSchema, { keywords: [...keywords, reports.AD_SDK_CALLBACK_INFO, "a.b"] });
  });

  test("go out when the server has named them", () => {
    vi.spyOn(console, "warn").mockReturnValue();
    for (const key of [win.finished, win.click, "", "a.b"]) reports.report(key);
    // A new list replaces the old one, so an empty one stops all reports: `win.finished` is sent
    // once, not twice.
    receive(ClientActionListMsgSchema, {});
    reports.report(win.finished);
    expect(sent()).toEqual([win.finished, "a.b.."]);
  });

  test("of ads are different for who holds an ad card", () => {
    vi.spyOn(user, "isAdCardValid").mockReturnValue(true);
    for (const key of [win.show, win.finished, win.finishedbyadcard, click_game_over_ad, purchase]) {
      reports.report(key);
    }
    // With an ad card `win.show` is dropped and `win.finished` goes out as `win.finishedbyadcard`.
    // That key, when reported by itself, is dropped as well, so it appears once. The other two
    // belong to no ad in `adKeys` and pass unchanged.
    expect(sent()).toEqual([win.finishedbyadcard, click_game_over_ad, purchase]);
  });

  test("carry numbers, and before the login who the player is elsewhere", () => {
    vi.spyOn(console, "error").mockReturnValue();
    // Text that can't be parsed sends nothing, so only two reports are found below.
    reports.reportAdSdkCallbackInfo("no JSON");
    // The missing `adShowType` is reported as 0.
    reports.reportAdSdkCallbackInfo('{"adType":3}');
    // Without a user id, the open id goes along in `strParam`.
    Object.assign(user, { userID: 0, wxOpenID: "open" });
    reports.report(win.show);
    const details = send.mock.calls.map(([{ userMsgBody }]) => userMsgBody?.reqClientAction);
    expect(details).toMatchObject([
      { params: [3, 0], strParam: "" },
      { params: [], strParam: "open" },
    ]);
  });
});

test("the ad platform hears what the server wants it to", () => {
  vi.spyOn(console, "error").mockReturnValue();
  const sdk = { onRegister: vi.fn(), track: vi.fn() };
  Object.assign(kl, { SDK: sdk });
  const actions = [{ action_type: "REGISTER" }, { action_type: "LEVEL", action_param: { level: 2 } }];
  // Broken JSON is passed over, and the next message still works. A registration has a method of
  // its own; other actions go to `track` with their parameters.
  receive(RspTxCallBackMsgSchema, { actions: "{" });
  receive(RspTxCallBackMsgSchema, { actions: JSON.stringify({ actions }) });
  expect(sdk.onRegister).toHaveBeenCalledOnce();
  expect(sdk.track.mock.calls).toEqual([["LEVEL", { level: 2 }]]);
});
