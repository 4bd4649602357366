/*
 * Runs purchases against a started server through a test client: orders are placed by message,
 * paid over HTTP, and checked in the account, the order records and the notices that come back.
 * The first group follows orders through repeated, late, doubled and refused payments, then looks
 * at what packs and cards deliver. The second spends diamonds on gold in the store. Many tests set
 * or note a balance first, so that the sums after it show exactly what was delivered.
 */
import { describe, expect, onTestFinished, vi } from "vitest";
import { EMagicEventSubType, EMagicFid } from "../../src/wire/items";
import {
  ReqBuyMagicSchema,
  ReqChargeMoneyInfoSchema,
  ReqChargeOrderSchema,
  ReqMagicInfoSchema,
  ReqStoreMagicListSchema,
  ReqUpSDKStatusSchema,
  RespBuyMagicSchema,
  RespChargeMenuItemListSchema,
  RespChargeOrderInfoSchema,
  RespStoreMagicListSchema,
  RespUserMagicListSchema,
  SysTimeSchema,
  UseMagicNotifySchema,
} from "../../src/wire/messages";
import { EChargeType, EDepositeReqType, EStoreType } from "../../src/wire/shop";
import { calendar, DAY_MS } from "../days";
import { lettersOf } from "../players/mailBox";
import { wechat } from "../players/wechat";
import { startServer } from "../start";
import type { TestClient } from "../TestClient";
import { test } from "../testServer";
import { ordersIn } from "./orders";
import { payAt } from "./payAt.fixture";

const SCENE = 1011;
/** 60 diamonds, and half as many on top of the first purchase. */
const SIXTY = 10_002;

/**
 * The uuid names the order within one player: the same one again gives the same order, a new one a
 * new purchase.
 */
const order = (client: TestClient, uuid: string, menuId = SIXTY) =>
  client.ask(ReqChargeOrderSchema, { menuId, uuid, chargeSceneID: SCENE }, RespChargeOrderInfoSchema);

