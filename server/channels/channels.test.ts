/*
 * Talks to a running test server over real sockets, from the opening of a socket up to a channel
 * that outlives it. A client opens a socket, shakes hands and perhaps logs in; `connect` and
 * `join` bring it that far, while a bare `TestClient` leaves the steps to the test. Time passes by
 * skipping the server's clock, so minutes of silence cost nothing. `server.sockets.drop()` stands
 * for a failing network.
 */
import { describe, expect } from "vitest";
import { wrap } from "../../src/wire/envelope";
import { encodeRequest, MAX_REQUEST_BYTES } from "../../src/wire/frame";
import {
  HandShakeSchema,
  HeartSchema,
  ReqClientActionSchema,
  ReqGameZoneSchema,
  ReqUserInfoSchema,
  RespGameZoneListSchema,
  RespUserInfoSchema,
  RollMsgSchema,
  SysTimeSchema,
} from "../../src/wire/messages";
import { TestClient } from "../TestClient";
import { test } from "../testServer";

/**
 * The answer repeats `type`, which lets a test tell one answer from another.
 */
const time = (type: number) => wrap(SysTimeSchema, { type });

describe("a socket", () => {
  test.override({ options: { origins: ["https://game.example.com"] } });

  test("opens for the game's own pages and for what is no browser", async ({ server }) => {
    const { origin, port } = new URL(server.address);
    // Without a page no origin is sent, as by a program that is no browser. The second is the
    // server's own page, the third the one named in the options.
    for (const page of [undefined, origin, "https://game.example.com"]) {
      const client = await new TestClient(server).open(page);
      expect(await client.shakeHands()).toMatchObject({ sucess: true });
    }
    const others = [
      "null",
      "file://",
      `http://example.com:${port}`,
      "http://localhost:1",
      "https://example.com",
    ];
    for (const page of others) await expect(new TestClient(server).open(page)).rejects.toThrow("401");
  });
});

describe("behind a proxy", () => {
  // The test's own client comes from this machine, so both loopback families have to count as
  // proxies before its header is believed.
  test.override({ options: { proxies: ["127.0.0.0/8", "::1"] } });

  test("a client is where the proxy has heard him", async ({ server }) => {
    const client = await new TestClient(server).open(undefined, { "x-forwarded-for": "203.0.113.9" });
    expect(await client.shakeHands()).toMatchObject({ ip: "203.0.113.9" });
  });
});

describe("a connection", () => {
  test("begins with a handshake, and has one only", async ({ server, connect }) => {
    const hasty = await new TestClient(server).open();
    hasty.send(SysTimeSchema, {});
    // 1002 is the WebSocket code for a protocol error.
    expect(await hasty.closed()).toBe(1002);

    const client = await connect();
    // `connect` has already shaken hands, so this is the second time.
    client.send(HandShakeSchema, {});
    expect(await client.closed()).toBe(1002);
  });

  test("ends with bytes that are no message, and only for who sent them", async ({ connect }) => {
    const neighbour = await connect();
    // Nothing at all, three bytes of nonsense, and one byte more than the server accepts.
    for (const bytes of [[], [1, 2, 3], new Array(MAX_REQUEST_BYTES + 1).fill(0)]) {
      const client = await connect();
      client.sendBytes(Uint8Array.from(bytes));
      // The code may differ between the three; it only must not be 1000, the normal end.
      expect(await client.closed()).toBeGreaterThan(1000);
    }
    expect(await neighbour.ask(SysTimeSchema, { type: 3 }, SysTimeSchema)).toMatchObject({ type: 3 });
  });

  test("ends when the client falls silent, but not while its heart beats", async ({ server, connect }) => {
    const client = await connect();
    server.clock.skip(60_000);
    await client.ask(HeartSchema, {}, HeartSchema);
    server.clock.skip(60_000);
    await client.ask(HeartSchema, {}, HeartSchema);
    // The two silences before add up to 120 s, more than this one, and yet the connection lived:
    // each beat starts the count anew.
    server.clock.skip(100_000);
    await client.closed();
  });

  test("that nobody uses keeps no newcomer out, and no player", async ({ server, join }) => {
    const player = await join();
    const idle = await new TestClient(server).open();
    server.clock.skip(10_000);
    // With the idle one these are 1001 strangers from one address, one more than may stay. He has
    // been there for 10 s and they have not, so he makes room. The player is logged in and doesn't
    // count.
    await Promise.all(Array.from({ length: 1000 }, () => new TestClient(server).open()));
    await idle.closed();
    // Without these 10 s nobody among the thousand would have had his time, and the newcomer, as
    // the last to come, would have to go himself.
    server.clock.skip(10_000);
    await join();
    expect(await player.ask(HeartSchema, {}, HeartSchema)).toBeDefined();
  });

  test("of one who sends without end leaves the others their turn", async ({ connect }) => {
    const [busy, calm] = [await connect(), await connect()];
    const request = encodeRequest({ id: 0, message: wrap(HeartSchema, {}) });
    for (let i = 0; i < 20_000; i++) busy.sendBytes(request);
    await calm.ask(SysTimeSchema, {}, SysTimeSchema);
    // The calm client has its answer before even a quarter of the 20,000 are answered. If the
    // server worked through them in the order of arrival, he would wait for nearly all.
    expect(busy.received.length).toBeLessThan(5000);
    busy.close();
  });
});

