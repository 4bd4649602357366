/*
 * Plays logins, registrations and platform callbacks against a test server and checks what they
 * leave behind: the dialog on the screen, the stored account, the session and the scenes loaded.
 * News reaches the client through the network, through LoginCallback or, where one answer is
 * enough, through a message or event made by hand. Much of what follows is asynchronous, so tests
 * wait with dialog() or until() before they look. Spies on DUDAV stand in for the platform, and
 * usePlatform swaps parts of the device, such as a storage that fails.
 */
import { create } from "@bufbuild/protobuf";
import { beforeEach, describe, expect, vi } from "vitest";
import { refused } from "../../server/answers/outcome";
import { dialog } from "../../test/unit/dialog";
import { noFiles } from "../../test/unit/noFiles";
import { logIn, newStart, pass, test, until } from "../../test/unit/online";
import { receive } from "../../test/unit/receive";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { DUDAV } from "../core/phone/DUDAV";
import { NativeSdkCallback } from "../core/phone/NativeDefs";
import { renewPopLayer } from "../core/popups/PopLayerMgr";
import { LocalStorageMgr } from "../core/storage/LocalStorageMgr";
import { ProtectedStorageMgr } from "../core/storage/ProtectedStorageMgr";
import { StorageKeys } from "../core/storage/StorageKeys";
import { getLocalAccount } from "../core/utils/account";
import { clock, Label } from "../engine";
import { platform, usePlatform } from "../platform";
import {
  ReqLoginMsgSchema,
  ReqRegisterSchema,
  RespLoginMsgSchema,
  RspGDBuddyRoomInfoSchema,
} from "../wire/messages";
import { firstLoginFlag } from "./login/firstLoginFlag";
import { NetMgr } from "./NetMgr";

const END = "NetErrorDialog";

const { Ca, Invite } = EventDefs;

/** The same player opens the app again. */
async function comeAgain() {
  await newStart();
  await renewPopLayer();
  // Not followed by a wait for the login, since the callers expect a dialog in its place.
  NetMgr.instance.startNetWork();
}

describe("a refused login", () => {
  // The unused net is still named: vitest sets up a fixture that isn't automatic only for tests
  // that destructure it.
  test("leaves a guest his account unless that is what is wrong", async ({ server, net: _ }) => {
    await logIn();
    const account = getLocalAccount();
    server.refusals.add(ReqLoginMsgSchema, refused("请稍后再试"));
    await comeAgain();
    expect(await dialog(END)).toMatchObject({ text: "请稍后再试", buttons: ["确定"] });
    // A platform login that leads nowhere just emits login_fail. An account is removed only in
    // onGeneralMsg, for the reason WRONG_ACCOUNT.
    EventMgr.emit(NativeSdkCallback.LoginCallback, JSON.stringify({ ret: 3 }));
    expect(getLocalAccount()).toEqual(account);

    vi.spyOn(console, "error").mockReturnValue();
    vi.spyOn(server.players, "of").mockImplementationOnce(() => {
      throw new Error("a fault of the server");
    });
    await comeAgain();
    expect(await dialog(END)).toMatchObject({ text: "服务器开小差了，请稍后再试" });
    expect(getLocalAccount()).toEqual(account);

    // Now the stored account itself is wrong: the refusal carries WRONG_ACCOUNT while
    // isLocalAccount is true, so uid and password both become empty.
    server.accounts.close(Number(account[0]));
    await comeAgain();
    expect(await dialog(END)).toMatchObject({ text: "账号或密码错误" });
    expect(getLocalAccount()).toEqual(["", ""]);
  });

  test("ends the session, so that the next connection logs in", async ({ server, net }) => {
    server.refusals.add(ReqLoginMsgSchema, refused("维护中"));
    await renewPopLayer();
    net.startNetWork();
    await dialog(END);
    // With channelId and userID at 0, onConnectOpen asks for a new channel instead of resuming,
    // and a new channel is what starts a login.
    expect([net.isConnected, net.channelId, kl.DATACENTER.USER_DATA.userID]).toEqual([false, 0, 0]);
    expect(await logIn()).toBe("HallScene");
  });

  test("leaves only a new start where there is no start button", async ({ server, net }) => {
    const restart = vi.spyOn(DUDAV, "restartApp").mockReturnValue();
    server.refusals.add(ReqLoginMsgSchema, refused("维护中"));
    await renewPopLayer();
    net.startNetWork();
    await dialog(END);
    // As a tap on what has come late does.
    kl.POPLAYER_MGR?.removeAllPopNode();
    // The dialog has to be up again although every pop node was just removed, or the player would
    // have no button left to go on with.
    (await dialog(END)).tap("right");
    expect(restart).toHaveBeenCalled();
  });
});

