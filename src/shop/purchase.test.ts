import { create } from "@bufbuild/protobuf";
import { describe, expect, vi } from "vitest";
import { diamonds, free } from "../../server/goods/catalogue";
import { exchange } from "../../server/goods/exchange";
import { wechat } from "../../server/players/wechat";
import { payAt } from "../../server/shop/payAt.fixture";
import { pass, until } from "../../test/unit/online";
import { standInForWx } from "../../test/unit/standInForWx";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { PrefabConf } from "../core/PrefabConf";
import { type ChargeRequest, ESdkChargeResultType } from "../core/phone/SdkConstants";
import { ChargeFactory } from "../core/phone/SdkFactory";
import { Label } from "../engine";
import { EMagicEventSubType } from "../wire/items";
import { ChargeMenuItemInfoSchema, ReqChargeMoneyInfoSchema, ReqChargeOrderSchema } from "../wire/messages";
import { EChargeSceneID, EChargeType, EDepositeReqType } from "../wire/shop";
import { test as base, isCovered, texts } from "./shopper.fixture";
import { TestPayment } from "./TestPayment";
import { WechatPaySDK } from "./WechatPaySDK";

/** 60 diamonds, and half as many on top of the first purchase. */
const SIXTY = create(ChargeMenuItemInfoSchema, { menuItemID: 10_002 });
/**
 * Shows as ￥1 on the payment sheet, which tells it from SIXTY when two purchases could be mixed
 * up.
 */
const TEN = create(ChargeMenuItemInfoSchema, { menuItemID: 10_001 });
/**
 * Type and scene go along with a purchase made here. The gift scene is never bought from; it marks
 * diamonds that belong to something else.
 */
const { eMallMenu: type } = EDepositeReqType;
const { eMallDiamond: scene, eMallGift } = EChargeSceneID;

/** A player without diamonds. */
const test = base.extend("shop", ({ shopper }) => {
  // The server's account and the client's USER_DATA are separate counts. Both are set to zero, or
  // the pairs from owned would not start out equal.
  const { USER_DATA } = kl.DATACENTER;
  const { player } = shopper;
  player.account.diamonds = 0;
  USER_DATA.diamond = 0;
  return {
    ...shopper,
    // The server's count comes first, then the client's: [90, 0] means that the goods are booked
    // but the client has not heard of them.
    owned: () => [player.account.diamonds, USER_DATA.diamond],
    buy: () => kl.NET.DEPOSITE_PROXY.buy(SIXTY, { type, scene }),
  };
});

/** Lets the game run until a purchase has ended. */
async function endOf(purchase: Promise<string>) {
  // The promise can't be polled, so its result is put where until can see it. This works because
  // each outcome is a non-empty string and therefore truthy.
  let end: string | undefined;
  purchase.then((how) => {
    end = how;
  });
  return until(() => end);
}

/** A payment that says nothing before the test has it speak. */
function standInForPayment() {
  // Orders are only collected, so a purchase stays open until says is called or the game's own
  // time limits strike. It registers under the same charge type as the fixture's TestPayment.
  const orders: ChargeRequest[] = [];
  ChargeFactory.register(EChargeType.eOrbelCharge, {
    charge: (order) => void orders.push(order),
    checkCachedOrder() {},
  });
  return {
    orders,
    /** Waits until it is to take money for another order. */
    async isAsked() {
      // Counts from the moment of the call. Call it before the order reaches charge, for an order
      // already recorded is not waited for but skipped.
      const count = orders.length;
      await until(() => orders.length > count);
      return orders.at(-1)!;
    },
    // Answers by the ChargeCallback event, as JSON text. The orderId says which order is meant, so
    // a test can also speak about an old one.
    says: (ret: number, { orderId }: ChargeRequest) =>
      EventMgr.emit("ChargeCallback", JSON.stringify({ ret, orderId })),
  };
}

