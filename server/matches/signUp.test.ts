/*
 * Signs players and teams up for matches over real connections, and checks who is let in, what it
 * costs him and what he and others hear of it. Most tests send requests through ask or
 * noticeAfter. To get to a rare state quickly, they also write into entries, teams, begins or an
 * account on the server, and call matches.changed where the server has to take note of it. Time
 * passes by skipping the server's clock, while the closing of a connection is polled for, since it
 * arrives in real time.
 */
import { expect, vi } from "vitest";
import { EAdAwardType, EBonusReqType } from "../../src/wire/bonuses";
import { EMagicFid } from "../../src/wire/items";
import { EMatchNoticeType, EInstMatchReqType as Req } from "../../src/wire/matches";
import {
  ReqCreateMatchSchema,
  ReqInstMatchDataSchema,
  ReqOtherBonusSchema,
  RspGDMatchNoticeSchema,
  RspGDZVSignTeamListSchema,
  RspGDZVTeamInfoSchema,
  RspInstMatchDetailSchema,
  RspInstMatchSignCountSchema,
  RspInstMatchSignPlayerListSchema,
} from "../../src/wire/messages";
import { emptyFolder } from "../../test/folder";
import { amountOf, free } from "../goods/catalogue";
import { exchange } from "../goods/exchange";
import { heldOf } from "../goods/holdings";
import type { TestClient } from "../TestClient";
import { robotOf } from "../table/robots/robotOf";
import { test } from "../testServer";
import { type Contest, robotsAt } from "./Contest";
import { offers } from "./content";
import { openFor, SECOND_MS } from "./play/match.fixture";

/**
 * The ids of the matches on offer that these tests use, so they have to agree with the content
 * that offers is made of.
 */
const [QUICK, FREE, VIDEO, FOR_TICKETS, TEAMS, TEAMS_FOR_TICKETS] = [101, 102, 103, 201, 301, 302];
const TICKET = EMagicFid.eFid_Gd_Ticket;

/**
 * For requests that end in a result, as refusals do. A sign-up that succeeds is told by a notice
 * instead, for which there is noticeAfter.
 */
const ask = (client: TestClient, type: Req, matchId: number, more = {}) =>
  client.resultOf(ReqInstMatchDataSchema, { type, matchId, ...more });
const noticeAfter = (client: TestClient, type: Req, matchId: number, more = {}) =>
  client.ask(ReqInstMatchDataSchema, { type, matchId, ...more }, RspGDMatchNoticeSchema);
const { eIM_NewSignUp, eIM_QuitSignUp } = EMatchNoticeType;

/** Why a player can't sign up, as he hears it before he pays. */
async function whyNotYet(client: TestClient, matchId: number) {
  const detail = { type: Req.eMatchInfoDetail, matchId };
  // The text is empty when nothing stands in the way.
  return (await client.ask(ReqInstMatchDataSchema, detail, RspInstMatchDetailSchema)).whyNotYet;
}

test("a match with dear prizes is for those who have really played, and not for those of one place", async ({
  server,
  join,
}) => {
  const newcomer = await join();
  // With tickets in hand, the refusal below can't be for want of them.
  exchange(server.players.get(newcomer.userId)!, free, [amountOf(TICKET, 2)]);
  const reason = "在两天里各打完一局金币场，即可报名每晚冠军赛";
  expect(await ask(newcomer, Req.eSignUp, FOR_TICKETS)).toMatchObject({ result: 1, reason });
  expect(await whyNotYet(newcomer, FOR_TICKETS)).toBe(reason);

  // Set directly on the account, as no deal is played here. It is enough to lift the refusal.
  server.accounts.get(newcomer.userId)!.played = 1;
  expect(await whyNotYet(newcomer, FOR_TICKETS)).toBe("");
  const { entries, plan } = server.matches.find(FOR_TICKETS)!;
  const { neighbourhood: from } = server.players.get(newcomer.userId)!;
  // Fills half of the places with entries from the player's own neighbourhood. Were there 64
  // places, the ids would run from 1 to 32.
  for (let id = 1; id <= plan.most / 2; id++) entries.push({ players: [id], payer: id, signed: 0, from });
  expect((await ask(newcomer, Req.eSignUp, FOR_TICKETS)).reason).toContain("留给别处的牌友");
  // One entry fewer and he gets in, which puts the limit at exactly half of the places.
  entries.pop();
  await noticeAfter(newcomer, Req.eSignUp, FOR_TICKETS);
});

