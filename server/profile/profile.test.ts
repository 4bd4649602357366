/*
 * Follows a wished name from the request to the moment when it shows, and makes sure that unfit
 * names are refused without being kept as wishes.
 */
import { describe, expect } from "vitest";
import { EUserInfoReqType } from "../../src/wire/accounts";
import { EditUserInfoMsgSchema, ReqUserInfoSchema, RespUserInfoSchema } from "../../src/wire/messages";
import type { TestClient } from "../TestClient";
import { test } from "../testServer";

/**
 * Well beyond the REVIEW_SECONDS that a review takes.
 */
const A_MINUTE = 60_000;

async function profileOf(client: TestClient) {
  const question = { reqType: EUserInfoReqType.eGuandanUserInfo, userId: client.userId };
  return (await client.ask(ReqUserInfoSchema, question, RespUserInfoSchema)).guandanUserInfo;
}

describe("a player's new name", () => {
  test("shows once somebody has looked at it", async ({ server, join }) => {
    const client = await join();
    const nickname = " 江淮\n小王子 ";
    expect(await client.resultOf(EditUserInfoMsgSchema, { nickname })).toMatchObject({ result: 0 });
    // Until the review ends, the old name stays and only the flag tells of the new one.
    expect(await profileOf(client)).toMatchObject({
      nicknameChecking: true,
      userInfo: { nickname: "rzgd-test" },
    });
    server.clock.skip(A_MINUTE);
    // Nobody asked for this message: grant sends it when the review is over.
    expect((await client.next(RespUserInfoSchema)).guandanUserInfo).toMatchObject({
      nicknameChecking: false,
      userInfo: { nickname: "江淮 小王子" },
    });
  });

  test.for(["", " \u200b", "一二三四五六七八九十一二三", "官方客服", "官·方 小明"])(
    "can't be %j",
    async (nickname, { join }) => {
      const client = await join();
      // In turn: empty, invisible, thirteen characters long, a reserved word, and the same word
      // with a dot inside, which passesForHouse drops.
      expect(await client.resultOf(EditUserInfoMsgSchema, { nickname })).toMatchObject({ result: 1 });
      expect(await profileOf(client)).toMatchObject({ nicknameChecking: false });
    },
  );
});