describe("a request", () => {
  test("is acknowledged when the client keeps it", async ({ connect }) => {
    const client = await connect();
    // `taken` is the id of the last request that the server has acknowledged, and comes with every
    // answer.
    const taken = async () => (await client.nextFrame(SysTimeSchema)).taken;
    client.sendBytes(encodeRequest({ id: 1, message: time(0) }));
    expect(await taken()).toBe(1);

    client.sendBytes(encodeRequest({ id: 2, message: wrap(ReqClientActionSchema, { type: 1 }) }));
    client.sendBytes(encodeRequest({ id: 3, message: wrap(HeartSchema, {}) }));
    // Neither the client action nor the heartbeat is acknowledged, so the answer to request 3
    // still says 1.
    expect((await client.nextFrame(HeartSchema)).taken).toBe(1);

    client.sendBytes(encodeRequest({ id: 4, message: time(0) }));
    // Ids 2 and 3 are passed over for good: `taken` goes from 1 straight to 4.
    expect(await taken()).toBe(4);
  });

  test("is handled once, also when ids begin anew", async ({ connect }) => {
    const client = await connect();
    // Ids go round after 255, so 0 is new after 255, while 254 is old. A leap ahead, as from 3 to
    // 100, is new too. Near the end 255 and 0 come again after 1 and are dropped, and 2 is new.
    const ids = [1, 2, 1, 2, 3, 100, 180, 254, 255, 254, 0, 1, 255, 0, 2];
    for (const id of ids) client.sendBytes(encodeRequest({ id, message: time(id) }));
    // Messages of one client are handled in order, so once the heartbeat is answered, all before
    // it have been dealt with.
    await client.ask(HeartSchema, {}, HeartSchema);
    const handled = client.received.map(({ taken }) => taken);
    expect(handled).toEqual([1, 2, 3, 100, 180, 254, 255, 0, 1, 2]);
  });

  test("with an impossible number is refused", async ({ join }) => {
    const client = await join();
    // Below zero, a fraction, not a number, and more than a double can count exactly.
    for (const userId of [-1, 0.5, Number.NaN, 2 ** 60]) {
      const result = await client.resultOf(ReqUserInfoSchema, { reqType: 6, userId });
      expect(result).toMatchObject({ requestMsgType: 0x010101, reasonType: 6, result: 1 });
    }
  });

  test("of somebody who isn't logged in is refused", async ({ connect }) => {
    const client = await connect();
    expect(await client.resultOf(ReqGameZoneSchema, {})).toMatchObject({
      requestMsgType: 0x060103,
      result: 1,
    });
  });
});

describe("a channel", () => {
  test("goes on over a new socket with the answers that were missed, in order", async ({ server, join }) => {
    const client = await join();
    await client.ask(ReqGameZoneSchema, {}, RespGameZoneListSchema);
    const { channelId, userId } = client;
    server.sockets.drop();
    await client.closed();

    const player = server.players.get(userId);
    // The player outlives his socket: what is sent to him meanwhile is numbered and kept in the
    // channel.
    for (const content of ["一", "二", "三"]) player?.send(RollMsgSchema, { content });
    // Clears what came before the cut, so that the answers read below can only have come over the
    // new socket.
    client.received.length = 0;
    expect(await client.resume()).toMatchObject({ sucess: true, channelId });
    const missed = [];
    for (let i = 0; i < 3; i++) missed.push((await client.next(RollMsgSchema)).content);
    expect(missed).toEqual(["一", "二", "三"]);

    const info = await client.ask(ReqUserInfoSchema, { reqType: 1, userId }, RespUserInfoSchema);
    expect(info.basicUserInfo?.userID).toBe(userId);
    // Nothing is left over, so no missed answer came twice and none that had arrived was repeated.
    expect(client.received).toEqual([]);
  });

  test("says at once which requests it has taken", async ({ server, join }) => {
    const client = await join();
    client.send(ReqGameZoneSchema, {});
    const { taken } = await client.nextFrame(RespGameZoneListSchema);
    server.sockets.drop();
    await client.closed();

    await client.open();
    const { channelId, userId, lastAnswer } = client;
    // Shakes hands by hand instead of calling `resume`, because the frame itself matters here.
    // `serverId` carries the number of the last answer received, from which the server goes on.
    client.send(HandShakeSchema, { sucess: true, channelId, userId, serverId: lastAnswer });
    // The client learns from the very first frame which of its requests it need not send again.
    expect((await client.nextFrame(HandShakeSchema)).taken).toBe(taken);
  });

  test("waits for more than 150 s and not for ever", async ({ server, join }) => {
    const client = await join();
    server.sockets.drop();
    await client.closed();
    server.clock.skip(155_000);
    expect((await client.resume()).sucess).toBe(true);
    server.sockets.drop();
    await client.closed();
    // The wait begins anew with each cut: 155 s were bridged before, but 200 s after the second
    // one are too many.
    server.clock.skip(200_000);
    expect((await client.resume()).sucess).toBe(false);
  });

  test("belongs to the player who logged in on it", async ({ server, connect, join }) => {
    const [victim, thief, stranger] = [await join(), await join(), await connect()];
    const { channelId, userId, lastAnswer: serverId } = victim;
    // In turn: another player's id, a channel that isn't his, an answer later than the last one
    // received, and a channel on which nobody has logged in.
    const attempts = [
      { channelId, userId: thief.userId, serverId },
      { channelId: channelId + 1, userId, serverId },
      { channelId, userId, serverId: serverId + 1 },
      { channelId: stranger.channelId, userId: 0, serverId: 0 },
    ];
    for (const attempt of attempts) {
      const client = await new TestClient(server).open();
      expect(await client.shakeHands({ sucess: true, ...attempt })).toMatchObject({
        sucess: false,
        channelId: 0,
      });
    }
    // The failed attempts must not have cost the owner his connection.
    expect(await victim.ask(HeartSchema, {}, HeartSchema)).toBeDefined();
  });
});
