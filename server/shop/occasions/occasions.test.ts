/*
 * Checks the lists of special offers through a client of a running test server: how often
 * something can be bought, when it is open and what a list leaves out. The `buyer` fixture looks,
 * orders and pays like a player, while tests reach into his account or move the server's clock
 * where waiting or playing would take too long.
 */
import { describe, expect, vi } from "vitest";
import {
  ReqChargeMoneyInfoSchema,
  ReqChargeOrderSchema,
  RespChargeMenuItemListSchema,
  RespChargeOrderInfoSchema,
} from "../../../src/wire/messages";
import { EChargeSceneID, EDepositeReqType } from "../../../src/wire/shop";
import { calendar, DAY_MS } from "../../days";
import { addTo } from "../../goods/holdings";
import { test as base } from "../../testServer";
import { payAt } from "../payAt.fixture";
import { dressUp, firstPurchase, shortOfGold } from "./content";
import { occasions } from "./occasions";

const Kind = EDepositeReqType;
const Scene = EChargeSceneID;

/** A player who looks at the lists and buys from them. */
const test = base.extend("buyer", async ({ server, connect, join }) => {
  // Replaced by comeBackAfter; the helpers read it at each call, so they use the newest
  // connection.
  let client = await join();
  const { userId, password } = client;
  const { account } = server.players.get(userId)!;
  // Gives each order a uuid of its own, so that none passes for a repetition of another.
  let orders = 0;
  const order = (menuId: number) =>
    client.ask(ReqChargeOrderSchema, { menuId, uuid: `order-${++orders}` }, RespChargeOrderInfoSchema);
  return {
    account,
    order,
    look: (type: number, scene = 0, param3 = 0) =>
      client.ask(
        ReqChargeMoneyInfoSchema,
        { type, transmit: String(scene), param3 },
        RespChargeMenuItemListSchema,
      ),
    buy: async (menuId: number) => payAt(server.address, await order(menuId)),
    /** What the server says to who wants to buy it. */
    refusal: async (type: number, menuID: number) => {
      // False when the offer can still be had, so comparing with a text also proves that it was
      // refused.
      const { result, reason } = await client.resultOf(ReqChargeMoneyInfoSchema, { type, menuID });
      return result > 0 && reason;
    },
    isOrderRefused: async (menuId: number) =>
      (await client.resultOf(ReqChargeOrderSchema, { menuId, uuid: "late" })).result > 0,
    comeBackAfter: async (milliseconds: number) => {
      server.clock.skip(milliseconds);
      client = Object.assign(await connect(), { userId, password });
      await client.logIn();
    },
  };
});

describe("how often an offer can be bought", () => {
  test("is counted for each, or for all of a choice, until it begins anew", async ({ buyer }) => {
    const counts = async (type: number, scene?: number) =>
      (await buyer.look(type, scene)).menuItemList.map(({ myDonateTimes }) => myDonateTimes);
    // Kind, scene, position of the offer bought, counts expected afterwards, and days until they
    // begin anew. In a daily choice one purchase counts for all four offers; the third frame
    // counts for itself and the set; the pair without a limit stays at 0.
    for (const [type, scene, bought, after, renewedAfterDays] of [
      [Kind.eLimitedTimeDiscount, 0, 1, [0, 1, 0], 7],
      [Kind.eChargeDailySup, 0, 0, [1, 1, 1, 1], 1],
      [Kind.eDressUp4, Scene.eDressup4, 2, [0, 0, 1, 0, 1], undefined],
      [Kind.eChargeDailySup2, 0, 0, [0, 0], undefined],
    ] as const) {
      const { menuItemList: offers } = await buyer.look(type, scene);
      expect(await buyer.buy(offers[bought]!.menuItemID)).toBe("1");
      expect(await counts(type, scene)).toEqual(after);
      if (after.some((count) => count > 0)) {
        expect(await buyer.refusal(type, offers[bought]!.menuItemID)).toBe("已达到购买次数上限");
        expect(await buyer.isOrderRefused(offers[bought]!.menuItemID)).toBe(true);
      }
      // Counts that never begin anew are looked at after a week, to show that they stay.
      await buyer.comeBackAfter((renewedAfterDays ?? 7) * DAY_MS);
      expect(await counts(type, scene)).toEqual(renewedAfterDays ? after.map(() => 0) : after);
    }
  });

  test("holds for orders that were made before", async ({ server, buyer }) => {
    const { menuItemList: offers } = await buyer.look(Kind.eChargeDailySup);
    // Both are ordered while nothing is used up, so the limit has to be checked again when the
    // money comes.
    const orders = [await buyer.order(offers[0]!.menuItemID), await buyer.order(offers[3]!.menuItemID)];
    const before = buyer.account.gold;
    vi.spyOn(console, "error").mockReturnValue();
    // The set is paid first and uses up the day's one purchase. The single pack's payment is
    // acknowledged too, but brings no gold.
    expect([await payAt(server.address, orders[1]!), await payAt(server.address, orders[0]!)]).toEqual([
      "1",
      "1",
    ]);
    expect(buyer.account.gold).toBe(before + offers[3]!.cash);
    // One bought of one allowed: the payment that came too late is not counted.
    expect((await buyer.look(Kind.eChargeDailySup)).param).toBe("1,1");
  });
});

