/*
 * Plays hundreds of rounds against a real server while calls throw at random, and checks that
 * nothing is lost by it. Eight wild players act in each round, after which the memory of the
 * server is compared with its store. Matches are opened along the way, lines are cut, and half-way
 * the server is restarted on the same folder. At the end the faults stop, the open deals are
 * played out, and the books, connections and starting times of matches are checked. One seeded
 * source of chance drives players and faults alike.
 */
import { setTimeout } from "node:timers/promises";
import { expect, vi } from "vitest";
import { EInstMatchReqType } from "../src/wire/matches";
import { HeartSchema, ReqInstMatchDataSchema } from "../src/wire/messages";
import { partsOf } from "./accounts/accountPart";
import { letCallsThrow } from "./faults.fixture";
import { offers } from "./matches/content";
import { pick, seeded } from "./random";
import { guestOf } from "./rooms/Room";
import { startServer } from "./start";
import { test } from "./store/folder.fixture";
import { openDealsIn } from "./table/OpenDeal";
import { WildPlayer } from "./WildPlayer";

/** In each of them everybody does something, and a second passes. */
const ROUNDS = Number(process.env.ROUNDS ?? 500);
const PLAYERS = 8;
/** One call in so many throws. */
const CALLS_A_FAULT = 100;

const SECOND_MS = 1000;
/** On a busy machine the last word takes its time to a player. */
const LONGEST_WAY_MS = 30 * SECOND_MS;
const HEARTBEAT_S = 20;
/** Whatever is played, it is over by then. */
const LONGEST_S = 60 * 60;
/** In the players' morning: when a day begins, what is kept for one is empty in memory before it is stored. */
const BEGINNING = Date.UTC(2027, 0, 2, 1);

const plan = { ...offers[0]!.plan, matchId: 900, least: 4, robots: 8, most: 64, rounds: 2 };
/**
 * With 500 rounds, matches open in rounds 1, 151, 301 and 451.
 */
const ROUNDS_A_MATCH = 150;
const SIGN_UP_MS = 30 * SECOND_MS;
/** What fails is tried again after a second, then after two, four and eight. */
const LATEST_MS = 20 * SECOND_MS;

