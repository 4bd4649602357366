/*
 * Checks that the server stays whole when something fails halfway: in a request, a payment, a
 * timer, a match or the end of a connection. Faults come in two ways. `fail` lets chosen calls
 * inside a transaction throw a limited number of times, while mocked prototype methods throw until
 * they are restored. The tests then look at accounts, messages and stages to see that work was
 * undone, tried again or called off. Two tests near the end need no fault: they cover gold spent
 * during a search, and a deal broken off.
 */
import { expect, vi } from "vitest";
import { EBonusReqType } from "../src/wire/bonuses";
import { ELobbyReqType } from "../src/wire/hall";
import { EMagicFid } from "../src/wire/items";
import {
  GameZoneMandateMsgSchema,
  GeneralMsgSchema,
  GuandanGameOverMsgSchema,
  GuandanGameStartMsgSchema,
  GuandanNoticeSchema,
  HeartSchema,
  ReqChargeOrderSchema,
  ReqGoodPlayMsgSchema,
  ReqLobbyMsgSchema,
  ReqOtherBonusSchema,
  RespChargeOrderInfoSchema,
  RspCasualPlayLogMsgSchema,
} from "../src/wire/messages";
import { EGoodPlayReqType, EMandateType, ENoticeType } from "../src/wire/table";
import { uses } from "./bag/uses";
import { letCallsThrow } from "./faults.fixture";
import { Games } from "./games/Games";
import { amountOf, free } from "./goods/catalogue";
import { exchange } from "./goods/exchange";
import { heldOf } from "./goods/holdings";
import type { Contest } from "./matches/Contest";
import { offers } from "./matches/content";
import { payAt } from "./shop/payAt.fixture";
import { usedFor } from "./table/Sitter";
import { test as base } from "./testServer";
import { GoldHouse } from "./zones/GoldHouse";

const SECOND_MS = 1000;

/**
 * Silences console.error in every test here and records its calls, so that a test can check that a
 * fault was reported.
 */
const test = base
  .extend("options", { hurries: true, seed: 1 })
  /** Lets a call in the middle of something throw, the next one or one after it, and so many from then on. */
  .extend("fail", ({ server }, { onCleanup }) => {
    let [wait, count] = [0, 0];
    // `count` falls only once `wait` has run out. After fail(1) the first call passes, the second
    // throws and later ones pass; after fail(0, 2) the first two throw. Calls outside a
    // transaction don't get here and aren't counted.
    letCallsThrow(server, () => --wait < 0 && --count >= 0);
    const fail = (call: number, times = 1) => {
      [wait, count] = [call, times];
    };
    // Disarms whatever fault a test has left unused.
    onCleanup(() => fail(0, 0));
    return fail;
  })
  .extend("complaint", { auto: true }, () => vi.spyOn(console, "error").mockReturnValue());

test("a request that fails anywhere has changed nothing, and is told as failed", async ({
  server,
  join,
  fail,
}) => {
  const client = await join();
  const { account } = server.players.get(client.userId)!;
  // A deep copy, because the account is changed in place and would otherwise be compared with
  // itself.
  const before = structuredClone(account);
  const refusals = [];
  // Moves the fault one call further each time. If the request makes three such calls, rounds 0 to
  // 2 are refused and round 3 gets through, which ends the loop.
  for (let call = 0; ; call++) {
    fail(call);
    client.send(ReqOtherBonusSchema, { reqType: EBonusReqType.eTurnWheel });
    const { message } = await client.nextFrame();
    if (!message.systemMsgBody?.generalMsg) break;
    refusals.push(message.systemMsgBody.generalMsg.reason);
    expect(account).toEqual(before);
  }
  // More than one refusal shows that the request was hit at several places, also after some of its
  // work was done.
  expect(refusals.length).toBeGreaterThan(1);
  expect(new Set(refusals)).toEqual(new Set(["服务器开小差了，请稍后再试"]));
});

