/*
 * Plays a client that enters the hall and asks for what it shows, from the player's own data to
 * shops, activities and matches. Most questions stand in one table of request, fields, answer and
 * expected part, and run through a single loop. The other cases look closer at refusals, the
 * player's purse, the limits of the zones and the help for those who have run out of gold. Message
 * types are written as plain numbers here, so a changed value on the server's side shows up as a
 * failure.
 */
import type { DescMessage } from "@bufbuild/protobuf";
import { describe, expect } from "vitest";
import {
  ClientActionListMsgSchema,
  ReqActivityInfoSchema,
  ReqChargeMoneyInfoSchema,
  ReqClientActionSchema,
  ReqGameZoneSchema,
  ReqGDBuddyRoomActionSchema,
  ReqInstMatchDataSchema,
  ReqLobbyMsgSchema,
  ReqMagicInfoSchema,
  ReqOtherBonusSchema,
  ReqStoreMagicListSchema,
  ReqUserInfoSchema,
  RespChargeMenuItemListSchema,
  RespGameZoneListSchema,
  RespMagicInfoSchema,
  RespMagicStoreDeptListSchema,
  RespStoreMagicListSchema,
  RespUserInfoSchema,
  RespUserMagicListSchema,
  RspActivityDetailSchema,
  RspActivityListSchema,
  RspCldSignInConfSchema,
  RspGamePlayTypeMsgSchema,
  RspGDZVMatchListSchema,
  RspModuleEntryInfoSchema,
  RspNoticeMsgListSchema,
  RspOtherBonusListSchema,
  UseMagicNotifySchema,
  UserMsgBoxActionSchema,
} from "../../src/wire/messages";
import { test } from "../testServer";
import { playTypes, zones } from "../zones/content";

/** What a client asks on its way into the hall, and what it waits for. */
const questions: [
  request: DescMessage,
  fields: Record<string, unknown>,
  answer: DescMessage,
  expected: object,
][] = [
  [
    ReqClientActionSchema,
    { type: 2 },
    ClientActionListMsgSchema,
    { keywords: expect.arrayContaining([expect.any(String)]) },
  ],
  [ReqMagicInfoSchema, { type: 1 }, RespUserMagicListSchema, { type: 1 }],
  [
    ReqMagicInfoSchema,
    { type: 3, param1: 20020002 },
    RespMagicInfoSchema,
    { magicInfo: { magicName: "金币" } },
  ],
  [ReqMagicInfoSchema, { type: 5, param1: 3001 }, RespMagicStoreDeptListSchema, {}],
  [ReqStoreMagicListSchema, { storeType: 1001 }, RespStoreMagicListSchema, { storeType: 1001 }],
  [ReqStoreMagicListSchema, { storeType: 1002 }, RespStoreMagicListSchema, { storeType: 1002 }],
  [ReqStoreMagicListSchema, { storeType: 2001 }, RespStoreMagicListSchema, { storeType: 2001 }],
  [ReqLobbyMsgSchema, { reqType: 10, param: 1 }, RspGamePlayTypeMsgSchema, { param: 1 }],
  [ReqLobbyMsgSchema, { reqType: 11, param: 0 }, RspModuleEntryInfoSchema, { category: 0 }],
  [ReqLobbyMsgSchema, { reqType: 11, param: 2 }, RspModuleEntryInfoSchema, { category: 2 }],
  [ReqActivityInfoSchema, { reqType: 1 }, RspActivityListSchema, {}],
  [
    ReqActivityInfoSchema,
    { reqType: 2, activityType: 104 },
    RspActivityDetailSchema,
    { activityInfo: { activityType: 104 } },
  ],
  [
    ReqOtherBonusSchema,
    { reqType: 201 },
    RspCldSignInConfSchema,
    { monthStr: expect.stringMatching(/^\d{4}-\d+$/) },
  ],
  [ReqOtherBonusSchema, { reqType: 5 }, RspOtherBonusListSchema, { reqType: 5 }],
  [UserMsgBoxActionSchema, { reqType: 20, transmit: "1" }, RspNoticeMsgListSchema, { transmit: "1" }],
  [
    ReqChargeMoneyInfoSchema,
    { type: 1, transmit: "zuans" },
    RespChargeMenuItemListSchema,
    { reqType: 1, transmit: "zuans" },
  ],
  [ReqChargeMoneyInfoSchema, { type: 13 }, RespChargeMenuItemListSchema, { reqType: 13 }],
  [ReqInstMatchDataSchema, { type: 1, Param1: "4" }, RspGDZVMatchListSchema, { matchType: 4, listType: 0 }],
  [ReqInstMatchDataSchema, { type: 1, Param1: "6" }, RspGDZVMatchListSchema, { matchType: 6, listType: 0 }],
  [ReqInstMatchDataSchema, { type: 20 }, RspGDZVMatchListSchema, { matchType: 5, listType: 1 }],
  [ReqInstMatchDataSchema, { type: 21 }, RspGDZVMatchListSchema, { matchType: 5, listType: 2 }],
];