describe("an order", () => {
  test("of the mini game is paid from a balance, by the player himself, and nowhere else than in the test mode", async ({
    server,
    join,
  }) => {
    const client = await join();
    const { account } = server.players.get(client.userId)!;
    account.diamonds = 0;
    // Set before the order is placed; the payments below must come with this same openid.
    wechat.of(account).openid = "ada";
    const { orderId, chargeType } = await order(client, "a");
    expect(chargeType).toBe(EChargeType.eWeChatCharge);
    // Gives the text of a good reply and otherwise the bare status, so that a refusal can be
    // compared with a number.
    const ask = async (page: string, record: object, address = server.address) => {
      const reply = await fetch(`${address}vnbox/${page}`, { method: "POST", body: JSON.stringify(record) });
      return reply.status === 200 ? reply.text() : reply.status;
    };
    const pay = (oid?: string) => ask("gd_payok.jsp?rn=1", { pay_ok: 1, bill_no: orderId, oid });
    expect(JSON.parse(String(await ask("gd_getbalance.jsp", {})))).toEqual({ balance: expect.any(Number) });
    // The entries are evaluated from left to right, so the balance is read after both refused
    // payments.
    expect([await pay(), await pay("eve"), account.diamonds]).toEqual(["0", "0", 0]);
    // The repeated payment is acknowledged too, but adds nothing: 60 diamonds and 30 extra make
    // 90, once.
    expect([await pay("ada"), await pay("ada"), account.diamonds]).toEqual(["1", "1", 90]);

    // A second server, started without any options, answers neither page.
    const { address, close } = await startServer({});
    onTestFinished(() => close());
    for (const page of ["gd_getbalance.jsp", "gd_payok.jsp"]) expect(await ask(page, {}, address)).toBe(404);
  });

  test("brings its goods once, however often it is asked for and paid", async ({ server, join }) => {
    const client = await join();
    const { account } = server.players.get(client.userId)!;
    account.diamonds = 0;
    const first = await order(client, "a");
    expect(first).toMatchObject({ menuId: SIXTY, uuid: "a", actualmoney: 600 });
    // The stored order is returned, with the same word in it; a fresh order would have another
    // random one.
    expect(await order(client, "a")).toEqual(first);

    expect(await payAt(server.address, { ...first, orderData: "guessed" })).toBe("0");
    expect(account.diamonds).toBe(0);
    // Three payments arrive together. The first marks the order as paid, and the others find that
    // mark and deliver nothing, yet each is answered with "1".
    expect(await Promise.all([first, first, first].map((each) => payAt(server.address, each)))).toEqual([
      "1",
      "1",
      "1",
    ]);
    expect(account.diamonds).toBe(90);
    // The notice carries one amount, in which the extra is already added to the goods.
    expect(await client.next(UseMagicNotifySchema)).toMatchObject({
      eventType: 1,
      eventSubType: EMagicEventSubType.eCharge,
      chargeSceneID: SCENE,
      info: { magicInfo: { fid: EMagicFid.eFid_Diamond }, count: 90 },
    });
    // Asking again after payment neither opens a new order nor changes the reply.
    expect(await order(client, "a")).toEqual(first);
    expect(await payAt(server.address, first)).toBe("1");
    expect([account.diamonds, client.received]).toEqual([90, []]);

    await payAt(server.address, await order(client, "b"));
    // The extra was used up by the first purchase, so this one adds just 60 to the 90.
    expect(account.diamonds).toBe(150);
  });

  test("that was given up brings its goods when its money comes late, and is forgotten after a month", async ({
    server,
    join,
  }) => {
    const client = await join();
    const { account } = server.players.get(client.userId)!;
    const before = account.diamonds;
    const orders = [];
    // Going through the string gives eight uuids of one letter, and so eight open orders.
    for (const uuid of "abcdefgh") orders.push(await order(client, uuid));
    for (const { orderId } of orders) client.send(ReqUpSDKStatusSchema, { orderId });
    // The messages above have no reply to wait for. Waiting for the answer to a later request lets
    // the server take them first.
    await client.ask(SysTimeSchema, {}, SysTimeSchema);
    expect([await payAt(server.address, orders[0]!), await payAt(server.address, orders[0]!)]).toEqual([
      "1",
      "1",
    ]);
    expect(account.diamonds).toBe(before + 90);

    // Moves the order back in time instead of moving the clock, which would age everything else as
    // well.
    const age = ({ orderId }: { orderId: string }, days: number) =>
      server.store.transaction("age", () => {
        const kept = ordersIn(server.store);
        kept.set(orderId, { ...kept.get(orderId)!, at: server.clock.now() - days * DAY_MS });
      });
    // One day to either side of the 31 days that an unpaid order is kept.
    age(orders[1]!, 32);
    age(orders[2]!, 30);
    // Old orders are cleared out when a new one is placed, so without this line the one of 32 days
    // could still be paid. The uuid must be new, because a known one returns before the clearing.
    await order(client, "new");
    expect(await payAt(server.address, orders[1]!)).toBe("0");
    expect(account.diamonds).toBe(before + 90);
    expect(await payAt(server.address, orders[2]!)).toBe("1");
    // Two orders were delivered in all: 90 with the extra for the first, and 60 for the one of 30
    // days.
    expect(account.diamonds).toBe(before + 150);
  });

  test("of what can be had once is kept for the operator when it is paid twice", async ({ server, join }) => {
    const log = vi.spyOn(console, "error").mockReturnValue();
    const client = await join();
    const { account } = server.players.get(client.userId)!;
    const offers = await client.ask(
      ReqChargeMoneyInfoSchema,
      { type: EDepositeReqType.eFirstRechargeBigGiftPackage },
      RespChargeMenuItemListSchema,
    );
    const { menuItemID, money, cash } = offers.menuItemList[0]!;
    const before = account.gold;
    // Both are placed before either is paid: the limit is used up at delivery, not when an order
    // is placed.
    const orders = [await order(client, "a", menuItemID), await order(client, "b", menuItemID)];
    // Pays a, b, a, b. The second order is acknowledged as well, since its money did arrive even
    // though its goods can't be given.
    for (const each of [...orders, ...orders]) expect(await payAt(server.address, each)).toBe("1");
    expect(account.gold).toBe(before + cash);
    // Just one line in the log: paying the same order again returns before anything is reported or
    // sent.
    expect(log.mock.calls).toEqual([[expect.stringContaining(`${orders[1]!.orderId} is paid`)]]);
    expect(ordersIn(server.store).get(orders[1]!.orderId)).toMatchObject({ isToReturn: true, fen: money });
    const letters = lettersOf(server.players.get(client.userId)!).map(({ content }) => content);
    // The letter names the sum in yuan, while the order keeps it in fen.
    expect(letters.filter((text) => text.includes(`${money / 100}元`))).toHaveLength(1);
  });

  describe("where money is real", () => {
    // Outside the test mode the order's word pays for nothing; the secret in the request's header
    // decides.
    test.override({ options: { testMode: false, paymentSecret: "of the service" } });

    test("is paid by nobody but the payment service", async ({ server, join }) => {
      const log = vi.spyOn(console, "error").mockReturnValue();
      const client = await join();
      const { account } = server.players.get(client.userId)!;
      const before = account.diamonds;
      const bill = await order(client, "a");
      expect(bill.orderData).toBe("");
      // Read from the records, because the bill no longer tells it.
      const { word } = ordersIn(server.store).get(bill.orderId)!;
      // Nothing, the right word, and even the service's secret fail when they are sent as the
      // word.
      for (const orderData of ["", word, "of the service"]) {
        expect(await payAt(server.address, { ...bill, orderData })).toBe("0");
      }
      expect(await payAt(server.address, bill, "guessed")).toBe("0");
      expect(account.diamonds).toBe(before);
      expect(await payAt(server.address, bill, "of the service")).toBe("1");
      expect(account.diamonds).toBe(before + 90);

      // Refused payments for an order that exists leave no trace in the log.
      expect(log).not.toHaveBeenCalled();
      // With the right secret, money for an unknown order is reported, as somebody has really paid
      // it. The answer stays "0".
      expect(await payAt(server.address, { ...bill, orderId: "lost" }, "of the service")).toBe("0");
      expect(log.mock.calls).toEqual([[expect.stringContaining('"lost" is paid')]]);
    });
  });

  test("of a pack brings all that is in it", async ({ server, join }) => {
    const client = await join();
    const request = { type: EDepositeReqType.eBuyItemMenu, transmit: "gift" };
    const { menuItemList, transmit } = await client.ask(
      ReqChargeMoneyInfoSchema,
      request,
      RespChargeMenuItemListSchema,
    );
    const pack = menuItemList[1]!;
    expect([transmit, pack.subMagicList.length]).toEqual(["gift", 3]);
    await payAt(server.address, await order(client, "a", pack.menuItemID));
    const { info, subInfo } = await client.next(UseMagicNotifySchema);
    // The notice splits the goods into the first and the rest; put together they must equal the
    // menu's list, in the same order.
    expect([info, ...subInfo]).toEqual(pack.subMagicList);
  });

  test("of a card that runs out makes the one that is there last longer", async ({ server, join }) => {
    const client = await join();
    const request = { type: EDepositeReqType.eBuyItemMenu, param1: EMagicFid.eFid_AD_Card };
    const { menuItemList } = await client.ask(
      ReqChargeMoneyInfoSchema,
      request,
      RespChargeMenuItemListSchema,
    );
    // Matching against an array also checks its length: asking by item brings this one offer and
    // no other pack.
    expect(menuItemList).toMatchObject([
      { showOrder: 0, money: 600, magicInfo: { expire: 7, expireType: 2 } },
    ]);
    const daysLeft = async () => {
      const { magicList } = await client.ask(ReqMagicInfoSchema, { type: 1 }, RespUserMagicListSchema);
      const cards = magicList.filter(({ fid }) => fid === EMagicFid.eFid_AD_Card);
      // Rounded, because the clock may move on a little between the purchase and this reading.
      return cards.map(({ expireTime }) =>
        Math.round((calendar.parse(expireTime)! - server.clock.now()) / DAY_MS),
      );
    };
    await payAt(server.address, await order(client, "a", menuItemList[0]!.menuItemID));
    expect(await daysLeft()).toEqual([7]);
    await payAt(server.address, await order(client, "b", menuItemList[0]!.menuItemID));
    // Still one card: the second purchase adds its 7 days to the 7 that are left, instead of
    // standing beside it.
    expect(await daysLeft()).toEqual([14]);
    const { items } = server.accounts.get(client.userId)!;
    // Ends the card a second ago, after which the list must leave it out.
    items.find(({ item }) => item === EMagicFid.eFid_AD_Card)!.until = server.clock.now() - 1000;
    expect(await daysLeft()).toEqual([]);
  });
});

