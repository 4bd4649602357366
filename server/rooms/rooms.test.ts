/*
 * Plays whole rooms through test clients, from opening and entering to the last deal, the look
 * back and the end. Time passes only where a test moves the server's clock, and some tests set a
 * table's stage by hand to spare themselves the deals. Most of the tests with deals share
 * `gathers`, which seats two friends and two robots and lets a test change the rule. The last
 * group is about what can be learnt by trying room numbers.
 */
import { describe, expect } from "vitest";
import { EUserInfoReqType } from "../../src/wire/accounts";
import { ELobbyReqType } from "../../src/wire/hall";
import {
  GamePlayListMsgSchema,
  GuandanGameOverMsgSchema,
  GuandanGameStartMsgSchema,
  ReqGDBuddyRoomActionSchema,
  ReqGoodPlayMsgSchema,
  ReqLobbyMsgSchema,
  ReqUserInfoSchema,
  RespUserInfoSchema,
  RspGDBuddyRoomDismissInfoSchema,
  RspGDBuddyRoomInfoSchema,
  RspGDBuddyRoomPlayerSchema,
  RspGDBuddyRoomStandingsSchema,
  RspGDBuddyStandingsSchema,
  RspGdBuddyRoomPlayLogsSchema,
  SysTimeSchema,
} from "../../src/wire/messages";
import {
  ERoomPlayerActionType as Did,
  EDismissType,
  ERoomResult,
  ROBOT,
  EInviteRoomAction as Wants,
} from "../../src/wire/rooms";
import { EGoodPlayReqType } from "../../src/wire/table";
import { tooOften } from "../answers/outcome";
import { calendar } from "../days";
import { stepsOf } from "../games/stepsOf.fixture";
import { openFor } from "../matches/play/match.fixture";
import type { TestClient } from "../TestClient";
import { test as base } from "../testServer";
import type { RoomTable } from "./Room";
import { type Choice, enter, getReady, open, rule, sitThrough, want } from "./rooms.fixture";

const test = base.extend("options", { hurries: true, seed: 3 });

const MINUTE = 60_000;

/** What a guest hears next of the others. */
const hear = async (client: TestClient) => {
  // Takes one message at each call. Tests that wait for a certain action call it in a loop to read
  // past earlier news.
  const { action, roomPlayer } = await client.next(RspGDBuddyRoomPlayerSchema);
  return [action, roomPlayer?.userId];
};

test("friends meet by the room's number, and hear of each other", async ({ join }) => {
  const [master, friend] = [await join(), await join()];
  const { roomNo, mySeatNo } = await open(master);
  expect(mySeatNo).toBe(1);
  const room = await enter(friend, roomNo);
  expect(room).toMatchObject({ mySeatNo: 2, masterId: master.userId, roomRule: rule });
  expect(await hear(master)).toEqual([Did.eEnterRoom, friend.userId]);
});

test("a robot gives its seat up to a friend before the first deal", async ({ join }) => {
  const [master, friend] = [await join(), await join()];
  const { roomNo } = await open(master);
  // The robots fill the room, so the friend can get in only where one of them goes.
  for (const seat of ["2", "3", "4"]) await want(master, Wants.eInviteAi, roomNo, seat);
  // The first news is of the robot on seat 2, which is why the friend later finds himself there.
  const { roomPlayer: robot } = await master.next(RspGDBuddyRoomPlayerSchema);
  // The panel with the way out shows who it is.
  const question = { reqType: EUserInfoReqType.eGuandanUserInfo, userId: robot!.userId };
  const { guandanUserInfo } = await master.ask(ReqUserInfoSchema, question, RespUserInfoSchema);
  expect(guandanUserInfo).toMatchObject({ userInfo: { nickname: robot!.nickname }, grade: 1 });
  // Throwing out takes a user's id, where seating a robot takes a seat's number.
  await want(master, Wants.eKickPlayer, roomNo, `${robot!.userId}`);
  expect(await enter(friend, roomNo)).toMatchObject({ mySeatNo: 2 });
});

test("a room that is over keeps nobody from another", async ({ server, join }) => {
  const [master, friend] = [await join(), await join()];
  const { roomNo } = await open(master);
  await enter(friend, roomNo);
  // Set by hand instead of playing all the deals. Both players are still guests of this room when
  // the next one opens.
  server.rooms.of(server.players.get(friend.userId)!)!.room.tables[0]!.stage = "over";
  expect(await want(friend, Wants.eEnterRoom, roomNo)).toMatchObject({ reason: "房间已经打完" });
  const next = await open(master);
  expect(await enter(friend, next.roomNo)).toMatchObject({ roomNo: next.roomNo, mySeatNo: 2 });
});

