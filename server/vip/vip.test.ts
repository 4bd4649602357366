/*
 * Plays clients against a test server to check VIP grades, gifts, packs for diamonds, the gold
 * rate and the cards. The buy fixture orders, pays and waits for the notice of the goods, after
 * which the tests read the account directly or ask for the VIP record. Days pass by skipping the
 * server's clock, so the order of purchases, claims and skips decides what each expectation means.
 */
import { randomUUID } from "node:crypto";
import { describe, expect } from "vitest";
import { EUserInfoReqType } from "../../src/wire/accounts";
import { EBonusReqType } from "../../src/wire/bonuses";
import { EMagicEventSubType, EMagicFid } from "../../src/wire/items";
import {
  ReqChargeOrderSchema,
  ReqOtherBonusSchema,
  ReqUserInfoSchema,
  RespChargeOrderInfoSchema,
  RespUserInfoSchema,
  UseMagicNotifySchema,
} from "../../src/wire/messages";
import { EStoreType } from "../../src/wire/shop";
import type { Clock } from "../Clock";
import { calendar, DAY_MS } from "../days";
import { untilOf } from "../goods/holdings";
import { goodsOf } from "../goods/storeGoods";
import { buyGoods } from "../shop/buyGoods";
import { payAt } from "../shop/payAt.fixture";
import type { TestClient } from "../TestClient";
import { test as base } from "../testServer";
import { cards, grades, VIP_DAYS } from "./content";
import { givePortion } from "./givePortion";

/** Diamonds for 6 and for 68 yuan. */
const [SIX, SIXTY_EIGHT] = [10_002, 10_005];

const HOUR_MS = 60 * 60 * 1000;

/**
 * Paying needs the answer to the order. Waiting for the notice keeps a test from reading the
 * account too early, and takes the notice away before the next one is awaited.
 */
const test = base.extend("buy", ({ server }) => async (client: TestClient, menuId: number) => {
  await payAt(server.address, await order(client, menuId));
  return client.next(UseMagicNotifySchema);
});

const order = (client: TestClient, menuId: number) =>
  client.ask(ReqChargeOrderSchema, { menuId, uuid: randomUUID() }, RespChargeOrderInfoSchema);

async function vipOf(client: TestClient) {
  const question = { reqType: EUserInfoReqType.eVipInfo, userId: client.userId };
  return (await client.ask(ReqUserInfoSchema, question, RespUserInfoSchema)).userVipInfo!;
}

const claim = (client: TestClient, reqType: EBonusReqType, param1 = 0) =>
  client.ask(ReqOtherBonusSchema, { reqType, param1 }, UseMagicNotifySchema);
/**
 * Returns the result itself, so that a test can look at its code and reason.
 */
const refusal = (client: TestClient, reqType: EBonusReqType, param1 = 0) =>
  client.resultOf(ReqOtherBonusSchema, { reqType, param1 });

describe("what a player pays", () => {
  test("leads him from grade to grade, and each gives its gift once", async ({ server, join, buy }) => {
    const client = await join();
    const { account } = server.players.get(client.userId)!;
    const { eVipFreeGift } = EBonusReqType;
    expect(await vipOf(client)).toMatchObject({ vipGrade: 0, score: 0, gradeInfos: { length: 12 } });
    expect(await refusal(client, eVipFreeGift, 1)).toMatchObject({ result: 1 });

    expect(await buy(client, SIX)).toMatchObject({ exParam: "600" });
    // Grade 1 takes 600 points to leave, and 6 yuan bring just that, so the score starts again at
    // 0 in grade 2.
    expect(await vipOf(client)).toMatchObject({ vipGrade: 2, score: 0 });
    await buy(client, SIXTY_EIGHT);
    // Of the 6800 points, 1200 lead to grade 3 and 3000 to grade 4. The 2600 left are short of the
    // 5000 that grade 5 asks for.
    expect(await vipOf(client)).toMatchObject({ vipGrade: 4, score: 6800 - 1200 - 3000 });

    const { gold } = account;
    expect(await claim(client, eVipFreeGift, 4)).toMatchObject({
      eventSubType: EMagicEventSubType.eVipFreeGift,
    });
    // Grade 4 is taken already, 5 isn't reached yet, and 0 and 13 lie outside the twelve grades.
    for (const grade of [4, 4, 0, 5, 13]) {
      expect(await refusal(client, eVipFreeGift, grade)).toMatchObject({ result: 1 });
    }
    // Gold comes first in the gift of grade 4, which has index 3. The refused claims must have
    // added nothing to it.
    expect(account.gold - gold).toBe(grades[3]!.gift[0]!.count);
    const taken = (await vipOf(client)).gradeInfos.filter(({ freeGiftPackRecept }) => freeGiftPackRecept);
    expect(taken.map(({ vipGrade }) => vipGrade)).toEqual([4]);
  });

  test("opens a pack for diamonds, which who has too few of them doesn't lose", async ({
    server,
    join,
    buy,
  }) => {
    const client = await join();
    const { account } = server.players.get(client.userId)!;
    const { eVipSuperGift } = EBonusReqType;
    await buy(client, SIXTY_EIGHT);
    // One diamond less than the pack of grade 4 costs.
    account.diamonds = 44;
    expect(await refusal(client, eVipSuperGift, 4)).toMatchObject({ result: 1, reason: "钻石不足" });
    // Enough for two packs, so the second claim is refused because the pack is taken and not for
    // want of diamonds.
    account.diamonds = 45 + 45;
    await claim(client, eVipSuperGift, 4);
    // The claim has used up one notice as its answer; the one that names the pack is the next.
    expect(await client.next(UseMagicNotifySchema)).toMatchObject({
      eventSubType: EMagicEventSubType.eVipSuperGift,
    });
    expect(await refusal(client, eVipSuperGift, 4)).toMatchObject({ result: 1 });
    expect(account.diamonds).toBe(45);
    // The player has passed grade 2, but its content has no offer.
    expect(await refusal(client, eVipSuperGift, 2)).toMatchObject({ reason: "没有这个礼包" });
  });

  test("multiplies the gold that his diamonds buy, until his VIP time is over, which he can read", async ({
    server,
    join,
    buy,
  }) => {
    const client = await join();
    const player = server.players.get(client.userId)!;
    await buy(client, SIXTY_EIGHT);
    Object.assign(player.account, { gold: 0, diamonds: 100 });
    const pack = goodsOf(EStoreType.eST_Gold)![0]!;
    const [{ magicCount, donate }, { exchange }] = [pack, grades[3]!];
    buyGoods(player, pack, 1);
    // Grade 4 doubles only what the diamonds buy, and not the extra that comes with the pack.
    expect(player.account.gold).toBe(magicCount * exchange + donate);
    buyGoods(player, pack, 2);
    // Three packs are bought by now, and the extra has still come only once, with the first.
    expect(player.account.gold).toBe(3 * magicCount * exchange + donate);
    const { gradeInfos } = await vipOf(client);
    expect(gradeInfos.filter(({ desc2 }) => !desc2.includes(`${VIP_DAYS}天`))).toEqual([]);
    // The second beyond the 30 days puts the clock safely past the end of the VIP time, so the
    // next pack brings its plain amount.
    server.clock.skip(VIP_DAYS * DAY_MS + 1000);
    buyGoods(player, pack, 1);
    expect(player.account.gold).toBe(3 * magicCount * exchange + donate + magicCount);
  });
});

