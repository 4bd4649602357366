/*
 * Plays the mall as clients see it: browsing, exchanges with their limits, real goods, clothes and
 * the welcome. The customer fixture gives a test a player with 10,000 points, together with buy
 * and comeBack. The server's clock is moved by hand, so pauses and days pass without waiting. Ids,
 * prices and limits come from content.ts, and the numbers expected here follow from them.
 */
import { describe, expect } from "vitest";
import { EBonusReqType } from "../../src/wire/bonuses";
import { EMagicFid, EMagicReqType } from "../../src/wire/items";
import {
  ReqBuyMagicSchema,
  ReqMagicInfoSchema,
  ReqOtherBonusSchema,
  ReqStoreMagicListSchema,
  RespBuyMagicSchema,
  RespMagicStoreDeptListSchema,
  RespStoreMagicListSchema,
  RespUserMagicListSchema,
  UseMagicNotifySchema,
} from "../../src/wire/messages";
import { EBuyResult, EStoreType } from "../../src/wire/shop";
import { DAY_MS } from "../days";
import { amountOf, free } from "../goods/catalogue";
import { exchange } from "../goods/exchange";
import { heldOf } from "../goods/holdings";
import { enterDay } from "../players/isRegular";
import type { TestClient } from "../TestClient";
import { test as base } from "../testServer";
import { PAUSE_MS, welcome } from "./content";

const { eDone, eTooLittle, eDailyLimit, eTooOften, eSoldOut } = EBuyResult;
const { eFid_POINT, eFid_Gd_Ticket, eFid_Loss_Protection_Card } = EMagicFid;
const storeID = EStoreType.eST_Point;

const [REAL_GOODS, ITEMS, FOR_GOLD] = [101, 102, 300];
/**
 * Chosen for their limits: DECK has only the shelf's two a day, TICKET the shelf's ten, PROTECTION
 * one a day of its own, and HORSE is a set of clothes.
 */
const [DECK, TICKET, PROTECTION, HORSE] = [1002, 1102, 1104, 3001];

const shelfOf = (client: TestClient, deptId: number) =>
  client.ask(ReqStoreMagicListSchema, { storeType: storeID, deptId }, RespStoreMagicListSchema);

/** A regular with points, who takes his time. */
const test = base.extend("customer", async ({ server, connect, join }) => {
  const client = await join();
  const player = server.players.get(client.userId)!;
  // The guest further down has the points but not this, and is refused real goods.
  player.account.played = 1;
  exchange(player, free, [amountOf(eFid_POINT, 10_000)]);
  const buy = async (storeMagicID: number, by = client) => {
    // trade refuses what comes less than PAUSE_MS after the last exchange, so exactly this much is
    // enough.
    server.clock.skip(PAUSE_MS);
    return (await by.ask(ReqBuyMagicSchema, { storeMagicID, storeID, count: 1 }, RespBuyMagicSchema)).result;
  };
  // Logs the same account in on a new connection; what it buys there lands in player.account too.
  const comeBack = async () => {
    const { userId, password } = client;
    const next = Object.assign(await connect(), { userId, password });
    await next.logIn();
    return next;
  };
  return { client, player, buy, comeBack };
});

