/*
 * Plays through rooms of two tables on a test server, to settle who may sit, watch, see scores or
 * inherit the room. The pair fixture puts a master on seat 1 and a friend on seat 5; the tests add
 * robots and guests, let clients play deals, and then look at the messages received or at the room
 * itself. Requests and answers count seats from 1, the room counts them from 0. Some tests empty a
 * client's received list first, so that an older message isn't taken for the new one.
 */
import { expect, vi } from "vitest";
import { EUserInfoReqType } from "../../src/wire/accounts";
import { headOf } from "../../src/wire/envelope";
import { ELobbyReqType } from "../../src/wire/hall";
import {
  GamePlayListMsgSchema,
  GuandanGameOverMsgSchema,
  type GuandanGameStartMsg,
  GuandanGameStartMsgSchema,
  GuandanNoticeSchema,
  ReqGDBuddyRoomActionSchema,
  ReqGoodPlayMsgSchema,
  ReqLobbyMsgSchema,
  ReqUserInfoSchema,
  RspGDBuddyRoomDismissInfoSchema,
  RspGDBuddyRoomInfoSchema,
  RspGDBuddyRoomStandingStaticsSchema,
  RspGDBuddyRoomStandingsSchema,
} from "../../src/wire/messages";
import {
  EDismissType,
  ERoomResult,
  ROBOT,
  TABLE_DONE,
  EInviteRoomAction as Wants,
} from "../../src/wire/rooms";
import { EGoodPlayReqType, ENoticeType } from "../../src/wire/table";
import type { TestClient } from "../TestClient";
import { test as base } from "../testServer";
import { guestAt, guestOf, stageOf } from "./Room";
import { type Choice, enter, getReady, open, sitThrough, want } from "./rooms.fixture";

const PARTNERS = 2;
/**
 * The seats of both tables that the pair leaves free, as 1 and 5 are taken.
 */
const OTHERS = ["2", "3", "4", "6", "7", "8"];

/** A master and his opponent, who sits where he does, at the other table. */
const test = base
  .extend("options", { hurries: true, seed: 4 })
  .extend("rule", {} as Choice)
  .extend("pair", async ({ join, rule }) => {
    const [master, friend] = [await join(), await join()];
    // The choices of a test come last and win: scoreShow 0 there replaces the 1 here.
    const { roomNo } = await open(master, {
      mulTables: 2,
      playNum: 2,
      playLevel: 2,
      scoreShow: 1,
      spectator: 1,
      ...rule,
    });
    await enter(friend, roomNo);
    // Entering gives the first free seat, which is at the master's table. "5" is index 4, the
    // first seat of the other one.
    await want(friend, Wants.eChangeSeatId, roomNo, "5");
    return { master, friend, roomNo };
  });

/**
 * Only the master may invite robots, so the requests are his.
 */
async function fillUp(master: TestClient, roomNo: number, seats: readonly string[]) {
  for (const seat of seats) await want(master, Wants.eInviteAi, roomNo, seat);
}

const scores = (client: TestClient) => client.next(RspGDBuddyRoomStandingStaticsSchema);

const cardsOf = ({ players }: GuandanGameStartMsg, { userId }: TestClient) =>
  players.find((player) => player.userId === userId)!.cards;

