/*
 * Checks the offers themselves, and then what happens to a match between sign-up and its start or
 * cancellation, against a running server. Most tests put entries or times straight into a contest,
 * report that with `matches.changed`, and skip the server's clock forward instead of waiting. What
 * players learn is read from the messages that their clients receive.
 */
import { expect, vi } from "vitest";
import { EMagicFid } from "../../src/wire/items";
import { EInstMatchReqType, EMatchNoticeType, EMatchScoreType, EMatchSignType } from "../../src/wire/matches";
import {
  ReqInstMatchDataSchema,
  RspGDMatchCountDownSchema,
  RspGDMatchNoticeSchema,
  RspInstMatchDetailSchema,
} from "../../src/wire/messages";
import { calendar, DAY_MS } from "../days";
import { heldOf } from "../goods/holdings";
import { startServer } from "../start";
import { test as withFolder } from "../store/folder.fixture";
import { test } from "../testServer";
import { offers } from "./content";
import { openFor, SECOND_MS } from "./play/match.fixture";
import { nextBeginning } from "./timetable";

const MINUTE_MS = 60_000;
const HOUR_MS = 60 * MINUTE_MS;
/**
 * The tests lean on what these offers say: 101 begins when it is full, and 201 begins at 20:00,
 * costs two tickets and has five prizes.
 */
const [QUICK_MATCH, EVENING_MATCH] = [101, 201];

test("at every hour there is a match to wait for, one within minutes, one in the evening and one for teams", () => {
  const hot = offers.filter(({ isHot }) => isHot);
  // Tries 24 starting points an hour apart, so the result doesn't hang on the time of day at which
  // the test runs.
  for (let now = Date.now(), end = now + DAY_MS; now < end; now += HOUR_MS) {
    const begins = hot.map((offer) => nextBeginning(offer.begins, now));
    // A quarter of an hour, its end included, so a match every 15 minutes always qualifies. The
    // check for `time` passes over matches without a set beginning.
    const soon = begins.map((time) => time && time > now && time <= now + HOUR_MS / 4);
    // `undefined` stands for a match that begins when it is full.
    expect(begins).toContain(undefined);
    expect(soon).toContain(true);
    expect(
      begins.some((time) => time && calendar.format(time, "HH:mm") === "20:00" && time - now <= DAY_MS),
    ).toBe(true);
    // `soon` keeps the order of `hot`, so the index ties both conditions to the same match.
    expect(hot.some(({ plan }, index) => soon[index] && plan.signType === EMatchSignType.eTeam)).toBe(true);
  }
});

test("the rule of a match explains the points that its ranking shows", () => {
  const { eBaseScore } = EMatchScoreType;
  // Looks for the very words that `courseOf` writes, and collects the offers that fail, so that a
  // failure shows which they are.
  const unexplained = offers.filter(({ plan: { rule, scoreType } }) => {
    return !rule.includes(scoreType === eBaseScore ? "按积分排名" : "按场分排名");
  });
  expect(unexplained).toEqual([]);
});

test("a match for which too few have signed up gives back what its players have paid", async ({
  server,
  join,
}) => {
  const client = await join();
  const { account } = server.players.get(client.userId)!;
  const contest = server.matches.find(EVENING_MATCH)!;
  // Signs up without taking any tickets, so the refund shows as a plain gain over `before`.
  contest.entries.push({ players: [account.id], payer: account.id, signed: server.clock.now() });
  // Without robots a single entry can't reach the 8 players that this plan needs. The plan is
  // replaced by a copy, which leaves the former object as it was.
  contest.plan = { ...contest.plan, robots: 0 };
  contest.begins = server.clock.now() + 10_000;
  server.matches.changed(contest);

  const before = heldOf(account, EMagicFid.eFid_Gd_Ticket);
  server.clock.skip(10_000);
  expect(await client.next(RspGDMatchNoticeSchema)).toMatchObject({
    type: EMatchNoticeType.eIM_QuitSignUp_NotEnough,
    matchId: EVENING_MATCH,
  });
  expect(heldOf(account, EMagicFid.eFid_Gd_Ticket)).toBe(before + contest.plan.tickets);
  const request = { type: EInstMatchReqType.eMatchInfoDetail, matchId: EVENING_MATCH };
  const { awards, matchInfo } = await client.ask(ReqInstMatchDataSchema, request, RspInstMatchDetailSchema);
  // The prizes are diamonds three times, then gold twice. Only the first diamonds are explained,
  // and gold never is.
  expect(awards.map(({ awardDesc }) => !!awardDesc)).toEqual([true, false, false, false, false]);
  // The lookup by match id now yields the following contest, which has no entry of this player and
  // begins at the regular hour again.
  expect(matchInfo).toMatchObject({ mySign: 0, beginTime: nextBeginning({ hour: 20 }, server.clock.now()) });
});