test("the pool of the prize matches, shown as money, is what their prizes cost in the store", async ({
  join,
}) => {
  const client = await join();
  const pool = await client.resultOf(ReqOtherBonusSchema, { reqType: EBonusReqType.eTicketPrizePool });
  const [diamonds, gold] = [800, 1_000_000];
  // 800 diamonds at 10 for a yuan are 80, and 1,000,000 gold at 10,000 for a yuan is 100, so the
  // reason has to read "180".
  expect(pool).toMatchObject({ result: 0, reason: String(diamonds / 10 + gold / 10_000) });
});

test("tickets are taken once, and come back with the sign-up", async ({ server, join }) => {
  const client = await join();
  const player = server.players.get(client.userId)!;
  player.account.played = 1;
  // A function, because the amount is read again after each step.
  const held = () => heldOf(player.account, TICKET);
  const { tickets } = server.matches.find(FOR_TICKETS)!.plan;
  expect(await ask(client, Req.eSignUp, FOR_TICKETS)).toMatchObject({ result: 1, reason: "比赛门票不足" });

  // One ticket more than the price, so that the remainder tells how often it was taken. At a price
  // of 2 he holds 3, then 1 after signing up, and 3 again after quitting.
  exchange(player, free, [amountOf(TICKET, tickets + 1)]);
  const told = await noticeAfter(client, Req.eSignUp, FOR_TICKETS);
  expect(told).toMatchObject({ type: eIM_NewSignUp, actUserId: client.userId, matchId: FOR_TICKETS });
  // The second try is refused before anything is taken, as the one ticket left over shows.
  expect(await ask(client, Req.eSignUp, FOR_TICKETS)).toMatchObject({ result: 1, reason: "您已经报名了" });
  expect(held()).toBe(1);
  const back = await noticeAfter(client, Req.eQuitSignUp, FOR_TICKETS);
  // Both notices carry the number of those signed up, and quitting lowers it by one.
  expect([back.type, Number(back.content)]).toEqual([eIM_QuitSignUp, Number(told.content) - 1]);
  expect(held()).toBe(tickets + 1);
  expect(await ask(client, Req.eQuitSignUp, FOR_TICKETS)).toMatchObject({
    result: 1,
    reason: "您还没有报名",
  });
});

test("a video is watched once for a match, whose number of players is limited", async ({ server, join }) => {
  const client = await join();
  expect(await ask(client, Req.eSignUp, VIDEO)).toMatchObject({ result: 1, reason: "请先观看视频" });
  // The match for which the video counts travels in transmit, as text.
  const claim = {
    reqType: EBonusReqType.eVideoAdAward,
    param1: EAdAwardType.eSignupMatch,
    transmit: `${VIDEO}`,
  };
  expect(await client.resultOf(ReqOtherBonusSchema, claim)).toMatchObject({ result: 0 });
  await noticeAfter(client, Req.eSignUp, VIDEO);
  // He quits again so that the next try is a new sign-up, for which he watches no second video.
  await noticeAfter(client, Req.eQuitSignUp, VIDEO);

  const { entries, plan } = server.matches.find(VIDEO)!;
  // The entries are written straight into the contest until no place is left.
  for (let id = 1; id <= plan.most; id++) entries.push({ players: [id], payer: id, signed: 0 });
  // He hears that the match is full and not that he should watch a video, so the one he has
  // watched still counts after quitting.
  expect(await ask(client, Req.eSignUp, VIDEO)).toMatchObject({ result: 1, reason: "报名人数已满" });
});

