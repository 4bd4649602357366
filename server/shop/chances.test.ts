/*
 * Checks the offers made to single players: their terms, what a payment brings, and how the times
 * card and the pass help later. Most tests use `buyer`, which calls `offerChance` on the server,
 * reads the offer as the client gets it, then orders it and pays. The clock is skipped by hand for
 * whatever depends on days or on the pause between offers, and gold is set directly to stand for a
 * loss.
 */
import { expect, vi } from "vitest";
import { EBonusReqType } from "../../src/wire/bonuses";
import { EMagicIssueType } from "../../src/wire/items";
import {
  ReqChargeMoneyInfoSchema,
  ReqChargeOrderSchema,
  ReqOtherBonusSchema,
  RespChargeMenuItemListSchema,
  RespChargeOrderInfoSchema,
  UseMagicNotifySchema,
} from "../../src/wire/messages";
import { EChargeInstMenu, EDepositeReqType } from "../../src/wire/shop";
import { DAY_MS } from "../days";
import { passOf, timesCardOf } from "../players/boughtHelp";
import { relieveByPass, useTimesCard } from "../players/boughtRelief";
import type { TestClient } from "../TestClient";
import { test as base } from "../testServer";
import { zones } from "../zones/content";
import { type Chance, offerChance } from "./chances";
import { PAUSE_MS } from "./content";
import { offerForMoney } from "./offerForMoney";
import { payAt } from "./payAt.fixture";

const { eFastCharge, eDowngrade, ePlay, eLoseFree, eSubCard, eWin, eWinDouble } = EChargeInstMenu;
const zone = zones.find(({ least }) => least === 50_000)!;

const orderOf = (client: TestClient, menuId: number, uuid: string) =>
  client.ask(ReqChargeOrderSchema, { menuId, uuid }, RespChargeOrderInfoSchema);

async function isRefused(client: TestClient, menuId: number) {
  return (await client.resultOf(ReqChargeOrderSchema, { menuId, uuid: "late" })).result > 0;
}

/** A player who gets offers, and takes them. */
const test = base.extend("buyer", async ({ server, join }) => {
  const client = await join();
  const player = server.players.get(client.userId)!;
  // Goes past the rules that choose an offer, so a test can have the one it needs. The message
  // must be taken here, or a later `next` would find it.
  const offered = async (chance: Chance, loss = 0) => {
    offerChance(player, chance, loss);
    const { menuItemList, param } = await client.next(RespChargeMenuItemListSchema);
    return { ...menuItemList[0]!, param };
  };
  const buy = async (chance: Chance) => {
    const { menuItemID } = await offered(chance);
    // Each offer has a new number, so using it as the uuid keeps the orders of one player apart.
    return payAt(server.address, await orderOf(client, menuItemID, `${menuItemID}`));
  };
  return { client, player, offered, buy };
});

test("a loss can be bought back once, at the price that was offered", async ({ server, buyer }) => {
  const { client, player } = buyer;
  const offer = await buyer.offered(eDowngrade, 45_000);
  // The price is 6 yuan. The pack's 120,000 and the lost 45,000 make 165,000 gold, and the regular
  // price of 1650 fen is one for each 100 of it.
  expect(offer).toMatchObject({ money: 600, cash: 120_000, donateCash: 45_000, regularMoney: 1650 });
  const details = { type: EDepositeReqType.eFastChargeList, menuID: offer.menuItemID };
  const { menuItemList } = await client.ask(ReqChargeMoneyInfoSchema, details, RespChargeMenuItemListSchema);
  expect(menuItemList).toMatchObject([{ menuItemID: offer.menuItemID, money: 600 }]);

  const before = player.account.gold;
  // Both orders are placed while the offer is open, as ordering doesn't close it; paying does.
  const orders = [await orderOf(client, offer.menuItemID, "a"), await orderOf(client, offer.menuItemID, "b")];
  expect(orders.map(({ actualmoney }) => actualmoney)).toEqual([600, 600]);
  const log = vi.spyOn(console, "error").mockReturnValue();
  // Every order is reported as paid twice, and all four reports are acknowledged. Gold comes once,
  // for the first order; the second finds the offer gone and leaves the single line in the log.
  for (const order of [...orders, ...orders]) expect(await payAt(server.address, order)).toBe("1");
  expect(log.mock.calls).toEqual([[expect.stringContaining(`${orders[1]!.orderId} is paid`)]]);
  expect(player.account.gold).toBe(before + 165_000);
  expect(await isRefused(client, offer.menuItemID)).toBe(true);
});

test("the line that offers gold during a deal tells of all that comes", async ({ server, buyer }) => {
  const { client, player } = buyer;
  const { menuItemID, cash } = await buyer.offered(eFastCharge);
  const before = player.account.gold;
  await payAt(server.address, await orderOf(client, menuItemID, "a"));
  // The offer puts the pack's extra into its first goods, so the one amount that is told must
  // equal the whole gain.
  expect(player.account.gold - before).toBe(cash);
});