test("a match that begins when it is full waits for another player when one of its players still plays elsewhere", async ({
  server,
  join,
}) => {
  const clients = [await join(), await join()];
  const [busy, free] = clients.map(({ userId }) => userId);
  // Keeps the first player at a table elsewhere; the skip after it lets that match start.
  const running = openFor(server, [busy!]);
  server.clock.skip(2 * SECOND_MS);
  const quick = server.matches.find(QUICK_MATCH)!;
  for (const { userId } of clients) {
    quick.entries.push({ players: [userId], payer: userId, signed: server.clock.elapsed() });
  }
  server.matches.changed(quick);
  // Goes on until the busy player's entry has been dropped, which happens when the match tries to
  // begin.
  while (quick.entries.length > 1) server.clock.skip(SECOND_MS);
  expect([running.stage, quick.entries[0]!.players]).toEqual(["plays", [free]]);
  server.clock.skip(5 * SECOND_MS);
  expect(quick.stage).toBe("plays");
  // Once the old contest plays, a new one gathers under the same match id.
  expect(server.matches.find(QUICK_MATCH)).not.toBe(quick);
});

test("who still plays is left out of the next match, though its time comes while the server looks", async ({
  server: { clock },
  server,
  join,
}) => {
  const { userId } = await join();
  const running = openFor(server, [userId]);
  clock.skip(2 * SECOND_MS);
  // The server's first look at the time falls 1, 2 or 3 ms before the beginning, so the moment
  // passes between different looks each time.
  for (const early of [1, 2, 3]) {
    const next = openFor(server, [userId], { matchId: 900 + early });
    let now = next.begins! - early;
    // Each look moves the time on by 1 ms: with `early` at 2 the looks see two before, one before,
    // then the beginning itself.
    const looks = vi.spyOn(clock, "now").mockImplementation(() => now++);
    clock.skip(2 * SECOND_MS);
    looks.mockRestore();
    expect([running.stage, next.entries]).toEqual(["plays", []]);
  }
});

test("who was away when his match was called off hears of it when he is back in the hall, until he has", async ({
  server,
  join,
  comeBack,
}) => {
  const client = await join();
  const contest = openFor(server, [client.userId], { name: "晚场", robots: 0, tickets: 2 });
  client.close();
  // The server has to have noticed the closed connection first, or the player wouldn't count as
  // away.
  await expect.poll(() => server.players.get(client.userId)!.channel?.isConnected).toBeFalsy();
  server.clock.skip(10 * MINUTE_MS);
  expect(server.matches.get(contest.id)).toBeUndefined();

  const again = await comeBack(client);
  const type = EInstMatchReqType.eMatchNews;
  // Without `Param1` the request asks for all notices not yet confirmed.
  const hear = () => again.ask(ReqInstMatchDataSchema, { type }, RspGDMatchNoticeSchema);
  const { content, newsNo } = await hear();
  // The same number twice: being sent a notice doesn't yet count as having heard it.
  expect([content, (await hear()).newsNo]).toEqual(["比赛“晚场”报名人数不足，已取消，门票已退还", newsNo]);
  again.send(ReqInstMatchDataSchema, { type, Param1: `${newsNo}` });
  again.send(ReqInstMatchDataSchema, { type });
  // Silence can't be waited for, so a further request is: once its result is here, a notice sent
  // before it would have arrived too.
  await again.resultOf(ReqInstMatchDataSchema, { type: EInstMatchReqType.eLeaveWatchTable });
  expect(again.received).toEqual([]);
});

test("everybody is reminded of his match, though somebody signs up in that very moment", async ({
  server,
  join,
}) => {
  const client = await join();
  const { clock, matches } = server;
  // Stops both system clocks, so that only `skip` moves the server's time and the fractions below
  // stay exact.
  for (const time of [Date, performance]) vi.spyOn(time, "now").mockReturnValue(time.now());
  clock.skip(0.7);
  const contest = openFor(server, [client.userId]);
  contest.begins = clock.now() + 2 * MINUTE_MS;
  matches.changed(contest);
  // Stops half a millisecond short of the reminder, which is due one minute before the beginning;
  // the change that follows must not lose it.
  clock.skip(MINUTE_MS - 0.5);
  matches.changed(contest);
  clock.skip(SECOND_MS);
  expect(await client.next(RspGDMatchCountDownSchema)).toMatchObject({ matchId: 900, seconds: 60 });
});

withFolder("a sign-up outlives the server", async ({ folder }) => {
  let server = await startServer({ dataFolder: folder });
  const entry = { players: [1], payer: 1, signed: server.clock.now() };
  const contest = server.matches.find(EVENING_MATCH)!;
  contest.entries.push(entry);
  server.matches.changed(contest);
  // The first server has to be done with the folder before the second one reads it.
  await server.close();

  server = await startServer({ dataFolder: folder });
  // Compares the whole contest, so its id and times have to survive as well as the entry.
  expect(server.matches.find(EVENING_MATCH)).toEqual(contest);
  await server.close();
});