test("who still plays when the match begins for which he has watched a video needs none for the next", async ({
  server: { clock, matches },
  server,
  join,
}) => {
  const client = await join();
  const claim = {
    reqType: EBonusReqType.eVideoAdAward,
    param1: EAdAwardType.eSignupMatch,
    transmit: `${VIDEO}`,
  };
  await client.resultOf(ReqOtherBonusSchema, claim);
  await noticeAfter(client, Req.eSignUp, VIDEO);
  // A second match that is already under way keeps him busy when the one with the video begins.
  const running = openFor(server, [client.userId]);
  clock.skip(2 * SECOND_MS);
  const contest = matches.find(VIDEO)!;
  // Brings the beginning close. The call of matches.changed after it lets the server act on the
  // new time, and the skip then passes it.
  contest.begins = clock.now() + SECOND_MS;
  matches.changed(contest);
  clock.skip(2 * SECOND_MS);
  // The match has begun without him: his entry is gone, and the same matchId leads to another
  // contest by now.
  expect([running.stage, contest.entries, matches.find(VIDEO) === contest]).toEqual(["plays", [], false]);
  // The answer to this harmless request comes after whatever was sent before it, so the list can
  // be emptied without old messages arriving later.
  await client.resultOf(ReqInstMatchDataSchema, { type: Req.eLeaveWatchTable });
  client.received.length = 0;
  const detail = { type: Req.eMatchInfoDetail, matchId: VIDEO };
  const next = await client.ask(ReqInstMatchDataSchema, detail, RspInstMatchDetailSchema);
  // In the next match the video still counts for him, but he isn't signed up for it.
  expect(next).toMatchObject({ adWatch: 1, matchInfo: { mySign: 0 } });
});

test("the password of a player's match opens it, and can't be found by trying", async ({ server, join }) => {
  const [builder, guest] = [await join(), await join()];
  const beginTime = server.clock.now() + 60 * 60_000;
  // The password begins with a zero on purpose, so that comparing it as a number would show.
  const wish = {
    matchName: "老街坊",
    pwd: "012345",
    beginTime,
    signType: 1,
    maxPlayer: 8,
    round: 1,
    play: 1,
  };
  const { matchInfo } = await builder.ask(ReqCreateMatchSchema, wish, RspInstMatchDetailSchema);
  const { matchId } = matchInfo!;
  // The builder gives no password for his own match.
  await noticeAfter(builder, Req.eSignUp, matchId);
  const wrong = { result: 1, reason: "密码错误，请重新输入" };
  // "12345" and "012345" are the same number, but the password is compared as text.
  expect(await ask(guest, Req.eSignUp, matchId, { Param1: "12345" })).toMatchObject(wrong);
  const told = await noticeAfter(guest, Req.eSignUp, matchId, { Param1: "012345" });
  expect([told.type, told.content]).toEqual([eIM_NewSignUp, "2"]);
  // He has to be out again, as the tries below are to fail for their password and not because he
  // is signed up.
  await noticeAfter(guest, Req.eQuitSignUp, matchId);

  // A free match needs no password: who gets into one may not try more of them.
  for (let guess = 1; guess < 5; guess++) {
    expect(await ask(guest, Req.eSignUp, matchId, { Param1: `${guess}` })).toMatchObject(wrong);
    await noticeAfter(guest, Req.eSignUp, FREE);
    await noticeAfter(guest, Req.eQuitSignUp, FREE);
  }
  // After four wrong guesses in the loop and one before it, the next is refused for coming too
  // often, and no longer for being wrong.
  expect(await ask(guest, Req.eSignUp, matchId, { Param1: "0" })).toMatchObject({
    result: 1,
    reason: "操作过于频繁，请稍后再试",
  });
});

