/*
 * Puts a player into a short match with robots, holds one robot table back in its deal, and checks
 * what he may watch there and what he is sent meanwhile. The fixture waitFor brings the match to
 * that state and hands over the client, the contest and the slow table. A test then sets the due
 * time of the slow table and moves the server's clock, so that the deal ends at a moment the test
 * has chosen.
 */
import { expect } from "vitest";
import { DECK } from "../../../src/rules";
import { EInstMatchReqType } from "../../../src/wire/matches";
import {
  GuandanGameStartMsgSchema,
  GuandanPlayCardSchema,
  ReqInstMatchDataSchema,
} from "../../../src/wire/messages";
import type { TestClient } from "../../TestClient";
import { openDealsIn } from "../../table/OpenDeal";
import { test as base } from "../../testServer";
import type { Contest } from "../Contest";
import type { Plan } from "../Plan";
import { openFor, passUntil, SECOND_MS } from "./match.fixture";
import { hasPlayers } from "./Play";

const { eWatchTable, eLeaveWatchTable } = EInstMatchReqType;

const AN_HOUR_MS = 60 * 60 * SECOND_MS;

/** Robots take their time, so that there is something to see. */
const test = base
  .extend("options", { seed: 1 })
  /** Somebody has played his first deal, and so have robots, but for one table that won't be done for an hour. */
  .extend("waitFor", ({ server, join, comeBack }) => async (changes: Partial<Plan>) => {
    const client = await join();
    const contest = openFor(server, [client.userId], { rounds: 2, deals: 1, ...changes });
    passUntil(server, () => !!contest.play);
    const { tables } = contest.play!;
    const slow = tables.findLast((table) => !hasPlayers(contest.play!, table))!;
    // Just this one table is put off, so the wait below ends with 0 deals at the slow table and at
    // least 1 at each other.
    slow.due! += AN_HOUR_MS;
    passUntil(server, () => tables.every((table) => table === slow || table.deals > 0));
    return { client: await comeBack(client), contest, slow };
  });

/**
 * Tables are counted from 0 here and from 1 in the request: index 2 is asked for as "3", and the
 * handler takes the 1 off again.
 */
const ask = (client: TestClient, contest: Contest, type: EInstMatchReqType, table: number) =>
  client.resultOf(ReqInstMatchDataSchema, { type, instMatchId: contest.id, Param1: `${table + 1}` });

/**
 * Waits for the start of a game instead of a result, since the handler returns no outcome when it
 * lets somebody watch.
 */
const watch = async (client: TestClient, { id: instMatchId }: Contest, table: number) => {
  client.send(ReqInstMatchDataSchema, { type: eWatchTable, instMatchId, Param1: `${table + 1}` });
  return client.next(GuandanGameStartMsgSchema);
};

test("who waits for others watches their deal from where it stands, and nobody waits longer for it", async ({
  server,
  waitFor,
}) => {
  const { client, contest, slow } = await waitFor({});
  const { clock, players, tables } = server;
  const no = contest.play!.tables.indexOf(slow);
  slow.due = clock.elapsed() + 30 * SECOND_MS;
  const start = await watch(client, contest, no);
  expect(start).toMatchObject({ type: 1, gdMatchId: 900 });
  const left = start.players.reduce((sum, { cards }) => sum + cards.length, 0);
  expect([left > 0, left < DECK.length]).toEqual([true, true]);
  // Drops what has come so far, so that the play read next belongs to the ten seconds that follow.
  client.received.length = 0;
  clock.skip(10 * SECOND_MS);
  expect((await client.next(GuandanPlayCardSchema)).playId).toBe(start.playId);

  expect(await ask(client, contest, eLeaveWatchTable, no)).toMatchObject({ result: 0 });
  expect(tables.audience.show(players.get(client.userId)!)).toBe(false);
  // 10 and 20 seconds make the 30 that the deal had left, so it ends on time although somebody has
  // watched.
  clock.skip(20 * SECOND_MS);
  expect(slow.deals).toBe(1);
});

test("who comes in the last moment of a deal still sees its last play", async ({ server, waitFor }) => {
  const { client, contest, slow } = await waitFor({});
  slow.due = server.clock.elapsed() + 0.1 * SECOND_MS;
  const { players } = await watch(client, contest, contest.play!.tables.indexOf(slow));
  expect(players.filter(({ cards }) => cards.length).length).toBeGreaterThan(1);
  server.clock.skip(4 * SECOND_MS);
  expect([slow.deals, openDealsIn(server.store).all()]).toEqual([1, []]);
});

test("nobody can watch while he plays, nor a table whose next deal hasn't begun", async ({
  server,
  join,
  waitFor,
}) => {
  const { client, contest, slow } = await waitFor({ deals: 2, dealsTogether: true });
  const { tables } = contest.play!;
  const no = tables.findIndex((table) => table !== slow && !hasPlayers(contest.play!, table));
  expect(await ask(client, contest, eWatchTable, no)).toMatchObject({
    result: 1,
    reason: "该桌的下一局还没有开始，请稍后再来观战",
  });
  // The slow table still has 0 deals and the others 1: with dealsTogether they haven't gone on
  // without it.
  expect(tables.map(({ deals }) => deals)).toEqual(tables.map((table) => Number(table !== slow)));
  const player = await join();
  const second = openFor(server, [player.userId], { matchId: 901 });
  passUntil(server, () => !!server.tables.find(server.players.get(player.userId)!));
  // He sits at a table of his own by now, and that is refused before the number of the other table
  // matters.
  expect(await ask(player, second, eWatchTable, 1)).toMatchObject({ result: 1, reason: "暂时不能观战" });
});

test("who goes on watching robots sees their next deal from its beginning", async ({ server, waitFor }) => {
  const { client, contest, slow } = await waitFor({ deals: 2 });
  const no = contest.play!.tables.indexOf(slow);
  slow.due = server.clock.elapsed() + 10 * SECOND_MS;
  const first = await watch(client, contest, no);
  server.clock.skip(10 * SECOND_MS);
  expect(slow.deals).toBe(1);
  // UNTIL.nextDeal leaves 12 seconds between two deals, so after 13 the second has begun.
  server.clock.skip(13 * SECOND_MS);
  const second = await client.next(GuandanGameStartMsgSchema);
  // A deal joined midway came with type 1 in the first test; one that is seen from its beginning
  // has 0.
  expect([second.playId > first.playId, second.type]).toEqual([true, 0]);
});