test("two tables play the same deals, each at its pace, and their scores are compared", async ({ pair }) => {
  const { master, friend, roomNo } = pair;
  await fillUp(master, roomNo, OTHERS);
  const dealt = new Map<TestClient, [level: number, cards: Uint8Array][]>();
  // The master finishes both deals before his friend begins the first, so neither table can be
  // waiting for the other.
  for (const [client, other] of [
    [master, friend],
    [friend, master],
  ] as const) {
    dealt.set(client, []);
    for (const deal of [1, 2]) {
      await getReady(roomNo, client);
      const start = await sitThrough(client);
      expect([start.currPlayNum, start.buddyPlayInfo?.mulTables]).toEqual([deal, 2]);
      expect(start.players.map(({ seatId }) => seatId)).toEqual(
        client === master ? [1, 2, 3, 4] : [5, 6, 7, 8],
      );
      dealt.get(client)!.push([start.level, cardsOf(start, client)]);
      await client.next(GuandanGameOverMsgSchema);
      // Both clients hear the scores after a deal, whoever has played it. The other's copy is
      // taken as well, before his own turn to read them comes.
      const { tableStandings } = await scores(client);
      await scores(other);
      // The lengths run [1, 0], [2, 0] while the master plays, then [2, 1], [2, 2] for his friend.
      expect(tableStandings.map(({ playResult }) => playResult.length)).toEqual(
        client === master ? [deal, 0] : [2, deal],
      );
    }
  }
  // Seats 1 and 5 are the same place at either table, so level and cards must agree deal by deal.
  expect(dealt.get(friend)).toEqual(dealt.get(master));
  expect(dealt.get(master)!.map(([level]) => level)).toEqual([2, 3]);

  const ask = { reqType: Wants.eBuddyRoomStaticsDuplicate, roomNo };
  const { redScore, blueScore, tableStandings } = await master.ask(
    ReqGDBuddyRoomActionSchema,
    ask,
    RspGDBuddyRoomStandingStaticsSchema,
  );
  const won = tableStandings.flatMap(({ playResult }) => playResult.flatMap(({ resultUser }) => resultUser));
  expect(tableStandings.map(({ tableStatus }) => tableStatus)).toEqual([TABLE_DONE, TABLE_DONE]);
  // resultUser lists single players while the two scores belong to teams, so the sum over players
  // is divided by the partners in a team.
  expect(redScore + blueScore).toBe(won.reduce((sum, { addScore }) => sum + addScore, 0) / PARTNERS);

  for (const client of [master, friend]) {
    const { dismissType, roomPlayers } = await client.next(RspGDBuddyRoomDismissInfoSchema);
    expect([dismissType, roomPlayers.length]).toEqual([EDismissType.ePlayedOut, 8]);
    // The master plays for red and his friend for blue. With red 3 and blue 1 the master leads by
    // 2, which gives sign 1 and index 2, won; his friend has -2, sign -1 and index 0, lost.
    const leads = client === master ? redScore - blueScore : blueScore - redScore;
    const { result } = roomPlayers.find(({ userId }) => userId === client.userId)!;
    expect(result).toBe([ERoomResult.eLost, ERoomResult.eDrawn, ERoomResult.eWon][Math.sign(leads) + 1]);
  }
});

test.extend("rule", { trainMode: 1 })(
  "to practise, two friends begin at once, each at his table",
  async ({ pair }) => {
    const { master, friend, roomNo } = pair;
    for (const client of [master, friend]) {
      // The master's request already puts robots on the free seats of both tables, but deals only
      // at his own. His friend's then finds the seats taken and starts the second table.
      await want(client, Wants.eTrainModeStartGame, roomNo);
      expect((await sitThrough(client)).players).toHaveLength(4);
      await client.next(GuandanGameOverMsgSchema);
    }
  },
);

test("who comes back to his scores finds them, though others have left", async ({ server, pair }) => {
  const { master, friend, roomNo } = pair;
  const { room } = server.rooms.of(server.players.get(master.userId)!)!;
  await fillUp(master, roomNo, OTHERS);
  // Only the master's table plays its two deals. The friend's still gathers when he leaves, so he
  // gives up his seat at once.
  for (const _ of [1, 2]) {
    await getReady(roomNo, master);
    await sitThrough(master);
    await master.next(GuandanGameOverMsgSchema);
  }
  await want(friend, Wants.eLeaveRoom, roomNo);
  // Earlier room messages would otherwise answer the wait below.
  master.received.length = 0;
  master.send(ReqGDBuddyRoomActionSchema, { reqType: Wants.eReturnMyRoomInfo });
  expect(await master.next(RspGDBuddyRoomInfoSchema)).toMatchObject({ mySeatNo: 1, playNum: 2 });
  // The last player may go as well, and leaves no room behind.
  await want(master, Wants.eLeaveRoom, roomNo);
  expect(server.rooms.houseOf(roomNo)).toBeUndefined();
  // He has left the old room instead of closing it, so bringFriends doesn't find him among its
  // guests and brings nobody along.
  expect(await open(master, room.rule)).toMatchObject({ mySeatNo: 1, roomPlayers: { length: 1 } });
});

