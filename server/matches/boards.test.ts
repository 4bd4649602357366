/*
 * Checks the boards against a running test server: how points add up over days, how rankings are
 * cut and ordered, and when prizes are mailed. Most matches here are never played; `matchOf` makes
 * a finished contest with given scores, which is entered straight into the boards. Rankings are
 * then read either through a client's request or from the boards directly.
 */
import { expect } from "vitest";
import { EInstMatchReqType, EMatchRankType, EMatchType } from "../../src/wire/matches";
import { ReqInstMatchDataSchema, RspDjsTopInfoSchema, RspDjsTopScoreSchema } from "../../src/wire/messages";
import { calendar, DAY_MS, dateOf } from "../days";
import { lettersOf } from "../players/mailBox";
import type { TestClient } from "../TestClient";
import { test } from "../testServer";
import type { Contest } from "./Contest";
import { robotsAt } from "./Contest";
import { offers } from "./content";
import { newPlay } from "./play/Play";

const { eDjsTopInfo, eDjsTopScore } = EInstMatchReqType;
/**
 * The day before is 2027-01-01, so both days lie in the same month.
 */
const NOW = calendar.parse("2027-01-02 12:00")!;

/** One in which the player has won so many points, and as many robots as there are others. */
function matchOf(player: number, points: number, others: readonly number[], ended: number): Contest {
  const { plan } = offers[0]!;
  // The end time doubles as the id, so contests entered in one test need different end times to be
  // told apart.
  const contest: Contest = {
    id: ended,
    plan,
    stage: "over",
    opened: 0,
    entries: [],
    teams: [],
    watched: [],
    ended,
  };
  const robots = others.map((_, place) => robotsAt(contest, place));
  contest.play = newPlay([{ players: [player] }], robots, ended);
  // Scores are dealt out by position, which relies on the player's team coming before the robots
  // among the contenders. With 4 and [6, 2] the player gets 4, the robots 6 and 2.
  for (const [index, contender] of contest.play.contenders.entries()) {
    contender.score = { points: [points, ...others][index]!, levels: 1, against: 0 };
  }
  return contest;
}

async function rankingOf(client: TestClient, topId: number, first: number, last: number, startNo = 1) {
  const Param1 = JSON.stringify({ topId, beginDate: dateOf(first), endDate: dateOf(last) });
  const request = { type: eDjsTopScore, startNo, count: 10, Param1 };
  return client.ask(ReqInstMatchDataSchema, request, RspDjsTopScoreSchema);
}

test("what players win in their matches adds up on the boards of the day, the week and the month", async ({
  server,
  join,
}) => {
  const client = await join();
  const { userId } = client;
  const { boards } = server.matches;
  boards.enter(matchOf(userId, 4, [6, 2], NOW - DAY_MS));
  boards.enter(matchOf(userId, 4, [6, 2], NOW));

  const ask = { type: eDjsTopInfo, Param1: `${EMatchType.eInstMatch}` };
  const { instMatchTopInfo } = await client.ask(ReqInstMatchDataSchema, ask, RspDjsTopInfoSchema);
  const { eDay, eWeek, eMonth } = EMatchRankType;
  expect(instMatchTopInfo.map(({ topType }) => topType)).toEqual([eDay, eWeek, eMonth]);

  const { topId } = instMatchTopInfo[0]!;
  const yesterday = await rankingOf(client, topId, NOW - DAY_MS, NOW - DAY_MS);
  // Just the first of the two matches falls on this day, so the points are those of one match.
  expect(yesterday.userTopInfo.map(({ dScore }) => dScore)).toEqual([6, 4, 2]);
  expect(yesterday.myTopInfo).toMatchObject({ userId, rank: 2, dScore: 4, upLevel: 1 });
  // Two matches at 4 points make 8. After the first pass a third is entered, and the same query
  // must then give 12, so a ranking that was asked for before may not be answered from an outdated
  // result.
  for (const dScore of [8, 12]) {
    const both = await rankingOf(client, topId, NOW - DAY_MS, NOW);
    expect(both.myTopInfo).toMatchObject({ dScore });
    if (dScore === 8) boards.enter(matchOf(userId, 4, Array(120).fill(6), NOW + 1));
  }
  // The 120 robots of the third match put more than 101 on this day's board, and still a page from
  // 101 on is empty, because the list is cut at the last rank before it is paged.
  expect((await rankingOf(client, topId, NOW, NOW, 101)).userTopInfo).toEqual([]);
});

test("the best of a day find their prizes in the mail when it is over, once", async ({ server, join }) => {
  const { userId } = await join();
  const { clock, matches, players } = server;
  const prizes = () => lettersOf(players.get(userId)!).filter(({ subject }) => subject === "排行榜奖励");
  matches.boards.enter(matchOf(userId, 4, [6], calendar.dayStart(clock.now())));
  // One second before midnight the day isn't over, so no prize may have come yet.
  clock.skip(calendar.dayStart(clock.now(), 1) - clock.now() - 1000);
  expect(prizes()).toEqual([]);
  // The first minute leads past midnight and the others follow to show that the same day isn't
  // paid twice.
  for (let minutes = 0; minutes < 3; minutes++) clock.skip(60_000);
  // Other boards may end on the same day, depending on the date, so just the letter of the day's
  // board is counted. The player is second behind the robot with 6 points.
  expect(prizes().filter(({ content }) => content.includes("日榜"))).toMatchObject([
    { goods: [{ count: 10_000 }] },
  ]);
});

test("a player stands before robots that have won as much", async ({ server, join }) => {
  const { userId } = await join();
  const { boards } = server.matches;
  boards.enter(matchOf(userId, 4, [6, 4, 4], NOW));
  const ranking = boards.ranking(offers[0]!.plan.type, dateOf(NOW), dateOf(NOW));
  // Three have 4 points, so the order among them has to come from something other than the score.
  expect(ranking.map(({ score }) => score.points)).toEqual([6, 4, 4, 4]);
  expect(ranking.find(({ id }) => id === userId)?.rank).toBe(2);
});

test("a query that is none is refused", async ({ join }) => {
  const client = await join();
  // The first can't be parsed, the second parses to no object, and the third has a date that
  // doesn't fit the pattern.
  for (const Param1 of ["", "null", '{"topId":41,"beginDate":7}']) {
    expect(await client.resultOf(ReqInstMatchDataSchema, { type: eDjsTopScore, Param1 })).toMatchObject({
      result: 1,
    });
  }
});
