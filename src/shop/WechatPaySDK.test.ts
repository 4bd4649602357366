/*
 * Tests how WechatPaySDK pays, confirms and remembers bills, with the web service and the
 * platform's payment call replaced by fakes. A test sets what it needs of the balance and the
 * confirmations, starts a charge or checkCachedOrder, and compares what was told to the service
 * with the bills that are left. beforeEach resets these shared variables, so no test gets the
 * answers of the one before.
 */
import { beforeEach, expect, type Mock, test, vi } from "vitest";
import { newSession } from "../../test/unit/session";
import { standInForWx } from "../../test/unit/standInForWx";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { DUDAV } from "../core/phone/DUDAV";
import { ChargeRequest } from "../core/phone/SdkConstants";
import { WechatSDK } from "../core/phone/wechat/WechatSDK";
import { LocalStorageMgr } from "../core/storage/LocalStorageMgr";
import { StorageKeys } from "../core/storage/StorageKeys";
import { clock } from "../engine";
import { EChargeType } from "../wire/shop";
import { billsLeft } from "./bills";
import { WechatPaySDK } from "./WechatPaySDK";

const { wxPay2_bill_info } = StorageKeys.Global;
const bill = (bill_no: string, amount = 600) => ({ bill_no, amount });
const order = Object.assign(new ChargeRequest(), { orderId: "a", moneyFen: 600 });

const canceled = vi.fn();
/** What the web service answers, and what it was told. */
let balance: string | undefined;
let confirmations: string[];
let told: { pay_ok: number; bill_no: string; is_check: number }[];
let pay: Mock;

const sdk = WechatPaySDK.instance;

beforeEach(() => {
  newSession();
  pay = standInForWx().wx.requestMidasPayment!;
  pay.mockImplementation(({ success }) => success());
  // Unless a test sets more, the balance stays unanswered, which the SDK takes as 0, and the empty
  // queue confirms whatever is reported.
  [balance, confirmations, told] = [undefined, [], []];
  vi.spyOn(kl.WAP_TOOLS, "getBalance").mockImplementation(async (reply) => {
    if (balance !== undefined) reply(balance);
  });
  vi.spyOn(kl.WAP_TOOLS, "payOk").mockImplementation(async (reply, record) => {
    told.push(record as never);
    reply(confirmations.shift() ?? "1");
  });
  EventMgr.on("Charge.canceled", canceled);
  new WechatSDK().init({ chargeId: "offer" });
});

/** Lets a payment that waits between its tries go on. */
async function end(work: Promise<unknown>) {
  let isOver = false;
  work.then(() => {
    isOver = true;
  });
  // The SDK pauses on the engine's clock, which is moved here by hand. setImmediate then lets
  // pending promises run before the next half second.
  while (!isOver) {
    clock.advance(0.5);
    await new Promise(setImmediate);
  }
}

// The price is 600, so a balance of 600 needs no payment and 599 needs one. An unreadable or
// absent answer counts as 0 and leads to a payment too.
test.each([
  ["covers the price", '{"balance":600}', 0],
  ["is too small", '{"balance":599}', 1],
  ["can't be read", "<html>", 1],
  ["can't be had", undefined, 1],
])("a balance that %s", async (_, reply, payments) => {
  balance = reply;
  await end(sdk.charge(order));
  expect(pay).toHaveBeenCalledTimes(payments);
  expect(told).toMatchObject([{ pay_ok: 1, bill_no: "a", is_check: 0 }]);
  expect([billsLeft(), canceled.mock.calls]).toEqual([[], []]);
});

test("an order of the mini game is paid there, by the offer of the build", async () => {
  DUDAV.charge(Object.assign(new ChargeRequest(), order, { chargeType: EChargeType.eWeChatCharge }));
  await vi.waitFor(() => expect(billsLeft()).toEqual([]));
  const payment = { mode: "game", offerId: "offer", outTradeNo: "a", buyQuantity: 600, env: 0, zoneId: "1" };
  expect(pay.mock.lastCall?.[0]).toMatchObject(payment);
});

test("a payment that fails leaves no bill", async () => {
  pay.mockImplementation(({ fail }) => fail({ errMsg: "cancel" }));
  vi.spyOn(console, "error").mockReturnValue();
  await end(sdk.charge(order));
  expect(told).toMatchObject([{ pay_ok: 0, bill_no: "a" }]);
  expect([billsLeft(), canceled.mock.calls.length]).toEqual([[], 1]);
});

test("what stays unconfirmed waits for the next visit to the hall, however much it is", async () => {
  LocalStorageMgr.setItem(wxPay2_bill_info, bill("old"));
  // The SDK makes four tries with a pause after each and a fifth at the end, so five refusals use
  // them all up and the bill stays.
  confirmations = Array(5).fill("0");
  await end(sdk.charge(order));
  expect(told).toHaveLength(5);
  expect(billsLeft()).toEqual([bill("old"), bill("a")]);

  told = [];
  // The one refusal goes to the old bill, which stays. By then the queue is empty, so bill "a"
  // gets "1" and is dropped.
  confirmations = ["0"];
  await end(sdk.checkCachedOrder());
  expect(told).toMatchObject([
    { pay_ok: 1, bill_no: "old", is_check: 1 },
    { pay_ok: 1, bill_no: "a", is_check: 1 },
  ]);
  expect(billsLeft()).toEqual([bill("old")]);
});
