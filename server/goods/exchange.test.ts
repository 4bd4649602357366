/*
 * Runs `exchange` against a live player on a test server and looks at both ends: the account it
 * changes in place and the notices the client receives. Between them the cases cover a paid
 * purchase, goods counted in days, refusals that must leave no trace, and the ids of pieces that
 * were spent. Gifts use `free`, whose price of zero is neither checked nor told.
 */
import { expect } from "vitest";
import { EMagicFid } from "../../src/wire/items";
import { UseMagicNotifySchema } from "../../src/wire/messages";
import { test } from "../testServer";
import { amountOf, diamonds, free, gold } from "./catalogue";
import { exchange } from "./exchange";

const TICKET = EMagicFid.eFid_Gd_Ticket;
const tickets = (count: number) => amountOf(TICKET, count);

test("a purchase takes the price, brings the goods, and tells of both", async ({ server, join }) => {
  const client = await join();
  const player = server.players.get(client.userId)!;
  Object.assign(player.account, { gold: 0, diamonds: 12 });

  // No answer means success. The 12 diamonds less 10 leave 2, and the notice of the price comes
  // before that of the goods.
  expect(exchange(player, diamonds(10), [gold(500), tickets(2)])).toBeUndefined();
  expect(player.account).toMatchObject({ gold: 500, diamonds: 2 });
  expect(await client.next(UseMagicNotifySchema)).toMatchObject({ eventType: 2, info: { count: 10 } });
  expect(await client.next(UseMagicNotifySchema)).toMatchObject({
    eventType: 1,
    info: { count: 500 },
    subInfo: [{ magicInfo: { magicID: TICKET }, count: 2 }],
  });
});

test("what lasts the longer the more of it comes is told of as the one that it is", async ({
  server,
  join,
}) => {
  const client = await join();
  const player = server.players.get(client.userId)!;
  // Thirty of a one-day recorder make one piece that lasts thirty days, so the notice counts 1.
  // Tickets don't expire and keep their count of 2.
  exchange(player, free, [amountOf(EMagicFid.eFid_Gd_JPQ_DUR, 30), tickets(2)]);
  const { info, subInfo } = await client.next(UseMagicNotifySchema);
  expect([info, ...subInfo].map((item) => item?.count)).toEqual([1, 2]);
});

test("who can't pay keeps all, and hears what is lacking", async ({ server, join }) => {
  const client = await join();
  const player = server.players.get(client.userId)!;
  const { account } = player;
  // A copy is needed, since `exchange` writes to this very object and comparing it with itself
  // would prove nothing.
  const before = structuredClone(account);

  expect(exchange(player, gold(account.gold + 1), [tickets(1)])).toMatchObject({ result: 2 });
  expect(exchange(player, diamonds(1000), [tickets(1)])).toMatchObject({ result: 1, reason: "钻石不足" });
  expect(exchange(player, tickets(1), [gold(1)])).toMatchObject({ result: 1, reason: "比赛门票不足" });
  expect(account).toEqual(before);
  expect(client.received).toEqual([]);
});

test("a piece that was used up keeps its id when more of it comes", async ({ server, join }) => {
  const player = server.players.get((await join()).userId)!;
  const idOf = (item: number) => player.account.items.find((piece) => piece.item === item)?.id;
  exchange(player, free, [tickets(1)]);
  const id = idOf(TICKET);
  expect(exchange(player, tickets(1), [])).toBeUndefined();
  expect(exchange(player, tickets(1), [])).toMatchObject({ result: 1 });
  // The egg comes before the ticket on purpose: if the spent piece had been dropped, the egg would
  // take the id that became free.
  exchange(player, free, [amountOf(EMagicFid.eFid_Gd_Egg, 1), tickets(1)]);
  expect(idOf(TICKET)).toBe(id);
  expect(idOf(EMagicFid.eFid_Gd_Egg)).not.toBe(id);
});
