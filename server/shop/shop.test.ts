import { describe, expect } from "vitest";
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
  type RespChargeOrderInfo,
  RespChargeOrderInfoSchema,
  RespStoreMagicListSchema,
  RespUserMagicListSchema,
  SysTimeSchema,
  UseMagicNotifySchema,
} from "../../src/wire/messages";
import { EDepositeReqType, EStoreType } from "../../src/wire/shop";
import { calendar, DAY_MS } from "../days";
import type { TestClient } from "../TestClient";
import { test } from "../testServer";
import { payAt } from "./payAt.fixture";

const SCENE = 1011;
/** 60 diamonds, and half as many on top of the first purchase. */
const SIXTY = 10_002;

const order = (client: TestClient, uuid: string, menuId = SIXTY) =>
  client.ask(ReqChargeOrderSchema, { menuId, uuid, chargeSceneID: SCENE }, RespChargeOrderInfoSchema);

describe("an order", () => {
  test("brings its goods once, however often it is asked for and paid", async ({ server, join }) => {
    const client = await join();
    const { account } = server.players.get(client.userId)!;
    account.diamonds = 0;
    const first = await order(client, "a");
    expect(first).toMatchObject({ menuId: SIXTY, uuid: "a", actualmoney: 600 });
    expect(await order(client, "a")).toEqual(first);

    expect(await payAt(server.address, { ...first, orderData: "guessed" })).toBe("0");
    expect(account.diamonds).toBe(0);
    expect(await Promise.all([first, first, first].map((each) => payAt(server.address, each)))).toEqual([
      "1",
      "1",
      "1",
    ]);
    expect(account.diamonds).toBe(90);
    expect(await client.next(UseMagicNotifySchema)).toMatchObject({
      eventType: 1,
      eventSubType: EMagicEventSubType.eCharge,
      chargeSceneID: SCENE,
      info: { magicInfo: { fid: EMagicFid.eFid_Diamond }, count: 90 },
    });
    expect(await order(client, "a")).toEqual(first);
    expect(await payAt(server.address, first)).toBe("1");
    expect([account.diamonds, client.received]).toEqual([90, []]);

    await payAt(server.address, await order(client, "b"));
    expect(account.diamonds).toBe(150);
  });

  test("that was given up can't be paid any more, and one that was paid can't be given up", async ({
    server,
    join,
  }) => {
    const client = await join();
    const { account } = server.players.get(client.userId)!;
    const before = account.diamonds;
    const giveUp = async ({ orderId }: RespChargeOrderInfo) => {
      client.send(ReqUpSDKStatusSchema, { orderId });
      await client.ask(SysTimeSchema, {}, SysTimeSchema);
    };
    const [dropped, paid] = [await order(client, "a"), await order(client, "b")];
    await giveUp(dropped);
    expect(await payAt(server.address, dropped)).toBe("0");
    expect(await payAt(server.address, paid)).toBe("1");
    await giveUp(paid);
    expect(await payAt(server.address, paid)).toBe("1");
    expect(account.diamonds).toBe(before + 90);

    const other = await join();
    const { orderId } = await order(client, "c");
    other.send(ReqUpSDKStatusSchema, { orderId });
    await other.ask(SysTimeSchema, {}, SysTimeSchema);
    expect(await order(client, "c")).toMatchObject({ orderId });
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
    expect(menuItemList).toMatchObject([
      { showOrder: 0, money: 600, magicInfo: { expire: 7, expireType: 2 } },
    ]);
    const daysLeft = async () => {
      const { magicList } = await client.ask(ReqMagicInfoSchema, { type: 1 }, RespUserMagicListSchema);
      const cards = magicList.filter(({ fid }) => fid === EMagicFid.eFid_AD_Card);
      return cards.map(({ expireTime }) =>
        Math.round((calendar.parse(expireTime)! - server.clock.now()) / DAY_MS),
      );
    };
    await payAt(server.address, await order(client, "a", menuItemList[0]!.menuItemID));
    expect(await daysLeft()).toEqual([7]);
    await payAt(server.address, await order(client, "b", menuItemList[0]!.menuItemID));
    expect(await daysLeft()).toEqual([14]);
    const { items } = server.accounts.get(client.userId)!;
    items.find(({ item }) => item === EMagicFid.eFid_AD_Card)!.until = server.clock.now() - 1000;
    expect(await daysLeft()).toEqual([]);
  });
});

describe("diamonds", () => {
  const ofGold = (account: { gold: number; diamonds: number }) => [account.gold, account.diamonds];

  test("become gold, in any number, and the first purchase brings more", async ({ server, join }) => {
    const client = await join();
    const { account } = server.players.get(client.userId)!;
    Object.assign(account, { gold: 0, diamonds: 35 });
    const storeID = EStoreType.eST_Gold;
    const buy = (storeMagicID: number, count: number) =>
      client.ask(ReqBuyMagicSchema, { storeMagicID, storeID, count }, RespBuyMagicSchema);
    const list = () => client.ask(ReqStoreMagicListSchema, { storeType: storeID }, RespStoreMagicListSchema);
    const { magicItem } = await list();
    const pack = magicItem[0]!.storeMagicID;
    const single = magicItem.find(({ hot }) => hot === 3)!.storeMagicID;

    expect(await buy(pack, 2)).toMatchObject({ result: 1 });
    expect(ofGold(account)).toEqual([25_000, 15]);
    expect((await list()).magicItem[0]).toMatchObject({ donateTimes: 1, myDonateTimes: 1 });
    expect(await buy(pack, 1)).toMatchObject({ result: 1 });
    expect(await buy(single, 5)).toMatchObject({ result: 1 });
    expect(ofGold(account)).toEqual([40_000, 0]);
    expect(await buy(single, 1)).toMatchObject({ result: 2 });
    expect(ofGold(account)).toEqual([40_000, 0]);
  });
});
