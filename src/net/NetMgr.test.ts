/*
 * Tests the message queue and the reconnecting of `NetMgr` against a test server, on a clock that
 * the tests move themselves. Most tests log in first, then break or silence the connection and
 * compare what was heard, how often it was tried and whether the channel stayed the same. An
 * unchanged `channelId` means that the old channel went on, 0 that it was given up. Spies on the
 * socket must be in place before the connection they are to catch is opened.
 */
import { describe, expect, vi } from "vitest";
import { logIn, pass, test, until } from "../../test/unit/online";
import { EventDefs, type EventKey } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { clock, type Timer } from "../engine";
import { platform } from "../platform";
import { GameEventConf } from "../wire/app";
import { headOf, wrap } from "../wire/envelope";
import { HeartSchema, ReqUserInfoSchema, RollMsgSchema, SysTimeSchema } from "../wire/messages";
import { NetMgr } from "./NetMgr";
import { toNetEvent } from "./toNetEvent";

const { Net } = EventDefs;

/** Each of these requests has an answer that names its number. */
const ask = (type: number) => NetMgr.instance.send(wrap(SysTimeSchema, { type, name: "test" }));

/** The numbers of the answers as they are handed on. */
function answers() {
  const types: number[] = [];
  EventMgr.on(toNetEvent(headOf(SysTimeSchema)), ({ commCenterMsgBody }) => {
    const { name, type } = commCenterMsgBody?.sysTime ?? {};
    // Other time messages may arrive too, so only those that bear the name given by `ask` are
    // counted.
    if (name === "test") types.push(type ?? 0);
  });
  return types;
}

const numbers = (length: number) => Array.from({ length }, (_, i) => i);

/** The socket's own events, to which a test can add. */
function spyOnSocket() {
  const open = vi.spyOn(platform.network, "open");
  // Looks up the newest socket when it is called, so it needs one that was opened after the spy
  // was set.
  return () => open.mock.lastCall![1];
}

/** Notes when something is told, in whole seconds. */
function timesOf(key: EventKey) {
  // Times count from this call, not from the login, and are rounded: an event 3033 ms later is
  // noted as 3.
  const start = clock.now;
  const times: number[] = [];
  EventMgr.on(key, () => times.push(Math.round((clock.now - start) / 1000)));
  return times;
}

/** Breaks the connection and waits until the client has noticed. */
async function cut(sockets: { drop(options?: { stayDown: boolean }): void }, stayDown = false) {
  // Has to listen before the drop, or a loss that is told at once would be missed and the wait
  // would not end.
  const losses = timesOf(Net.connect_close);
  sockets.drop({ stayDown });
  await until(() => losses.length);
}

