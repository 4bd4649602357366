/*
 * Plays clients against a running server: logins, registrations, outdated apps and the demand for
 * an identity. Time moves by server.clock.skip, so waiting lines can be tested without waiting. To
 * show that something has not happened yet, the tests ask for the time on the same channel: once
 * that is answered, the earlier message has been dealt with as far as it can be.
 */
import { describe, expect } from "vitest";
import { WRONG_ACCOUNT } from "../../src/wire/accounts";
import {
  GeneralMsgSchema,
  RealNameAuthMsgSchema,
  RefuseLoginMsgSchema,
  ReqGameZoneSchema,
  ReqLoginMsgSchema,
  ReqRegisterSchema,
  ReqUserInfoSchema,
  RespGameZoneListSchema,
  RespLoginMsgSchema,
  RespRegisterSchema,
  SysTimeSchema,
} from "../../src/wire/messages";
import { refused } from "../answers/outcome";
import type { TestClient } from "../TestClient";
import { test } from "../testServer";

describe("the login", () => {
  test("lets a new guest in, and later the same one", async ({ connect }) => {
    const client = await connect();
    await client.register();
    expect(client.password).toMatch(/^[\w-]{22}$/);
    expect(await client.logIn()).toMatchObject({
      userId: client.userId,
      nickName: "rzgd-test",
      firstLogon: true,
    });

    const later = await connect();
    // Only the id and password carry over, as on a device that remembers its guest.
    Object.assign(later, { userId: client.userId, password: client.password });
    expect(await later.logIn()).toMatchObject({ userId: client.userId, firstLogon: false });
  });

  test("tells the older device that another one took its place", async ({ server, connect, join }) => {
    const older = await join();
    const newer = await connect();
    Object.assign(newer, { userId: older.userId, password: older.password });
    await newer.logIn();
    expect(await older.next(RefuseLoginMsgSchema)).toMatchObject({ reasonType: 9 });
    await older.closed();
    // The older device may not resume either, or the two would push each other out in turns.
    await expect(older.resume()).rejects.toThrow("RefuseLoginMsg");
    expect(server.players.get(newer.userId)?.channel?.id).toBe(newer.channelId);
  });

  test("refuses a wrong password, and lets nobody guess quickly", async ({ server, connect }) => {
    const client = await connect();
    await client.register();
    const guess = (userPwd: string) =>
      client.resultOf(ReqLoginMsgSchema, { account: String(client.userId), userPwd });
    // Nothing at all, the first character missing, and a space too many: the password is neither
    // trimmed nor matched in part.
    for (const wrong of ["", client.password.slice(1), `${client.password} `]) {
      expect(await guess(wrong)).toMatchObject({
        requestMsgType: 0x020101,
        result: 1,
        reasonType: WRONG_ACCOUNT,
      });
    }

    // Not awaited, since after three wrong guesses even the right password has to wait for its
    // turn.
    const login = client.logIn();
    await client.ask(SysTimeSchema, {}, SysTimeSchema);
    const isIn = () => server.players.get(client.userId)?.channel !== undefined;
    expect(isIn()).toBe(false);
    // Five seconds are enough for the next turn, and then the login that was sent before goes
    // through by itself.
    server.clock.skip(5000);
    expect(await login).toMatchObject({ userId: client.userId });
    expect(isIn()).toBe(true);
  });

  test("is refused to who tries too often, and not to the account's owner", async ({ join, connect }) => {
    const { userId, password } = await join();
    const [thief, owner] = [await connect(), await connect()];
    const guess = { account: String(userId), userPwd: "guess" };
    for (let i = 0; i < 20; i++) thief.send(ReqLoginMsgSchema, guess);
    const reasons = [];
    for (let i = 0; i < 10; i++) reasons.push((await thief.next(GeneralMsgSchema)).reasonType);
    // A reason of 0 instead of WRONG_ACCOUNT shows that some guesses were turned away for their
    // number, without a word on the password.
    expect(reasons).toContain(0);

    // The owner comes on another channel, and attempts are counted by channel, so the thief has
    // used up none of his.
    Object.assign(owner, { userId, password });
    expect(await owner.logIn()).toMatchObject({ userId });
  });

  test("of a channel is for one player", async ({ join, connect }) => {
    const client = await join();
    const other = await (await connect()).register();
    const { userId, password } = other;
    const login = { account: String(userId), userPwd: password };
    // The password is right, but the channel has a player already, so enter refuses.
    expect(await client.resultOf(ReqLoginMsgSchema, login)).toMatchObject({ result: 1 });
  });

  test("of a closed account is refused, and its id stays unused", async ({ server, join, connect }) => {
    const client = await join();
    await server.heads.save(client.userId, Buffer.from("a face"));
    // The userId in the request has no effect: the account that closes is that of the channel's
    // own player, as the next checks show.
    expect(await client.resultOf(ReqUserInfoSchema, { reqType: 10_000, userId: 1 })).toMatchObject({
      result: 0,
    });
    await client.closed();
    expect(server.accounts.get(client.userId)).toBeUndefined();
    expect(await server.heads.load(client.userId)).toBeUndefined();

    const later = await connect();
    const login = { account: String(client.userId), userPwd: client.password };
    // A closed account answers just like a wrong password.
    expect(await later.resultOf(ReqLoginMsgSchema, login)).toMatchObject({ reasonType: WRONG_ACCOUNT });
    await later.register();
    // Ids go on upwards. A reused one would hand a newcomer whatever still refers to the old
    // player.
    expect(later.userId).toBeGreaterThan(client.userId);
  });

  test("can be refused for a test, once", async ({ server, connect }) => {
    const client = await connect();
    await client.register();
    server.refusals.add(ReqLoginMsgSchema, refused("维护中"));
    const login = { account: String(client.userId), userPwd: client.password };
    expect(await client.resultOf(ReqLoginMsgSchema, login)).toMatchObject({ result: 1, reason: "维护中" });
    // The refusal was used up by the request before, so the same login now succeeds.
    await client.logIn();
  });
});

