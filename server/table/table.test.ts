/*
 * Plays at the server's tables over a client's connection, with robots in the other seats. Most of
 * it rests on helpers that sit down, wait for a turn or play a whole deal by following the
 * server's advice, while keeping a hand of their own to compare with the server's at the end.
 * Tests reach into the server's accounts, tables and clock to set what play would bring about
 * slowly or by chance. Messages are awaited in the order in which a client needs them, since later
 * requests carry the playId from the start message.
 */
import { describe, expect } from "vitest";
import { isWild, rankOf, worth } from "../../src/rules";
import { wrap } from "../../src/wire/envelope";
import { ELobbyReqType } from "../../src/wire/hall";
import { EMagicIssueType } from "../../src/wire/items";
import {
  GameZoneMandateMsgSchema,
  GeneralMsgSchema,
  GuandanExchangerCardSchema,
  GuandanGameOverMsgSchema,
  type GuandanGameStartMsg,
  GuandanGameStartMsgSchema,
  GuandanNoticeSchema,
  type GuandanPlayCard,
  GuandanPlayCardSchema,
  GuandanTributeSchema,
  type NetMsg,
  ReqLobbyMsgSchema,
  RollMsgSchema,
  UseMagicNotifySchema,
} from "../../src/wire/messages";
import { EMandateType } from "../../src/wire/table";
import type { TestClient } from "../TestClient";
import { test as base } from "../testServer";
import type { Spectator } from "./Viewer";

const { eMatchingGame, eContinueGame, eCancelMatching, eResumeGame } = ELobbyReqType;
const BEGINNERS = 101;
const WITH_DOUBLING = 102;
const TURN_ROUND = 301;
const NOTICE = { ready: 1, double: 3, decline: 4 };
/**
 * Stands both for the tribute status of a seat that has to pay and for the first round of the
 * exchange. In the round after it cards are returned.
 */
const PAYS = 1;

const test = base.extend("options", { hurries: true, seed: 7 });

const ask = (client: TestClient, reqType: number, zoneAdaptID = BEGINNERS) =>
  client.send(ReqLobbyMsgSchema, { reqType, zoneAdaptID });

/** Sits down with three robots and shows the table. */
async function sitDown(client: TestClient) {
  ask(client, eMatchingGame);
  const start = await client.next(GuandanGameStartMsgSchema);
  client.send(GuandanNoticeSchema, { playId: start.playId, type: NOTICE.ready });
  return start;
}

/** Waits for the player's first turn, and tells the cards that he has to beat. */
async function ownTurn(client: TestClient, { nextPlayerUserId }: GuandanGameStartMsg) {
  // Stays empty when the player leads himself, because the loop then doesn't run.
  let top = new Uint8Array();
  for (let next = nextPlayerUserId; next !== client.userId; ) {
    const turn = await client.next(GuandanPlayCardSchema);
    // A pass carries no cards and leaves the top as it is. The turn reaches the player before a
    // round of passes can clear the table, so the last cards played are those to beat.
    if (turn.playSrcCard.length) top = turn.playSrcCard.slice();
    next = turn.nextPlayUseId;
  }
  return top;
}

/**
 * Changes the hand in place and takes out one copy only, as a hand may hold the same card twice.
 * The card must be there: for a missing one `indexOf` gives -1, and the last card would go
 * instead.
 */
const without = (hand: number[], card: number) => hand.splice(hand.indexOf(card), 1);