test("who still reads the scores comes along when their master opens the room again", async ({
  server,
  join,
  pair,
}) => {
  const { master, friend, roomNo } = pair;
  // They get seats 2 and 3, the first free ones, which is why robots are invited to 4, 6, 7 and 8
  // only.
  const [other, quitter] = [await join(), await join()];
  for (const client of [other, quitter]) await enter(client, roomNo);
  const guests = [master, friend, other, quitter];
  const { room } = server.rooms.of(server.players.get(master.userId)!)!;
  await fillUp(master, roomNo, ["4", "6", "7", "8"]);
  await want(friend, Wants.eEditTeamName, roomNo, "飞虎队");
  // Each name fails for a reason of its own: nothing to read, nine characters, and a word that
  // passes for the house. The name set before must outlast these attempts, as the new room is
  // expected to show it.
  for (const name of [" ", "一二三四五六七八九", "系统"])
    expect(await want(friend, Wants.eEditTeamName, roomNo, name)).toMatchObject({ result: 1 });
  for (const _ of [1, 2]) {
    await getReady(roomNo, ...guests);
    for (const client of guests) await sitThrough(client);
    for (const client of guests) await client.next(GuandanGameOverMsgSchema);
  }
  // Both tables are over, so the closed room is remembered for a while and can hand its guests to
  // the next.
  await want(master, Wants.eDismissRoom, roomNo);
  // He is struck from the closed room, and so isn't among those who are brought along.
  await want(other, Wants.eLeaveRoom, roomNo);
  quitter.close();
  // The server learns of the broken line a little later. Were the room opened before that, he
  // would still count as online and get his seat back.
  await vi.waitFor(() => expect(server.players.get(quitter.userId)?.isOnline).toBe(false));
  friend.received.length = 0;
  // The rule has to equal the closed room's in every field, or the friends aren't looked for.
  const again = await open(master, room.rule);
  // Robots don't come along either; the friend keeps seat 5 although lower ones are free.
  expect(again.roomPlayers.map(({ userId, seatNo }) => [userId, seatNo])).toEqual([
    [master.userId, 1],
    [friend.userId, 5],
  ]);
  const { roomNo: newNo } = again;
  expect(await friend.next(RspGDBuddyRoomInfoSchema)).toMatchObject({
    roomNo: newNo,
    blueTeamName: "飞虎队",
  });
  // He has left before he heard of it.
  await want(friend, Wants.eLeaveRoom, roomNo);
  // The request named the old room, but act follows it to the next one and takes him out there
  // too.
  expect(server.rooms.of(server.players.get(friend.userId)!)).toBeUndefined();
});

test("who leaves a room late whose master has closed the next one as well disturbs nobody", async ({
  server,
  pair,
}) => {
  const { master, friend, roomNo } = pair;
  const { room } = server.rooms.of(server.players.get(master.userId)!)!;
  // Marks the room as played to the end without playing; otherwise it wouldn't be remembered once
  // closed.
  for (const table of room.tables) table.stage = "over";
  await want(master, Wants.eDismissRoom, roomNo);
  const next = await open(master, room.rule);
  expect(next.roomPlayers).toHaveLength(2);
  // This one still gathers, so it isn't remembered itself. The first room goes on pointing to it.
  await want(master, Wants.eDismissRoom, next.roomNo);
  const { roomNo: last } = await open(master);
  // The clock hasn't moved, so the first room is still remembered with him as a guest. But the
  // next one is no longer his room, and the request goes no further.
  await want(friend, Wants.eLeaveRoom, roomNo);
  master.received.length = 0;
  for (let minute = 0; minute < 6; minute++) {
    // Gives timers left from the closed rooms time to run out, while the master stays active in
    // the last one.
    server.clock.skip(60_000);
    await getReady(last, master);
  }
  expect(master.received.map(({ message }) => message.head)).not.toContain(
    headOf(RspGDBuddyRoomDismissInfoSchema),
  );
});

test("robots play on for a friend who has left them alone", async ({ server, pair }) => {
  const { master, friend, roomNo } = pair;
  const { room } = server.rooms.of(server.players.get(master.userId)!)!;
  await fillUp(master, roomNo, OTHERS);
  await getReady(roomNo, master, friend);
  await sitThrough(master);
  // The friend's deal must have begun before he leaves. He then keeps his seat until it ends, and
  // only afterwards can a robot take it.
  await friend.next(GuandanGameStartMsgSchema);
  await want(friend, Wants.eLeaveRoom, roomNo);
  await master.next(GuandanGameOverMsgSchema);
  await getReady(roomNo, master);
  await sitThrough(master);
  await master.next(GuandanGameOverMsgSchema);
  // The friend's table goes on by the clock alone. The limit of 500 steps lets a table that stands
  // still fail at the check below instead of looping for ever.
  for (let turn = 0; turn < 500 && stageOf(room) !== "over"; turn++) server.clock.skip(1000);
  expect(room.tables.map(({ deals }) => deals.length)).toEqual([2, 2]);
});

