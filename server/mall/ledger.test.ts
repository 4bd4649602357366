/*
 * Lets four customers make random exchanges and keeps books of its own beside the server's. What
 * each should have is worked out from the books alone and compared with the accounts and the
 * stock, now and then in a store reopened as after a kill. The daily limits are checked at the end
 * from the same books. TRADES sets how long a run is, and the starting points and pieces grow with
 * it.
 */
import { expect } from "vitest";
import { EMagicFid } from "../../src/wire/items";
import { EBuyResult } from "../../src/wire/shop";
import { Accounts } from "../accounts/Accounts";
import { Clock } from "../Clock";
import { DAY_MS, dateOf } from "../days";
import { amountOf, free, gold } from "../goods/catalogue";
import { exchange } from "../goods/exchange";
import { heldOf } from "../goods/holdings";
import { stockOf } from "../goods/stock";
import type { Player } from "../players/Player";
import { Players } from "../players/Players";
import { test } from "../store/folder.fixture";
import type { Store } from "../store/Store";
import { departments, type Goods, PAUSE_MS, type Shelf } from "./content";
import { trade } from "./trade";

const TRADES = Number(process.env.TRADES ?? 600);

const shelves = departments.flatMap((each): readonly Shelf[] => ("shelves" in each ? each.shelves : [each]));
const pick = <T>(from: readonly T[]) => from[Math.floor(Math.random() * from.length)]!;
const sum = (numbers: readonly number[]) => numbers.reduce((a, b) => a + b, 0);

const START = [
  gold(5000),
  amountOf(EMagicFid.eFid_POINT, 100 * TRADES),
  amountOf(EMagicFid.eFid_PIECE, TRADES),
];
/**
 * The items whose amount an exchange may change: the three currencies, and for a set the things in
 * it instead of the set's own item.
 */
const ITEMS = new Set([
  ...START.map(({ magicInfo }) => magicInfo.magicID),
  ...shelves.flatMap(({ goods }) => goods.flatMap(({ item, holds = [item] }) => holds)),
]);

interface Entry {
  customer: number;
  day: string;
  shelf: Shelf;
  goods: Goods;
}

/** What a customer has of an item by these books. */
function dueTo(customer: number, item: number, books: readonly Entry[]): number {
  const bought = books.filter((entry) => entry.customer === customer);
  // A set gives one of each thing in it, other goods give count pieces of their item: an entry of
  // 3001 adds one 1007, one 2007 and one 4007.
  const came = bought.map(({ goods: { item: only, holds = [only], count = 1 } }) =>
    holds.includes(item) ? count : 0,
  );
  const went = bought.map(({ goods: { price } }) => (price.magicInfo.magicID === item ? price.count : 0));
  const start = START.find(({ magicInfo }) => magicInfo.magicID === item)?.count ?? 0;
  return start + sum(came) - sum(went);
}

function expectBalance(store: Store, customers: readonly number[], books: readonly Entry[]) {
  const accounts = new Accounts(store);
  for (const customer of customers) {
    const held = [...ITEMS].map((item) => [item, heldOf(accounts.get(customer)!, item)]);
    expect(held).toEqual([...ITEMS].map((item) => [item, dueTo(customer, item, books)]));
  }
  for (const goods of shelves.flatMap((shelf) => shelf.goods)) {
    const sold = books.filter((entry) => entry.goods === goods).length;
    // Goods without a stock don't run out, so there is nothing to compare.
    if (goods.stock) expect(stockOf(goods, store)).toBe(goods.stock - sold);
  }
}

/** Nobody has more on a day than he may. */
function expectLimits(books: readonly Entry[]) {
  for (const { customer, day, shelf, goods } of books) {
    const entries = books.filter((entry) => entry.customer === customer && entry.day === day);
    const ofShelf = entries.filter((entry) => entry.shelf === shelf);
    const ofGoods = entries.filter((entry) => entry.goods === goods);
    expect(ofShelf.length).toBeLessThanOrEqual(shelf.perDay);
    expect(ofGoods.length).toBeLessThanOrEqual(goods.perDay ?? shelf.perDay);
  }
}

test("whatever is exchanged, and whenever the server is killed, the books balance", async ({
  store,
  reopen,
}) => {
  const clock = new Clock(store);
  const accounts = new Accounts(store);
  const players = new Players(accounts, clock);
  const customers: Player[] = Array.from({ length: 4 }, () => players.of(accounts.register({}).account));
  for (const customer of customers) exchange(customer, free, START);
  await store.turnEnd();

  const ids = customers.map(({ id }) => id);
  const books: Entry[] = [];
  // How many entries at the front of books the store has surely written; those after them belong
  // to a turn that hasn't ended.
  let stored = 0;
  for (let i = 0; i < TRADES; i++) {
    // No pause at all can provoke eTooOften, and a quarter of a day now and then lets the daily
    // limits begin anew.
    clock.skip(pick([0, PAUSE_MS, PAUSE_MS, PAUSE_MS, DAY_MS / 4]));
    const shelf = pick(shelves);
    const [customer, goods] = [pick(customers), pick(shelf.goods)];
    const day = dateOf(clock.now());
    const isDone = trade(customer, shelf, goods, store) === EBuyResult.eDone;
    if (isDone) books.push({ customer: customer.id, day, shelf, goods });
    if (Math.random() < 0.02) {
      const next = reopen();
      // A turn that hasn't ended must leave no trace: neither price, goods nor sale of the later
      // entries may be found.
      expectBalance(next, ids, books.slice(0, stored));
      next.close();
    }
    // Half the time the turn goes on, so several exchanges are stored together or not at all.
    if (Math.random() < 0.5) {
      await store.turnEnd();
      stored = books.length;
    }
  }
  // With 600 trades more than 30 must have succeeded, or the balance would prove little.
  expect(books.length).toBeGreaterThan(TRADES / 20);
  expectBalance(store, ids, books);
  expectLimits(books);
});
