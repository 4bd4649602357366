/*
 * Plays the exchange codes and the invitations through real connections, and compares what the
 * clients are told with the gold in the server's accounts. `join` gives a client who is known to
 * the server, and `DealPlayer` plays a friend's deal. Refusals are recognised by a `result` of 1,
 * goods by a `UseMagicNotifySchema` message.
 */
import { describe, expect } from "vitest";
import { EActivityReqType } from "../../src/wire/activities";
import { EBonusReqType } from "../../src/wire/bonuses";
import {
  ReqActivityInfoSchema,
  ReqOtherBonusSchema,
  RspActivityDetailSchema,
  UseMagicNotifySchema,
} from "../../src/wire/messages";
import { DealPlayer } from "../DealPlayer";
import type { TestClient } from "../TestClient";
import { test } from "../testServer";
import { codes, FRIENDS, forAllFriends, forEachFriend, INVITES } from "./content";

test("a code brings its goods once, and can't be guessed", async ({ server, join }) => {
  const client = await join();
  const { account } = server.players.get(client.userId)!;
  const [code, goods] = [...codes][0]!;
  const enter = (strParam1: string) => ({ reqType: EBonusReqType.eMiguExchangeCodeAward, strParam1 });
  const before = account.gold;
  // Spaces around the code and small letters must not matter.
  await client.ask(ReqOtherBonusSchema, enter(` ${code.toLowerCase()} `), UseMagicNotifySchema);
  // The used code, an empty one, a name that every plain object inherits, and a wrong one.
  for (const text of [code, "", "constructor", "1"]) {
    expect(await client.resultOf(ReqOtherBonusSchema, enter(text))).toMatchObject({ result: 1 });
  }
  expect(account.gold - before).toBe(goods[0]!.count);
  // Five codes have been entered by now, so this one is turned down for haste, before it is looked
  // up.
  expect(await client.resultOf(ReqOtherBonusSchema, enter("2"))).toMatchObject({
    reason: "操作过于频繁，请稍后再试",
  });
});

describe("an invitation", () => {
  test.override({ options: { hurries: true } });
  const detailOf = async (client: TestClient) => {
    const question = { reqType: EActivityReqType.eDetail, activityId: INVITES };
    const { status, taskInfo } = await client.ask(ReqActivityInfoSchema, question, RspActivityDetailSchema);
    return { status, friends: JSON.parse(taskInfo[0]!.progressDetail) as object[] };
  };
  const award = { reqType: EActivityReqType.eInviteAward, activityId: INVITES };

  test("pays for each new friend once he has played, and once for all of them", async ({ server, join }) => {
    const inviter = await join();
    const player = server.players.get(inviter.userId)!;
    // From zero, the sums below can be compared as they are.
    player.account.gold = 0;
    const follow = { reqType: EBonusReqType.eTaskShareAward, strParam1: `${inviter.userId}` };
    // Nobody can be his own friend.
    expect(await inviter.resultOf(ReqOtherBonusSchema, follow)).toMatchObject({ result: 1 });
    for (let friend = 0; friend < FRIENDS; friend++) {
      expect(await inviter.resultOf(ReqActivityInfoSchema, award)).toMatchObject({ result: 1 });
      const client = await join();
      client.send(ReqOtherBonusSchema, follow);
      // The same friend can't be entered twice.
      expect(await client.resultOf(ReqOtherBonusSchema, follow)).toMatchObject({ result: 1 });
      // Entering alone pays nothing: with the third friend, `friend` is 2 and only the two before
      // him have paid.
      expect(player.account.gold).toBe(friend * forEachFriend.count);
      const atTable = new DealPlayer(client, 101);
      atTable.play(server.address);
      // Waits until the inviter is told of his goods; only then may the friend leave the table.
      await inviter.next(UseMagicNotifySchema);
      atTable.cutOff();
    }
    // Status 1 while the award for all friends can be fetched, 2 once it has been.
    expect(await detailOf(inviter)).toMatchObject({ status: 1, friends: { length: FRIENDS } });
    await inviter.ask(ReqActivityInfoSchema, award, UseMagicNotifySchema);
    expect(await inviter.resultOf(ReqActivityInfoSchema, award)).toMatchObject({ result: 1 });
    expect(await detailOf(inviter)).toMatchObject({ status: 2 });
    expect(player.account.gold).toBe(FRIENDS * forEachFriend.count + forAllFriends.count);
  });
});