/** Plays a deal as a client does, and keeps its own hand by what it hears. `watchFirst` sees the first turns. */
async function playDeal(
  client: TestClient,
  start: GuandanGameStartMsg,
  watchFirst = (_turn: GuandanPlayCard) => {},
) {
  const { userId } = client;
  const { playId } = start;
  // A copy that the exchange and every own play alter in place, so that it can be held against the
  // server's hand at the end.
  const hand = [...start.players.find((player) => player.userId === userId)!.cards];
  client.send(GuandanNoticeSchema, { playId, type: NOTICE.ready });

  // A next player of 0 means that tribute comes first; the exchange then tells who leads, and has
  // changed `hand` before the line below reads it.
  let next = start.nextPlayerUserId || (await exchangeCards(client, start, hand));
  // Nobody has given advice before the first turn, and a single card is a valid lead. If another
  // player leads, his turn overwrites this before it is used.
  let advice: Uint8Array | undefined = Uint8Array.of(hand[0]!);
  for (let turns = 0; next; turns++) {
    // Without advice the field is left out, which is sent as no cards: a pass.
    if (next === userId) client.send(GuandanPlayCardSchema, { playId, playSrcCard: advice });
    const turn = await client.next(GuandanPlayCardSchema);
    // Advice may come only with the turn that hands the move to this player.
    expect(turn.playCardTips.length === 0 || turn.nextPlayUseId === userId).toBe(true);
    // The hand follows what the server says was played, not what was sent.
    if (turn.playUserId === userId) for (const card of turn.playSrcCard) without(hand, card);
    else expect(turn.faceCard).toHaveLength(0);
    if (turns < 3) watchFirst(turn);
    // 0 here ends the loop: nobody is next once the deal is over.
    next = turn.nextPlayUseId;
    advice = turn.playCardTips[0];
  }

  const over = await client.next(GuandanGameOverMsgSchema);
  const own = over.players.find((player) => player.userId === userId)!;
  // Sorted as text on both sides, which is good enough to compare the same numbers.
  expect([...own.cards].sort()).toEqual(hand.sort());
  return own.result!;
}

/** Pays tribute and returns a card, if it is this player's to do so. Tells who leads. */
async function exchangeCards(client: TestClient, start: GuandanGameStartMsg, hand: number[]) {
  const { userId } = client;
  const deal = { level: start.level, bombSequence: false };
  let owing = start.players.filter(({ tributeStatus }) => tributeStatus === PAYS).map(({ userId }) => userId);
  // First round tribute, second round returns. It goes on until the server names who leads, which
  // ends the exchange.
  for (let type = 1; ; type++) {
    // The filter makes a new array, so sorting leaves the order of `hand` alone. Wild cards are
    // left out and never offered.
    const byWorth = hand
      .filter((card) => !isWild(card, deal))
      .sort((a, b) => worth(rankOf(a), deal) - worth(rankOf(b), deal));
    // The highest card is paid, the lowest is returned.
    const card = byWorth.at(type === PAYS ? -1 : 0);
    if (owing.includes(userId)) client.send(GuandanTributeSchema, { playId: start.playId, type, card });

    const { nextPlayerUserId, exchangerCard } = await client.next(GuandanExchangerCardSchema);
    for (const { fromUserId, toUserId, card } of exchangerCard) {
      // A payer goes from 27 cards to 26 and back to 27, a receiver from 27 to 28 and back.
      if (fromUserId === userId) without(hand, card);
      if (toUserId === userId) hand.push(card);
    }
    if (nextPlayerUserId) return nextPlayerUserId;
    // Whoever has just received a card owes one in the next round.
    owing = exchangerCard.map(({ toUserId }) => toUserId);
  }
}

test("a series goes on from deal to deal, and each costs the tax", async ({ join, server }) => {
  const client = await join();
  const account = server.accounts.get(client.userId)!;
  ask(client, eMatchingGame);
  for (let deals = 0; deals < 8; deals++) {
    // Read before anything is awaited, so the request just sent can't have been served and the tax
    // is still in it. With 1000 gold, a tax of 20 and a win of 100, the deal must end at 1080.
    const gold = account.gold;
    const start = await client.next(GuandanGameStartMsgSchema);
    // Only the player's own seat may show cards: 27, a quarter of the 108 in two packs.
    const seen = start.players.filter(({ cards }) => cards.length);
    expect(seen.map(({ userId, cards }) => [userId, cards.length])).toEqual([[client.userId, 27]]);

    const { fortune, totalFortune } = await playDeal(client, start);
    expect(totalFortune).toBe(gold - start.gameZoneInfo!.tax + fortune);
    ask(client, eContinueGame);
  }
});

