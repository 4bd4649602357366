/*
 * Has clients leave, look away and come back while a match runs on a test server, and checks what
 * that does to places, prizes and notices. Requests travel as real messages while the match keeps
 * time by the server's clock, so the tests take turns: they send, wait until the effect shows in
 * the play or an answer arrives, and only then skip time. Skipping earlier could let the match go
 * on before the request has been handled.
 */
import { expect } from "vitest";
import { headOf } from "../../../src/wire/envelope";
import { EInstMatchReqType, EMatchNoticeType, EMatchSignType } from "../../../src/wire/matches";
import {
  ReqInstMatchDataSchema,
  type RspGDMatchNotice,
  RspGDMatchNoticeSchema,
  RspInstMatchDetailSchema,
  RspInstMatchStandingsSchema,
} from "../../../src/wire/messages";
import { PAUSE_MS, PORTION } from "../../inPortions";
import { test as base } from "../../testServer";
import { openFor, passUntil, playAhead, playToTheEnd, SECOND_MS } from "./match.fixture";
import { hasPlayers, standing, tableOf } from "./Play";

/** Only the test lets time pass. */
const test = base.extend("options", { hurries: true, seed: 1 });
/** Here a deal lasts for minutes. */
const testUnhurried = base.extend("options", { seed: 1 });

const { eMatchStandings, eQuitMatch } = EInstMatchReqType;
const { eIM_CurrentRank } = EMatchNoticeType;

testUnhurried("nobody waits for the deal of those who have left", async ({ server, join }) => {
  // Five can't sit at one table of four, so somebody still plays elsewhere after the first
  // player's table is deserted.
  const clients = await Promise.all(Array.from({ length: 5 }, join));
  const ids = clients.map(({ userId }) => userId);
  const contest = openFor(server, ids, { rounds: 1 });
  passUntil(server, () => ids.every((id) => server.tables.find(server.players.get(id)!)));
  const play = contest.play!;
  const table = tableOf(play, ids[0]!)!;
  const quit = { type: eQuitMatch, matchId: contest.plan.matchId, instMatchId: contest.id };
  for (const client of clients) {
    if (tableOf(play, client.userId) === table) client.send(ReqInstMatchDataSchema, quit);
  }
  await expect.poll(() => hasPlayers(play, table)).toBe(false);
  // When the cards were dealt, `due` was set an hour ahead. hurryWithout pulls it in once the last
  // player has left, and the table has to be finished within these 15 seconds.
  server.clock.skip(15 * SECOND_MS);
  // One deal is entered for the robots, yet the match goes on, because the other table isn't done.
  expect([table.deals, contest.stage]).toEqual([1, "plays"]);
});

test("who has played all his deals keeps his place, and his partner too, whatever he plays next", async ({
  server,
  join,
}) => {
  const clients = [await join(), await join()];
  const ids = clients.map(({ userId }) => userId);
  // Read before either match opens, so the difference at the end covers both.
  const before = ids.map((id) => server.accounts.get(id)!.gold);
  const teams = { signType: EMatchSignType.eTeam, rounds: 1, robots: 14 };
  const { contest: first } = playAhead(server, ids, { ...teams, name: "双人赛" }, () => 60);
  const { contenders } = first.play!;

  const quit = { type: eQuitMatch, matchId: first.plan.matchId, instMatchId: first.id };
  // With one round and all its deals played, hasDealsLeft is false: giveUp only notes him as away
  // and gives him no place.
  clients[0]!.send(ReqInstMatchDataSchema, quit);
  // The answer to this later request is taken as the sign that the quit has been handled.
  await clients[0]!.resultOf(ReqInstMatchDataSchema, { type: EInstMatchReqType.eLeaveWatchTable });
  const next = openFor(server, ids, { ...teams, matchId: 901 });
  passUntil(server, () => next.stage !== "gathers");
  // Entries come before robots in newPlay, so contender 0 is the team. It has no place yet, and
  // both partners together make one entry in the next match.
  expect([contenders[0]!.place, next.entries.length]).toEqual([undefined, 1]);
  for (const contest of [first, next]) playToTheEnd(server, contest);
  expect(ids.map((id, i) => server.accounts.get(id)!.gold - before[i]!)).toEqual([2000, 2000]);
});

