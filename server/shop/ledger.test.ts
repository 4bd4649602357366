/*
 * Plays a player who orders, repeats, drops and pays at random while the server is killed and
 * restarted on the same data. Each step goes through Buyer or payAt, and a payment acknowledged
 * with "1" is entered in Books, which work out what should have been delivered. At the end the
 * database is opened directly and compared with them: goods held, VIP points and money marked for
 * return must add up to what was paid.
 */
import { join } from "node:path";
import { expect } from "vitest";
import { EMagicFid } from "../../src/wire/items";
import {
  type ChargeMenuItemInfo,
  ReqChargeMoneyInfoSchema,
  ReqChargeOrderSchema,
  ReqUpSDKStatusSchema,
  RespChargeMenuItemListSchema,
  type RespChargeOrderInfo,
  RespChargeOrderInfoSchema,
} from "../../src/wire/messages";
import { EDepositeReqType } from "../../src/wire/shop";
import { Accounts } from "../accounts/Accounts";
import { heldOf } from "../goods/holdings";
import { KillableServer } from "../KillableServer";
import { vip } from "../players/vip";
import { test } from "../store/folder.fixture";
import { openDatabase } from "../store/openDatabase";
import { Store } from "../store/Store";
import { TestClient } from "../TestClient";
import { ordersIn } from "./orders";
import { payAt } from "./payAt.fixture";

/**
 * More orders can be asked for through the environment, and the test's timeout grows with them:
 * 300 allow 66 seconds.
 */
const ORDERS = Number(process.env.ORDERS ?? 300);
/**
 * Rounded up, so that even a short run has a kill: 300 orders give 1, 2500 give 3.
 */
const KILLS = Math.ceil(ORDERS / 1000);
/** Only what was ordered lately is likely to be paid, dropped or asked for again. */
const RECENT = 5;

/**
 * The list must not be empty, or the result is undefined in spite of its type.
 */
const pick = <T>(from: readonly T[]) => from[Math.floor(Math.random() * from.length)]!;
const { eFid_Diamond, eFid_Gold, eFid_Gd_JPQ_CNT, eFid_Gd_FlowerX10 } = EMagicFid;
const { eMallMenu, eBuyItemMenu, eFastChargeList, eSurpriseGiftPackage } = EDepositeReqType;
const GOODS = [eFid_Diamond, eFid_Gold, eFid_Gd_JPQ_CNT, eFid_Gd_FlowerX10];

interface Known {
  uuid: string;
  offer: ChargeMenuItemInfo;
  bill: RespChargeOrderInfo;
}

/** What a player has paid for, by the payment service's own books. */
class Books {
  /**
   * Keyed by order, so a payment told several times counts once. Setting a key again keeps its
   * first place, which `delivered` relies on for the order of payments.
   */
  private readonly paid = new Map<string, ChargeMenuItemInfo>();

  /** Some offers can be had `once`. */
  constructor(private readonly once: readonly ChargeMenuItemInfo[]) {}

  enter({ orderId }: RespChargeOrderInfo, offer: ChargeMenuItemInfo) {
    this.paid.set(orderId, offer);
  }

  get fen() {
    return sum([...this.paid.values()].map(({ money }) => money));
  }

  get fenDelivered() {
    return sum(this.delivered.map(({ money }) => money));
  }

  /** How many of an item all that was paid for brings. */
  goods(item: number): number {
    const offers = this.delivered;
    const amounts = offers.flatMap(({ subMagicList }) => subMagicList);
    const bought = amounts.filter(({ magicInfo }) => magicInfo?.magicID === item);
    // An extra has no item of its own here: it counts as more of the first item in the offer.
    const extras = offers.filter(({ subMagicList: [first] }) => first?.magicInfo?.magicID === item);
    // Diamond offers bring their extra with the first purchase, so the Set leaves each offer in
    // once. Extras of other items count with each purchase.
    const counted = item === eFid_Diamond ? [...new Set(extras)] : extras;
    return sum(bought.map(({ count }) => count)) + sum(counted.map(({ donateCash }) => donateCash));
  }

  private get delivered() {
    const offers = [...this.paid.values()];
    // Offers are compared as objects, so those entered must be the very ones that the lists
    // returned. If A can be had once, payments for A, B, A deliver A and B, and the second A is
    // money to return.
    return offers.filter((offer, index) => !this.once.includes(offer) || offers.indexOf(offer) === index);
  }
}

const sum = (numbers: readonly number[]) => numbers.reduce((a, b) => a + b, 0);

/** A player in front of the shop, who comes back whenever the line or the server fails him. */
class Buyer {
  private client!: TestClient;
  /**
   * Rejects when the present connection closes.
   */
  private lineCut!: Promise<never>;

  constructor(private readonly login: { userId: number; password: string }) {}

  async enter(address: string) {
    this.client = Object.assign(new TestClient({ address }), this.login);
    await this.client.open();
    this.watchLine();
    await this.client.shakeHands();
    await this.client.logIn();
  }

  /** The same conversation over another socket. */
  async cutOff() {
    this.client.close();
    await this.client.resume();
    // The old promise has rejected with the old socket and stays so; without a new one the next
    // order would fail at once.
    this.watchLine();
  }

  leave() {
    this.client.close();
  }

