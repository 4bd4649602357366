/*
 * Plays whole matches on a real server and checks what players hear, where they sit and what they
 * are paid. The tests differ in who moves time: some let the server run fast by itself and poll
 * for the result, others skip its clock second by second until a condition holds. A contest is
 * opened through the fixture, which signs its players up directly, and is then watched from both
 * sides, by the contest object in the server and by the messages that reach a client. The last
 * three tests end or kill the server in the middle of a match and start another on the same
 * folder, so there a contest has to be looked up again by its id.
 */
import { expect, vi } from "vitest";
import { EUserInfoReqType } from "../../../src/wire/accounts";
import { ELobbyReqType } from "../../../src/wire/hall";
import { EMagicFid } from "../../../src/wire/items";
import {
  EInstMatchReqType,
  EMatchCountDown,
  EMatchMode,
  EMatchNoticeType,
  EMatchSignType,
  EMatchStatus,
} from "../../../src/wire/matches";
import {
  GuandanGameOverMsgSchema,
  GuandanGameStartMsgSchema,
  type NetMsg,
  ReqInstMatchDataSchema,
  ReqLobbyMsgSchema,
  ReqUserInfoSchema,
  RspGDMatchCountDownSchema,
  type RspGDMatchNotice,
  RspGDMatchNoticeSchema,
  RspGDZVRoundOverSchema,
  RspInstMatchDetailSchema,
  RspInstMatchStandingsSchema,
  RspInstMatchUserTopSchema,
} from "../../../src/wire/messages";
import { EInviteRoomAction as Wants } from "../../../src/wire/rooms";
import { EGuandanPlayType } from "../../../src/wire/table";
import { DealPlayer, type Login } from "../../DealPlayer";
import { heldOf } from "../../goods/holdings";
import { PAUSE_MS, PORTION } from "../../inPortions";
import { KillableServer } from "../../KillableServer";
import { closeAccount } from "../../login/closeAccount";
import type { Player } from "../../players/Player";
import { open, want } from "../../rooms/rooms.fixture";
import { startServer } from "../../start";
import { test as withFolder } from "../../store/folder.fixture";
import { partnerOf, viewOf } from "../../table/deal";
import { openDealsIn } from "../../table/OpenDeal";
import { move } from "../../table/robots/move";
import { test as base } from "../../testServer";
import { zones } from "../../zones/content";
import type { Plan } from "../Plan";
import { openFor, passUntil, playToTheEnd, SECOND_MS } from "./match.fixture";
import { hasPlayers } from "./Play";
import { noteStanding, standingsOf } from "./records";

const { eIM_Start, eIM_NewGameStart, eIM_CurrentRank, eIM_Over, eIM_Eliminate_Team_Leave } = EMatchNoticeType;

/** A match takes minutes, and clients that say nothing for long are taken for gone. */
const options = { hurries: true, speed: 40, seed: 1 };
const test = base.extend("options", options);
/** Here only the test lets time pass. */
const testStepwise = base.extend("options", { hurries: true, seed: 1 });
/** Here a deal lasts for minutes, so that something can happen in it. */
const testUnhurried = base.extend("options", { seed: 1 });

type Server = Awaited<ReturnType<typeof startServer>>;

const KILLS = 3;

/** Plays from now on, and notes what the match tells. */
async function follow(server: Server, login: Login) {
  // Two logs of the same messages: this one holds short words in the order of arrival, so that a
  // whole match can be compared as one list, while the other keeps the notices entire for their
  // parameters. One message may add several words.
  const told: string[] = [];
  const notices: RspGDMatchNotice[] = [];
  let isIn = false;
  const player = new DealPlayer(login, 0, ({ gameGDMatchMsgBody: match, gameGuandanMsgBody }: NetMsg) => {
    isIn = true;
    if (gameGuandanMsgBody?.gameStart) told.push("cards");
    if (gameGuandanMsgBody?.gameOver) told.push("end of deal");
    if (match?.rspGDZVRoundStatics) told.push(`scores ${match.rspGDZVRoundStatics.playNo}`);
    if (match?.rspGDZVRoundOver) told.push("own score");
    const notice = match?.rspGDMatchNotice;
    if (!notice) return;
    told.push(`notice ${notice.type}`);
    notices.push(notice);
  });
  // Any first message sets the flag, whatever it holds. Callers open their match only after this
  // wait, so the client is surely connected by then and misses nothing from the start of the
  // match.
  player.play(server.address);
  await expect.poll(() => isIn).toBe(true);
  return { told, notices };
}

