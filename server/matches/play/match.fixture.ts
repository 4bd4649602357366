import { expect } from "vitest";
import { gold } from "../../goods/catalogue";
import type { startServer } from "../../start";
import type { Contest } from "../Contest";
import { offers } from "../content";
import type { Plan } from "../Plan";
import { tableOf } from "./Play";

type Server = Awaited<ReturnType<typeof startServer>>;

export const SECOND_MS = 1000;
const LONGEST_S = 3 * 60 * 60;
const awards = [{ first: 1, last: 100, prize: gold(1000) }];

/** A match that begins in a second with these players, and with robots. */
export function openFor(server: Server, ids: readonly number[], changes: Partial<Plan> = {}): Contest {
  const plan = { ...offers[0]!.plan, matchId: 900, least: 4, robots: 8, most: 64, awards, ...changes };
  const contest = server.matches.open(plan, server.clock.now() + SECOND_MS);
  for (let at = 0; at < ids.length; at += plan.signType) {
    const players = ids.slice(at, at + plan.signType);
    contest.entries.push({ players, payer: players[0]!, signed: server.clock.now() });
  }
  server.matches.changed(contest);
  return contest;
}

/** The same, and their table has played its first deal. At the others, one after the other, it comes so much later. */
export function playAhead(
  server: Server,
  ids: readonly number[],
  changes: Partial<Plan>,
  minutesLate: (at: number) => number,
) {
  const contest = openFor(server, ids, { rounds: 1, ...changes });
  passUntil(server, () => !!contest.play);
  const own = tableOf(contest.play!, ids[0]!)!;
  const others = contest.play!.tables.filter((table) => table !== own);
  for (const [at, table] of others.entries()) table.due! += 60 * SECOND_MS * minutesLate(at);
  passUntil(server, () => own.deals === 1);
  return { contest, own, others };
}

/** Nobody has to wait for what the clock brings. */
export function passUntil(server: Server, isSo: () => boolean) {
  for (let second = 0; second < LONGEST_S && !isSo(); second++) server.clock.skip(SECOND_MS);
  expect(isSo()).toBe(true);
}

export const playToTheEnd = (server: Server, contest: Contest) =>
  passUntil(server, () => contest.stage === "over");