describe("a purchase", () => {
  test("ends when the goods are there, and a second tap is none", async ({ shop }) => {
    const purchase = shop.buy();
    // The second tap is answered at once, without game time, so it is awaited directly. The first
    // purchase stays open and can still be paid.
    expect(await shop.buy()).toBe("canceled");
    await shop.tapOnSheet("btn_pay");
    expect(await endOf(purchase)).toBe("arrived");
    // 60 diamonds and 30 on top make 90, on the server and on the client alike.
    expect([shop.owned(), isCovered()]).toEqual([[90, 90], false]);
  });

  test("ends without goods when the player changes his mind, or the payment fails", async ({ shop }) => {
    const { USER_DATA } = kl.DATACENTER;
    for (const [name, end, toast] of [
      ["btn_cancel", "canceled", "支付已取消"],
      ["btn_fail", "failed", "支付失败！"],
    ] as const) {
      // A dummy is put in so that the check for undefined below proves that the end of the
      // purchase cleared it.
      USER_DATA.userStoreExchangeData = {} as never;
      const purchase = shop.buy();
      await shop.tapOnSheet(name);
      expect(await endOf(purchase)).toBe(end);
      await pass(0.1);
      expect([USER_DATA.userStoreExchangeData, isCovered()]).toEqual([undefined, false]);
      expect(texts()).toContain(toast);
    }
    expect(shop.owned()).toEqual([0, 0]);
  });

  test("can still be paid when the deal ends meanwhile and shows its result", async ({ shop }) => {
    const purchase = shop.buy();
    await until(shop.findSheet);
    await kl.POPLAYER_MGR!.open(PrefabConf.Hall.VipInfoList, {});
    // The list opened later must not take the place of the sheet: the sheet stays the current
    // pop-up and its button can still be pressed.
    expect(kl.POPLAYER_MGR!.getCurPopNode()).toBe(shop.findSheet());
    await shop.tapOnSheet("btn_pay");
    expect(await endOf(purchase)).toBe("arrived");
  });

  test("survives a line that is cut while the player pays", async ({ shop, server, net }) => {
    const purchase = shop.buy();
    await until(shop.findSheet);
    // The line stays down until bringUp, so the payment happens while the client can't be told
    // about it.
    server.sockets.drop({ stayDown: true });
    await until(() => !net.isConnected);
    await shop.tapOnSheet("btn_pay");
    await until(() => shop.player.account.diamonds);
    await pass(2);
    // Two seconds after the server has booked 90 the client still stands at 0, and the purchase
    // must not have been settled by guesswork.
    expect(shop.owned()).toEqual([90, 0]);
    server.sockets.bringUp();
    expect(await endOf(purchase)).toBe("arrived");
    expect(shop.owned()).toEqual([90, 90]);
  });

  test("is none for diamonds that came for another reason", async ({ shop }) => {
    const purchase = shop.buy();
    await until(shop.findSheet);
    // The first gain is a charge but from the gift scene; the second has the right scene but is
    // not marked as a charge. Neither matches the purchase in both respects, so neither may end
    // it.
    const bought = { eventSubType: EMagicEventSubType.eCharge, chargeSceneID: eMallGift };
    exchange(shop.player, free, [diamonds(5)], bought);
    exchange(shop.player, free, [diamonds(5)], { chargeSceneID: scene });
    // 5 and 5 make 10, so both gains have reached the client before the purchase is canceled.
    // Without this wait the test could pass before they were looked at.
    await until(() => kl.DATACENTER.USER_DATA.diamond === 10);
    // Carries no orderId and still counts for the purchase that is open.
    EventMgr.emit("ChargeCallback", JSON.stringify({ ret: ESdkChargeResultType.eCancel }));
    expect(await endOf(purchase)).toBe("canceled");
  });

  test("ends when the server refuses the offer, or the order", async ({ shop, server }) => {
    // The first round refuses the request for the offer's details, the second the request for an
    // order. Either way the purchase fails, the cover goes and the server's text is shown.
    for (const schema of [ReqChargeMoneyInfoSchema, ReqChargeOrderSchema]) {
      server.refusals.add(schema);
      expect(await endOf(shop.buy())).toBe("failed");
      expect([isCovered(), texts().includes("测试")]).toEqual([false, true]);
    }
  });

  test("is given up when no answer comes, and opens no payment later", async ({ shop }) => {
    // Holds back the server's answers instead of losing them. After resuming they do come in, too
    // late, and must not open a sheet for a purchase already given up.
    kl.NET.pauseMsgConsume();
    expect(await endOf(shop.buy())).toBe("failed");
    kl.NET.resumeMsgConsume();
    await pass(1);
    expect(shop.findSheet()).toBeUndefined();
  });

  test("is not paid in place of the next one", async ({ shop }) => {
    const { NET } = kl;
    // A purchase asks the server twice, so the late answer is tried at each of the two requests.
    for (const request of ["chargeMoneyInfoReq", "chargeOrderReq"] as const) {
      const send = vi.spyOn(NET.DEPOSITE_PROXY, request);
      const first = shop.buy();
      // Pausing only after the request has gone out makes its answer the one that is held back.
      await until(() => send.mock.calls.length);
      NET.pauseMsgConsume();
      expect(await endOf(first)).toBe("failed");
      const second = NET.DEPOSITE_PROXY.buy(TEN, { type, scene });
      await pass(1);
      // Now the late answer for SIXTY and the one for TEN are let through together. The sheet has
      // to show ￥1, the price of TEN.
      NET.resumeMsgConsume();
      const sheet = await until(shop.findSheet);
      await pass(1);
      expect(sheet.inChildren(Label).map(({ text }) => text)).toContain("￥1");
      await shop.tapOnSheet("btn_cancel");
      expect(await endOf(second)).toBe("canceled");
      send.mockRestore();
    }
  });

  test("covers the screen for a minute at most when the payment stays silent, and still arrives", async ({
    shop,
  }) => {
    const payment = standInForPayment();
    const purchase = shop.buy();
    const order = await payment.isAsked();
    expect(isCovered()).toBe(true);
    // One second past the minute, the cover must be gone although the payment has said nothing.
    await pass(61);
    expect(isCovered()).toBe(false);
    // The recorded order is handed to a payment that does answer. The purchase was still open
    // behind the lifted cover, so it ends as arrived.
    new TestPayment().charge(order);
    await shop.tapOnSheet("btn_pay");
    expect(await endOf(purchase)).toBe("arrived");
  });

  test("is paid for once, though the goods take their time", async ({ shop, server }) => {
    const payment = standInForPayment();
    const purchase = shop.buy();
    const order = await payment.isAsked();
    // The payment reports success, but the server has not been told of any money yet, so no goods
    // can come.
    payment.says(ESdkChargeResultType.eSucess, order);
    // Tapping the same offer again gets "paid" and places no new order. A different offer is
    // turned away as canceled.
    expect(await shop.buy()).toBe("paid");
    // Of some goods a player may have one or the other.
    expect(await endOf(kl.NET.DEPOSITE_PROXY.buy(TEN, { type, scene }))).toBe("canceled");
    await until(() => texts().includes("支付成功，正在到账，请稍候"));
    expect(isCovered()).toBe(false);
    // After this wait the purchase ends as "paid" rather than "arrived", while the goods remain
    // awaited.
    await pass(40);
    expect(await endOf(purchase)).toBe("paid");
    const isAwaited = () => kl.DATACENTER.COMMON_DATA.areGoodsOnTheirWay;
    // Only now does the server learn of the payment. The 90 diamonds then clear the flag, and one
    // order in total shows that the player was charged once.
    expect([isAwaited(), await payAt(server.address, order)]).toEqual([true, "1"]);
    await until(() => kl.DATACENTER.USER_DATA.diamond === 90);
    expect([isAwaited(), payment.orders.length]).toEqual([false, 1]);
  });

  test("takes no word for its own that is about an older payment", async ({ shop, server }) => {
    const payment = standInForPayment();
    const { eCancel, eFail, eSucess } = ESdkChargeResultType;
    // This purchase is left unanswered for 61 seconds, which makes its order the older one that
    // later words refer to.
    shop.buy();
    const former = await payment.isAsked();
    await pass(61);
    const say = vi.spyOn(kl.POPLAYER_MGR!, "showToast");
    for (const word of [eCancel, eFail]) {
      const purchase = shop.buy();
      // The old word is spoken twice: here before the new order exists, and again once it has been
      // placed. Neither may end the new purchase or show a toast.
      payment.says(word, former);
      const order = await payment.isAsked();
      payment.says(word, former);
      expect(say).not.toHaveBeenCalled();
      payment.says(eSucess, order);
      await payAt(server.address, order);
      expect(await endOf(purchase)).toBe("arrived");
      // The arrival may show toasts of its own, so the calls are forgotten before the next round
      // checks for none.
      say.mockClear();
    }
  });

  test("is paid from the platform's balance in the mini game", async ({ shop }) => {
    standInForWx();
    // The server's account and the client are given the same id.
    wechat.of(shop.player.account).openid = "ada";
    kl.DATACENTER.USER_DATA.wxOpenID = "ada";
    ChargeFactory.register(EChargeType.eWeChatCharge, WechatPaySDK.instance);
    expect(await endOf(shop.buy())).toBe("arrived");
    expect([shop.owned(), isCovered()]).toEqual([[90, 90], false]);
  });

  test("fails when the payment answers what nobody can read, or there is no payment", async ({ shop }) => {
    const purchase = shop.buy();
    await until(shop.findSheet);
    // Text that is not JSON must end the purchase as failed instead of leaving it open.
    EventMgr.emit("ChargeCallback", "<html>");
    expect(await endOf(purchase)).toBe("failed");
    // Outside test mode no payment is found for this platform, and the player is told so.
    Object.assign(kl.CONFIG, { isTestMode: false });
    expect(await endOf(shop.buy())).toBe("failed");
    expect(texts()).toContain("当前平台不支持");
    // With payment switched off the refusal comes at once, so no game time has to pass.
    Object.assign(kl.CONFIG, { USE_PAY: false });
    expect(await shop.buy()).toBe("failed");
  });
});