test("two find each other by the number of a team, and sign up and off together", async ({
  server,
  join,
}) => {
  const [first, second] = [await join(), await join()];
  // Opening the team page is answered with the player's team, which has a number even before
  // anybody has joined.
  const enter = (client: TestClient) =>
    client.ask(ReqInstMatchDataSchema, { type: Req.eEnterTeamUI, matchId: TEAMS }, RspGDZVTeamInfoSchema);
  const { teamInfo } = await enter(first);
  await enter(second);
  // A team of one can't sign up, although it has a number.
  expect(await ask(first, Req.eSignUp, TEAMS)).toMatchObject({ reason: "请先和队友组成队伍" });
  const { teamNo } = teamInfo!;
  expect(await ask(second, Req.eJoinTeam, TEAMS, { teamNo: teamNo + 1 })).toMatchObject({ result: 1 });
  // Sent without waiting for an answer here, because the news goes to both partners and is read
  // from each in the loop.
  second.send(ReqInstMatchDataSchema, { type: Req.eJoinTeam, matchId: TEAMS, teamNo });
  for (const client of [first, second]) {
    const { teamInfo } = await client.next(RspGDZVTeamInfoSchema);
    // The one whose number was used stays first, and the one who joins becomes player2. Location 1
    // stands for both while they look at the team.
    expect(teamInfo).toMatchObject({
      teamNo,
      player1: { userId: first.userId, location: 1 },
      player2: { userId: second.userId, location: 1 },
    });
  }

  // Whoever follows the invitation once more is there already.
  const again = { type: Req.eJoinTeam, matchId: TEAMS, teamNo };
  expect((await second.ask(ReqInstMatchDataSchema, again, RspGDZVTeamInfoSchema)).teamInfo?.teamNo).toBe(
    teamNo,
  );
  // Joining again tells the first one as well. That message has to be taken out, or the next read
  // would find it instead of the news that the partner is gone.
  await first.next(RspGDZVTeamInfoSchema);

  second.close();
  const { teamInfo: cut } = await first.next(RspGDZVTeamInfoSchema);
  // The partner stays in the team when his connection is cut, and just his location falls to 0.
  expect([cut?.player1?.location, cut?.player2?.location]).toEqual([1, 0]);
  await second.resume();
  await second.next(RspGDZVTeamInfoSchema);

  await noticeAfter(second, Req.eSignUp, TEAMS);
  // One partner signs up for both: the other gets the changed detail without asking for it.
  expect((await first.next(RspInstMatchDetailSchema)).matchInfo?.mySign).toBe(1);
  const list = { type: Req.eSignTeamList, matchId: TEAMS, startNo: 1, count: 5 };
  const signed = await first.ask(ReqInstMatchDataSchema, list, RspGDZVSignTeamListSchema);
  expect(signed.teamInfo[0]).toMatchObject({ player1: { userId: first.userId } });
  // Leaving the team takes back its entry too, since a single player can't fill it.
  expect(await ask(first, Req.eLeaveTeam, TEAMS)).toMatchObject({ result: 0 });
  expect(server.matches.find(TEAMS)!.entries).toEqual([]);
  expect((await second.next(RspInstMatchDetailSchema)).matchInfo?.mySign).toBe(0);
  const { teamInfo: left } = await second.next(RspGDZVTeamInfoSchema);
  // The one who remains keeps a team and moves up to its first place, with nobody as player2.
  expect([left?.player1?.userId, left?.player2]).toEqual([second.userId, undefined]);
});

test("whose partner leaves the team while he is away reads it when he is back in the hall", async ({
  server: { clock, matches, players },
  join,
  comeBack,
}) => {
  const [first, second] = [await join(), await join()];
  const pair = [first.userId, second.userId];
  const contest = matches.find(TEAMS)!;
  // The pair is put together by hand, with nobody in here, as if neither looked at the team page.
  contest.teams.push({ no: 123_456, players: pair, here: [] });
  contest.entries.push({ players: pair, payer: first.userId, signed: clock.elapsed() });
  matches.changed(contest);
  second.close();
  // The server learns of the closed connection a little later. Without this wait the partner might
  // leave while the other still counts as online.
  await expect.poll(() => players.get(second.userId)!.isOnline).toBe(false);
  await ask(first, Req.eLeaveTeam, TEAMS);
  const again = await comeBack(second);
  // Asking for news without Param1 has the server tell again what the player hasn't confirmed yet.
  const news = await again.ask(ReqInstMatchDataSchema, { type: Req.eMatchNews }, RspGDMatchNoticeSchema);
  expect(news.content).toBe("队友离开了队伍，已取消“双人福利赛”的报名");
});