describe("diamonds", () => {
  const ofGold = (account: { gold: number; diamonds: number }) => [account.gold, account.diamonds];

  test("become gold, in any number, and the first purchase brings more", async ({ server, join }) => {
    const client = await join();
    const { account } = server.players.get(client.userId)!;
    // Exactly enough for what follows: 20 diamonds for two packs, 10 for a third and 5 for single
    // ones.
    Object.assign(account, { gold: 0, diamonds: 35 });
    const storeID = EStoreType.eST_Gold;
    const buy = (storeMagicID: number, count: number) =>
      client.ask(ReqBuyMagicSchema, { storeMagicID, storeID, count }, RespBuyMagicSchema);
    const list = () => client.ask(ReqStoreMagicListSchema, { storeType: storeID }, RespStoreMagicListSchema);
    const { magicItem } = await list();
    const pack = magicItem[0]!.storeMagicID;
    const single = magicItem.find(({ hot }) => hot === 3)!.storeMagicID;

    expect(await buy(pack, 2)).toMatchObject({ result: 1 });
    // At 1000 gold a diamond, 20 diamonds make 20,000; the other 5,000 are the extra of the first
    // purchase.
    expect(ofGold(account)).toEqual([25_000, 15]);
    expect((await list()).magicItem[0]).toMatchObject({ donateTimes: 1, myDonateTimes: 1 });
    expect(await buy(pack, 1)).toMatchObject({ result: 1 });
    expect(await buy(single, 5)).toMatchObject({ result: 1 });
    // The 15 diamonds spent since then brought 15,000, with no extra.
    expect(ofGold(account)).toEqual([40_000, 0]);
    // With no diamonds left the purchase is refused by its result, and both balances stay as they
    // were.
    expect(await buy(single, 1)).toMatchObject({ result: 2 });
    expect(ofGold(account)).toEqual([40_000, 0]);
  });
});