test("whose table has played all is free, and his friends play on with robots in the seats of who leaves", async ({
  server,
  join,
  pair,
}) => {
  const { master, friend, roomNo } = pair;
  const { room } = server.rooms.of(server.players.get(master.userId)!)!;
  const [partner, leaver, newcomer] = [await join(), await join(), await join()];
  await enter(partner, roomNo);
  await enter(leaver, roomNo);
  // He had seat 3, which is now free for a robot.
  await want(leaver, Wants.eChangeSeatId, roomNo, "6");
  await fillUp(master, roomNo, ["4", "3", "7", "8"]);
  // Changed in the room itself, so that one deal is enough to finish a table.
  room.rule.playNum = 1;
  await getReady(roomNo, master, partner);
  const { playId } = await partner.next(GuandanGameStartMsgSchema);
  partner.send(GuandanNoticeSchema, { playId, type: ENoticeType.eReady });
  await want(partner, Wants.eLeaveRoom, roomNo);
  await sitThrough(master);
  await master.next(GuandanGameOverMsgSchema);
  // His table is over, so the end of the deal frees his seat, although the other table hasn't
  // begun.
  expect(server.rooms.of(server.players.get(partner.userId)!)).toBeUndefined();

  await want(leaver, Wants.eLeaveRoom, roomNo);
  // Seat 2 is free as well and comes first, but its table has nothing left to play, so the
  // newcomer gets 6.
  expect(await enter(newcomer, roomNo)).toMatchObject({ mySeatNo: 6 });
  expect(await want(newcomer, Wants.eChangeSeatId, roomNo, "2")).toMatchObject({ result: 1 });
  await want(newcomer, Wants.eLeaveRoom, roomNo);
  // The same holds for robots: seat 2 is refused because its table is over, seat 6 still gathers.
  for (const [seat, result] of [
    ["2", 1],
    ["6", 0],
  ] as const)
    expect(await want(master, Wants.eInviteAi, roomNo, seat)).toMatchObject({ result });
  await getReady(roomNo, friend);
  // From here on no table gathers. Seat 2 is still free, so the partner below isn't told that the
  // room is full but that it is played out.
  await friend.next(GuandanGameStartMsgSchema);
  // Nor need he wait for the end of their deal.
  expect(await want(partner, Wants.eEnterRoom, roomNo)).toMatchObject({ reason: "房间已经打完" });
});

test("who has watched a deal takes no seat any more, unlike who has left before the first", async ({
  server,
  join,
  pair,
}) => {
  const { master, roomNo } = pair;
  const { room } = server.rooms.of(server.players.get(master.userId)!)!;
  await fillUp(master, roomNo, OTHERS);
  const [spectator, early] = [await join(), await join()];
  // With eight seats taken, both come in as spectators, shown by seat number 0.
  expect(await enter(spectator, roomNo)).toMatchObject({ mySeatNo: 0 });
  expect(await enter(early, roomNo)).toMatchObject({ mySeatNo: 0 });
  await want(early, Wants.eLeaveRoom, roomNo);
  await want(master, Wants.eKickPlayer, roomNo, `${guestAt(room, 7)!.id}`);
  // No cards have been dealt yet, so having watched doesn't keep him from the seat.
  expect(await enter(spectator, roomNo)).toMatchObject({ mySeatNo: 8 });

  await want(master, Wants.eKickPlayer, roomNo, `${spectator.userId}`);
  await fillUp(master, roomNo, ["8"]);
  // He watches again, this time through the first deal, and becomes a witness of its cards.
  await enter(spectator, roomNo);
  await getReady(roomNo, master);
  await sitThrough(master);
  await master.next(GuandanGameOverMsgSchema);
  await want(master, Wants.eKickPlayer, roomNo, `${guestAt(room, 1)!.id}`);
  // Seat 2 is free at a table that still has a deal to play, so only what he has seen keeps him
  // out. The early one left before the cards were dealt and gets that same seat.
  expect(await enter(spectator, roomNo)).toMatchObject({ mySeatNo: 0 });
  expect(await enter(early, roomNo)).toMatchObject({ mySeatNo: 2 });
});