test("who waits for his places in two matches can look away from either, and does so for the next", async ({
  server,
  join,
}) => {
  const client = await join();
  const contests = [900, 901].map(
    (matchId) => playAhead(server, [client.userId], { matchId, robots: 11 }, () => 60).contest,
  );
  for (const { id: instMatchId, play } of contests) {
    // The instMatchId says which of the two matches is meant, since he waits in both at once.
    const ask = (type: EInstMatchReqType) => client.send(ReqInstMatchDataSchema, { type, instMatchId });
    ask(EInstMatchReqType.eLeaveInRoundOver);
    await expect.poll(() => play!.away).toEqual([client.userId]);
    ask(EInstMatchReqType.eReturnInRoundOver);
    await expect.poll(() => play!.away).toEqual([]);
  }

  const next = openFor(server, [client.userId], { matchId: 902 });
  passUntil(server, () => !!next.play);
  // He has asked for nothing since he came back to both: the start of the third match alone marks
  // him as away.
  expect(contests.map(({ play }) => play!.away)).toEqual([[client.userId], [client.userId]]);
});

test("who waits for the next round hears his new place when somebody before him leaves", async ({
  server,
  join,
}) => {
  const clients = [await join(), await join()];
  const ids = clients.map(({ userId }) => userId);
  const { contest } = playAhead(server, ids, { rounds: 2 }, () => 60);
  // From 0 on, and -1 once he has his place, as `standing` leaves out those for whom the match is
  // over.
  const placeOf = (id: number) => standing(contest.play!).findIndex(({ members }) => members.includes(id));
  const [first, second] = clients.toSorted((a, b) => placeOf(a.userId) - placeOf(b.userId));
  // Taken before the other one quits. If he is second now, he must hear that he is first.
  const place = placeOf(second!.userId) + 1;
  server.clock.skip(5 * SECOND_MS);
  const quit = { type: eQuitMatch, matchId: contest.plan.matchId, instMatchId: contest.id };
  // A second round is still to come, so this is a real giving up: he gets the last free place and
  // all behind him move up by one.
  first!.send(ReqInstMatchDataSchema, quit);
  await expect.poll(() => placeOf(first!.userId)).toBe(-1);
  server.clock.skip(5 * SECOND_MS);
  const isTold = ({ type, param1 }: RspGDMatchNotice) => type === eIM_CurrentRank && param1 === place - 1;
  // Other notices are read and dropped. The test passes only when the right one arrives.
  while (!isTold(await second!.next(RspGDMatchNoticeSchema)));
});

test("who rests before the next round isn't counted down to it anew when somebody leaves", async ({
  server,
  join,
}) => {
  const [first, second] = [await join(), await join()];
  const { contest } = playAhead(server, [first.userId, second.userId], { rounds: 2 }, () => 0);
  const play = contest.play!;
  passUntil(server, () => !!play.nextRound);
  const notices = async () => {
    // Gives news that is sent with a delay the time to go out before it is counted.
    server.clock.skip(4 * SECOND_MS);
    // Asked only for its answer: notices sent before it should have arrived by then.
    await second.ask(ReqInstMatchDataSchema, { type: eMatchStandings }, RspInstMatchStandingsSchema);
    return second.received.filter(({ message }) => message.head === headOf(RspGDMatchNoticeSchema)).length;
  };
  const before = await notices();
  const quit = { type: eQuitMatch, matchId: contest.plan.matchId, instMatchId: contest.id };
  first.send(ReqInstMatchDataSchema, quit);
  // The place shows that the quit has been handled. Without this wait the count could be the same
  // merely because nothing had happened yet.
  await expect.poll(() => play.contenders.some(({ place }) => place)).toBe(true);
  expect(await notices()).toBe(before);
});

test("who leaves a match before he is called to it isn't called any more", async ({ server, join }) => {
  const client = await join();
  // So many that he has time to say so, also on a busy machine.
  const portions = 20;
  const others = Array.from({ length: portions * PORTION }, () => server.accounts.register({}).account.id);
  // He signs up last, and among equals the earlier ones come first, so 20 full portions are called
  // before him.
  const contest = openFor(server, [...others, client.userId], { most: 2 * others.length });
  // Small steps notice the start early, before many portions have been called.
  while (!contest.play) server.clock.skip(PAUSE_MS / 4);
  const about = { matchId: contest.plan.matchId, instMatchId: contest.id };
  client.send(ReqInstMatchDataSchema, { ...about, type: eQuitMatch });
  await client.next(RspInstMatchDetailSchema);
  // Carries the calls past his portion. `begin` looks at isIn when his turn comes, not when the
  // list is made, and so passes him over.
  server.clock.skip(portions * PAUSE_MS);
  await client.resultOf(ReqInstMatchDataSchema, { type: EInstMatchReqType.eLeaveWatchTable });
  expect(client.received.filter(({ message }) => message.gameGDMatchMsgBody?.rspGDMatchNotice)).toEqual([]);
});