describe("messages", () => {
  test("go and come in their order, at most one of each in 33 ms", async ({ net: _ }) => {
    await logIn();
    const heard = answers();
    numbers(20).forEach(ask);
    await pass(0.34);
    // At 33 ms apiece, 0.34 s has room for ten intervals, so for eleven messages at most if the
    // first goes at once.
    expect(heard.length).toBeLessThan(12);
    await until(() => heard.length === 20);
    expect(heard).toEqual(numbers(20));
  });

  test("wait until every reason to wait has ended, though the connection breaks", async ({ server, net }) => {
    await logIn();
    const heard = answers();
    kl.NET.pauseMsgConsume("scene");
    kl.NET.pauseMsgConsume("background");
    // A pause holds back only what is received, so these requests still go out and their answers
    // pile up.
    numbers(3).forEach(ask);
    await pass(1);
    kl.NET.resumeMsgConsume("background");
    await cut(server.sockets);
    await until(() => net.isConnected);
    await pass(1);
    // One of the two reasons has ended and the connection is back, yet "scene" still holds all
    // three answers.
    expect(heard).toEqual([]);
    kl.NET.resumeMsgConsume("scene");
    await until(() => heard.length === 3);
    expect(heard).toEqual(numbers(3));
  });

  test("are handled once and in order, however often the connection breaks", async ({ server, net }) => {
    await logIn();
    const heard = answers();
    // Fifty rounds of eight requests, 0 to 7, then 8 to 15 and so on up to 399, with a break at
    // the end of each.
    for (let type = 0; type < 400; type += 8) {
      for (const next of numbers(8)) ask(type + next);
      await until(() => net.isReady);
      // What these frames carry is on its way when the connection breaks, and never arrives.
      clock.advance(0.2);
      await cut(server.sockets);
    }
    // Waits for 400 or more and then a second longer, so that an answer handed on twice shows up
    // in the comparison.
    await until(() => heard.length >= 400);
    await pass(1);
    expect(heard).toEqual(numbers(400));
  });

  test("that can't be read or written are the only ones that are lost", async ({ net }) => {
    const complaints = vi.spyOn(console, "error").mockReturnValue();
    // Set before the login, which opens the socket that is used below.
    const socket = spyOnSocket();
    await logIn();
    const heard = answers();
    EventMgr.on(toNetEvent(headOf(SysTimeSchema)), ({ commCenterMsgBody }) => {
      if (commCenterMsgBody?.sysTime?.name === "test") throw new Error("a fault in a screen");
    });
    socket().received(Uint8Array.of(1, 2, 3));
    net.send(wrap(ReqUserInfoSchema, { reqType: -1 }));
    numbers(2).forEach(ask);
    await until(() => heard.length === 2);
    // One for the bytes that can't be read, one for the request that can't be written, and one for
    // each of the two answers whose listener throws.
    expect(complaints).toHaveBeenCalledTimes(4);
  });
});

