import { expect } from "vitest";
import { EInstMatchReqType } from "../../../src/wire/matches";
import {
  GuandanGameStartMsgSchema,
  GuandanPlayCardSchema,
  ReqInstMatchDataSchema,
} from "../../../src/wire/messages";
import { test as base } from "../../testServer";
import { offers } from "../content";
import { isTableOver } from "./Play";

const { eWatchTable, eLeaveWatchTable } = EInstMatchReqType;

/** Robots take their time, so that there is something to see. */
const test = base.extend("options", { seed: 1 });

const SECOND_MS = 1000;
const MOST_SECONDS = 1200;

test("who waits for others watches their deal from where it stands", async ({ server, join, connect }) => {
  const { clock, matches } = server;
  let client = await join();
  const plan = { ...offers[0]!.plan, matchId: 900, least: 4, robots: 8, most: 64, rounds: 2, deals: 1 };
  const contest = matches.open(plan, clock.now() + SECOND_MS);
  contest.entries.push({ players: [client.userId], payer: client.userId, signed: clock.now() });
  matches.changed(contest);
  const watch = (type: EInstMatchReqType, tableId: number) => {
    client.send(ReqInstMatchDataSchema, { type, instMatchId: contest.id, Param1: String(tableId) });
  };

  clock.skip(10 * SECOND_MS);
  const { playId } = await client.next(GuandanGameStartMsgSchema);
  watch(eWatchTable, 2);
  await expect(client.next(GuandanGameStartMsgSchema)).rejects.toThrow("暂时不能观战");
  const { tables } = contest.play!;
  const own = server.tables.lastOf(server.players.get(client.userId)!)!;
  const [other] = tables.filter((_, no) => no !== own.house.name.contest!.table);
  other!.due = clock.now() + MOST_SECONDS * SECOND_MS;
  for (let second = 0; second < MOST_SECONDS && !own.isOver; second++) clock.skip(SECOND_MS);
  expect([own.isOver, isTableOver(other!, plan.deals)]).toEqual([true, false]);

  // Who says nothing for so long is taken for gone.
  const { userId, password } = client;
  client = Object.assign(await connect(), { userId, password });
  await client.logIn();
  other!.due = clock.now() + 60 * SECOND_MS;
  watch(eWatchTable, tables.indexOf(other!) + 1);
  const start = await client.next(GuandanGameStartMsgSchema);
  expect(start).toMatchObject({ type: 1, gdMatchId: 900 });
  expect(start.playId).not.toBe(playId);
  const left = start.players.map(({ cards }) => cards.length);
  expect([Math.min(...left) > 0, Math.max(...left) < 27]).toEqual([true, true]);
  client.received.length = 0;
  clock.skip(10 * SECOND_MS);
  expect((await client.next(GuandanPlayCardSchema)).playId).toBe(start.playId);

  watch(eLeaveWatchTable, 2);
  await expect.poll(() => own.house.spectatorsOf!(own)).toEqual([]);
});