testStepwise("no match waits for a machine's clock that was set back", async ({ server, join }) => {
  const { userId } = await join();
  const { clock, matches } = server;
  const [fast, frequent] = [101, 102].map((matchId) => matches.find(matchId)!);
  // The entry names player 1 by number only, with no client behind it. It gives this match
  // somebody to begin for, while 102 is left without an entry and is expected to be replaced by
  // another contest.
  fast!.entries.push({ players: [1], payer: 1, signed: clock.elapsed() });
  matches.changed(fast!);
  const running = openFor(server, [userId], { rounds: 2, deals: 1 });
  passUntil(server, () => !!running.play);

  const anHourAgo = clock.now() - 60 * 60 * SECOND_MS;
  // Only Date is faked, so real timers and the network go on as before. The machine's clock now
  // stands an hour behind the moment at which the three matches were planned.
  vi.useFakeTimers({ now: anHourAgo, toFake: ["Date"] });
  const begun = clock.elapsed();
  passUntil(server, () => fast!.stage !== "gathers" && matches.find(102) !== frequent);
  playToTheEnd(server, running);
  // This bound is the real check, as the loops above would go on for up to three hours each. A
  // match that waited for the machine's clock to catch up would need 60 minutes or more, one that
  // follows the elapsed time stays below 20.
  expect((clock.elapsed() - begun) / SECOND_MS).toBeLessThan(20 * 60);
});

test("a player is called, plays all deals of all rounds, and is told how he stands before he is told what follows", async ({
  server,
  join,
}) => {
  const client = await join();
  const { told, notices } = await follow(server, client);
  const contest = openFor(server, [client.userId], { rounds: 2, deals: 2 });
  await expect.poll(() => contest.stage).toBe("over");
  await expect.poll(() => notices.at(-1)?.type).toBe(eIM_Over);

  // One round of two deals. The first deal ends with its scores and the call to the next deal, the
  // second with its scores, then those numbered 0, and the player's own score. The list below
  // holds this twice, for two rounds.
  const round = [
    ...["cards", "end of deal", "scores 1", `notice ${eIM_NewGameStart}`],
    ...["cards", "end of deal", "scores 2", "scores 0", "own score"],
  ];
  // While everybody rests he hears both again: his own score, and how he stands.
  const isNew = (what: string, at: number) =>
    what === "cards" || !told.slice(Math.max(0, at - 2), at).includes(what);
  // A repeat is found by looking two entries back: after "own score" and the notice of the rank, a
  // second "own score" is dropped, and the next such notice likewise. Cards are exempt, so a deal
  // that was told twice would show up here.
  expect(told.filter(isNew)).toEqual([
    `notice ${eIM_Start}`,
    ...round,
    `notice ${eIM_CurrentRank}`,
    ...round,
    `notice ${eIM_CurrentRank}`,
    `notice ${eIM_Over}`,
  ]);
  // The test's only player is expected as the first contender, since his is the only entry. His
  // place is read from the contest, because who wins depends on how the robots play.
  const { place } = contest.play!.contenders[0]!;
  expect(notices.at(-1)).toMatchObject({ instMatchId: contest.id, param1: place, param2: place, param3: 1 });
});

/**
 * Each row is laid over the fixture's plan, so what it leaves out stays as it is there, such as 8
 * robots and the awards.
 */
const kinds: [what: string, changes: Partial<Plan>][] = [
  ["for points", { rounds: 2 }],
  ["with elimination", { rounds: 3, mode: EMatchMode.eElimination }],
  ["in teams", { rounds: 2, signType: EMatchSignType.eTeam }],
  ["with deals that begin together", { rounds: 2, deals: 3, dealsTogether: true, basePoint: 5 }],
  ["with partners that change", { rounds: 1, deals: 3, playType: EGuandanPlayType.eGdTurnRound }],
  ["with nobody but players", { rounds: 1, deals: 2, robots: 0 }],
];

