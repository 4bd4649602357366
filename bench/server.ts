/*
 * Measures a server in this process, first with 1000 idle players and then with 100 playing tables
 * among many accounts, matches and rooms. The crowds run in forked processes, so their memory is
 * not counted and their work does not hold up the server's thread. The idle part comes first,
 * before the large stock of data fills the heap. `register` and `slowest` also serve the benchmark
 * of a match.
 */
import { fork, type Serializable } from "node:child_process";
import { once } from "node:events";
import { mkdtemp, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { setFlagsFromString } from "node:v8";

import { runInNewContext } from "node:vm";
import { create } from "@bufbuild/protobuf";
import type { Accounts } from "../server/accounts/Accounts";
import type { Login } from "../server/DealPlayer";
import { planOf } from "../server/matches/building";
import { pick } from "../server/random";
import { rule } from "../server/rooms/rooms.fixture";
import { startServer } from "../server/start";
import { TestClient } from "../server/TestClient";
import { EUserInfoReqType } from "../src/wire/accounts";
import { EInstMatchReqType } from "../src/wire/matches";
import {
  ReqCreateMatchSchema,
  ReqGDBuddyRoomActionSchema,
  ReqInstMatchDataSchema,
  ReqUserInfoSchema,
  RespUserInfoSchema,
  RspGDBuddyRoomInfoSchema,
  RspGDZVMatchListSchema,
  SysTimeSchema,
} from "../src/wire/messages";
import { EInviteRoomAction } from "../src/wire/rooms";
import type { Report } from "./report";

const PLAYERS = 1000;
const HEARTBEAT = 20_000;
const HOUR = 60 * 60 * 1000;

const ACCOUNTS = 50_000;
const MATCHES = 10_000;
const ROOMS = 1000;
const TABLES = 100;
/** A room without an upper bound, and more gold than bad luck can take. */
const ZONE = 104;
const GOLD = 1e12;

const ANSWERS = 1000;

type Server = Awaited<ReturnType<typeof startServer>>;

/** Ours, those of players, and the player's own. */
const LISTS = [
  EInstMatchReqType.eMatchList,
  EInstMatchReqType.eSBMatchList,
  EInstMatchReqType.eMySBMatchList,
];

// The flag is set while Node already runs, so `gc` appears only in contexts made afterwards. That
// is why it is fetched from a new one.
setFlagsFromString("--expose-gc");
const collectGarbage: () => void = runInNewContext("gc");

/** What the server holds on to, in MB. */
function memory() {
  // Without this, garbage not yet collected would count as held.
  collectGarbage();
  const { heapUsed, external } = process.memoryUsage();
  return (heapUsed + external) / 1e6;
}

export default async function server(report: Report) {
  await idle(report);
  await busy(report);
}

/** What a thousand players cost who stand in the hall and do nothing. */
async function idle(report: Report) {
  const server = await startServer();
  // Taken before anyone connects, so that the server's own share can be subtracted.
  const empty = memory();

  const crowd = fork("bench/crowd/players.ts", [server.address]);
  const tell = async (word: Serializable) => {
    crowd.send(word);
    await once(crowd, "message");
  };
  const beat = async () => {
    await tell("beat");
    server.clock.skip(HEARTBEAT);
  };
  await tell(register(server.accounts, PLAYERS));
  // 15 beats for five minutes, so that what is built up at the start belongs to the players and
  // not to the hour. The hour below takes 180.
  for (let time = 0; time < 5 * 60_000; time += HEARTBEAT) await beat();
  const full = memory();
  report(`memory for ${PLAYERS} idle players`, full - empty, "MB", 50);

  for (let time = 0; time < HOUR; time += HEARTBEAT) await beat();
  // The heap may also have shrunk, which counts as nothing added.
  report("and what an hour adds", Math.max(0, memory() - full), "MB", 2);

  // Connected only now, so that this client, which lives in the server's process, stays out of the
  // memory figures.
  const client = await new TestClient(server).open();
  await client.shakeHands();
  const time = await slowest(() => client.ask(SysTimeSchema, {}, SysTimeSchema));
  report("answer among them, 99th percentile", time, "ms", 10);

  crowd.kill();
  await server.close();
}

/** How long players wait for an answer while many others play, and many more have accounts, matches and rooms. */
async function busy(report: Report) {
  const dataFolder = await mkdtemp(join(tmpdir(), "guandan-"));
  const server = await startServer({ dataFolder });
  const logins = register(server.accounts, ACCOUNTS);
  build(server, logins);

  const crowd = fork("bench/crowd/tables.ts", [server.address, String(ZONE)]);
  crowd.send(logins.slice(0, TABLES));
  // Comes once the games of all 100 players have started; measuring earlier would find a quieter
  // server.
  await once(crowd, "message");

  // Takes on the id and password of the last account, the one that looks on in the last room, so
  // that the question about its room finds one.
  const client = Object.assign(await new TestClient(server).open(), logins.at(-1));
  await client.shakeHands();
  await client.logIn();
  const answers = {
    [`one of ${ACCOUNTS} players`]: () => {
      const { userId } = logins[Math.floor(Math.random() * ACCOUNTS)]!;
      const request = { reqType: EUserInfoReqType.eGuandanUserInfo, userId };
      return client.ask(ReqUserInfoSchema, request, RespUserInfoSchema);
    },
    [`${MATCHES} matches`]: () =>
      client.ask(ReqInstMatchDataSchema, { type: pick(LISTS, Math.random) }, RspGDZVMatchListSchema),
    [`one of ${ROOMS} rooms`]: () =>
      client.ask(
        ReqGDBuddyRoomActionSchema,
        { reqType: EInviteRoomAction.eReqMyRoomInfo },
        RspGDBuddyRoomInfoSchema,
      ),
  };
  for (const [what, ask] of Object.entries(answers)) {
    // The pause of 10 ms gives the server time for its tables between two questions.
    const time = await slowest(ask, 10);
    report(`answer about ${what} while ${TABLES} tables play, 99th percentile`, time, "ms", 10);
  }

  crowd.kill();
  await server.close();
  await rm(dataFolder, { recursive: true });
}

/** The last player looks on in the last room. */
function build({ clock, matches, players, rooms, tables }: Server, logins: readonly Login[]) {
  const wish = create(ReqCreateMatchSchema, {
    matchName: "老街坊",
    signType: 1,
    maxPlayer: 8,
    round: 3,
    play: 2,
  });
  // With 50,000 accounts, owners are 48,000 to 48,999 and onlookers 49,000 to 49,999. The matches
  // belong to the first 10,000, so the groups do not overlap.
  const [onlookers, owners] = [logins.slice(-ROOMS), logins.slice(-2 * ROOMS, -ROOMS)];
  for (let i = 0; i < MATCHES; i++) {
    const { userId } = logins[i]!;
    // An hour ahead and 1 ms apart, so that none of them begins during the measurement.
    matches.open(planOf(wish, userId, 200_000 + i), clock.now() + HOUR + i);
  }
  for (const [i, { userId }] of owners.entries()) {
    const owner = players.get(userId)!;
    rooms.open(owner, rule);
    // The room must be open first, since its first house is what the onlooker joins.
    tables.audience.join(players.get(onlookers[i]!.userId)!, rooms.of(owner)!.houses[0]!);
  }
}

/** The 99th percentile of many answers, or another one, in milliseconds. */
export async function slowest(ask: () => Promise<unknown>, pause = 0, share = 0.99): Promise<number> {
  const times: number[] = [];
  for (let i = 0; i < ANSWERS; i++) {
    const start = performance.now();
    await ask();
    times.push(performance.now() - start);
    // Outside the timed part, so the pause does not lengthen the answers.
    if (pause) await new Promise((goOn) => setTimeout(goOn, pause));
  }
  // Of 1000 sorted times a share of 0.99 takes index 990, the tenth slowest; a share of 1 is held
  // at the last index, 999. The share must give a whole index, or nothing is found.
  return times.sort((a, b) => a - b)[Math.min(ANSWERS * share, ANSWERS - 1)]!;
}

/**
 * Makes the accounts directly on the server, without a connection, and keeps the passwords so that
 * clients can log in later.
 */
export function register(accounts: Accounts, count: number): Login[] {
  return Array.from({ length: count }, () => {
    const { account, password } = accounts.register({ gold: GOLD });
    return { userId: account.id, password };
  });
}