test("who begins anew at 2 hears which side has passed the last level", async ({ join, server }) => {
  const client = await join();
  ask(client, eMatchingGame);
  for (const [ownSide, told] of [
    [0, "我方"],
    [1, "对方"],
  ] as const) {
    await playDeal(client, await client.next(GuandanGameStartMsgSchema));
    const table = server.tables.lastOf(server.players.get(client.userId)!)!;
    // Robots sit down without a `player`, so the only seat that has one is the client's.
    const own = table.sitters.findIndex(({ player }) => player);
    // Sides alternate round the table, so a seat's side is its remainder by 2. From seat 2, an
    // `ownSide` of 0 gives side 0, his own, and 1 gives side 1, the opponents. It is set after the
    // deal and before he asks for the next, which has to announce it.
    table.series = { ...table.series, passedBy: (own + ownSide) % 2 };
    ask(client, eContinueGame);
    expect((await client.next(RollMsgSchema)).content).toContain(`${told}打过了A`);
  }
});

test("the tenth win brings a new grade and what comes with it", async ({ join, server }) => {
  const client = await join();
  const account = server.accounts.get(client.userId)!;
  ask(client, eMatchingGame);
  do {
    // Set back before each deal, so that one win makes it ten however many deals are lost first.
    // The loop ends as soon as the count has moved.
    account.won = 9;
    await playDeal(client, await client.next(GuandanGameStartMsgSchema));
    ask(client, eContinueGame);
  } while (account.won === 9);
  const notice = await client.next(UseMagicNotifySchema);
  expect(notice).toMatchObject({ issueType: EMagicIssueType.eGradeUpMIT, eventId: 2, info: { count: 2 } });
});

test("after a card was turned up everybody sits where the clients put him", async ({ join }) => {
  const client = await join();
  ask(client, eMatchingGame, TURN_ROUND);
  for (let deals = 0; deals < 6; deals++) {
    const start = await client.next(GuandanGameStartMsgSchema);
    // Seat numbers start at 1 in messages; the sums below need 0 to 3.
    const seats = new Map(start.players.map(({ userId, seatId }) => [userId, seatId - 1]));
    // Wraps round the table: seat 4 is seat 0 again, so adding 3 gives the neighbour on the other
    // side.
    const userAt = (seat: number) => [...seats].find(([, other]) => other === seat % 4)![0];
    const { tcUserId1, tcUserId2, tCMoveUserId: mover } = start;
    // The mover is 0 when nobody has to change seats, and the seats from the message then hold as
    // they are.
    if (mover) {
      const seat = seats.get(mover)!;
      const right = userAt(seat + 1);
      // The mover changes with the next seat, unless the other holder of the card sits there; then
      // he takes the seat on his other side.
      const neighbour = right === tcUserId1 || right === tcUserId2 ? userAt(seat + 3) : right;
      // The neighbour's seat is read before it is overwritten, and the mover's old one is kept in
      // `seat`.
      seats.set(mover, seats.get(neighbour)!).set(neighbour, seat);
      // Partners face each other, so their seats are 0 and 2 or 1 and 3.
      expect(Math.abs(seats.get(tcUserId1)! - seats.get(tcUserId2)!)).toBe(2);
    }
    // Looks at the first three turns only: with 27 cards each nobody can have finished, so no seat
    // is skipped yet.
    await playDeal(client, start, ({ playUserId, nextPlayUseId }) => {
      expect(nextPlayUseId).toBe(userAt(seats.get(playUserId)! + 1));
    });
    ask(client, eContinueGame, TURN_ROUND);
  }
});