test.for(kinds)(
  "players who never come are played for, and paid once: %s",
  async ([, changes], { server, connect }) => {
    const clients = [];
    for (let i = 0; i < 6; i++) clients.push(await (await connect()).register());
    const accounts = clients.map(({ userId }) => server.players.get(userId)!.account);
    const before = accounts.map((account) => account.gold);
    playToTheEnd(
      server,
      openFor(
        server,
        accounts.map(({ id }) => id),
        changes,
      ),
    );
    // An hour more gives a second payment the time to happen. The fixture awards 1000 gold to the
    // places from 1 to 100, so the gain doesn't depend on the place: 0 would mean not paid, 2000
    // paid twice.
    server.clock.skip(60 * 60 * SECOND_MS);
    expect(accounts.map((account, i) => account.gold - before[i]!)).toEqual(accounts.map(() => 1000));
  },
);

test("where tables deal together nobody is a deal ahead, and who is done hears how many aren't", async ({
  server,
  join,
}) => {
  const clients = [await join(), await join(), await join()];
  const ids = clients.map(({ userId }) => userId);
  const told = await Promise.all(clients.map((client) => follow(server, client)));
  const together = { deals: 3, dealsTogether: true, basePoint: 5 };
  // Three players and 17 robots make 20 contenders, which is five tables of four. With three
  // players there are at least two tables at which only robots sit, and one of those can be held
  // back.
  const contest = openFor(server, ids, { ...together, rounds: 1, robots: 17 });
  await expect.poll(() => contest.play, { interval: 5 }).toBeDefined();
  // Robots are done at once: some have to be late, or nobody would wait.
  const late = contest.play!.tables.find((table) => !hasPlayers(contest.play!, table))!;
  late.due! += 40 * SECOND_MS;
  // Read every 5 ms while the match runs. Deal counts of 2, 2 and 1 meet the rule, 2, 1 and 0
  // don't. Before there are tables, nothing is compared.
  const stage = () => {
    const deals = contest.play?.tables.map(({ deals }) => deals) ?? [];
    if (deals.length) expect(Math.max(...deals) - Math.min(...deals)).toBeLessThanOrEqual(1);
    return contest.stage;
  };
  await expect.poll(stage, { interval: 5 }).toBe("over");
  for (const { notices } of told) {
    await expect.poll(() => notices.at(-1)?.type).toBe(eIM_Over);
    // Three deals have two gaps between them, and the call to a next deal comes once in each.
    expect(notices.filter(({ type }) => type === eIM_NewGameStart)).toHaveLength(2);
  }
  const waits = told.flatMap(({ notices }) => notices).filter(({ type }) => type === eIM_CurrentRank);
  // The second parameter says how many tables are still awaited. Both kinds have to occur among
  // all three players: somebody who had to wait for others, and somebody who heard that nobody was
  // left to wait for. Without the late table the first kind might be missing.
  expect(new Set(waits.map(({ param2 }) => param2 > 0))).toEqual(new Set([true, false]));
  for (const { score } of contest.play!.contenders) expect(score.points % 5).toBe(0);
});

testStepwise("a match plays until it is over, however long it rests", async ({ server, connect, join }) => {
  const { userId } = await (await connect()).register();
  // The rest of 60 is longer than the 50 minutes skipped below, so the match is asked about in the
  // middle of its break, when no table plays.
  const builder = { id: userId, password: "", rests: [60], tributeLimit: 0 };
  const contest = openFor(server, [userId], { rounds: 2, builder });
  passUntil(server, () => !!contest.play?.nextRound);
  server.clock.skip(50 * 60 * SECOND_MS);
  // Each call asks through a new client, so the answer owes nothing to taking part in the match.
  // It gives the status, and whether the announced end still lies ahead.
  const tell = async () => {
    const request = { type: EInstMatchReqType.eMatchInfoDetail, matchId: contest.plan.matchId };
    const { matchInfo } = await (await join()).ask(ReqInstMatchDataSchema, request, RspInstMatchDetailSchema);
    return [matchInfo!.matchStatus, matchInfo!.endTime > server.clock.now()];
  };
  expect(await tell()).toEqual([EMatchStatus.eRunning, true]);
  playToTheEnd(server, contest);
  expect(await tell()).toEqual([EMatchStatus.eFinished, false]);
});

