/*
 * Plays the binding of a phone to an account as a client sees it: he asks for a code, reads it
 * from the notice that stands for a text message, and hands it back. What he has become is then
 * read from his member info. Limits and expiry are reached by skipping the server's clock.
 */
import { describe, expect } from "vitest";
import { EAccountBindType, ECodePurpose, EUserInfoReqType } from "../../src/wire/accounts";
import {
  ReqGuestBindSchema,
  ReqMOMsgSchema,
  ReqUserInfoSchema,
  RespUserInfoSchema,
  UserNoticeSchema,
} from "../../src/wire/messages";
import { DAY_MS } from "../days";
import { CODE_MINUTES } from "../players/phone";
import type { TestClient } from "../TestClient";
import { test } from "../testServer";
import { guest, members } from "./content";

const PHONE = "13812345678";
const [MEMBER] = members;

const send = (client: TestClient, phone = PHONE) =>
  client.resultOf(ReqMOMsgSchema, { phone, type: ECodePurpose.eKovVip });
const bind = (client: TestClient, identifyCode: string, account = PHONE) =>
  client.resultOf(ReqGuestBindSchema, { bindType: EAccountBindType.eKovVip, account, identifyCode });

/** What the phone shows. */
async function codeFor(client: TestClient, phone = PHONE) {
  expect(await send(client, phone)).toMatchObject({ result: 0, reason: "" });
  // The code is the only run of six digits in the notice.
  return /\d{6}/.exec((await client.next(UserNoticeSchema)).content)![0];
}

async function infoOf(client: TestClient) {
  const question = { reqType: EUserInfoReqType.eKovVipInfo, userId: client.userId };
  return (await client.ask(ReqUserInfoSchema, question, RespUserInfoSchema)).kovMemberInfo!;
}

describe("a phone", () => {
  test("makes a player a member, and is nobody else's then", async ({ server, join }) => {
    const [client, other] = [await join(), await join()];
    expect(await infoOf(client)).toMatchObject({ phone: "" });
    // No code has been asked for yet, so an empty one must not pass for a match.
    expect(await bind(client, "")).toMatchObject({ result: 1 });
    expect(await bind(client, await codeFor(client))).toMatchObject({ result: 0 });
    // This phone isn't among the known members, so its owner gets a guest's level and name.
    expect(await infoOf(client)).toMatchObject({ phone: PHONE, level: guest.level, memo: guest.name });

    server.clock.skip(60_000);
    expect(await bind(other, await codeFor(other))).toMatchObject({ reason: "该手机号已绑定其他账号" });
    const code = await codeFor(await join(), MEMBER!.phone);
    // The code was sent for a third player. It is kept with the one who asked, so it is of no use
    // to `other`, even with the right phone.
    expect(await bind(other, code, MEMBER!.phone)).toMatchObject({ result: 1 });
    expect(await infoOf(other)).toMatchObject({ phone: "" });
  });

  test("of a known member tells his level, and a guest's time ends", async ({ server, join, connect }) => {
    const [client, known] = [await join(), await join()];
    await bind(client, await codeFor(client));
    await bind(known, await codeFor(known, MEMBER!.phone), MEMBER!.phone);
    expect(await infoOf(known)).toMatchObject({ level: MEMBER!.level, expTime: MEMBER!.until });
    const { userId, password } = client;
    server.clock.skip((guest.days + 1) * DAY_MS);
    // A connection silent for days is gone, so the same account logs in over a new one with its id
    // and password.
    const later = Object.assign(await connect(), { userId, password });
    await later.logIn();
    // Only the membership ends; the phone stays bound.
    expect(await infoOf(later)).toMatchObject({ phone: PHONE, level: 0, expTime: "" });
  });
});

describe("where nothing sends text messages", () => {
  test.override({ options: { testMode: false } });

  test("nobody gets a code, and he reads why", async ({ join }) => {
    const client = await join();
    expect(await send(client)).toMatchObject({ result: 1, reason: "短信服务暂未开通，请以后再来绑定手机号" });
    // The refusal is all that came: no notice with a code slipped out beside it.
    expect(client.received).toEqual([]);
  });
});

describe("a code", () => {
  test("comes once a minute, to real phones only", async ({ server, join }) => {
    const [client, other] = [await join(), await join()];
    // Eleven digits, but no mobile number. This is checked before the limit, so the attempt
    // doesn't use up the minute, and the next request gets its code.
    expect(await send(client, "12345678901")).toMatchObject({ result: 1, reason: "请输入正确的手机号" });
    await codeFor(client);
    expect(await send(client, "13900000000")).toMatchObject({ result: 1 });
    // The limit counts by player, not by phone: `client` can't switch to another number within the
    // minute, while `other` gets a code for the same one.
    await codeFor(other);
    server.clock.skip(60_000);
    await codeFor(client);
  });

  test("runs out, and can't be found by guessing", async ({ server, join, connect }) => {
    const client = await join();
    const code = await codeFor(client);
    // A guess that is wrong for certain, even if the code happens to be 111111.
    const wrong = code === "111111" ? "222222" : "111111";
    for (let guess = 0; guess < 5; guess++) {
      expect(await bind(client, wrong)).toMatchObject({ reason: "验证码错误" });
    }
    // Five guesses are used up, and the limit is asked before the code is compared, so even the
    // right one is refused.
    expect(await bind(client, code)).toMatchObject({ reason: "操作过于频繁，请稍后再试" });
    server.clock.skip(CODE_MINUTES * 60_000 + 1000);
    const { userId, password } = client;
    const later = Object.assign(await connect(), { userId, password });
    await later.logIn();
    // The code hangs on the account and not on the connection: after a new login it is still
    // known, as one that has run out.
    expect(await bind(later, code)).toMatchObject({ reason: "验证码已过期，请重新获取" });
  });
});
