/*
 * Measures how long a small request takes while 5000 connected players wait for the last tables of
 * a match, and again while their next match begins. The server runs in this process, on a clock
 * that can be skipped forward; the players run in a forked one. The first match is opened and its
 * tables are rewritten before the players connect, so that its last tables end just when the
 * measuring starts.
 */
import { fork, type Serializable } from "node:child_process";
import { once } from "node:events";
import { mkdtemp, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import type { Login } from "../server/DealPlayer";
import { offers } from "../server/matches/content";
import { startServer } from "../server/start";
import { TestClient } from "../server/TestClient";
import { SysTimeSchema } from "../src/wire/messages";
import type { Report } from "./report";
import { register, slowest } from "./server";

type Server = Awaited<ReturnType<typeof startServer>>;

const PLAYERS = 5000;
/** Of robots, which are done one after another. */
const OPEN_TABLES = 200;
const EVERY_MS = 100;

/** The players have so long to come. */
const COMING_MS = 10 * 60_000;
const HEARTBEAT_MS = 60_000;

/** How long an answer takes while thousands wait for the last tables of their match, and hear of each that ends. */
export default async function match(report: Report) {
  const dataFolder = await mkdtemp(join(tmpdir(), "guandan-"));
  const server = await startServer({ dataFolder });
  const { clock } = server;
  const logins = register(server.accounts, PLAYERS);
  const ends = clock.elapsed() + COMING_MS;
  const contest = playUntil(ends, server, logins);

  const crowd = fork("bench/crowd/players.ts", [server.address]);
  // The answer arrives in a later turn of the event loop, so listening after the send does not
  // miss it.
  const tell = async (word: Serializable) => {
    crowd.send(word);
    await once(crowd, "message");
  };
  await tell(logins);
  while (clock.elapsed() < ends) {
    // Never more than a minute at once, so that the players send a heartbeat in between, and never
    // beyond the end.
    clock.skip(Math.min(ends - clock.elapsed(), HEARTBEAT_MS));
    await tell("beat");
  }

  const client = await new TestClient(server).open();
  await client.shakeHands();
  // A share of 1 picks the very slowest. 1000 answers with pauses of 10 ms take at least 10
  // seconds, while the 200 open tables end over about 20.
  const answer = () => slowest(() => client.ask(SysTimeSchema, {}, SysTimeSchema), EVERY_MS / 10, 1);
  report(
    `slowest answer while ${PLAYERS} wait for the last tables of their match`,
    await answer(),
    "ms",
    250,
  );
  while (server.matches.get(contest.id)?.stage === "plays") await clock.wait(EVERY_MS);

  openFor(logins, server, 0, 1000);
  report("and while their next one begins", await answer(), "ms", 250);

  crowd.kill();
  await server.close();
  await rm(dataFolder, { recursive: true });
}

/** A match whose players have all played, while robots still do. */
function playUntil(ends: number, server: Server, logins: readonly Login[]) {
  const contest = openFor(logins, server, 4 * OPEN_TABLES, 1);
  // Passes the start, 1 ms after opening, so that the contest has its play below.
  server.clock.skip(1000);
  const play = contest.play!;
  play.tables = play.tables.map((_, no) => {
    // 5000 players fill tables 0 to 1249, which count as done. Table 1250 is due at `ends`, and
    // table 1449 is due 19.9 seconds later.
    const late = no - PLAYERS / 4;
    const sides = [
      [0, 3],
      [1, 2],
    ].map((side) => side.map((at) => 4 * no + at));
    const stands = late < 0 ? { deals: 1 } : { deals: 0, due: ends + late * EVERY_MS };
    return { sides, scores: [], ...stands };
  });
  return contest;
}

function openFor(logins: readonly Login[], { clock, matches }: Server, robots: number, wait: number) {
  const plan = { ...offers[0]!.plan, most: PLAYERS + robots, robots, rounds: 1 };
  const contest = matches.open(plan, clock.now() + wait);
  for (const { userId } of logins) contest.entries.push({ players: [userId], payer: userId, signed: 0 });
  // The entries were pushed straight into the contest, so the matches are told once, after the
  // last of them.
  matches.changed(contest);
  return contest;
}