describe("a lost connection", () => {
  test("goes on with what the server said meanwhile", async ({ server, net }) => {
    await logIn();
    const { userID } = kl.DATACENTER.USER_DATA;
    const lines = ["一", "二", "三"];
    const heard: string[] = [];
    EventMgr.on(toNetEvent(headOf(RollMsgSchema)), ({ userMsgBody }) => {
      const { content = "" } = userMsgBody?.rollMsg ?? {};
      if (lines.includes(content)) heard.push(content);
    });
    const { channelId } = net;
    const serverTimeReq = vi.spyOn(kl.NET.COMMCENTER_PROXY, "serverTimeReq");
    // The line stays down so that the server speaks its three lines while the client can't hear
    // them.
    await cut(server.sockets, true);
    for (const content of lines) server.players.get(userID)?.send(RollMsgSchema, { content });
    server.sockets.bringUp();
    await until(() => heard.length === 3);
    expect([heard, net.channelId, kl.DATACENTER.USER_DATA.userID]).toEqual([lines, channelId, userID]);
    // The spy was set after the login, so the one call it saw belongs to the reconnect.
    expect(serverTimeReq.mock.calls).toEqual([[GameEventConf.reconnect]]);
  });

  test("that the server has forgotten becomes a new one, with a login", async ({ server, net }) => {
    await logIn();
    const { channelId } = net;
    const { userID } = kl.DATACENTER.USER_DATA;
    await cut(server.sockets, true);
    // Moves the server's clock alone, so that the channel has grown too old there by the time the
    // client returns.
    server.clock.skip(200_000);
    server.sockets.bringUp();
    // Forgets the calls made so far, so that the wait below ends only with a scene loaded after
    // the loss.
    vi.mocked(kl.loadScene).mockClear();
    await until(() => vi.mocked(kl.loadScene).mock.calls.length);
    expect(kl.DATACENTER.USER_DATA.userID).toBe(userID);
    expect(net.channelId).not.toBe(channelId);
  });

  test("is tried five times, 3 s apart, then given up", async ({ server, net }) => {
    await logIn();
    const tries = timesOf(Net.show_reconnect);
    const ends = timesOf(Net.connect_fail);
    server.sockets.drop({ stayDown: true });
    await until(() => ends.length);
    // The fifth try starts at 12 s and gets its 3 s like the others, hence the end at 15.
    expect([tries, ends]).toEqual([[0, 3, 6, 9, 12], [15]]);
    // Ten more seconds would show a sixth try.
    await pass(10);
    expect([tries.length, net.channelId]).toEqual([5, 0]);
  });

  test("is made again though a slow line takes longer than that to open", async ({ server, net }) => {
    await logIn();
    const { channelId } = net;
    // Taken before the spy replaces it, so that the mock calls the real function and not itself.
    const { open } = platform.network;
    vi.spyOn(platform.network, "open").mockImplementation((address, events) => {
      let opening: Timer | undefined;
      const opened = () => {
        opening = clock.after(7000, events.opened);
      };
      const socket = open(address, { ...events, opened });
      const close = () => {
        // Without this, a socket closed within its 7 s would still report itself open later.
        opening?.cancel();
        socket.close();
      };
      return { ...socket, close };
    });
    await cut(server.sockets);
    await pass(14);
    expect([net.isReady, net.channelId]).toEqual([true, channelId]);
  });

  test("is made again though the first try of who comes back never ends", async ({ net }) => {
    await logIn();
    const open = vi.spyOn(platform.network, "open");
    // Only the first call gets this socket, which never reports anything; later calls reach the
    // real network again.
    open.mockReturnValueOnce({ send() {}, close() {} });
    net.restartNetWork();
    await until(() => open.mock.calls.length);
    await pass(10);
    expect(net.isReady).toBe(true);
  });

  test("whose server has fallen silent is noticed, however much the player asks of it", async ({ net }) => {
    let isMute = false;
    const { open } = platform.network;
    // Swallows what arrives but lets everything out, so the socket still looks open. New sockets
    // are wrapped too, which is why no later try succeeds either.
    vi.spyOn(platform.network, "open").mockImplementation((address, events) =>
      open(address, { ...events, received: (bytes) => isMute || events.received(bytes) }),
    );
    await logIn();
    isMute = true;
    const tries = timesOf(Net.show_reconnect);
    const ends = timesOf(Net.connect_fail);
    const asking = clock.every(3000, () => ask(1));
    await until(() => tries.length);
    // The first question after 3 s, a heartbeat 20 s later, and 10 s for its answer.
    expect(tries[0]).toBeLessThanOrEqual(33);
    asking.cancel();
    await until(() => ends.length);
    expect([tries.length, net.isConnected]).toEqual([5, false]);
  });

  test("is made again once the device has a network", async ({ net }) => {
    const isOnline = vi.spyOn(platform.network, "isOnline", "get").mockReturnValue(false);
    net.startNetWork();
    await pass(4);
    expect(net.isConnected).toBe(false);
    // From here on the device reports its real state, and the client has to connect without being
    // started again.
    isOnline.mockRestore();
    await until(() => net.isConnected);
  });

  test("is not given up in the background", async ({ server, net }) => {
    await logIn();
    const { channelId } = net;
    const tries = timesOf(Net.show_reconnect);
    server.sockets.drop({ stayDown: true });
    await until(() => tries.length);
    net.hide = true;
    // Longer than the 15 s after which a client in the foreground gives up.
    await pass(20);
    expect([tries.length, net.channelId]).toEqual([1, channelId]);
  });

  test("stays lost in the background", async ({ server, net }) => {
    await logIn();
    // Set before the drop, so not even a first try is made; in the test above, one had already
    // begun.
    net.hide = true;
    const tries = timesOf(Net.show_reconnect);
    server.sockets.drop();
    await until(() => !net.isConnected);
    await pass(5);
    expect(tries).toEqual([]);
  });
});

test("a client that has nothing to say is heard every 20 s", async ({ net: _ }) => {
  await logIn();
  await pass(1);
  // Counts heartbeats that come back from the server, since these events are emitted for received
  // messages.
  const beats = timesOf(toNetEvent(headOf(HeartSchema)));
  // Room for beats at about 20, 40 and 60 s, with 3 s to spare and well short of a fourth.
  await pass(63);
  expect(beats).toHaveLength(3);
});