testStepwise(
  "the ranking of a match stays until the last record that leads to it is gone",
  async ({ server, connect, join }) => {
    const ids = [];
    for (let i = 0; i < 2; i++) ids.push((await (await connect()).register()).userId);
    const contest = openFor(server, ids, { rounds: 1 });
    playToTheEnd(server, contest);
    server.clock.skip(5 * 24 * 60 * 60 * SECOND_MS);
    const rows = async () => {
      const about = { matchId: contest.plan.matchId, instMatchId: contest.id };
      const request = { ...about, type: EInstMatchReqType.eUserTop, startNo: 1, count: 50 };
      return (await (await join()).ask(ReqInstMatchDataSchema, request, RspInstMatchUserTopSchema))
        .totalCount;
    };
    // Two players and the fixture's 8 robots. The five days skipped before show that age alone
    // doesn't remove a ranking.
    expect(await rows()).toBe(10);

    const [busy, leaver] = ids.map((id) => server.players.get(id)!) as [Player, Player];
    const own = contest.play!.contenders[0]!;
    // Fifty newer records, with ids from 1000 to 1049, fill all the places a player has, so the
    // one of this match falls out at the end. The ranking still has 10 rows, because the other
    // player's record leads to it.
    for (let id = 1000; id < 1050; id++) noteStanding(busy, { ...contest, id }, own, server.store);
    expect(await rows()).toBe(10);
    // Closing the account gives up the last record. Nobody keeps the ranking after that, and the
    // answer has 0 rows.
    closeAccount(leaver, server);
    expect(await rows()).toBe(0);
  },
);

test("who leaves a match is free at once, and so is his partner, who hears why", async ({ server, join }) => {
  const [leaver, partner] = [await join(), await join()];
  const { notices } = await follow(server, partner);
  const ids = [leaver.userId, partner.userId];
  const contest = openFor(server, ids, { signType: EMatchSignType.eTeam, rounds: 3 });
  const players = ids.map((id) => server.players.get(id)!);
  // Both have to sit at a table first, or the undefined results below would hold before anybody
  // has left.
  await expect.poll(() => players.every((player) => server.tables.find(player))).toBe(true);
  const instMatchId = contest.id;
  leaver.send(ReqInstMatchDataSchema, { type: EInstMatchReqType.eQuitMatch, matchId: 900, instMatchId });
  await expect
    .poll(() => players.map((player) => server.tables.find(player)))
    .toEqual([undefined, undefined]);
  // Once the pair is gone there is no player in the match any more, and it is over although two of
  // its three rounds were never played.
  expect(contest.stage).toBe("over");
  await expect.poll(() => notices.map(({ type }) => type)).toEqual([eIM_Start, eIM_Eliminate_Team_Leave]);
});