// A row names an action, what goes with it, and for each stage the letters of those who get result
// 0. Leaving lists all three, as even a stranger is answered with 0 there, and "get ready" gives
// "mg" while the room gathers and nothing later.
describe("what guests may do, and when", () => {
  /** m the master, g another guest, s a stranger. */
  const table: [string, Wants, data: "" | "guest" | "4", Record<RoomTable["stage"], string>][] = [
    ["leave", Wants.eLeaveRoom, "", { gathers: "mgs", plays: "mgs", over: "mgs" }],
    ["dismiss the room", Wants.eDismissRoom, "", { gathers: "m", plays: "m", over: "m" }],
    ["throw a guest out", Wants.eKickPlayer, "guest", { gathers: "m", plays: "m", over: "m" }],
    ["get ready", Wants.eReady, "", { gathers: "mg", plays: "", over: "" }],
    ["be ready no more", Wants.eCancelReady, "", { gathers: "mg", plays: "", over: "" }],
    ["change seats", Wants.eChangeSeatId, "4", { gathers: "mg", plays: "", over: "" }],
    ["seat a robot", Wants.eInviteAi, "4", { gathers: "m", plays: "", over: "" }],
    ["start to practise", Wants.eTrainModeStartGame, "", { gathers: "mg", plays: "", over: "" }],
    ["play the room again", Wants.eContinueGame, "", { gathers: "", plays: "", over: "m" }],
    ["agree to what nobody asked", Wants.eSwitchSeatAgree, "4", { gathers: "", plays: "", over: "" }],
  ];

  test.for(table)("%s", async ([, action, data, allowed], { server, join }) => {
    const clients = { m: await join(), g: await join(), s: await join() };
    const players = Object.values(clients).map(({ userId }) => server.players.get(userId)!);
    const may: Record<string, string> = { gathers: "", plays: "", over: "" };
    for (const stage of ["gathers", "plays", "over"] as const) {
      for (const [who, client] of Object.entries(clients)) {
        // A fresh room for each of the nine pairs of stage and player, so that no action spoils
        // the next try. `trainMode` lets it start with only two guests.
        const { roomNo } = await open(clients.m, { trainMode: 1 });
        await enter(clients.g, roomNo);
        if (stage !== "gathers") await want(clients.m, Wants.eTrainModeStartGame, roomNo);
        if (stage === "over") server.rooms.of(players[0]!)!.room.tables[0]!.stage = "over";

        const { result } = await want(
          client,
          action,
          roomNo,
          data === "guest" ? `${clients.g.userId}` : data,
        );
        // Letters are added in the order m, g, s, and the strings in the table must keep to it.
        if (result === 0) may[stage] += who;
        // Frees all three for the next room. Whether the calls succeed doesn't matter, since the
        // action tried may already have ended the room or taken somebody out.
        server.rooms.act(players[0]!, roomNo, Wants.eDismissRoom, "");
        for (const player of players) server.rooms.act(player, roomNo, Wants.eLeaveRoom, "");
      }
    }
    expect(may).toEqual(allowed);
  });
});