test("a payment that goes wrong is told again, and brings its goods once", async ({ server, join, fail }) => {
  const client = await join();
  const { account } = server.players.get(client.userId)!;
  const { diamonds } = account;
  const offer = { menuId: 10_002, uuid: "a" };
  const bill = await client.ask(ReqChargeOrderSchema, offer, RespChargeOrderInfoSchema);
  // The first call of the payment passes and the second throws, so there is something to undo.
  fail(1);
  expect(await payAt(server.address, bill)).toBe("");
  expect(account.diamonds).toBe(diamonds);
  // The same bill again. The 90 diamonds below are counted from before both attempts, so goods
  // brought twice would show.
  expect(await payAt(server.address, bill)).toBe("1");
  expect(account.diamonds).toBe(diamonds + 90);
});

test("a deal goes on though each of its timers fails at first", async ({ server, join, fail, complaint }) => {
  const client = await join();
  const player = server.players.get(client.userId)!;
  const search = { reqType: ELobbyReqType.eMatchingGame, zoneAdaptID: 101 };
  const { playId } = await client.ask(ReqLobbyMsgSchema, search, GuandanGameStartMsgSchema);
  client.send(GuandanNoticeSchema, { playId, type: ENoticeType.eReady });
  // The answer to this heartbeat shows that the server has dealt with the message before it, so
  // the clock may move on.
  await client.ask(HeartSchema, {}, HeartSchema);
  const { table } = server.tables.find(player)!;
  for (let second = 0; !table.isOver; second++) {
    // Arms a fault in every other second, at changing depth: 1, 3, 0, 2 and 4 calls are let
    // through in turn. The seconds between leave room for another attempt.
    if (second % 2) fail(second % 5);
    server.clock.skip(SECOND_MS);
  }
  await client.next(GuandanGameOverMsgSchema);
  // Exactly one, though steps of the deal were repeated: a failed attempt must not count.
  expect(player.account.played).toBe(1);
  expect(complaint).toHaveBeenCalled();
});

test("a deal that the server can't end is called off: its player is told so, and free", async ({
  server,
  join,
}) => {
  // This fails at each attempt, unlike the faults above, so trying again can't help and the server
  // has to give the deal up.
  vi.spyOn(GoldHouse.prototype, "payOut").mockImplementation(() => {
    throw new Error("A mistake that stays");
  });
  const client = await join();
  const player = server.players.get(client.userId)!;
  const { gold } = player.account;
  const search = { reqType: ELobbyReqType.eMatchingGame, zoneAdaptID: 101 };
  await client.ask(ReqLobbyMsgSchema, search, GuandanGameStartMsgSchema);
  while (server.tables.find(player)) {
    // Keeps the connection alive while minutes are skipped, until the server has let go of the
    // table.
    client.send(HeartSchema, {});
    await client.next(HeartSchema);
    server.clock.skip(60 * SECOND_MS);
  }
  expect(await client.next(GeneralMsgSchema)).toMatchObject({ reasonType: search.reqType, result: 1 });
  expect(player.account).toMatchObject({ gold, played: 0 });
  // A new game can start only if nothing still ties the player to the lost one.
  await client.ask(ReqLobbyMsgSchema, search, GuandanGameStartMsgSchema);
});

test("a deal is over, and everybody has what it has brought, whatever goes wrong with its record", async ({
  server,
  join,
  complaint,
}) => {
  const keep = vi.spyOn(Games.prototype, "keep").mockImplementation(() => {
    throw new Error("A mistake");
  });
  const client = await join();
  const { account } = server.players.get(client.userId)!;
  const search = { reqType: ELobbyReqType.eMatchingGame, zoneAdaptID: 101 };
  const { playId } = await client.ask(ReqLobbyMsgSchema, search, GuandanGameStartMsgSchema);
  client.send(GuandanNoticeSchema, { playId, type: ENoticeType.eReady });
  // From here on the client sends no move, and the deal still has to reach its end.
  client.send(GameZoneMandateMsgSchema, { playId, type: EMandateType.eOn });
  await client.next(GuandanGameOverMsgSchema);
  // The failed record is reported once and doesn't hold up the result.
  expect([account.played, complaint.mock.calls.length]).toEqual([1, 1]);

  // Once keeping works again, the record turns up within a second: it was put aside and tried
  // again, not dropped.
  keep.mockRestore();
  server.clock.skip(SECOND_MS);
  const logs = { reqType: EGoodPlayReqType.eGameZonePlayLogs };
  const { playLogs } = await client.ask(ReqGoodPlayMsgSchema, logs, RspCasualPlayLogMsgSchema);
  expect(playLogs.map((log) => log.playId)).toEqual([playId]);
});