testStepwise(
  "who plays for gold in a break is asked back, and finds the match, its ranking and later his own record",
  async ({ server, join }) => {
    const client = await join();
    const player = server.players.get(client.userId)!;
    const contest = openFor(server, [client.userId], { rounds: 2, robots: 11 });
    const about = { matchId: contest.plan.matchId, instMatchId: contest.id };
    const ask = (type: number) =>
      client.send(ReqInstMatchDataSchema, { ...about, type, startNo: 1, count: 10 });
    passUntil(server, () => !!contest.play?.tables.length);
    ask(EInstMatchReqType.eMatchInfoDetail);
    // The tables are set but no cards are dealt yet, and this already counts as a break. The break
    // between the rounds, which the rest of the test is about, begins only when the time of the
    // next round is set.
    expect((await client.next(RspInstMatchDetailSchema)).matchInfo).toMatchObject({ inRoundBreak: 1 });
    passUntil(server, () => !!contest.play?.nextRound);

    expect(
      await client.resultOf(ReqInstMatchDataSchema, { ...about, type: EInstMatchReqType.eLeaveInRoundOver }),
    ).toMatchObject({ result: 0 });
    client.send(ReqLobbyMsgSchema, { reqType: ELobbyReqType.eMatchingGame, zoneAdaptID: zones[0]!.id });
    await expect.poll(() => server.tables.find(player)).toBeDefined();
    // Stops less than 14 seconds before the second round. The countdown must reach the player at
    // his table for gold, and it still carries round 1, the one that has ended.
    passUntil(server, () => contest.play!.nextRound! - server.clock.now() < 14 * SECOND_MS);
    expect(await client.next(RspGDMatchCountDownSchema)).toMatchObject({
      ...about,
      type: EMatchCountDown.eStart,
      round: 1,
    });
    // The player has already heard his score and his rank when the round ended. Emptying the list
    // makes sure that what is found next is the answer to his return and not one of those.
    client.received.length = 0;
    ask(EInstMatchReqType.eReturnInRoundOver);
    expect(await client.next(RspGDZVRoundOverSchema)).toMatchObject({ round: 1 });
    expect(await client.next(RspGDMatchNoticeSchema)).toMatchObject({ ...about, type: eIM_CurrentRank });

    ask(EInstMatchReqType.eUserTop);
    const { userTopInfo, myTopInfo, totalCount } = await client.next(RspInstMatchUserTopSchema);
    expect(userTopInfo.map(({ rank }) => rank)).toEqual([1, 2, 3, 4, 5, 6, 7, 8, 9, 10]);
    // The page ends at rank 10 while 12 contenders are counted. The player's own row comes
    // separately, so he gets it even on rank 11 or 12.
    expect([totalCount, myTopInfo[0]?.userId]).toEqual([12, client.userId]);

    playToTheEnd(server, contest);
    ask(EInstMatchReqType.eMatchStandings);
    const { standings } = await client.next(RspInstMatchStandingsSchema);
    expect(standings).toMatchObject([{ ...about, rankNo: contest.play!.contenders[0]!.place }]);
  },
);

testStepwise.for([
  ["for the other tables", true, 2],
  ["for nobody else", false, 0],
] as const)(
  "who comes back between two deals waits %s, and not for the next round",
  async ([, dealsTogether, waitsFor], { server, join, comeBack }) => {
    const client = await join();
    const player = server.players.get(client.userId)!;
    const contest = openFor(server, [client.userId], { deals: 2, robots: 11, dealsTogether });
    passUntil(server, () => !!contest.play);
    const play = contest.play!;
    // One player and 11 robots fill three tables. The two without a player are put off by an hour,
    // so they are surely not done when he comes back. That is where the 2 comes from if deals
    // begin together; otherwise he waits for 0 tables.
    for (const table of play.tables) if (!hasPlayers(play, table)) table.due! += 60 * 60 * SECOND_MS;
    // First until he sits, then until he no longer does: this is the gap after his first deal. The
    // second wait alone would be over at once, before any deal.
    passUntil(server, () => !!server.tables.find(player));
    passUntil(server, () => !server.tables.find(player));
    const again = await comeBack(client);
    const type = EInstMatchReqType.eReturnInRoundOver;
    const about = { matchId: contest.plan.matchId, instMatchId: contest.id };
    const news = await again.ask(ReqInstMatchDataSchema, { ...about, type }, RspGDMatchNoticeSchema);
    expect(news).toMatchObject({ ...about, type: eIM_CurrentRank, curRound: 1, param2: waitsFor });
    // A round-over message would tell him that the round has ended, but its second deal is still
    // to come.
    expect(again.received.some(({ message }) => message.gameGDMatchMsgBody?.rspGDZVRoundOver)).toBe(false);
  },
);

test("who is called away from a game for gold has it played for him, and pays or wins by it", async ({
  server,
  join,
}) => {
  const client = await join();
  const player = server.players.get(client.userId)!;
  client.send(ReqLobbyMsgSchema, { reqType: ELobbyReqType.eMatchingGame, zoneAdaptID: zones[0]!.id });
  await expect.poll(() => server.tables.find(player)).toBeDefined();
  // The table is held on to here, because after the call to the match the server no longer finds
  // the player at it.
  const { table } = server.tables.find(player)!;

  const contest = openFor(server, [client.userId], { rounds: 1 });
  playToTheEnd(server, contest);
  // The match may be over before the abandoned game is, so that game gets another minute to be
  // played to its end and settled.
  server.clock.skip(60 * SECOND_MS);
  expect([table.isOver, player.account.played]).toEqual([true, 1]);
  expect(server.tables.find(player)).toBeUndefined();
});