describe("a registration", () => {
  // However long the crowd takes to come, its turns don't come back meanwhile.
  test.override({ options: { speed: 0.01 } });

  // The second name would pass for official customer service. Its owner is let in all the same,
  // but under another name.
  test.for([
    ["小明", "小明"],
    ["官方客服", "牌友"],
  ])("of %j makes a player called %s", async ([nickname, name], { server, connect }) => {
    const { userID } = await (await connect()).ask(ReqRegisterSchema, { nickname }, RespRegisterSchema);
    expect(server.accounts.get(userID)?.nickname).toBe(name);
  });

  test("waits in a crowd for those who came before, and for nobody who is in already", async ({
    server,
    connect,
    join,
  }) => {
    const guest = await join();
    // Refused at once and not put in the line, because he is a player already.
    expect(await guest.resultOf(ReqRegisterSchema, {})).toMatchObject({ result: 1 });

    // With the guest above that makes 300 registrations from one neighbourhood, all let in without
    // moving the clock. The next ones have to wait.
    await Promise.all(Array.from({ length: 299 }, async () => (await connect()).register()));
    const isStillOut = async (client: TestClient) => {
      // Had the registration been answered, its answer would lie in received by the time this one
      // comes.
      await client.ask(SysTimeSchema, {}, SysTimeSchema);
      return client.received.length === 0;
    };
    const line = [await connect(), await connect(), await connect()] as const;
    for (const client of line) {
      client.send(ReqRegisterSchema, {});
      // Waiting here also fixes the order of the line, since each request has arrived before the
      // next is sent.
      expect(await isStillOut(client)).toBe(true);
    }
    const [gone, second, third] = line;
    // Who asks again while he waits is refused, but keeps the place he has: his turn still comes
    // below.
    expect(await third.resultOf(ReqRegisterSchema, {})).toMatchObject({ result: 1 });
    gone.close();
    await gone.closed();
    // That the first has left brings nobody in by itself; it still takes a turn.
    expect(await isStillOut(second)).toBe(true);
    // One second brings one turn. It goes to the second client, as the one who left is struck from
    // the line first, and the third needs another second.
    server.clock.skip(1000);
    await second.next(RespRegisterSchema);
    expect(await isStillOut(third)).toBe(true);
    server.clock.skip(1000);
    await third.next(RespRegisterSchema);
  });
});

describe("installed games", () => {
  test.override({ options: { apps: { newest: "4.10", oldest: "4.2", address: "https://app.test" } } });

  // Versions compare number by number: 4.9.1 is older than 4.10, though as text it would come
  // later. Below the oldest, 4.2, the status is 2, between the two it is 1, and from the newest on
  // 0.
  test.for([
    ["4.1.9", 2],
    ["4.9.1", 1],
    ["4.10", 0],
    ["4.10.1", 0],
  ] as const)("of version %s hear what there is to renew", async ([version, verStatus], { connect }) => {
    const client = await connect();
    await client.register();
    const login = { account: String(client.userId), userPwd: client.password, version };
    const answer = await client.ask(ReqLoginMsgSchema, login, RespLoginMsgSchema);
    expect(answer).toMatchObject({ verStatus, downloadUrl: "https://app.test" });
  });
});

describe("where players have to say who they are", () => {
  test.override({ options: { asksIdentity: true } });

  test("nobody gets on before he has", async ({ connect }) => {
    const client = await connect();
    await client.register();
    expect(await client.logIn()).toMatchObject({ realNameAuth: 2 });
    // He is logged in, but until he is known other requests are refused.
    expect(await client.resultOf(ReqGameZoneSchema, {})).toMatchObject({ result: 1 });

    const stateAfter = async (idNumber: string) =>
      (await client.resultOf(RealNameAuthMsgSchema, { realName: "张三", idNumber })).reasonType;
    // The date in this number exists, but its last digit doesn't fit the others, so a number is
    // still wanted.
    expect(await stateAfter("110101199003070012")).toBe(2);
    expect(await stateAfter("11010119900307803X")).toBe(0);
    // The same request as before his proof now gets its list.
    await client.ask(ReqGameZoneSchema, {}, RespGameZoneListSchema);
  });
});