describe("a room with a friend and two robots", () => {
  /** Sits two friends opposite each other. */
  const gathers = test.extend("rule", {} as Choice).extend("friends", async ({ join, rule }) => {
    // The master has seat 1 and the friend comes to seat 2. He must move to 3 before the robots
    // are seated, because one of them takes seat 2.
    const [master, friend] = [await join(), await join()];
    const { roomNo } = await open(master, rule);
    await enter(friend, roomNo);
    await want(friend, Wants.eChangeSeatId, roomNo, "3");
    for (const seat of ["2", "4"]) await want(master, Wants.eInviteAi, roomNo, seat);
    return { master, friend, roomNo };
  });

  gathers("plays its deals, tells the standings, and begins again", async ({ server, join, friends }) => {
    const { master, friend, roomNo } = friends;
    const player = server.players.get(master.userId)!;
    // Remembered from before the first deal, to show that deals in a room change neither the gold
    // nor the count of deals played.
    const { gold, played } = player.account;
    let points = 0;
    for (let deal = 1; deal <= rule.playNum; deal++) {
      // Both friends must get ready again before each deal, while the robots need no asking.
      await getReady(roomNo, master, friend);
      expect(await sitThrough(master)).toMatchObject({ roomId: roomNo, currPlayNum: deal });
      await sitThrough(friend);
      const { players } = await master.next(GuandanGameOverMsgSchema);
      // What one side wins the other loses, so the four scores cancel out.
      expect(players.reduce((sum, { result }) => sum + result!.score, 0)).toBe(0);
      const own = players[0]!.result!;
      points += own.score;
      // `totalScore` runs on over the deals. Scores of 2 and then -1 would give totals of 2 and 1,
      // while `totalFortune` stays at the gold from the start.
      expect([own.totalScore, own.totalFortune]).toEqual([points, gold]);
    }

    // Comes by itself after the last deal, without anybody asking.
    const { dismissType, roomPlayers } = await master.next(RspGDBuddyRoomDismissInfoSchema);
    const result = points > 0 ? ERoomResult.eWon : ERoomResult.eLost;
    expect([dismissType, roomPlayers.length]).toEqual([EDismissType.ePlayedOut, 4]);
    expect(roomPlayers[0]).toMatchObject({ roomPoint: points, result, playNum: rule.playNum });
    expect(player.account.played).toBe(played);

    const list = { reqType: Wants.eRoomStandings, roomNo };
    const { playResult } = await friend.ask(ReqGDBuddyRoomActionSchema, list, RspGDBuddyRoomStandingsSchema);
    expect(playResult).toHaveLength(rule.playNum);
    // The newest deal is listed first, so its total is the final one, and its `playId` is greater
    // than that of the deal after it in the list.
    expect(playResult[0]!.resultUser[0]!.totalScore).toBe(points);
    expect(playResult[0]!.playId).toBeGreaterThan(playResult[1]!.playId);

    // Formatted from the server's clock, because the standing was noted with that time and is
    // looked up by day.
    const today = calendar.format(server.clock.now(), "yyyy/MM/dd");
    const mine = { reqType: Wants.eMyStandings, reqData: today };
    const { buddyStandings } = await master.ask(ReqGDBuddyRoomActionSchema, mine, RspGDBuddyStandingsSchema);
    expect(buddyStandings).toMatchObject([{ playType: 2, roomPoint: points }]);

    const logs = { reqType: Wants.eReqRoomLogs };
    const { roomLogs } = await friend.ask(ReqGDBuddyRoomActionSchema, logs, RspGdBuddyRoomPlayLogsSchema);
    const [table] = roomLogs[0]!.tableLogs;
    // The master sits on seat 1, so `score13` is his total, and the other side has the same number
    // with the sign turned.
    expect([roomLogs.length, table!.score13, table!.score24]).toEqual([1, points, -points]);
    expect(table!.tablePlayers.map(({ userType }) => userType)).toEqual([0, ROBOT, 0, ROBOT]);
    // The log runs from the oldest deal to the newest, the other way round than the standings.
    expect(table!.tablePlayLogs.map(({ playId }) => playId)).toEqual(
      playResult.map(({ playId }) => playId).reverse(),
    );
    const replay = { reqType: EGoodPlayReqType.eSpecificPlayBack, playId: playResult[0]!.playId };
    const { PlayList } = await friend.ask(ReqGoodPlayMsgSchema, replay, GamePlayListMsgSchema);
    expect(stepsOf(PlayList[0]!.playMsgs).at(-1)!.gameOver).toBeDefined();
    const stranger = await join();
    // The same request succeeds for the friend, who played the deal, and fails for a stranger who
    // names nobody that shared it.
    await expect(stranger.ask(ReqGoodPlayMsgSchema, replay, GamePlayListMsgSchema)).rejects.toThrow();
    const shared = { ...replay, sharerId: friend.userId };
    // The friend has played that one, too, if they are numbered one after the other.
    const guess = { ...shared, playId: shared.playId - 1 };
    // Five wrong guesses are answered as expired and the next one as too often. The right requests
    // in between succeed each time, but they don't wipe out the wrong ones.
    for (let tries = 0; tries < 5; tries++) {
      expect(await stranger.ask(ReqGoodPlayMsgSchema, shared, GamePlayListMsgSchema)).toMatchObject({
        PlayList,
      });
      expect(await stranger.resultOf(ReqGoodPlayMsgSchema, guess)).toMatchObject({
        reason: "对局记录已过期",
      });
    }
    expect(await stranger.resultOf(ReqGoodPlayMsgSchema, guess)).toMatchObject({ reason: tooOften.reason });

    // They look back at their deals for as long as that takes.
    for (let minute = 1; minute < 60; minute++) {
      server.clock.skip(MINUTE);
      for (const client of [master, friend]) await client.ask(SysTimeSchema, {}, SysTimeSchema);
    }
    expect(await want(master, Wants.eContinueGame, roomNo)).toMatchObject({ result: 0 });
    await getReady(roomNo, master, friend);
    await friend.next(GuandanGameStartMsgSchema);
    // Playing again starts from nothing, so the deals of the first round are gone from the table.
    expect(server.rooms.of(player)?.room.tables[0]).toMatchObject({ stage: "plays", deals: [] });
  });

  // Both ways back lead to the same answers: first the room, then the result that it ended with.
  gathers.for([
    ["from the hall", Wants.eReturnMyRoomInfo],
    ["by a friend's invitation", Wants.eEnterRoom],
  ] as const)("lets who comes back to its result %s play again", async ([, reqType], { server, friends }) => {
    const { master, friend, roomNo } = friends;
    const [table] = server.rooms.of(server.players.get(master.userId)!)!.room.tables;
    table!.stage = "over";
    master.send(ReqGDBuddyRoomActionSchema, { reqType, roomNo });
    expect(await master.next(RspGDBuddyRoomInfoSchema)).toMatchObject({ roomNo, mySeatNo: 1 });
    expect(await master.next(RspGDBuddyRoomDismissInfoSchema)).toMatchObject({ roomPlayers: { length: 4 } });
    expect(await want(master, Wants.eContinueGame, roomNo)).toMatchObject({ result: 0 });
    // `table` was taken before the room went on, so this works only as long as the room keeps the
    // same table object when it begins again.
    table!.stage = "over";
    await want(friend, Wants.eLeaveRoom, roomNo);
    // Once a friend has left a room that is over, the master finds no way back into it.
    expect(await want(master, Wants.eReturnMyRoomInfo)).toMatchObject({ result: 1 });
  });

  gathers("gives a friend who has left between two deals his score again", async ({ friends }) => {
    const { master, friend, roomNo } = friends;
    let roomPoint = 0;
    // The second round shows that the score goes on from the first after his return, and does not
    // merely show the last deal.
    for (const playNum of [1, 2]) {
      await getReady(roomNo, master, friend);
      for (const client of [master, friend]) await sitThrough(client);
      const { players } = await friend.next(GuandanGameOverMsgSchema);
      const { result, playRecord } = players.find(({ userId }) => userId === friend.userId)!;
      roomPoint += result!.score;
      await want(friend, Wants.eLeaveRoom, roomNo);
      // Drops what he was sent before he left, so that the messages awaited from here on are those
      // of his return and the next deal.
      friend.received.length = 0;
      const { roomPlayers } = await enter(friend, roomNo);
      const { win, ranking1 } = playRecord!;
      const own = roomPlayers.find(({ userId }) => userId === friend.userId);
      expect(own).toMatchObject({ playNum, roomPoint, win, ranking1 });
    }
  });

  // Without `mandateFlag` a table that plays has a limit to its patience. The deal still has to
  // come to its end, though both friends have left it.
  gathers.extend("rule", { mandateFlag: 0 })(
    "waits for nobody who leaves in a deal, and keeps only the master's seat",
    async ({ server, friends }) => {
      const { master, friend, roomNo } = friends;
      const { room } = server.rooms.of(server.players.get(master.userId)!)!;
      await getReady(roomNo, master, friend);
      for (const guest of [friend, master]) await want(guest, Wants.eLeaveRoom, roomNo);
      // Moves on by a second at a time until the deal is recorded. The limit of 500 turns makes a
      // deal that hangs fail at the next line instead of looping for ever.
      for (let turn = 0; turn < 500 && !room.tables[0]!.deals.length; turn++) server.clock.skip(1000);
      expect(room.tables[0]!.deals).toHaveLength(1);
      // The friend's place is given up after the deal, while the master, who left as well, can
      // still return to seat 1.
      expect(room.guests.map(({ id }) => id)).not.toContain(friend.userId);
      const back = { reqType: Wants.eReturnMyRoomInfo };
      expect(await master.ask(ReqGDBuddyRoomActionSchema, back, RspGDBuddyRoomInfoSchema)).toMatchObject({
        mySeatNo: 1,
      });
    },
  );

  // With `dismissTimeOut` off the room would wait a whole day. It waits only five minutes once
  // somebody has left and no human guest is there. `mandateFlag` must be off as well, or a room
  // that plays would have no limit at all.
  gathers.extend("rule", { mandateFlag: 0, dismissTimeOut: 0 })(
    "holds nobody for long who leaves a deal that the others have forsaken",
    async ({ server, friends }) => {
      const { master, friend, roomNo } = friends;
      await getReady(roomNo, master, friend);
      master.close();
      // The server must have noticed that the master is gone before the friend leaves, so that the
      // room is empty of people by then.
      while ((await hear(friend))[0] !== Did.eOffline);
      await want(friend, Wants.eLeaveRoom, roomNo);
      // Six minutes are past the five of a forsaken room and far from the day of an unhurried one.
      server.clock.skip(6 * MINUTE);
      expect(server.rooms.houseOf(roomNo)).toBeUndefined();
    },
  );

  gathers("goes on without who leaves in a deal, and takes him back", async ({ server, friends }) => {
    const { master, friend, roomNo } = friends;
    await getReady(roomNo, master, friend);
    // Leaving must fall into the deal, so the start is awaited first.
    await friend.next(GuandanGameStartMsgSchema);
    await want(friend, Wants.eLeaveRoom, roomNo);
    const [house] = server.rooms.of(server.players.get(friend.userId)!)!.houses;
    // Sitters count from 0, so index 2 is the friend on seat 3. The server now plays his cards.
    expect(house!.table!.sitters[2]!.trusts).toBe(true);
    // Two steps bring him back: the hall's resume sends him the start of the running deal again,
    // and the room then shows him on his old seat.
    friend.send(ReqLobbyMsgSchema, { reqType: ELobbyReqType.eResumeGame });
    expect(await friend.next(GuandanGameStartMsgSchema)).toMatchObject({ type: 1, roomId: roomNo });
    const back = { reqType: Wants.eReturnMyRoomInfo };
    expect(await friend.ask(ReqGDBuddyRoomActionSchema, back, RspGDBuddyRoomInfoSchema)).toMatchObject({
      roomNo,
      mySeatNo: 3,
    });
  });

  gathers("loses to a match also whoever is cut off", async ({ server, friends: { roomNo, ...friends } }) => {
    const { master, friend } = friends;
    await getReady(roomNo, master, friend);
    await master.next(GuandanGameStartMsgSchema);
    // The match may open only after the server knows that the player is offline, or this would
    // test somebody who is still connected. The minute afterwards lets the match take him.
    const beginMatchFor = async (client: TestClient) => {
      client.close();
      await expect.poll(() => server.players.get(client.userId)!.isOnline).toBe(false);
      openFor(server, [client.userId], { least: 4 });
      server.clock.skip(MINUTE);
    };
    await beginMatchFor(friend);
    // The news of the lost connection comes first, and that he has left the room is the very next.
    while ((await hear(master))[0] !== Did.eOffline);
    expect(await hear(master)).toEqual([Did.eLeaveRoomInGame, friend.userId]);
    // With the master still in the room the deal goes on, and the server plays for seat 3.
    expect(server.rooms.houseOf(roomNo)!.table!.sitters[2]!.trusts).toBe(true);
    await beginMatchFor(master);
    // When the match has taken the master, too, only robots would be left, and the room is gone.
    expect(server.rooms.houseOf(roomNo)).toBeUndefined();
  });

  /** What the friend does in the room, or the master, and how long it then stays open. */
  gathers.for<[string, who: "master" | "friend" | undefined, minutes: number, EDismissType]>([
    ["nothing happens", undefined, 5, EDismissType.eIdle],
    ["a friend is cut off", "friend", 5, EDismissType.ePlayerAway],
    ["the master has left", "master", 60, EDismissType.eMasterAway],
  ])("ends when %s", async ([, who, minutes, end], { server, friends }) => {
    // The limits are those of a room that still gathers with `dismissTimeOut` on: five minutes in
    // general, and sixty when the master is away.
    const { roomNo } = friends;
    if (who === "master") await want(friends.master, Wants.eLeaveRoom, roomNo);
    if (who === "friend") {
      friends.friend.close();
      while ((await hear(friends.master))[0] !== Did.eOffline);
    }
    // Strikes out the number and whoever has gone, and the next line drops the gaps. With "friend"
    // only the master is left, and with nobody gone both are witnesses.
    const others = Object.values({ ...friends, roomNo: undefined, ...(who && { [who]: undefined }) });
    const witnesses = others.filter((client) => !!client);
    for (let minute = 1; minute <= minutes; minute++) {
      // Looked at before each step, so a limit of 5 means that the room still stands after four
      // minutes and is closed by the fifth. The questions about the time don't count as something
      // happening in it.
      expect(server.rooms.houseOf(roomNo)).toBeDefined();
      server.clock.skip(MINUTE);
      // Who says nothing for so long is taken for lost.
      for (const witness of witnesses) await witness.ask(SysTimeSchema, {}, SysTimeSchema);
    }
    for (const witness of witnesses) {
      expect(await witness.next(RspGDBuddyRoomDismissInfoSchema)).toMatchObject({ dismissType: end });
      // A closed room can't be returned to, not even by those who stayed until the end.
      expect(await want(witness, Wants.eReturnMyRoomInfo)).toMatchObject({ result: 1 });
    }
  });
});