// One pair of strangers is enough for the match to begin, and without entries it is called off.
// The team that is still looking has to outlast both.
test.for([
  ["begins without him", [[1, 2]]],
  ["is called off", []],
] as const)(
  "who looks for a partner when a match %s is found by the same number in the next",
  async ([, entries], { server, join }) => {
    const [first, second] = [await join(), await join()];
    const enter = { type: Req.eEnterTeamUI, matchId: TEAMS };
    const { teamInfo } = await first.ask(ReqInstMatchDataSchema, enter, RspGDZVTeamInfoSchema);
    const { teamNo } = teamInfo!;
    const contest = server.matches.find(TEAMS)!;
    // Each pair is copied, because the cases are read-only and an entry needs a list that can
    // change.
    contest.entries.push(...entries.map(([...players]) => ({ players, payer: 1, signed: 0 })));
    contest.begins = server.clock.now() + 1000;
    server.matches.changed(contest);
    server.clock.skip(1100);
    // Makes sure that the old contest is gone, or joining below would prove nothing about the
    // next.
    expect(server.matches.find(TEAMS)).not.toBe(contest);
    second.send(ReqInstMatchDataSchema, { type: Req.eJoinTeam, matchId: TEAMS, teamNo });
    expect((await second.next(RspGDZVTeamInfoSchema)).teamInfo).toMatchObject({
      teamNo,
      player1: { userId: first.userId },
    });
  },
);

test("who looks for a new partner hears nothing more of the one with whom he has played", async ({
  server: { clock, matches, players },
  join,
}) => {
  const [first, second] = [await join(), await join()];
  const pair = [first.userId, second.userId];
  const contest = matches.find(TEAMS)!;
  contest.teams.push({ no: 123_456, players: pair, here: pair });
  contest.entries.push({ players: pair, payer: first.userId, signed: clock.elapsed() });
  contest.begins = clock.now() + SECOND_MS;
  matches.changed(contest);
  clock.skip(2 * SECOND_MS);
  const instMatchId = contest.id;
  first.send(ReqInstMatchDataSchema, { type: Req.eQuitMatch, matchId: TEAMS, instMatchId });
  // The request to quit was sent without waiting for an answer, so the end of the match is polled
  // for.
  await expect.poll(() => contest.stage).toBe("over");

  const enter = { type: Req.eEnterTeamUI, matchId: TEAMS };
  // He opens the team page again after the match, which is when his old partner must no longer
  // matter to him.
  await first.ask(ReqInstMatchDataSchema, enter, RspGDZVTeamInfoSchema);
  first.received.length = 0;
  second.close();
  await expect.poll(() => players.get(second.userId)!.isOnline).toBe(false);
  // Its result comes after anything the server had sent him about the closed connection, so an
  // empty list below means that there was no such message.
  await first.resultOf(ReqInstMatchDataSchema, { type: Req.eLeaveWatchTable });
  expect(first.received).toEqual([]);
});

test.for([
  ["is gone", (client: TestClient) => client.close()],
  [
    "looks at something else",
    (client: TestClient) => client.send(ReqInstMatchDataSchema, { type: Req.eLeaveTeamUI, matchId: TEAMS }),
  ],
] as const)(
  "who has invited a partner and %s is found for a while, and not for ever",
  async ([, leave], { server: { clock, matches }, join }) => {
    const client = await join();
    const enter = { type: Req.eEnterTeamUI, matchId: TEAMS };
    const { teamInfo } = await client.ask(ReqInstMatchDataSchema, enter, RspGDZVTeamInfoSchema);
    leave(client);
    // The double brackets stand for one team that still exists and has nobody looking at it.
    await expect.poll(() => matches.find(TEAMS)!.teams.map(({ here }) => here)).toEqual([[]]);
    const numbers = () => matches.find(TEAMS)!.teams.map(({ no }) => no);
    // After 50 minutes the team is still found, and after 110 it is gone, so its time runs out
    // somewhere between the two.
    clock.skip(50 * 60 * SECOND_MS);
    expect(numbers()).toEqual([teamInfo!.teamNo]);
    clock.skip(60 * 60 * SECOND_MS);
    expect(numbers()).toEqual([]);
  },
);

