/*
 * Plays the daily tasks through on a running server, from a client's requests to the gold and
 * diamonds on the account. The helpers states and claim speak over the wire as a client does,
 * while the tests reach into the server to set up an account, move its clock or read what has
 * arrived. Steps within a test build on each other, since attendance and taken rewards stay until
 * the day changes.
 */
import { describe, expect } from "vitest";
import { EActivityReqType, EActivityType, ETaskType } from "../../src/wire/activities";
import { ELobbyReqType } from "../../src/wire/hall";
import {
  GuandanGameStartMsgSchema,
  HeartSchema,
  type NetMsg,
  ReqActivityInfoSchema,
  ReqLobbyMsgSchema,
  RspActivityDetailSchema,
} from "../../src/wire/messages";
import { DealPlayer } from "../DealPlayer";
import { calendar } from "../days";
import { dealsToday } from "../players/dealsToday";
import type { TestClient } from "../TestClient";
import { test as base } from "../testServer";
import { tasks } from "./content";

const test = base.extend("options", { hurries: true, seed: 5 });

const { eDetail, eTaskAward, eTaskAwardAfterVideo } = EActivityReqType;
/**
 * Finds the first task of a type, so it would not do for the two login tasks, which share one.
 */
const idOf = (type: number) => tasks.find((task) => task.type === type)!.id;

async function states(client: TestClient) {
  const { taskInfo } = await client.ask(
    ReqActivityInfoSchema,
    { reqType: eDetail, activityType: EActivityType.eActivityType_MRBL },
    RspActivityDetailSchema,
  );
  return Object.fromEntries(
    taskInfo.map(({ activityTaskID, progress, status }) => [activityTaskID, { progress, status }]),
  );
}

/**
 * An awardUserId of 0 names no sharer, so a claim after a video is then for the player himself.
 */
const claim = async (client: TestClient, taskId: number, reqType: number = eTaskAward, awardUserId = 0) =>
  (await client.resultOf(ReqActivityInfoSchema, { reqType, taskId, awardUserId })).result === 0;

test("deals that are played to their end count, and bring the reward once", { timeout: 60_000 }, async ({
  server,
  join,
  comeBack,
}) => {
  const joined = await join();
  const { userId, password } = joined;
  const { account } = server.players.get(userId)!;
  account.gold = 10_000_000;
  const played = { played: 0, first: 0 };
  const player = new DealPlayer({ userId, password }, 104, ({ gameGuandanMsgBody }: NetMsg) => {
    const own = gameGuandanMsgBody?.gameOver?.players.find((player) => player.userId === userId);
    if (!own) return;
    played.played += 1;
    played.first += Number(own.ranking === 1);
    // The third deal fills the target of the play task.
    if (played.played === 3) player.cutOff();
  });
  await player.play(server.address);

  const client = await comeBack(joined);
  const [PLAY, FIRST] = [idOf(ETaskType.eTaskType_Play_Count), idOf(ETaskType.eTaskType_Rank1_Count)];
  const now = await states(client);
  // How often he comes first depends on the deals, so it is counted along; progress ends at the
  // target, so three first places would still show 2.
  expect([now[PLAY], now[FIRST]!.progress]).toEqual([{ progress: 3, status: 1 }, Math.min(2, played.first)]);
  // Read after the deals, which move the gold too, so that the difference below is the reward
  // alone: 2000 for two claims.
  const { gold } = account;
  expect([await claim(client, PLAY), await claim(client, PLAY), account.gold - gold]).toEqual([
    true,
    false,
    2000,
  ]);
  expect((await states(client))[PLAY]).toEqual({ progress: 3, status: 2 });
});