test("who has watched a room may play when it begins anew, unless he goes on watching", async ({
  server,
  join,
  pair,
}) => {
  const { master, roomNo } = pair;
  const { room } = server.rooms.of(server.players.get(master.userId)!)!;
  const [player, watcher] = [await join(), await join()];
  const play = async () => {
    await getReady(roomNo, master);
    await sitThrough(master);
    await master.next(GuandanGameOverMsgSchema);
  };
  await fillUp(master, roomNo, OTHERS);
  for (const spectator of [player, watcher]) await enter(spectator, roomNo);
  await play();
  // The friend's table hasn't played, and eContinueGame is refused until both are over.
  for (const table of room.tables) table.stage = "over";
  // Beginning anew empties the lists of deals and witnesses, so both spectators may sit again for
  // now.
  expect(await want(master, Wants.eContinueGame, roomNo)).toMatchObject({ result: 0 });
  await want(player, Wants.eLeaveRoom, roomNo);
  // Only the watcher is there for this deal, and he alone becomes a witness anew.
  await play();
  // Frees seats 2 and 3, one for each of them, so the watcher isn't refused for want of room.
  for (const seat of [1, 2]) await want(master, Wants.eKickPlayer, roomNo, `${guestAt(room, seat)!.id}`);
  expect(await enter(watcher, roomNo)).toMatchObject({ mySeatNo: 0 });
  expect(await enter(player, roomNo)).toMatchObject({ mySeatNo: 2 });
});

test("nobody sees how others have played a deal before he has played it himself", async ({ pair }) => {
  const { master, friend, roomNo } = pair;
  await fillUp(master, roomNo, OTHERS);
  const play = async (client: TestClient) => {
    await getReady(roomNo, client);
    await sitThrough(client);
    return (await client.next(GuandanGameOverMsgSchema)).playId;
  };
  // The awaits run from left to right, so the second deal starts after the first has ended.
  const others: number[] = [await play(master), await play(master)];
  const mayReplay = async () => {
    const seen: boolean[] = [];
    for (const playId of others) {
      const asked = { reqType: EGoodPlayReqType.eSpecificPlayBack, playId };
      const answer = friend.ask(ReqGoodPlayMsgSchema, asked, GamePlayListMsgSchema);
      // A failed request counts as false instead of ending the test, and the answers stay in the
      // order of the deals.
      seen.push(
        await answer.then(
          () => true,
          () => false,
        ),
      );
    }
    return seen;
  };
  expect(await mayReplay()).toEqual([false, false]);
  // His first deal opens the master's first, and not yet the second.
  await play(friend);
  expect(await mayReplay()).toEqual([true, false]);
  await play(friend);
  expect(await mayReplay()).toEqual([true, true]);
});

test.extend("rule", { scoreShow: 0 })(
  "where scores are hidden, nobody who still plays gets those of the other table by naming it",
  async ({ pair }) => {
    const { master, friend, roomNo } = pair;
    await fillUp(master, roomNo, OTHERS);
    await getReady(roomNo, master);
    await sitThrough(master);
    // Once the friend has heard the scores, the master's deal is entered and there is something to
    // hide.
    await scores(friend);
    const ask = { reqType: Wants.eRoomStandings, roomNo, reqData: "1" };
    const deals = async (client: TestClient) =>
      (await client.ask(ReqGDBuddyRoomActionSchema, ask, RspGDBuddyRoomStandingsSchema)).playResult.length;
    // Both name table 1. The master gets its one deal, while the friend gets an empty list, having
    // played none himself.
    expect([await deals(master), await deals(friend)]).toEqual([1, 0]);
  },
);