testUnhurried.for([
  ["finishes there as the first", 0],
  ["loses all there", 1],
] as const)(
  "who is called away from a game for gold is offered none when he %s",
  async ([_, steps], { server, join }) => {
    const client = await join();
    const player = server.players.get(client.userId)!;
    const { account } = player;
    const zone = zones.find(({ doubling }) => doubling)!;
    // He has just the least gold that this zone asks for, so a loss can take him down to nothing.
    account.gold = zone.least;
    client.send(ReqLobbyMsgSchema, { reqType: ELobbyReqType.eMatchingGame, zoneAdaptID: zone.id });
    await expect.poll(() => server.tables.find(player)).toBeDefined();
    const { table, seat } = server.tables.find(player)!;
    openFor(server, [client.userId]);
    passUntil(server, () => server.tables.find(player)!.table !== table);

    // One side has but a card each, and leads.
    const { deal } = table;
    // With 0 steps the player himself wins, with 1 the opponent who sits next to him; from seat 3
    // that is seat 0. Partners finish together here, so both of them get a single card, and the
    // game ends after a few moves.
    const winner = (seat + steps) % 4;
    for (const one of [winner, partnerOf(winner)]) deal.hands[one] = deal.hands[one]!.slice(0, 1);
    Object.assign(deal, { phase: "play", turn: winner });
    if (steps) account.gold = 1;
    // Every seat is played by the robots' own move, each with the view of the seat whose turn it
    // is. The place checked afterwards confirms that the prepared hands led to the intended
    // winner.
    while (!table.isOver) move(viewOf(deal, deal.turn), table, server.random);
    expect(deal.places[winner]).toBe(1);
    // The answer to this request serves as a marker: what the server sent to this client earlier
    // has arrived by then. Without it, an offer still on its way would go unnoticed and the empty
    // list would prove nothing.
    await client.resultOf(ReqLobbyMsgSchema, { reqType: ELobbyReqType.eCancelMatching });
    const offers = client.received.filter(
      ({ message }) => message.depositeMsgBody?.rspChargeMenu ?? message.otherMsgBody?.rspOtherBonusList,
    );
    expect(offers).toEqual([]);
  },
);

testUnhurried("who calls off his search doesn't call off the deal of a match", async ({ server, join }) => {
  const client = await join();
  const player = server.players.get(client.userId)!;
  openFor(server, [client.userId]);
  passUntil(server, () => !!server.tables.find(player));
  const reqType = ELobbyReqType.eCancelMatching;
  expect(await client.resultOf(ReqLobbyMsgSchema, { reqType })).toMatchObject({ result: 1 });
  expect(server.tables.find(player)).toBeDefined();
});

testUnhurried(
  "who is called away from a friends' room keeps his cards in the match when the room ends",
  async ({ server, join }) => {
    const client = await join();
    const player = server.players.get(client.userId)!;
    const { roomNo } = await open(client, { trainMode: 1 });
    await want(client, Wants.eTrainModeStartGame, roomNo);
    openFor(server, [client.userId]);
    // It isn't enough to find him at a table, for he already sits at the one of the room. Only a
    // house that names a contest shows that the match has taken him over.
    passUntil(server, () => !!server.tables.find(player)?.table.house.name.contest);
    expect(server.rooms.houseOf(roomNo)).toBeUndefined();
    expect(server.tables.find(player)?.table.house.name.contest).toBeDefined();
  },
);

testUnhurried(
  "in an anonymous match nobody learns who the others are, not even by a second account",
  async ({ server, join }) => {
    const clients = [await join(), await join(), await join(), await join()];
    const ids = clients.map(({ userId }) => userId);
    openFor(server, ids, { robots: 0, isAnonymous: true });
    const player = server.players.get(ids[0]!)!;
    passUntil(server, () => !!server.tables.find(player));
    const { userInfo } = await clients[0]!.next(GuandanGameStartMsgSchema);
    // The others are still listed, which is why four entries are expected, but their nicknames are
    // empty and drop out here. Only his own remains.
    const names = userInfo.map(({ userInfo }) => userInfo!.nickname).filter(Boolean);
    expect([userInfo.length, names]).toEqual([4, [player.account.nickname]]);
    const reqType = EUserInfoReqType.eGuandanUserInfo;
    // Asking for the profile by user id would be the way round the hidden names. It is refused
    // with result 1 both to an opponent in the match and to an account that has nothing to do with
    // it.
    for (const client of [clients[0]!, await join()]) {
      const question = { reqType, userId: ids[1]! };
      expect(await client.resultOf(ReqUserInfoSchema, question)).toMatchObject({ result: 1 });
    }
  },
);