test("nobody signs up for two matches that he can't both play", async ({ server, join }) => {
  const client = await join();
  // Builds a match that begins so many minutes from now and returns its id. The clock isn't
  // skipped in this test, so the minutes of all four matches can be compared.
  const build = async (matchName: string, minutes: number, more: object = {}) => {
    const beginTime = server.clock.now() + minutes * 60_000;
    const wish = {
      matchName,
      pwd: "012345",
      beginTime,
      signType: 1,
      maxPlayer: 8,
      round: 2,
      play: 3,
      ...more,
    };
    const { matchInfo } = await client.ask(ReqCreateMatchSchema, wish, RspInstMatchDetailSchema);
    return matchInfo!.matchId;
  };
  // Two rounds with a rest of 10 minutes between them, beginning at minute 60, are what the other
  // matches are measured against.
  await noticeAfter(client, Req.eSignUp, await build("午场", 60, { roundRest: [10] }));
  const clash = { result: 1, reason: "与已报名的“午场”时间冲突" };
  // Beginning earlier doesn't help: a match from minute 55 isn't expected to be over by 60.
  expect(await ask(client, Req.eSignUp, await build("早场", 55))).toMatchObject(clash);
  // The first match takes up minute 75 but no longer minute 77, so the border is checked from both
  // sides within two minutes.
  expect(await ask(client, Req.eSignUp, await build("晚场", 75))).toMatchObject(clash);
  await noticeAfter(client, Req.eSignUp, await build("夜场", 77));
});

test("who has signed up elsewhere hears so before he watches the video for a match of the same time", async ({
  server,
  join,
}) => {
  const client = await join();
  const [free, video] = [FREE, VIDEO].map((matchId) => server.matches.find(matchId)!) as [Contest, Contest];
  // Both begin at the same moment, so being signed up for one rules out the other.
  video.begins = free.begins;
  await noticeAfter(client, Req.eSignUp, FREE);
  expect(await whyNotYet(client, VIDEO)).toBe("与已报名的“天天福利赛”时间冲突");
  await noticeAfter(client, Req.eQuitSignUp, FREE);
  // The reason is empty although he hasn't watched the video: the missing video isn't named here,
  // while a clash of times is.
  expect(await whyNotYet(client, VIDEO)).toBe("");
});

test("nor does anybody pay for a match that is full, or that doesn't take his partner", async ({
  server: { accounts, matches },
  join,
}) => {
  const [client, newcomer] = [await join(), await join()];
  const { entries, plan } = matches.find(VIDEO)!;
  for (let id = 1; id <= plan.most; id++) entries.push({ players: [id], payer: id, signed: 0 });
  expect(await whyNotYet(client, VIDEO)).toBe("报名人数已满");

  // The client himself meets the condition now and the newcomer doesn't, so the reason has to
  // speak of the partner.
  accounts.get(client.userId)!.played = 1;
  const players = [client.userId, newcomer.userId];
  matches.find(TEAMS_FOR_TICKETS)!.teams.push({ no: 123_456, players, here: players });
  expect(await whyNotYet(client, TEAMS_FOR_TICKETS)).toBe("队友在两天里各打完一局金币场，即可报名双人争霸赛");
});

test("who can't sign up because of his partner reads whose other match it is", async ({ server, join }) => {
  const [first, second] = [await join(), await join()];
  const [teams, other] = [TEAMS, FREE].map((matchId) => server.matches.find(matchId)!) as [Contest, Contest];
  const players = [first.userId, second.userId];
  teams.teams.push({ no: 123_456, players, here: players });
  other.begins = teams.begins;
  other.entries.push({ players: [second.userId], payer: second.userId, signed: 0 });
  // The entry was written by hand, and without this call the matches might not know that the
  // second player has signed up.
  server.matches.changed(other);
  // Both ask for the same team. The first reads that the clash is his partner's, the second that
  // it is his own.
  const reasons = [first, second].map(async (client) => (await ask(client, Req.eSignUp, TEAMS)).reason);
  expect(await Promise.all(reasons)).toEqual([
    "与队友已报名的“天天福利赛”时间冲突",
    "与已报名的“天天福利赛”时间冲突",
  ]);
});

