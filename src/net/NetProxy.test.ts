/*
 * Plays out the end of a session: a login on another device, a refused handshake, a network that
 * stays down. Whatever the cause, the tests wait for the dialog named in `END`, since `NetProxy`
 * takes the presence of that dialog as the sign that the session is over and ignores further
 * failures and refusals while it stands. What is checked afterwards is that nothing reconnects,
 * removes the dialog or tells the player twice.
 */
import { expect, vi } from "vitest";
import { dialog } from "../../test/unit/dialog";
import { logIn, pass, test, until } from "../../test/unit/online";
import { ask } from "../core/ask";
import { kl } from "../core/kl";
import { DUDAV } from "../core/phone/DUDAV";
import { renewPopLayer } from "../core/popups/PopLayerMgr";
import { scenes } from "../engine";
import { HallScene } from "../hall/HallScene";
import { platform } from "../platform";
import { wrap } from "../wire/envelope";
import { encodeAnswer } from "../wire/frame";
import { HandShakeSchema } from "../wire/messages";

const END = "NetErrorDialog";

test.for(["has nothing else to hear", "sees a deal begin", "has lost its line"])(
  "whoever logs in on another device ends this session, which %s, and it stays ended",
  async (state, { server, net, otherDevice }) => {
    // `NetProxy` shows its dialog through `kl.POPLAYER_MGR?.`, which does nothing as long as there
    // is no layer.
    await renewPopLayer();
    await logIn();
    const player = server.players.get(kl.DATACENTER.USER_DATA.userID)!;
    const other = await otherDevice();
    const isOnline = vi.spyOn(platform.network, "isOnline", "get");
    // This pause is not lifted again, so the refusal has to get through while other messages wait.
    if (state === "sees a deal begin") kl.NET.pauseMsgConsume("levelCard");
    if (state === "has lost its line") {
      // The network counts as gone until the other device has logged in, so the news can reach
      // this session only on its return.
      isOnline.mockReturnValue(false);
      server.channels.lose(player.channel!);
      await until(() => !net.isConnected);
    }
    await other.logIn();
    isOnline.mockReturnValue(true);
    const { text, buttons } = await dialog(END);
    expect(text).toContain("账号已在其他设备上登录");
    expect(buttons).toEqual(["重试", "退出"]);
    await pass(30);
    // `endSession` has stopped the network, so the connection is neither there nor wanted, even
    // after time has passed.
    expect([net.isConnected, net.isWanted]).toEqual([false, false]);
    expect(player.channel?.id).toBe(other.channelId);
  },
);

test("a hall that comes late doesn't take away the word that the session is over", async ({
  net: _,
  otherDevice,
}) => {
  await scenes.load("FirstScene");
  const hall = vi.spyOn(HallScene.prototype, "onLoad");
  await until(() => kl.DATACENTER.USER_DATA.userID);
  const other = await otherDevice();
  await other.logIn();
  await dialog(END);
  await scenes.load("HallScene");
  await until(() => hall.mock.calls.length);
  await pass(3);
  expect(kl.POPLAYER_MGR?.findPopNodeByName(END)).toBeDefined();
});

test("a handshake that the server refuses is told like a lost network", async ({ net }) => {
  vi.spyOn(console, "error").mockReturnValue();
  const refusal = encodeAnswer({ taken: 0, serial: 0, time: 0, message: wrap(HandShakeSchema, {}) });
  vi.spyOn(platform.network, "open").mockImplementation((_, events) => {
    // A microtask runs after `open` has returned, so the caller already holds the connection when
    // it hears that it is open.
    queueMicrotask(events.opened);
    return { send: () => events.received(refusal), close: () => {} };
  });
  await renewPopLayer();
  net.startNetWork();
  expect((await dialog(END)).text).toContain("网络连接异常");
  // `forgetSession` sets the channel back to 0.
  expect(net.channelId).toBe(0);
});

test("who waits for an answer when the network is given up is told of it once", async ({
  server,
  net: _,
}) => {
  await renewPopLayer();
  await logIn();
  const toast = vi.spyOn(kl.POPLAYER_MGR!, "showToast").mockResolvedValue();
  server.sockets.drop({ stayDown: true });
  await pass(8);
  const reply = ask({ send: () => kl.NET.USER_PROXY.guandanUserInfoReq() });
  await dialog(END);
  // The waiting caller gets an empty answer, not a rejection, and no toast repeats what the dialog
  // says.
  expect(await reply).toEqual({});
  expect(toast).not.toHaveBeenCalled();
});

test("who tries again without a network stays in the game until there is one", async ({ server, net: _ }) => {
  const restart = vi.spyOn(DUDAV, "restartApp").mockReturnValue();
  await renewPopLayer();
  await logIn();
  server.sockets.drop({ stayDown: true });
  // Left is the button for another try. Without a network `retry` shows the dialog anew, so two
  // taps lead to a third dialog and no restart.
  for (let tries = 0; tries < 2; tries++) (await dialog(END)).tap("left");
  await dialog(END);
  expect(restart).not.toHaveBeenCalled();
  server.sockets.bringUp();
  (await dialog(END)).tap("left");
  await until(() => restart.mock.calls.length);
});