testStepwise("robots that sit in for others win as much as their partners do", async ({ server, join }) => {
  const client = await join();
  // With one player and no robots in the plan, the three other seats are filled by robots that
  // merely sit in.
  openFor(server, [client.userId], { rounds: 1, deals: 2, robots: 0, least: 1 });
  const player = server.players.get(client.userId)!;
  passUntil(server, () => !!server.tables.find(player));
  passUntil(server, () => !server.tables.find(player));
  const { players } = await client.next(GuandanGameOverMsgSchema);
  const won = players.map(({ result }) => result!.matchPoint);
  // Both partners of the winning side have 2 points and both losers 0. A robot that got nothing
  // beside a winning player would give 0, 0, 0, 2.
  expect(won.toSorted()).toEqual([0, 0, 2, 2]);

  // Takes the start of the first deal out of the way, so that the next one read is that of the
  // second. Its points have to equal those won, seat by seat and in the same order.
  await client.next(GuandanGameStartMsgSchema);
  passUntil(server, () => !!server.tables.find(player));
  const next = await client.next(GuandanGameStartMsgSchema);
  expect(next.players.map(({ dMatchPoint }) => dMatchPoint)).toEqual(won);
});

testUnhurried("a deal that can't go on is dealt again after a moment", async ({ server, join }) => {
  const client = await join();
  const player = server.players.get(client.userId)!;
  const contest = openFor(server, [client.userId]);
  passUntil(server, () => !!server.tables.find(player));
  const { table } = server.tables.find(player)!;
  table.breakOff();
  server.clock.skip(15 * SECOND_MS);
  // Within 15 seconds he sits at a different table, and the broken deal hasn't been counted: the
  // number of deals is still 0.
  expect([server.tables.find(player)?.table === table, contest.play!.tables[0]!.deals]).toEqual([false, 0]);
  expect(server.tables.find(player)).toBeDefined();
});

testUnhurried("a match ends even if a table of it has stopped", async ({ server, connect }) => {
  const { userId } = await (await connect()).register();
  const player = server.players.get(userId)!;
  const contest = openFor(server, [userId], { rounds: 1 });
  passUntil(server, () => !!server.tables.find(player));
  server.tables.find(player)!.table.stop();
  playToTheEnd(server, contest);
});

testStepwise(
  "who still plays one match gets back what he has paid for the next, and hears why",
  async ({ server, join }) => {
    const client = await join();
    const { userId } = client;
    const { account } = server.players.get(userId)!;
    const first = openFor(server, [userId], { name: "快赛" });
    server.clock.skip(2 * SECOND_MS);
    // The fixture signs him up without taking any tickets, so the 3 he holds afterwards are
    // exactly those that were given back.
    const second = openFor(server, [userId], {
      ...{ matchId: 901, name: "大奖赛", ticket: EMagicFid.eFid_Gd_Ticket, tickets: 3 },
    });
    server.clock.skip(2 * SECOND_MS);
    expect([first.stage, server.matches.all().includes(second)]).toEqual(["plays", false]);
    expect(heldOf(account, EMagicFid.eFid_Gd_Ticket)).toBe(3);
    expect((await client.next(RspGDMatchNoticeSchema)).type).toBe(eIM_Start);
    expect(await client.next(RspGDMatchNoticeSchema)).toMatchObject({
      type: EMatchNoticeType.eZVMatchCancel,
      matchId: 901,
      content: "“快赛”还没有打完，已取消“大奖赛”的报名，门票已退还",
    });
  },
);