  async offers(...kinds: EDepositeReqType[]) {
    const lists = [];
    for (const type of kinds) {
      lists.push(await this.client.ask(ReqChargeMoneyInfoSchema, { type }, RespChargeMenuItemListSchema));
    }
    return lists.flatMap(({ menuItemList }) => menuItemList);
  }

  order(uuid: string, { menuItemID: menuId }: ChargeMenuItemInfo) {
    const answer = this.client.ask(ReqChargeOrderSchema, { menuId, uuid }, RespChargeOrderInfoSchema);
    // An order fails as soon as the line closes, whatever becomes of its answer. The main loop
    // needs that failure to notice a killed server.
    return Promise.race([answer, this.lineCut]);
  }

  drop({ orderId }: RespChargeOrderInfo) {
    this.client.send(ReqUpSDKStatusSchema, { orderId });
  }

  private watchLine() {
    this.lineCut = this.client.closed().then(() => {
      throw new Error("The line is cut");
    });
    // A line may be cut while no order is racing against it. This handler keeps that from being an
    // unhandled rejection, and the race still sees the error.
    this.lineCut.catch(() => {});
  }
}

test("what was paid is delivered or waits to be returned, though orders are repeated, called off and paid late and again, and servers killed", {
  timeout: 60_000 + ORDERS * 20,
}, async ({ store, folder, onTestFinished }) => {
  const { account, password } = new Accounts(store).register({});
  // The account has to be stored before the server starts, and the store closed so that the server
  // has the data to itself.
  store.close();
  const data = join(folder, "first");
  const buyer = new Buyer({ userId: account.id, password });

  let server = new KillableServer();
  // Looks up the variable when the test ends, so it stops the latest server and not the first.
  onTestFinished(() => server.kill());
  let address = await server.start(data);
  await buyer.enter(address);
  const offers = await buyer.offers(eMallMenu, eBuyItemMenu, eFastChargeList);
  const once = await buyer.offers(eSurpriseGiftPackage);
  const books = new Books(once);

  const recent: Known[] = [];
  /** Their money takes its time, and comes in any order. */
  const slow: Known[] = [];
  let made = 0;
  let kills = 0;

  async function order(offer = pick(offers)) {
    // Counted before the answer comes, so a failed order does not give its uuid to the next one.
    // Such an order is never listed, and so never paid.
    const uuid = `order-${++made}`;
    recent.push({ uuid, offer, bill: await buyer.order(uuid, offer) });
    if (recent.length > RECENT) slow.push(recent.shift()!);
  }
  async function orderAgain() {
    const known = pick(recent);
    // Same uuid and same offer; later payments use the bill from this answer.
    known.bill = await buyer.order(known.uuid, known.offer);
  }
  async function pay({ bill, offer } = pick(recent)) {
    // The same payment is reported twice at once, and one acknowledgement is enough to enter it.
    // Paid orders stay in `recent`, so they may be paid again later.
    const replies = await Promise.all([payAt(address, bill), payAt(address, bill)]);
    if (replies.includes("1")) books.enter(bill, offer);
  }
  async function payLate() {
    if (slow.length === 0) return;
    const known = pick(slow);
    await pay(known);
    // Taken off after the payment, so that one which throws is still there for comeBack to repeat.
    slow.splice(slow.indexOf(known), 1);
  }
  const steps = [() => order(), orderAgain, () => pay(), payLate, () => buyer.drop(pick(recent).bill)];

  /** A payment service that got no reply tells of its payment again. */
  async function comeBack() {
    await server.kill();
    buyer.leave();
    server = new KillableServer();
    address = await server.start(data);
    // The server may have booked a payment and died before replying, which the books then lack.
    // Paying everything listed again closes that gap, and does so while the player is away.
    for (const known of [...recent, ...slow]) await pay(known);
    await buyer.enter(address);
  }

  // Ordered twice each, so that the second payment for each finds the offer already used up.
  for (const offer of [...once, ...once]) await order(offer);
  while (made < ORDERS) {
    // Spreads the kills evenly: a single one among 300 orders comes after number 150.
    if (made > (kills + 1) * (ORDERS / (KILLS + 1))) {
      kills++;
      // The delay lets the kill fall in the middle of a step. Steps go on until one fails, which
      // is the sign to restart.
      setTimeout(() => server.kill(), Math.random() * 20);
      while (await isDone(pick(steps)));
      await comeBack();
    }
    if (Math.random() < 0.01) await buyer.cutOff();
    await pick(steps)();
  }
  buyer.leave();
  await server.kill();

  const after = new Store(openDatabase(join(data, "game.db")));
  const held = new Accounts(after).get(account.id)!;
  expect(GOODS.map((item) => heldOf(held, item))).toEqual(GOODS.map((item) => books.goods(item)));
  const unreturned = ordersIn(after)
    .all()
    .filter(([, { isToReturn }]) => isToReturn);
  // For a 6 yuan pack that can be had once but was paid twice, the books show 1200 fen paid and
  // 600 delivered, so 600 must be marked here.
  const fenToReturn = sum(unreturned.map(([, { fen }]) => fen));
  expect([vip.of(held).points, fenToReturn]).toEqual([books.fenDelivered, books.fen - books.fenDelivered]);
  // Without any money to return, the comparison above would prove nothing about returns.
  expect(fenToReturn).toBeGreaterThan(0);
  after.close();
});

const isDone = (step: () => unknown) =>
  Promise.resolve(step()).then(
    () => true,
    () => false,
  );
