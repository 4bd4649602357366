/*
 * Plays the WeChat login from the client's side against a local service that answers like the
 * platform. That service is shared by the tests and remembers the codes it has seen, so each test
 * that reaches it uses player names of its own. A code such as "ada-1" stands for the player
 * before the dash, and a different number is another login of the same player.
 */
import { afterAll, describe, expect, vi } from "vitest";
import { EAccountType, ELoginType } from "../../src/wire/accounts";
import {
  GeneralMsgSchema,
  ReqLoginMsgSchema,
  ReqRegisterSchema,
  RespLoginMsgSchema,
  RespRegisterSchema,
  SysTimeSchema,
  UserNoticeSchema,
} from "../../src/wire/messages";
import type { TestClient } from "../TestClient";
import { test as base } from "../testServer";
import { startWechatService } from "./wechatService.fixture";

const wechat = await startWechatService();
afterAll(wechat.close);

const withCode = (userPwd: string) => ({ account: "wx1", userPwd, loginType: ELoginType.eWeiChat });
const profile = { accountType: EAccountType.eWxMiniPrograms, nickname: "小王子" };

describe("the login by WeChat", () => {
  const test = base.extend("options", { wechat, speed: 0.01 });

  const noticeFor = (client: TestClient, code: string) =>
    client.ask(ReqLoginMsgSchema, withCode(code), UserNoticeSchema);

  test("asks a new player for his profile, and knows him from then on", async ({ connect }) => {
    const client = await connect();
    // Type 3 asks for a profile and type 4, below, greets a known player. The content is the app's
    // id, the open id and the session key, joined by commas.
    expect(await noticeFor(client, "ada-1")).toMatchObject({ type: 3, content: "wx1,ada,key of ada-1" });
    const { userID } = await client.ask(ReqRegisterSchema, profile, RespRegisterSchema);
    expect(await client.next(RespLoginMsgSchema)).toMatchObject({ userId: userID, nickName: "小王子" });

    const later = await connect();
    expect(await noticeFor(later, "ada-2")).toMatchObject({ type: 4, content: "wx1,ada,key of ada-2" });
    const { userId, userPwd } = await later.next(RespLoginMsgSchema);
    expect(userId).toBe(userID);

    // The password that came with the WeChat login has to work for an ordinary login too.
    const guest = Object.assign(await connect(), { userId, password: userPwd });
    expect(await guest.logIn()).toMatchObject({ userId });
  });

  test("believes a code once, and registers nobody without one", async ({ connect }) => {
    const fault = vi.spyOn(console, "error").mockReturnValue();
    const client = await connect();
    await noticeFor(client, "bob-1");
    const thief = await connect();
    expect(await thief.resultOf(ReqLoginMsgSchema, withCode("bob-1"))).toMatchObject({
      result: 1,
      reasonType: 0,
    });
    // The refused login left no identity with this channel, so there is nothing to register.
    expect(await thief.resultOf(ReqRegisterSchema, profile)).toMatchObject({ result: 1 });
    expect(fault.mock.calls.flat().join()).not.toContain("secret");
  });

  test("bothers the platform with so many wrong codes, and lets who has a good one wait his turn", async ({
    server,
    connect,
  }) => {
    vi.spyOn(console, "error").mockReturnValue();
    await noticeFor(await connect(), "dan-1");
    const tryAgain = async () => (await connect()).resultOf(ReqLoginMsgSchema, withCode("dan-1"));
    // Sixty logins with a spent code use up what the server lets through at once, so that the next
    // player has to queue.
    await Promise.all(Array.from({ length: 60 }, tryAgain));

    const client = await connect();
    client.send(ReqLoginMsgSchema, withCode("eve-1"));
    // The time is asked after the login on the same connection, so its answer shows that the login
    // was neither answered nor refused but is still waiting.
    await client.ask(SysTimeSchema, {}, SysTimeSchema);
    expect(client.received).toEqual([]);
    server.clock.skip(2000);
    await client.next(UserNoticeSchema);
    await noticeFor(await connect(), "eve-2");
  });

  test("makes one account, however often the player registers", async ({ connect }) => {
    const clients = [await connect(), await connect()];
    // Both codes belong to "cid", who has no account yet, so both clients are asked for a profile
    // before either registers.
    for (const [i, client] of clients.entries()) await noticeFor(client, `cid-${i}`);
    for (const client of clients) client.send(ReqRegisterSchema, profile);
    await clients[0]!.next(RespLoginMsgSchema);
    // By now the first client's registration has tied the open id to an account, and the second is
    // sent back to log in.
    expect(await clients[1]!.next(GeneralMsgSchema)).toMatchObject({ result: 1, reason: "请重新登录" });
  });
});

// Uses the plain server, whose options name no WeChat service.
base("a server that can't ask the platform says so", async ({ connect }) => {
  const result = await (await connect()).resultOf(ReqLoginMsgSchema, withCode("ada-1"));
  expect(result).toMatchObject({ result: 1, reason: "这里还不能用微信登录" });
});