testStepwise(
  "who can't play because of his partner hears whose match isn't over",
  async ({ server, join }) => {
    const [busy, free] = [await join(), await join()];
    openFor(server, [busy.userId], { name: "快赛" });
    server.clock.skip(2 * SECOND_MS);
    const both = [busy.userId, free.userId];
    openFor(server, both, { matchId: 901, name: "双人赛", signType: EMatchSignType.eTeam });
    server.clock.skip(2 * SECOND_MS);
    // Only the partner who is free gets this text, which speaks of his partner's match. He has had
    // no notice before, as he isn't in the first match.
    const { content } = await free.next(RspGDMatchNoticeSchema);
    expect(content).toBe("队友的“快赛”还没有打完，已取消“双人赛”的报名");
  },
);

withFolder("a match goes on where the server's end has interrupted it", async ({ folder }) => {
  const unhurried = { seed: 1, dataFolder: folder };
  let server = await startServer(unhurried);
  const ids = Array.from({ length: 5 }, () => server.accounts.register({}).account.id);
  const { id } = openFor(server, ids, { rounds: 3 });
  const before = ids.map((player) => server.players.get(player)!.account.gold);

  let interrupted = 0;
  // Fifteen ends, 40 seconds apart, cover ten minutes of the match. The deals still open are
  // counted just before each end.
  for (let ends = 0; ends < 15; ends++) {
    server.clock.skip(40 * SECOND_MS);
    interrupted += openDealsIn(server.store).all().length;
    await server.close();
    server = await startServer(unhurried);
  }
  // Unless at least one end fell into a running deal, the test would have shown nothing about
  // interrupted ones.
  expect(interrupted).toBeGreaterThan(0);
  playToTheEnd(server, server.matches.all().find((contest) => contest.id === id)!);
  const gained = ids.map((player, i) => server.players.get(player)!.account.gold - before[i]!);
  expect(gained).toEqual(ids.map(() => 1000));
  await server.close();
});

withFolder(
  "who has yet to hear of his place when the server ends is paid by the next one",
  async ({ folder }) => {
    const hurried = { ...options, speed: 1, dataFolder: folder };
    let server = await startServer(hurried);
    const ids = Array.from({ length: 2 * PORTION }, () => server.accounts.register({ gold: 0 }).account.id);
    const { id } = openFor(server, ids, { rounds: 1, most: 2 * PORTION });
    const isLeaving = () => server.matches.get(id)?.play?.leaving?.length;
    // The steps are a quarter of the pause between two portions, so the loop can't jump over the
    // moment when one portion has been dealt with and the other still waits.
    for (let step = 0; step < 10_000 && !isLeaving(); step++) server.clock.skip(PAUSE_MS / 4);
    expect(isLeaving()).toBe(PORTION);
    await server.close();

    server = await startServer(hurried);
    playToTheEnd(server, server.matches.get(id)!);
    expect(ids.map((player) => server.accounts.get(player)!.gold)).toEqual(ids.map(() => 1000));
    await server.close();
  },
);

withFolder(
  "everybody is paid once, however often the server is killed",
  { timeout: 60_000 },
  async ({ folder, onTestFinished }) => {
    const first = await startServer({ dataFolder: folder });
    const ids = Array.from({ length: 5 }, () => first.accounts.register({ gold: 0 }).account.id);
    const { id } = openFor(first, ids, { rounds: 4 });
    await first.close();

    const servers = Array.from({ length: KILLS }, () => new KillableServer());
    // Set up before the first start, so that no server stays behind if a step fails. It also
    // reaches servers that were killed already or never started.
    onTestFinished(async () => void (await Promise.all(servers.map((server) => server.kill()))));
    for (const server of servers) {
      await server.start(folder, 60);
      // A random moment within the first second, so that the kills hit different steps of the
      // match from run to run. No close comes before them.
      await new Promise((resolve) => setTimeout(resolve, Math.random() * 1000));
      await server.kill();
    }

    const last = await startServer({ dataFolder: folder });
    playToTheEnd(last, last.matches.get(id)!);
    const players = ids.map((player) => last.players.get(player)!);
    // Gold began at 0, so 1000 means one payment, and a single record means that the end of the
    // match was noted once.
    expect(players.map((player) => [player.account.gold, standingsOf(player).length])).toEqual(
      ids.map(() => [1000, 1]),
    );
    await last.close();
  },
);