describe("the platform's login", () => {
  // CaProxy reads the platform's result as JSON text. Fields of result are spread last, so they
  // can replace the loginType of 0.
  const tell = (result: object) =>
    EventMgr.emit(NativeSdkCallback.LoginCallback, JSON.stringify({ loginType: 0, ...result }));

  test.for(["before the connection is back", "afterwards"])(
    "is opened once when the connection breaks meanwhile, and ends %s",
    async (when, { server, net }) => {
      await logIn();
      const [account, pwd] = getLocalAccount();
      await newStart();
      // True means that the platform has taken over: autoLogin returns and leaves
      // isAtPlatformLogin set until LoginCallback comes.
      const login = vi.spyOn(DUDAV, "login").mockReturnValue(true);
      const { loadScene } = vi.mocked(kl);
      loadScene.mockClear();
      net.startNetWork();
      await until(() => login.mock.calls.length);
      server.sockets.drop({ stayDown: true });
      await until(() => !net.isConnected);
      // Here the handshake finds isAtPlatformLogin still set, so it emits user_notice and opens no
      // second login; the callback then logs in at once. In the other case the callback finds no
      // ready connection, is kept in sdkLoginStr, and the next handshake logs in with it.
      if (when === "afterwards") {
        server.sockets.bringUp();
        await until(() => net.isReady);
        await pass(1);
      }
      tell({ ret: 1, account, pwd });
      server.sockets.bringUp();
      await until(() => loadScene.mock.calls.length);
      expect([String(kl.DATACENTER.USER_DATA.userID), login.mock.calls.length]).toEqual([account, 1]);
    },
  );

  test("that a player breaks off leaves him where he is", async ({ net }) => {
    await logIn();
    const { loadScene } = vi.mocked(kl);
    loadScene.mockClear();
    tell({ ret: 3 });
    await pass(1);
    // Both are checked because relogin would end the session at once but load the logo scene only
    // 200 ms later.
    expect([net.isReady, loadScene.mock.calls]).toEqual([true, []]);
  });

  test("is for nobody else when the server has forgotten the session", async ({ server, net }) => {
    await logIn();
    const { userID } = kl.DATACENTER.USER_DATA;
    const [account, pwd] = getLocalAccount();
    const login = vi.spyOn(DUDAV, "login").mockReturnValue(true);
    const relogin = vi.spyOn(kl.NET.CA_PROXY, "relogin");
    // The next handshake is answered with sucess false. CommCenterProxy then sets channelId and
    // userID to 0 and restarts the network, which leads through a new channel to the platform's
    // login.
    server.channels.close(server.players.get(userID)!.channel!);
    await until(() => login.mock.calls.length);
    tell({ ret: 1, account, pwd });
    await until(() => kl.DATACENTER.USER_DATA.userID === userID);
    // Had userID kept its old value, onLoginCallback would have taken the player for logged in and
    // called relogin.
    expect([net.isReady, relogin.mock.calls.length]).toEqual([true, 0]);
  });
});

describe("a device", () => {
  const failing = () => Promise.reject(new Error("no database"));
  // The void matters: vitest runs a function returned from beforeEach as cleanup, and a spy is a
  // function.
  beforeEach(() => void vi.spyOn(console, "error").mockReturnValue());

  test("that can't tell the password for once leaves the guest his account", async ({ net }) => {
    await logIn();
    const account = getLocalAccount();
    // The function returned puts the former secrets back; mend() calls it below.
    const mend = usePlatform({ secrets: { ...platform.secrets, get: failing } });
    ProtectedStorageMgr.load();
    await comeAgain();
    // The uid is known but its password isn't, and knowsDevice is false. Registering now would put
    // a new guest in the old one's place, so loginWithLocalAccount emits login_fail instead.
    expect(await dialog(END)).toMatchObject({ text: "暂时读不到您的账号，请重新打开游戏再试" });
    mend();
    net.startNetWork();
    await until(() => kl.DATACENTER.USER_DATA.userID);
    expect([String(kl.DATACENTER.USER_DATA.userID), getLocalAccount()]).toEqual([account[0], account]);
  });

  test("that is slow to keep the password doesn't frighten its player", async ({ net: _ }) => {
    // Taken before usePlatform replaces it, so that the slow set below ends in the former one and
    // not in itself.
    const { secrets } = platform;
    const set = async (...secret: [string, string]) => {
      await clock.wait(10_000);
      return secrets.set(...secret);
    };
    usePlatform({ secrets: { ...secrets, set } });
    await renewPopLayer();
    await logIn();
    const toast = vi.spyOn(kl.POPLAYER_MGR!, "showToast");
    // The uid is stored once the password is, so its arrival shows that the slow save has ended
    // and a toast would be due by now.
    await until(() => LocalStorageMgr.getItem(StorageKeys.User.uid));
    await pass(1);
    expect(toast).not.toHaveBeenCalled();
  });

  test("that can't keep the password tells its player, and takes nobody for him later", async ({ net }) => {
    usePlatform({ secrets: { ...platform.secrets, get: failing, set: failing } });
    ProtectedStorageMgr.load();
    await renewPopLayer();
    await logIn();
    const toast = await until(() => kl.POPLAYER_MGR?.node.inChildren(Label)[0]);
    expect(toast.text).toBe("您的账号无法保存在此设备上，退出游戏后将无法找回");
    // A uid alone would leave the next start with an account but no password.
    expect(LocalStorageMgr.getItem(StorageKeys.User.uid)).toBeUndefined();

    // Within this run the account is still known, so the next connection logs the same player in
    // rather than registering another.
    const [account] = getLocalAccount();
    kl.NET.endSession();
    net.startNetWork();
    await until(() => String(kl.DATACENTER.USER_DATA.userID) === account);
  });
});