test("a times card helps a player who has lost his gold, so often and no more", async ({ buyer }) => {
  const { client, player } = buyer;
  const claim = async () =>
    (await client.resultOf(ReqOtherBonusSchema, { reqType: EBonusReqType.eTimesCardAward })).result === 0;
  // The param holds the gold below which a player is helped and the number of times. The regular
  // price covers 60,000 now and 3 * 60,000 later: 240,000 gold, or 2400 fen.
  expect(await buyer.offered(eSubCard)).toMatchObject({ param: "1000,3", money: 1200, regularMoney: 2400 });
  expect(await claim()).toBe(false);
  await buyer.buy(eSubCard);
  // The purchase itself brought gold, so there is nothing to help with yet, and the refused claim
  // must not use up the card.
  expect([await claim(), timesCardOf(player)?.used]).toEqual([false, 0]);
  for (const isLeft of [true, true, true, false]) {
    player.account.gold = 10;
    expect([await claim(), player.account.gold]).toEqual(isLeft ? [true, 60_010] : [false, 10]);
  }
});

test("a times card waits until a player has lost his gold, whenever that is", async ({ server, buyer }) => {
  const { player } = buyer;
  await buyer.buy(eSubCard);
  // Four days pass before the first use, and the help still comes in full.
  server.clock.skip(4 * DAY_MS);
  player.account.gold = 10;
  useTimesCard(player);
  expect(player.account.gold).toBe(60_010);
});

test("who asks for gold gets what he has paid for before anything is offered to him", async ({ buyer }) => {
  const { client, player } = buyer;
  await buyer.buy(eSubCard);
  player.account.gold = 300;
  const ask = { type: EDepositeReqType.eFastChargeList };
  const offers = async () =>
    (await client.ask(ReqChargeMoneyInfoSchema, ask, RespChargeMenuItemListSchema)).menuItemList.length;
  // With 300 gold the first question is answered by the card: no offers, but 60,000 more. The
  // second finds enough gold and gets offers.
  expect([await offers(), player.account.gold]).toEqual([0, 60_300]);
  expect([(await offers()) > 0, player.account.gold]).toEqual([true, 60_300]);
});

test("what is left of a times card and a pass is not lost with the next", async ({ server, buyer }) => {
  const { player } = buyer;
  const later = (days: number) => server.clock.now() + days * DAY_MS;
  await buyer.buy(eSubCard);
  player.account.gold = 10;
  useTimesCard(player);
  await buyer.buy(eSubCard);
  // Two of three times are left after one use, and the new card adds three: 5, counted from 0
  // again.
  expect(timesCardOf(player)).toMatchObject({ times: 5, used: 0 });
  // A little less than six days, since some time may pass between the purchase and this line.
  expect(timesCardOf(player)!.until).toBeGreaterThan(later(5.9));
  await buyer.buy(ePlay);
  await buyer.buy(ePlay);
  // One pass would have run out after a day; the second must have been added to it.
  server.clock.skip(1.5 * DAY_MS);
  expect(passOf(player)).toBe(3000);
});

test("a pass brings gold for a day, whenever the player has none", async ({ server, buyer }) => {
  const { client, player } = buyer;
  const relieved = () => {
    player.account.gold = 10;
    // Gives false without help, otherwise the gold that the player has afterwards.
    return relieveByPass(player) && player.account.gold;
  };
  expect(relieved()).toBe(false);
  await buyer.buy(ePlay);
  // Takes the notice of the purchase away, so that the next one read is that of the relief.
  await client.next(UseMagicNotifySchema);
  // A pass isn't used up by helping: each time 10 becomes 3010.
  expect([relieved(), relieved()]).toEqual([3010, 3010]);
  expect(await client.next(UseMagicNotifySchema)).toMatchObject({ issueType: EMagicIssueType.eCWLBMoneyMIT });
  server.clock.skip(25 * 3_600_000);
  expect(relieved()).toBe(false);
});

test("what is offered suits the deal, and comes seldom", ({ server, buyer: { player } }) => {
  player.account.items = [];
  const offered = (gold: number, change: number) => {
    // Gets past the pause that the former offer began.
    server.clock.skip(2 * PAUSE_MS);
    player.account.gold = gold;
    const send = vi.spyOn(player, "send").mockClear();
    const isOffered = offerForMoney(player, zone, change);
    // Asked again at once, the same situation must bring nothing.
    expect(offerForMoney(player, zone, change)).toBe(false);
    return isOffered ? send.mock.lastCall?.[1] : undefined;
  };
  // Gold after the deal and the change it brought. 500 is less than the least to play with, 40,000
  // is below this zone's 50,000, and 90,000 is enough to stay. Rows with the same numbers follow
  // each other because the offers take turns, so their order matters.
  for (const [gold, change, instMenu] of [
    [500, -60_000, ePlay],
    [40_000, -60_000, eDowngrade],
    [40_000, -60_000, eSubCard],
    [90_000, -20_000, eLoseFree],
    [90_000, 20_000, eWin],
    [90_000, 20_000, eWinDouble],
  ] as const) {
    expect(offered(gold, change)).toMatchObject({ menuItemList: [{ instMenu }] });
  }
  // A change of 1000 either way is too small for an offer, even after the pause.
  expect([offered(90_000, -1000), offered(90_000, 1000)]).toEqual([undefined, undefined]);
});