test("spectators see all four hands, from the moment when they come", async ({ join, server }) => {
  const client = await join();
  const start = await sitDown(client);
  // Lets the deal get as far as the player's turn, so the spectator comes to a deal that is under
  // way.
  await ownTurn(client, start);
  const table = server.tables.lastOf(server.players.get(client.userId)!)!;
  const heard: NetMsg[] = [];
  const spectator: Spectator = { send: (schema, fields) => heard.push(wrap(schema, fields)) };
  // The table takes its spectators from the house, so this lets it hear each later message; `show`
  // then gives it the table as it stands.
  table.house.spectatorsOf = () => [spectator];
  table.show(spectator);
  // From here the server plays for the client, who only has to wait for the end.
  client.send(GameZoneMandateMsgSchema, { playId: start.playId, type: EMandateType.eOn });
  const { players } = await client.next(GuandanGameOverMsgSchema);

  const [first, ...later] = heard.flatMap(({ gameGuandanMsgBody }) => gameGuandanMsgBody ?? []);
  // These hands are as they were when the spectator came. Taking off each play heard since then
  // must leave the hands of the game over message, or he has missed something or heard it twice.
  const hands = new Map(first!.gameStart!.players.map(({ userId, cards }) => [userId, [...cards]]));
  for (const { playCard } of later) {
    for (const card of playCard?.playSrcCard ?? []) without(hands.get(playCard!.playUserId)!, card);
  }
  expect(later.at(-1)?.gameOver?.players).toEqual(players);
  expect(players.map(({ userId, cards }) => [userId, [...cards]])).toEqual([...hands]);
});