test("nobody hears of others' sign-ups who doesn't ask how many there are", async ({ join }) => {
  const [guest, other] = [await join(), await join()];
  // Asking for the number also empties the way for the last check: messages sent before the answer
  // have arrived by then.
  const count = async () => {
    const request = { type: Req.eRefreshSignCnt, matchId: FREE };
    const { matchSignCount } = await other.ask(ReqInstMatchDataSchema, request, RspInstMatchSignCountSchema);
    return matchSignCount[0]!.signCount;
  };
  // No robot signs up meanwhile.
  for (const time of [Date, performance]) vi.spyOn(time, "now").mockReturnValue(time.now());
  const before = await count();
  await noticeAfter(guest, Req.eSignUp, FREE);
  expect(await count()).toBe(before + 1);
  // Forty changes in a row, so that news sent to those who haven't asked would surely show up.
  for (let times = 0; times < 20; times++) {
    await noticeAfter(guest, Req.eQuitSignUp, FREE);
    await noticeAfter(guest, Req.eSignUp, FREE);
  }
  await count();
  // The answers to count have been taken out by ask, so anything left would be news that nobody
  // wanted.
  expect(other.received).toEqual([]);
});

test("the list of who has signed up goes on with the robots that have come, and they stay", async ({
  join,
}) => {
  const client = await join();
  const page = (startNo: number) =>
    client.ask(
      ReqInstMatchDataSchema,
      { type: Req.eSignUserList, matchId: QUICK, startNo, count: 10 },
      RspInstMatchSignPlayerListSchema,
    );
  const idsOf = (players: readonly { userId: number }[]) => players.map(({ userId }) => userId);
  // Remembers at most five robots from before the sign-up, to see whether the same ones are there
  // afterwards.
  const robots = idsOf((await page(1)).signPlayer).slice(0, 5);
  expect(robots.length).toBeGreaterThan(0);
  await noticeAfter(client, Req.eSignUp, QUICK);
  const { signPlayer, totalCount } = await page(1);
  // The player comes first and the robots follow in their old order, so nobody is replaced or
  // moved around when he signs up.
  expect(idsOf(signPlayer).slice(0, 1 + robots.length)).toEqual([client.userId, ...robots]);
  // More robots may have come between the two requests, so the length is checked against the total
  // that came with the same page, up to the 10 asked for.
  expect(signPlayer.length).toBe(Math.min(10, totalCount));
  // A page that starts behind the last one is empty and not an error.
  expect((await page(totalCount + 1)).signPlayer).toEqual([]);
});

test("nobody meets two of the same name in a match, however many robots have signed up", ({ server }) => {
  for (const { plan } of offers) {
    const contest = server.matches.find(plan.matchId)!;
    // robots counts single players, so it is divided by signType to get the number of entries: 8
    // robots in pairs fill the places 0 to 3.
    const places = [...Array(plan.robots / plan.signType).keys()];
    const names = places.flatMap((place) => robotsAt(contest, place)).map((id) => robotOf(id).nickname);
    // indexOf finds the first holder of a name, so what remains are later ones with the same name.
    // Of A, B, A the last A would be left.
    expect(names.filter((name, at) => names.indexOf(name) !== at)).toEqual([]);
  }
});

// Keeps the server's data in a folder, so that the team is still there after the restart.
test.extend("folder", emptyFolder).extend("options", ({ folder }) => ({ dataFolder: folder }))(
  "after the server's end nobody looks at a match who hasn't come back to it",
  async ({ join, comeBack, restart }) => {
    const [first, second] = [await join(), await join()];
    const enter = { type: Req.eEnterTeamUI, matchId: TEAMS };
    const { teamInfo } = await first.ask(ReqInstMatchDataSchema, enter, RspGDZVTeamInfoSchema);
    const { teamNo } = teamInfo!;
    // Waits for the answer, so that the pair is complete before the server goes down.
    await second.ask(
      ReqInstMatchDataSchema,
      { type: Req.eJoinTeam, matchId: TEAMS, teamNo },
      RspGDZVTeamInfoSchema,
    );
    await restart();
    // Just the second one returns. The team has kept both players, but the first has location 0
    // until he looks at it again himself.
    const again = await comeBack(second);
    const team = await again.ask(ReqInstMatchDataSchema, enter, RspGDZVTeamInfoSchema);
    expect([team.teamInfo?.player1?.location, team.teamInfo?.player2?.location]).toEqual([0, 1]);
  },
);