test("who spends his gold while a table is looked for gets none, and what is given to him all the same", async ({
  server,
  join,
}) => {
  const client = await join();
  const player = server.players.get(client.userId)!;
  // Called directly, so that the gold can be taken away after the search has begun and before the
  // clock moves.
  server.search.match(player, server.search.houseOf(101)!, "any table");
  player.account.gold = 0;
  server.clock.skip(SECOND_MS);
  expect(await client.next(GeneralMsgSchema)).toMatchObject({ result: 2 });
  expect([player.account.gold, server.tables.find(player)]).toEqual([0, undefined]);
  // Even a debt must not stop a gift: the price is free, so there is nothing he would have to
  // afford.
  player.account.gold = -500;
  expect(exchange(player, free, [amountOf(EMagicFid.eFid_Diamond, 5)])).toBeUndefined();
});

test("a deal that is called off brings back what was used in it", async ({ server, join }) => {
  const client = await join();
  const player = server.players.get(client.userId)!;
  const cards = Object.values(usedFor);
  exchange(
    player,
    free,
    cards.map((card) => amountOf(card, 1)),
  );
  const held = () => cards.map((card) => heldOf(player.account, card));
  // Taken after the gift and before the game, so it includes the one card of each kind that is
  // about to be used.
  const before = held();
  const search = { reqType: ELobbyReqType.eMatchingGame, zoneAdaptID: 101 };
  await client.ask(ReqLobbyMsgSchema, search, GuandanGameStartMsgSchema);
  const { table } = server.tables.find(player)!;
  for (const card of cards) {
    expect(uses.get(card)!(player, { id: 0, item: card, count: 1 }, `${table.playId}`, server)).toBe(true);
  }
  // Without this, the last check would also pass if no card had been used up at all.
  expect(held()).not.toEqual(before);
  table.breakOff();
  expect(held()).toEqual(before);
});

test("what goes wrong with one match lets the others begin, and it begins soon itself", async ({
  server,
  connect,
  fail,
  complaint,
}) => {
  const { clock, matches } = server;
  const contests: Contest[] = [];
  for (let i = 0; i < 3; i++) {
    const { userId } = await (await connect()).register();
    const plan = { ...offers[0]!.plan, matchId: 900 + i, least: 4 };
    const contest = matches.open(plan, clock.now() + 10 * SECOND_MS);
    // Signs the player up without a request; the contest is then passed to `changed`, as its
    // entries were altered from outside.
    contest.entries.push({ players: [userId], payer: userId, signed: clock.now() });
    matches.changed(contest);
    contests.push(contest);
  }
  // Stops just short of the start, so that the fault isn't used up by anything earlier.
  clock.skip(9.9 * SECOND_MS);
  // Two calls in a row throw once the matches are due. The ten seconds that follow reach well past
  // the start and give time to try again.
  fail(0, 2);
  clock.skip(10 * SECOND_MS);
  expect(complaint).toHaveBeenCalled();
  expect(contests.map(({ stage }) => stage)).toEqual(["plays", "plays", "plays"]);
});

test("a line whose end goes wrong is lost all the same, and nobody else's", async ({
  server,
  join,
  fail,
  complaint,
}) => {
  const [client, neighbour] = [await join(), await join()];
  const player = server.players.get(client.userId)!;
  // Hits the first call that the server makes in a transaction when the line closes.
  fail(0);
  client.close();
  // The server notices the closed line in its own time, so the test waits for the complaint before
  // it goes on.
  await expect.poll(() => complaint.mock.calls.length).toBeGreaterThan(0);
  await neighbour.ask(HeartSchema, {}, HeartSchema);
  server.clock.skip(300 * SECOND_MS);
  expect(player.channel).toBeUndefined();
});