test("a refused registration can only be tried by a new start", async ({ server, net }) => {
  const restart = vi.spyOn(DUDAV, "restartApp").mockReturnValue();
  // Without a stored account the client registers first, so this refusal goes to register_fail and
  // no login is sent.
  server.refusals.add(ReqRegisterSchema, refused("注册已关闭"));
  await renewPopLayer();
  net.startNetWork();
  const { text, tap } = await dialog(END);
  expect(text).toBe("注册已关闭");
  tap("right");
  expect(restart).toHaveBeenCalled();
});

test("what an app fetched that must be replaced goes only when the dialog is there", async ({ net: _ }) => {
  await renewPopLayer();
  // Called by remove below, it records whether the dialog was there at the moment the files went.
  const dialogAt = vi.fn(() => kl.POPLAYER_MGR?.node.find("CommonDialogUpdate"));
  const files = { ...noFiles, exists: () => true, remove: () => void dialogAt() };
  const host = { listen: () => {}, call: () => {} };
  usePlatform({ kind: "native", host, files });
  receive(RespLoginMsgSchema, { userId: 1, verStatus: 2 });
  await until(() => dialogAt.mock.lastCall);
  // anything() matches neither null nor undefined, so a removal before the dialog fails here.
  expect(dialogAt).toHaveReturnedWith(expect.anything());
});

test("a second login asks anew where the player belongs, and goes there once", async ({ net: _ }) => {
  await logIn();
  vi.mocked(kl.loadScene).mockClear();
  const answer = create(RespLoginMsgSchema, { userId: kl.DATACENTER.USER_DATA.userID });
  // Each login_succ asks for the destination again, yet the single room_info that follows may load
  // just one scene.
  for (let login = 0; login < 3; login++) EventMgr.emit(Ca.login_succ, answer);
  EventMgr.emit(Invite.room_info, create(RspGDBuddyRoomInfoSchema));
  expect(vi.mocked(kl.loadScene).mock.calls.map(([scene]) => scene)).toEqual(["GameScene"]);
});

test("an answer without a password leaves the one that is stored", async ({ net: _ }) => {
  await logIn();
  const account = getLocalAccount();
  const { pwd, userID } = kl.DATACENTER.USER_DATA;
  // create leaves userPwd empty, so onLoginSucc skips keepAccount; the password in USER_DATA must
  // survive as well.
  EventMgr.emit(Ca.login_succ, create(RespLoginMsgSchema, { userId: userID }));
  expect([getLocalAccount(), kl.DATACENTER.USER_DATA.pwd]).toEqual([account, pwd]);
});

test("the first start of an installation and of a day are known", ({ net: _ }) => {
  const today = kl.DATACENTER.COMMON_DATA.serverTimeFormatDate;
  const { GAME_VERSION } = kl.CONFIG;
  const flagAfter = (stored: string) => {
    LocalStorageMgr.setItem(StorageKeys.User.login_date, stored);
    return firstLoginFlag();
  };
  // Nothing is stored yet, which gives 2. The call notes version and day, so the same question
  // gives 0 right after.
  expect(firstLoginFlag()).toBe(2);
  expect(firstLoginFlag()).toBe(0);
  expect(flagAfter(GAME_VERSION)).toBe(2);
  // The entry reads version_date: the version alone gives 2, the same version with an earlier day
  // 3, and another version 0 even with an old day.
  expect(flagAfter(`${GAME_VERSION}_2000-01-01`)).toBe(3);
  expect(flagAfter("1.0_2000-01-01")).toBe(0);
  expect(LocalStorageMgr.getItem(StorageKeys.User.login_date)).toBe(`${GAME_VERSION}_${today}`);
});