test("a card's clothes last as long as the card", async ({ server, join, buy }) => {
  for (const { offer, item, clothes } of [cards.month, cards.year]) {
    const client = await join();
    await buy(client, offer);
    const { account } = server.players.get(client.userId)!;
    const end = untilOf(account, item);
    // Clothes are counted in months and the card has a term of its own, so they may outlast it but
    // not end before it.
    expect(clothes.map(({ magicInfo }) => untilOf(account, magicInfo.magicID) >= end)).not.toContain(false);
  }
});

describe("a month card", () => {
  const { eMonthCardAward } = EBonusReqType;

  /** Whenever the test runs, no day ends while it buys and claims. */
  function skipToNoon(clock: Clock) {
    const now = clock.now();
    clock.skip(calendar.timeOn(now, "12", 1) - now);
  }

  test("gives its portion once on each of its days, and lasts longer when bought again", {
    timeout: 300_000,
  }, async ({ server, join, buy }) => {
    skipToNoon(server.clock);
    const client = await join();
    const player = server.players.get(client.userId)!;
    expect(await refusal(client, eMonthCardAward)).toMatchObject({ result: 1 });
    expect(await buy(client, cards.month.offer)).toMatchObject({
      info: { magicInfo: { fid: EMagicFid.eFid_MONTH_Card }, count: 1 },
      subInfo: { length: cards.month.goods.length },
    });
    // Ordered while the client's line is still open, since the skips below can end it. Paying
    // later needs only this order.
    const another = await order(client, cards.month.offer);

    /** Who asks every few hours gets as many portions as there are days. */
    async function portionsIn(days: number) {
      // From 0, the gold divided by the 10,000 of one portion counts the portions. Refused calls
      // add nothing.
      player.account.gold = 0;
      for (let hour = 0; hour < 24 * days; hour += 8) {
        givePortion(player, "month");
        server.clock.skip(8 * HOUR_MS);
        // Lines that rest for too long end meanwhile, and not with the next question.
        await new Promise(setImmediate);
      }
      return player.account.gold / cards.month.daily[0]!.count;
    }
    // From noon on the day of purchase to 4 o'clock the next morning, so each round of 24 hours
    // asks at 4, 12 and 20 o'clock of a single day.
    server.clock.skip(16 * HOUR_MS);
    expect(await portionsIn(10)).toBe(10);
    await payAt(server.address, another);
    // Two cards last 60 days from the first noon. Days 1 to 10 are used up, and day 60 still
    // counts at 4 o'clock, before the card ends at noon: that leaves 50 portions, though 55 days
    // are tried.
    expect(await portionsIn(55)).toBe(50);
  });

  test("is told at the login, with what there is today", async ({ server, join, buy, connect }) => {
    skipToNoon(server.clock);
    const client = await join();
    const { userId, password } = client;
    // Logs in on a new connection with the same account, because the card's state is read from the
    // answer to the login.
    const comeBack = async () => {
      const next = Object.assign(await connect(), { userId, password });
      return { next, card: (await next.logIn()).privilegeCards!.monthCard! };
    };
    const { next, card } = await comeBack();
    expect(card).toMatchObject({ hasCard: false, chargeMenuId: cards.month.offer });
    await buy(next, cards.month.offer);
    await claim(next, eMonthCardAward);
    const now = server.clock.now();
    const valid = (await comeBack()).card;
    expect(valid).toMatchObject({ hasCard: true, dailyRecept: true });
    // Rounded, as some time passes between the purchase and the reading of the clock.
    expect(Math.round((valid.expTime - now) / DAY_MS)).toBe(30);
    server.clock.skip(DAY_MS);
    expect((await comeBack()).card).toMatchObject({ hasCard: true, dailyRecept: false });
    // With the day skipped above that makes 31, one more than the card lasts.
    server.clock.skip(30 * DAY_MS);
    expect((await comeBack()).card).toMatchObject({ hasCard: false });
  });
});