test("seats change hands until they are played for, and only with consent", async ({ server, pair }) => {
  const { master, friend, roomNo } = pair;
  const { room } = server.rooms.of(server.players.get(master.userId)!)!;
  const seats = () => [master, friend].map(({ userId }) => guestOf(room, userId)?.seat);
  // The seat is taken, so this only notes the master's wish and asks his friend; the seats stay as
  // they are.
  await want(master, Wants.eChangeSeatId, roomNo, "5");
  expect(seats()).toEqual([0, 4]);
  // He names the seat of the one who asked. The swap goes through because that player still wants
  // index 4, where the friend sits.
  await want(friend, Wants.eSwitchSeatAgree, roomNo, "1");
  expect(seats()).toEqual([4, 0]);

  await fillUp(master, roomNo, OTHERS);
  // Asked while the swap is still allowed, but answered only after the friend has played a deal,
  // when consent no longer helps.
  await want(master, Wants.eChangeSeatId, roomNo, "1");
  await getReady(roomNo, friend);
  await sitThrough(friend);
  await friend.next(GuandanGameOverMsgSchema);
  await want(friend, Wants.eSwitchSeatAgree, roomNo, "5");
  expect(seats()).toEqual([4, 0]);
  const refusal = { reason: "已打过牌，不能换座" };
  // The master hasn't played yet. It is the holder of the seat who has, and one of the two is
  // enough for a refusal.
  expect(await want(master, Wants.eChangeSeatId, roomNo, "1")).toMatchObject(refusal);
  expect(await want(friend, Wants.eChangeSeatId, roomNo, "5")).toMatchObject(refusal);

  // He knows the cards that the master has still to play.
  await want(friend, Wants.eLeaveRoom, roomNo);
  // The friend might return to the table where he has played, so a robot fills it. That leaves
  // seat 8, at the master's table, as the only free one.
  await fillUp(master, roomNo, ["1"]);
  await want(master, Wants.eKickPlayer, roomNo, `${guestAt(room, 7)!.id}`);
  expect(await want(friend, Wants.eEnterRoom, roomNo)).toMatchObject({ reason: "您已经看过这些牌了" });
});

test("two friends who delete their accounts at the same moment leave the third his room", async ({
  join,
  pair,
}) => {
  const { master, friend, roomNo } = pair;
  const third = await join();
  await enter(third, roomNo);
  await fillUp(master, roomNo, ["3", "4", "6", "7", "8"]);
  // The other table only waits for him to be free.
  friend.send(ReqLobbyMsgSchema, { reqType: ELobbyReqType.eMatchingGame, zoneAdaptID: 101 });
  await friend.next(GuandanGameStartMsgSchema);
  // He is ready in the room while he plays a match elsewhere, so the deal there has to wait.
  await getReady(roomNo, friend);
  // Nothing is awaited between the two requests, so the second may arrive before the first is
  // dealt with.
  for (const leaver of [master, friend]) {
    leaver.send(ReqUserInfoSchema, { reqType: EUserInfoReqType.eLogoffAccount });
  }
  await master.closed();
  await friend.closed();
  third.received.length = 0;
  third.send(ReqGDBuddyRoomActionSchema, { reqType: Wants.eReqMyRoomInfo });
  const { masterId, roomPlayers } = await third.next(RspGDBuddyRoomInfoSchema);
  const players = roomPlayers.filter(({ userType }) => userType !== ROBOT);
  // Should the room pass to the friend first, it must pass on once more when he goes too.
  expect([masterId, players.map(({ userId }) => userId)]).toEqual([third.userId, [third.userId]]);
});

test("who inherits a room from a master who deletes his account is still there", async ({ join, pair }) => {
  const { master, friend, roomNo } = pair;
  const third = await join();
  await enter(third, roomNo);
  await fillUp(master, roomNo, ["3", "4", "6", "7", "8"]);
  await getReady(roomNo, master, friend, third);
  await friend.next(GuandanGameStartMsgSchema);
  // The deal is running, so he stays in the guest list as one who has left, and he entered it
  // before the third.
  await want(friend, Wants.eLeaveRoom, roomNo);
  master.send(ReqUserInfoSchema, { reqType: EUserInfoReqType.eLogoffAccount });
  await master.closed();
  third.received.length = 0;
  third.send(ReqGDBuddyRoomActionSchema, { reqType: Wants.eReqMyRoomInfo });
  // heirOf prefers who is there to who has only kept his seat; by order of entry alone the friend
  // would have become master.
  expect(await third.next(RspGDBuddyRoomInfoSchema)).toMatchObject({ masterId: third.userId });
});