describe("the mall", () => {
  test("shows its departments, on each shelf what there is, and all of it from near", async ({
    customer: { client },
  }) => {
    const request = { type: EMagicReqType.eStoreDeptList, param1: storeID };
    const { dept } = await client.ask(ReqMagicInfoSchema, request, RespMagicStoreDeptListSchema);
    // A department without sub-departments is a shelf itself, so its own id is asked for. That
    // makes 101, 102, 103, 200 and 300.
    const leaves = dept.flatMap(({ deptID, subDept }) => (subDept.length ? subDept : [{ deptID }]));
    expect(leaves.length).toBeGreaterThan(dept.length);
    for (const { deptID } of leaves) {
      const { magicItem } = await shelfOf(client, deptID);
      expect(magicItem.length).toBeGreaterThan(0);
      expect(magicItem.filter(({ images }) => images.length === 0)).toEqual([]);
    }
  });

  test("counts what a player has had on a day, and what is left", async ({ server, customer }) => {
    const { client, player, buy, comeBack } = customer;
    // The third fails by the shelf's limit, which counts all its goods together; DECK has none of
    // its own.
    expect([await buy(DECK), await buy(DECK), await buy(DECK)]).toEqual([eDone, eDone, eDailyLimit]);
    const shelf = await shelfOf(client, REAL_GOODS);
    expect(shelf).toMatchObject({ buyCount: 2, dayBuyLimit: 2 });
    // The second on shelf 101 is DECK: 100 in stock less the 2 sold.
    expect(shelf.magicItem[1]).toMatchObject({ totalCount: 100, stockCount: 98 });
    expect(heldOf(player.account, eFid_POINT)).toBe(10_000 - 2 * 800);

    expect([await buy(PROTECTION), await buy(PROTECTION)]).toEqual([eDone, eDailyLimit]);
    const { magicItem } = await shelfOf(client, ITEMS);
    expect(magicItem.filter(({ userDaylimitStatus }) => userDaylimitStatus)).toMatchObject([
      { storeMagicID: PROTECTION },
    ]);
    server.clock.skip(DAY_MS);
    const nextDay = await comeBack();
    expect([await buy(DECK, nextDay), await buy(PROTECTION, nextDay)]).toEqual([eDone, eDone]);
    // Two exchanges of three cards each, one on either day.
    expect(heldOf(player.account, eFid_Loss_Protection_Card)).toBe(6);
  });

  test("gives nothing when it has nothing, or the player hasn't", async ({ server, customer }) => {
    const { player, buy } = customer;
    // Puts the whole stock of 100 down as sold, without a hundred exchanges.
    server.store.records("mall").set(DECK, { sold: 100 });
    expect(await buy(DECK)).toBe(eSoldOut);
    expect(heldOf(player.account, eFid_POINT)).toBe(10_000);
    // Leaves 50 points, and a ticket costs 60.
    exchange(player, amountOf(eFid_POINT, 9_950), []);
    expect(await buy(TICKET)).toBe(eTooLittle);
  });

  test("takes two taps of one finger for one", async ({ customer: { client, player, buy } }) => {
    // Asked directly, since buy would move the clock on and make this a second exchange.
    const again = { storeMagicID: TICKET, storeID, count: 1 };
    expect(await buy(TICKET)).toBe(eDone);
    expect(await client.ask(ReqBuyMagicSchema, again, RespBuyMagicSchema)).toMatchObject({
      result: eTooOften,
    });
    expect(heldOf(player.account, eFid_Gd_Ticket)).toBe(1);
  });

  test("keeps real goods for those who have really played, and for more than one neighbourhood", async ({
    server,
    join,
    customer: { player, buy },
  }) => {
    const guest = await join();
    const { account } = server.players.get(guest.userId)!;
    exchange(server.players.get(guest.userId)!, free, [amountOf(eFid_POINT, 10_000)]);
    expect(await buy(TICKET, guest)).toBe(eDone);
    // A refusal makes ask reject, while a failed trade comes back as a result.
    await expect(buy(DECK, guest)).rejects.toThrow("在两天里各打完一局金币场，即可领取实物礼品");
    account.played = 1;
    enterDay(account);
    await expect(buy(DECK, guest)).rejects.toThrow("在两天里");
    account.played = 2;
    enterDay(account);
    expect(await buy(DECK, guest)).toBe(eDone);

    // Uses up what realGoods allows until it says no, so the refusal below comes although this
    // player has bought nothing in the mall.
    while (!server.realGoods.whyNot(player)) server.realGoods.enter(player);
    await expect(buy(DECK)).rejects.toThrow("请明天再来");
  });

  test("sells clothes once, and all that is in a set", async ({ customer: { client, buy } }) => {
    // The shelf allows five a day, so the second fails because the player already has the clothes.
    expect([await buy(HORSE), await buy(HORSE)]).toEqual([eDone, eDailyLimit]);
    const { magicList } = await client.ask(
      ReqMagicInfoSchema,
      { type: EMagicReqType.eUserMagicList },
      RespUserMagicListSchema,
    );
    expect(magicList.map(({ magicID }) => magicID)).toEqual(expect.arrayContaining([1007, 2007, 4007]));
    expect((await shelfOf(client, FOR_GOLD)).magicItem[0]?.userDaylimitStatus).toBe(1);
  });

  test("welcomes each player with points, on one of his devices", async ({ server, join }) => {
    const client = await join();
    const reqType = EBonusReqType.eFirstVisitIntegralShopAward;
    const { info } = await client.ask(ReqOtherBonusSchema, { reqType }, UseMagicNotifySchema);
    expect(info).toMatchObject({ count: welcome.count });
    client.send(ReqOtherBonusSchema, { reqType });
    // A second visit gets no answer, so this asks for something that does; once it is answered,
    // the visit sent before it has been handled.
    await shelfOf(client, ITEMS);
    expect(heldOf(server.accounts.get(client.userId)!, eFid_POINT)).toBe(welcome.count);
  });
});