describe("a player", () => {
  test("comes back in the middle of a deal", async ({ join, connect }) => {
    const client = await join();
    const start = await sitDown(client);
    const top = await ownTurn(client, start);
    client.close();

    // A new connection with the old id and password, so that the server has to find the deal by
    // the account.
    const again = Object.assign(await connect(), { userId: client.userId, password: client.password });
    await again.logIn();
    ask(again, eResumeGame);
    const resumed = await again.next(GuandanGameStartMsgSchema);
    const [before, now] = [start, resumed].map(({ players }) =>
      players.find(({ userId }) => userId === client.userId),
    );
    expect(resumed).toMatchObject({ type: 1, playId: start.playId, nextPlayerUserId: client.userId });
    // It was his turn when he left and he hasn't played, so the cards to beat and his own hand
    // must be unchanged.
    expect(resumed.lastPlaySrcCard).toEqual(top);
    expect(now!.cards).toEqual(before!.cards);
  });

  test("who comes back while he may double has his whole time for what follows", async ({ join, server }) => {
    const client = await join();
    server.accounts.get(client.userId)!.gold = 200_000;
    ask(client, eMatchingGame, WITH_DOUBLING);
    const { jgTimeout, playTimeout } = await client.next(GuandanGameStartMsgSchema);
    // Five seconds of the doubling pass. If they were taken off the wrong clock, the times for
    // tribute or play would come back shorter than at the start.
    server.clock.skip(5000);
    ask(client, eResumeGame);
    expect(await client.next(GuandanGameStartMsgSchema)).toMatchObject({ status: 5, jgTimeout, playTimeout });
  });

  test("who lets his time pass is played for until he takes over, however often he resumes", async ({
    join,
    server,
  }) => {
    const client = await join();
    const start = await sitDown(client);
    const { playId } = start;
    // Time is skipped only once it is his turn, so that what runs out is his clock.
    await ownTurn(client, start);
    // The rest passes by itself: in skipped time the robots would play on to the end.
    server.clock.skip(21_900);
    // Resuming must not wind the clock up again: the little that is left runs out and the server
    // takes over.
    ask(client, eResumeGame);
    await client.next(GuandanGameStartMsgSchema);
    expect(await client.next(GameZoneMandateMsgSchema)).toMatchObject({ type: 1, userId: client.userId });
    expect(await client.next(GuandanPlayCardSchema)).toMatchObject({ playUserId: client.userId });
    client.send(GameZoneMandateMsgSchema, { type: 2, playId });
    expect(await client.next(GameZoneMandateMsgSchema)).toMatchObject({ type: 2 });
  });

  test("who plays what he may not hears of another play or a pass", async ({ join }) => {
    const client = await join();
    const start = await sitDown(client);
    await ownTurn(client, start);
    // Three of the same card can't be in a hand, since two packs hold it twice.
    const stolen = Uint8Array.of(0x52, 0x52, 0x52);
    client.send(GuandanPlayCardSchema, { playId: start.playId, playSrcCard: stolen });
    const turn = await client.next(GuandanPlayCardSchema);
    // The refused play still ends his turn: the next play heard is his, with cards that the server
    // chose or none.
    expect(turn.playUserId).toBe(client.userId);
    expect(turn.playSrcCard).not.toEqual(stolen);
  });

  test("who stops the search pays nothing, even when the cards are dealt", async ({ join, server }) => {
    const client = await join();
    const { gold } = server.accounts.get(client.userId)!;
    const cancelled = { reasonType: eCancelMatching, result: 0 };
    ask(client, eMatchingGame);
    ask(client, eCancelMatching);
    expect(await client.next(GeneralMsgSchema)).toMatchObject(cancelled);
    ask(client, eMatchingGame);
    await client.next(GuandanGameStartMsgSchema);
    ask(client, eCancelMatching);
    expect(await client.next(GeneralMsgSchema)).toMatchObject(cancelled);
    // The second search had already led to dealt cards, so whatever was taken for them must be
    // back.
    expect(server.accounts.get(client.userId)!.gold).toBe(gold);
    expect(await client.resultOf(ReqLobbyMsgSchema, { reqType: eResumeGame })).toMatchObject({ result: 1 });

    // Nobody looks at one hand after the other until he likes one.
    ask(client, eMatchingGame);
    const { playId } = await client.next(GuandanGameStartMsgSchema);
    // The second time cards are dealt, stopping is refused.
    expect(await client.resultOf(ReqLobbyMsgSchema, { reqType: eCancelMatching })).toMatchObject({
      result: 1,
    });
    // Since the deal is still on, a new search leads back to it instead of to another table.
    ask(client, eMatchingGame);
    expect(await client.next(GuandanGameStartMsgSchema)).toMatchObject({ type: 1, playId });
  });

  // Too little gold has a result of its own, 2; the other two refusals share 1.
  test.for([
    ["too little gold", WITH_DOUBLING, 20_000, 2],
    ["too much gold", BEGINNERS, 90_000, 1],
    ["no such room", 999, 20_000, 1],
  ] as const)("is refused for %s", async ([, zoneAdaptID, gold, result], { join, server }) => {
    const client = await join();
    server.accounts.get(client.userId)!.gold = gold;
    const request = { reqType: eMatchingGame, zoneAdaptID };
    expect(await client.resultOf(ReqLobbyMsgSchema, request)).toMatchObject({
      reasonType: eMatchingGame,
      result,
    });
  });

  test("doubles before he sees the table", async ({ join, server }) => {
    const client = await join();
    server.accounts.get(client.userId)!.gold = 200_000;
    ask(client, eMatchingGame, WITH_DOUBLING);
    const { playId, status, nextPlayerUserId } = await client.next(GuandanGameStartMsgSchema);
    expect(status).toBe(5);
    // Sent before the ready notice, so the answer must count although the client hasn't shown the
    // table yet.
    client.send(GuandanNoticeSchema, { playId, type: NOTICE.double });
    const notices = [];
    for (let i = 0; i < 4; i++) notices.push(await client.next(GuandanNoticeSchema));
    expect(notices.map(({ exParam }) => exParam)).toEqual([0, 0, 0, 2]);
    // Robots answer too, and the player's notice may stand anywhere among the four.
    expect(notices).toContainEqual(expect.objectContaining({ userId: client.userId, type: NOTICE.double }));

    client.send(GuandanNoticeSchema, { playId, type: NOTICE.ready });
    // If the player leads himself, no play comes until he sends one, and waiting for it would
    // fail.
    if (nextPlayerUserId !== client.userId) {
      expect(await client.next(GuandanPlayCardSchema)).toMatchObject({ playUserId: nextPlayerUserId });
    }
  });
});