describe("a room's number", () => {
  test.override({ options: { hurries: true, seed: 3, speed: 0.01 } });

  test("can't be found by trying, not even between visits to an own room", async ({ server, join }) => {
    const stranger = await join();
    const { roomNo: own } = await open(stranger);
    const reasons = new Set<string>();
    // Seven guesses, of which the first five each follow a visit to the own room. The successful
    // visits must not reset the count of wrong numbers.
    for (let guess = 100_000; guess < 100_007; guess++) {
      if (guess < 100_005) await enter(stranger, own);
      reasons.add((await want(stranger, Wants.eEnterRoom, guess)).reason);
    }
    // A set keeps the order in which its values first came, so this also shows that the refusal
    // for trying too often follows the plain one.
    expect([...reasons]).toEqual(["房间不存在", "操作过于频繁，请稍后再试"]);
    // After a minute a wrong number gets its ordinary answer again.
    server.clock.skip(MINUTE);
    expect(await want(stranger, Wants.eEnterRoom, 100_000)).toMatchObject({ reason: "房间不存在" });
  });

  test("can't be found by the many guests of one home, who keep no regular out", async ({ server, join }) => {
    const [master, regular] = [await join(), await join()];
    const { roomNo } = await open(master);
    // One deal played makes this player a regular, whom the limit shared by new guests must not
    // touch.
    server.accounts.get(regular.userId)!.played = 1;
    const guess = (client: TestClient) => want(client, Wants.eEnterRoom, roomNo + 1);
    // Counts the guesses that got through before the first refusal, with 5 as the most that it
    // tries.
    const triesOf = async (client: TestClient) => {
      for (let tries = 0; tries < 5; tries++) {
        if ((await guess(client)).reason === tooOften.reason) return tries;
      }
      return 5;
    };
    const guests = await Promise.all(Array.from({ length: 15 }, join));
    const tries = await Promise.all(guests.map(triesOf));
    // Fifteen guests with five guesses each could make 75. Only 60 get through, so there is a
    // limit on all of them together besides that on each one.
    expect(tries.reduce((a, b) => a + b)).toBe(60);
    expect(await enter(regular, roomNo)).toMatchObject({ roomNo });
  });

  test("lets in a friend who has mistyped it three times", async ({ join }) => {
    const { roomNo } = await open(await join());
    const friend = await join();
    // Three wrong numbers stay below the limit of five, so the right one still gets him in.
    for (const typo of [1, 2, 3]) await want(friend, Wants.eEnterRoom, roomNo + typo);
    expect(await enter(friend, roomNo)).toMatchObject({ roomNo });
  });

  test("tells who isn't in it nothing, whatever he wants there", async ({ join }) => {
    const { roomNo } = await open(await join());
    const stranger = await join();
    // Each wish goes once to a room that exists and once to a number next to it. The whole answers
    // must be equal, or a stranger could tell from them which numbers are in use.
    for (const wanted of [Wants.eLeaveRoom, Wants.eReady, Wants.eKickPlayer, Wants.eContinueGame]) {
      const [there, nowhere] = [
        await want(stranger, wanted, roomNo),
        await want(stranger, wanted, roomNo + 1),
      ];
      expect(there).toEqual(nowhere);
    }
  });
});