test("a frame that a player has from elsewhere is not sold to him again", async ({ buyer }) => {
  const { packs } = dressUp;
  addTo(buyer.account, packs[1]!.frame, 1, 0);
  const { menuItemList: offers } = await buyer.look(Kind.eDressUp4, Scene.eDressup4);
  // Nothing was bought, yet the frame counts as used up, and so does the set that contains it.
  expect(offers.map(({ myDonateTimes }) => myDonateTimes)).toEqual([0, 1, 0, 0, 1]);
  expect(await buyer.isOrderRefused(offers[1]!.menuItemID)).toBe(true);
});

test("a first purchase is for new players, and leaves out what they have", async ({ buyer }) => {
  const kind = Kind.eFirstRechargeBigGiftPackage;
  const { menuItemList: offers, param } = await buyer.look(kind);
  // The time left is in milliseconds. An hour less than the full 72 leaves room for what has
  // passed since registration.
  expect(Number(param)).toBeGreaterThan((firstPurchase.hours - 1) * 3_600_000);
  expect(offers).toMatchObject([{ showOrder: 1, discount: 3 }, { showOrder: 2 }, { showOrder: 3 }]);
  await buyer.buy(offers[1]!.menuItemID);
  // The second pack is gone once bought, and the others keep their places instead of moving up.
  expect((await buyer.look(kind)).menuItemList.map(({ showOrder }) => showOrder)).toEqual([1, 3]);
  await buyer.comeBackAfter(firstPurchase.hours * 3_600_000);
  expect(await buyer.look(kind)).toMatchObject({ param: "", menuItemList: [] });
  expect(await buyer.refusal(kind, offers[0]!.menuItemID)).toBe("活动已结束");
});

test("a season lasts from its first day to its last, and shows what it brings", async ({ server, buyer }) => {
  const seasons = occasions.filter(({ scene }) => scene === EChargeSceneID.eSpringGift);
  const openOn = (day: string) =>
    seasons.filter(({ isOpen }) => isOpen?.(buyer.account, calendar.parse(`2027-${day} 12:00`)!));
  // Both the first and the last day belong to the season, and the days next to them do not.
  expect(["05-24", "05-25", "06-30", "07-01"].map((day) => openOn(day).length)).toEqual([0, 1, 1, 0]);
  for (const { offers } of seasons) {
    const picture = await fetch(`${server.address}tessel/sys/gd/chargeinfo/ci_${offers[0]!.id}_img_1.png`);
    expect(picture.headers.get("content-type")).toBe("image/png");
  }
});

test("who lacks much gold has a larger choice", async ({ buyer }) => {
  buyer.account.gold = 500_000;
  // With 500,000 gold, a player lacks the 1,000,000 that opens the larger choice from a zone of
  // 1,500,000 on. The first zone stays below that, the second does not.
  const zones = [103, 104];
  const choices = await Promise.all(zones.map((zone) => buyer.look(Kind.eFastChargeList, 0, zone)));
  // The larger choice has its three packs and one offer for all of them together.
  expect(choices.map(({ menuItemList }) => menuItemList.length)).toEqual([2, shortOfGold.packs.length + 1]);
});