test("whatever throws, deals end, matches begin on time, nobody is thrown out, and the books balance", {
  timeout: 60_000 + 200 * ROUNDS,
}, async ({ folder }) => {
  // The faults are meant to happen, so their reports are kept out of the test's output.
  vi.spyOn(console, "error").mockReturnValue();
  const { now } = Date;
  // The real clock is shifted, not frozen: time runs on as usual, but starts at BEGINNING.
  const ahead = BEGINNING - now();
  vi.spyOn(Date, "now").mockImplementation(() => now() + ahead);
  const random = seeded(Number(process.env.SEED ?? 1));
  const players = Array.from({ length: PLAYERS }, () => new WildPlayer(random));
  const matches: { id: number; begins: number }[] = [];
  let isFaulty = false;

  // Runs at the start and again after the restart. The folder stays the same, so the second server
  // has to go on from what the first one stored.
  const serve = async () => {
    const server = await startServer({ dataFolder: folder, hurries: true, testMode: true });
    // With isFaulty set, `random() * 100 < 1` holds for about one call in a hundred. While it is
    // unset, no number is drawn.
    letCallsThrow(server, () => isFaulty && random() * CALLS_A_FAULT < 1);
    for (const player of players) await player.join(server);
    return server;
  };
  let server = await serve();

  /** Whatever has failed has left nothing in memory, either. */
  const compareWithStored = () => {
    const { accounts, rooms, store } = server;
    const kept = players.map(({ client: { userId } }) => accounts.get(userId)!);
    // The round trip through JSON gives memory the form of plain data; it drops undefined fields,
    // for one, which would otherwise count as differences.
    const compare = (kind: string, key: string | number, inMemory: object) =>
      expect(JSON.parse(JSON.stringify(inMemory))).toEqual(store.records(kind).get(key));
    for (const account of kept) {
      const kind = `account ${account.id}`;
      compare(kind, "account", account);
      // What has only been looked at isn't stored.
      for (const [name, part] of partsOf(account)) {
        if (store.records(kind).get(name)) compare(kind, name, part);
      }
    }
    for (const contest of server.matches.all()) {
      compare("contests", contest.id, contest);
      for (const { players } of contest.entries)
        expect(server.matches.concerning(players)).toContain(contest);
    }
    // Has one place for each player, in the order of `players`, and undefined for those without a
    // room. The comparison below relies on that order.
    const open = players.map((player) => rooms.of(player.in(server))?.room);
    for (const room of open) {
      if (!room) continue;
      compare("rooms", room.no, room);
      // Two views of who sits in a room must agree: the room found for each player, and the guests
      // that the room itself lists. If the first and third player share it, both lists read true,
      // false, true and then false.
      expect(open.map((own) => own === room)).toEqual(
        players.map(({ client }) => !!guestOf(room, client.userId)),
      );
    }
  };

  /** Time stands still, so that nothing happens of which nobody hears. */
  const compareBooks = async () => {
    // The clock is not started again here. The callers either close this server next or have
    // finished the test's play.
    server.clock.stop();
    const options = { timeout: LONGEST_WAY_MS };
    for (const player of players) await vi.waitFor(() => player.compareBooks(server), options);
  };

  const openMatch = () => {
    // Leaves 30 seconds for signing up, which is at most 30 rounds of one second each.
    const begins = server.clock.now() + SIGN_UP_MS;
    // The contest's own id is kept to find it at the end, as all of them share the matchId 900
    // under which players sign up.
    matches.push({ id: server.matches.open(plan, begins).id, begins });
    const signUp = { type: EInstMatchReqType.eSignUp, matchId: plan.matchId };
    for (const { client } of players) client.send(ReqInstMatchDataSchema, signUp);
  };

  for (let round = 1; round <= ROUNDS; round++) {
    isFaulty = true;
    for (const player of players) player.act(server, players);
    if (round % ROUNDS_A_MATCH === 1) openMatch();
    // A short wait in real time lets messages on their way be handled before the server's clock
    // jumps.
    await setTimeout(2);
    server.clock.skip(SECOND_MS);
    compareWithStored();

    if (round % 10 === 0) {
      const player = pick(players, random);
      player.cutOff();
      // The player stays away for less than 20 seconds of server time, so for less than one
      // heartbeat.
      server.clock.skip(random() * HEARTBEAT_S * SECOND_MS);
      await player.comeBack(server);
    }
    if (round === Math.floor(ROUNDS / 2)) {
      // The books are compared with the faults off, and the lines are cut before the server
      // closes. The next round switches the faults on again.
      isFaulty = false;
      await compareBooks();
      for (const player of players) player.cutOff();
      await server.close();
      server = await serve();
    }
  }

  isFaulty = false;
  // Asks the store on each call, because the loop below has to see deals disappear as the clock
  // advances.
  const openDeals = () => openDealsIn(server.store).all();
  // Makes at most 3600 / 20 = 180 steps and stops as soon as no deal is open. If the limit is
  // reached first, the check after the loop fails.
  for (let seconds = 0; seconds < LONGEST_S && openDeals().length; seconds += HEARTBEAT_S) {
    // Each skip is as long as a heartbeat, so everybody sends one before it.
    for (const { client } of players) client.send(HeartSchema, {});
    await setTimeout(2);
    server.clock.skip(HEARTBEAT_S * SECOND_MS);
  }
  expect(openDeals()).toEqual([]);
  await compareBooks();
  // More than 4 of the 8 players must have had a deal, or the run would have shown too little.
  expect(players.filter(({ deals }) => deals > 0).length).toBeGreaterThan(PLAYERS / 2);
  expect(players.filter(({ isThrownOut }) => isThrownOut)).toEqual([]);

  const delays = matches.flatMap(({ id, begins }) => {
    const { play } = server.matches.get(id) ?? {};
    // A match that never came to be played has no delay; the empty list makes flatMap leave it
    // out.
    return play ? play.begins - begins : [];
  });
  // Without this check a run in which no match was played would pass, as `Math.max()` of nothing
  // is -Infinity.
  expect(delays.length).toBeGreaterThan(0);
  // Four failures in a row cost 1 + 2 + 4 + 8 = 15 seconds, which still is within the 20 allowed.
  expect(Math.max(...delays)).toBeLessThan(LATEST_MS);
  await server.close();
});