test("who misses the times of a task can make up for them by a video, and tomorrow all begins anew", async ({
  server,
  join,
  comeBack,
}) => {
  let client = await join();
  const today = server.clock.now();
  const leave = async () => {
    client.close();
    // The server notices the closed line a little later, and the clock must not skip hours while
    // it still takes him for connected.
    await expect.poll(() => server.players.get(client.userId)!.isOnline).toBe(false);
  };
  // Days count from the one on which the test began. Day 1 is tomorrow, so its hours lie ahead
  // whatever the time is at the start.
  const waitUntil = (day: number, hours: number) =>
    server.clock.skip(calendar.timeOn(today, `${hours}`, day) - server.clock.now());
  const goTo = async (day: number, hours: number) => {
    await leave();
    waitUntil(day, hours);
    client = await comeBack(client);
  };
  const [NOON, EVENING] = tasks.filter(({ startTime }) => startTime).map(({ id }) => id) as [number, number];

  await goTo(1, 11);
  expect([(await states(client))[NOON], await claim(client, NOON)]).toEqual([
    { progress: 0, status: 0 },
    false,
  ]);
  // Before noon there is nothing to make up for: makeUp wants the end of the window, 14:00, to be
  // over.
  expect(await claim(client, NOON, eTaskAwardAfterVideo)).toBe(false);
  await goTo(1, 13);
  expect((await states(client))[NOON]!.status).toBe(1);
  expect(await claim(client, NOON)).toBe(true);
  await goTo(1, 23);
  // This login at 23 is later than the evening's end at 22:00, so attend enters nothing and only
  // the video helps, once.
  expect(await states(client)).toMatchObject({ [NOON]: { status: 2 }, [EVENING]: { status: 0 } });
  expect([
    await claim(client, EVENING),
    await claim(client, EVENING, eTaskAwardAfterVideo),
    await claim(client, EVENING, eTaskAwardAfterVideo),
  ]).toEqual([false, true, false]);
  await goTo(2, 1);
  expect(await states(client)).toMatchObject({ [NOON]: { status: 0 }, [EVENING]: { status: 0 } });

  // Who leaves the table at noon, without another look at the hall, was there all the same.
  await goTo(2, 11);
  // He stays connected from 11 until 13, past the start at 12:00. The login at 15 comes after the
  // end at 14:00 and could not earn the task, so his attendance has to be entered before that
  // login replaces the one at 11.
  waitUntil(2, 13);
  await goTo(2, 15);
  expect(await states(client)).toMatchObject({ [NOON]: { status: 1 }, [EVENING]: { status: 0 } });
});

test("a friend who comes by a shared link does the sharer's task, who can't do it himself", async ({
  server,
  join,
}) => {
  const SHARE = idOf(ETaskType.eTaskType_Text);
  const [sharer, friend] = [await join(), await join()];
  expect(await claim(sharer, SHARE, eTaskAwardAfterVideo, sharer.userId)).toBe(false);
  const { diamonds } = server.players.get(sharer.userId)!.account;
  // The friend hears the answer, but the sharer is paid and has the task marked as taken, so a
  // second visit is refused.
  expect([
    await claim(friend, SHARE, eTaskAwardAfterVideo, sharer.userId),
    await claim(friend, SHARE, eTaskAwardAfterVideo, sharer.userId),
  ]).toEqual([true, false]);
  expect(server.players.get(sharer.userId)!.account.diamonds).toBe(diamonds + 5);
});

describe("at the table", () => {
  test.override({ options: { hurries: true, seed: 5, greets: true } });

  test("a player hears what his deals count for, when he has come further", async ({ server, join }) => {
    const client = await join();
    const player = server.players.get(client.userId)!;
    const hearAfter = async (played: number) => {
      player.account.played = played;
      // Both counts matter: tellTask is silent while the account has no deals at all, and the
      // progress of a task comes from the deals of today.
      Object.assign(dealsToday.of(player), { played });
      client.received.length = 0;
      const wish = { reqType: ELobbyReqType.eMatchingGame, zoneAdaptID: 101 };
      await client.ask(ReqLobbyMsgSchema, wish, GuandanGameStartMsgSchema);
      // The answer to this heartbeat comes behind what the server sent before it, so a word about
      // a task has arrived by then.
      await client.ask(HeartSchema, {}, HeartSchema);
      const { table } = server.tables.find(player)!;
      // Frees the player from his table, so that the next call can ask for a new game.
      table.stop();
      server.tables.leave(table);
      const told = client.received.flatMap(({ message }) => message.userMsgBody?.rspGamePlayTaskInfo ?? []);
      return told.map(({ taskName, progress }) => `${taskName} ${progress}`);
    };
    expect(await hearAfter(0)).toEqual([]);
    expect(await hearAfter(1)).toEqual(["打3局金币场 1"]);
    // Same task and same progress as the last time he was told, so nothing is sent.
    expect(await hearAfter(1)).toEqual([]);
    // With 3 deals the play task is no longer open, and the next open one that counts deals is
    // about wins, of which he has 0.
    expect(await hearAfter(3)).toEqual(["赢3局金币场 0"]);
  });
});