describe("the hall", () => {
  test("gets an answer to all that it asks", async ({ join }) => {
    const client = await join();
    // One client asks everything in turn and waits for each answer before the next question, as
    // the table's order has it.
    for (const [request, fields, answer, expected] of questions) {
      // Only the named fields are compared. A row that expects `{}` therefore checks just that an
      // answer of the right type arrives.
      expect(await client.ask(request, fields, answer)).toMatchObject(expected);
    }
  });

  test("hears that there is no game and no room", async ({ join }) => {
    const client = await join();
    // A refusal says what it refuses: `requestMsgType` names the message and `reasonType` repeats
    // its `reqType`, here 4 and below 9.
    expect(await client.resultOf(ReqLobbyMsgSchema, { reqType: 4 })).toMatchObject({
      requestMsgType: 0x060101,
      reasonType: 4,
      result: 1,
    });
    expect(await client.resultOf(ReqGDBuddyRoomActionSchema, { reqType: 9 })).toMatchObject({
      requestMsgType: 0x060503,
      reasonType: 9,
      result: 1,
    });
  });

  test("shows who the player is and what he owns", async ({ server, join }) => {
    const client = await join();
    // The amounts are read from the account, so the test holds whatever a new player starts with.
    const { gold, diamonds } = server.accounts.get(client.userId)!;
    const info = await client.ask(
      ReqUserInfoSchema,
      { reqType: 6, userId: client.userId },
      RespUserInfoSchema,
    );
    expect(info.guandanUserInfo).toMatchObject({
      gold,
      diamond: diamonds,
      userInfo: { nickname: "rzgd-test" },
    });
  });

  test("has rooms for everybody who has gold", async ({ join }) => {
    const client = await join();
    for (const { playType } of playTypes) {
      const { zoneInfos } = await client.ask(ReqGameZoneSchema, { playType }, RespGameZoneListSchema);
      expect(zoneInfos.length).toBeGreaterThanOrEqual(3);
      // The last zone has no upper limit, which is written as 0. The comparison with `fortuneMax`
      // below has to leave it out, since no advice could be less than that.
      expect(zoneInfos.at(-1)?.fortuneMax).toBe(0);
      // Whoever is advised to try the next room may stay as well.
      for (const [index, zone] of zoneInfos.slice(0, -1).entries()) {
        // Leaving out the last zone also makes sure that there is a next one. If a zone took up to
        // 10000 and the next began at 5000, advice from 5000 to 9999 would pass.
        expect(zone.nextGzAdviseFortune).toBeGreaterThanOrEqual(zoneInfos[index + 1]!.fortuneMin);
        expect(zone.nextGzAdviseFortune).toBeLessThan(zone.fortuneMax);
      }
    }
    // Without a play type the answer holds the zones of all of them.
    const all = await client.ask(ReqGameZoneSchema, {}, RespGameZoneListSchema);
    expect(all.zoneInfos.length).toBe(zones.length);
    // Nobody believes that each play type has just as many players.
    expect(new Set(all.zoneInfos.map(({ zonePlayer }) => zonePlayer)).size).toBe(zones.length);
  });

  test("helps a player without gold, some times a day", async ({ server, join }) => {
    const client = await join();
    const award = { reqType: 20, param1: 21 };
    const afterVideo = { ...award, afterAd: true };
    // With the gold that the account has after joining, help is refused. The claims below lower it
    // first.
    expect(await client.resultOf(ReqOtherBonusSchema, award)).toMatchObject({ result: 1 });

    const account = server.accounts.get(client.userId)!;
    // Gold goes back to 10 before each claim, so every result shows what that claim alone has
    // brought.
    const take = async (request = award) => {
      account.gold = 10;
      const { result } = await client.resultOf(ReqOtherBonusSchema, request);
      return [result, account.gold];
    };
    // The claims run one after another, because each `await` ends before the next begins. A plain
    // one makes 10 into 2010, and one after a video brings twice as much, 4010.
    expect([await take(), await take(afterVideo), await take()]).toEqual([
      [0, 2010],
      [0, 4010],
      [0, 2010],
    ]);
    // Three claims were granted, so the fourth on the same day fails, and a video doesn't help.
    // The gold stays at the 10 that `take` has set.
    expect(await take(afterVideo)).toEqual([1, 10]);
    // The refused claim brought nothing, so this notice belongs to one that was granted before it.
    expect(await client.next(UseMagicNotifySchema)).toMatchObject({ eventType: 1, info: { count: 2000 } });
  });
});
