/*
 * Lets players without a seat into a room where a deal runs against robots, and checks what the
 * server tells them and what it lets them do. `practise` brings a master into such a room and
 * starts the deal; the tests then let others enter and read their messages in turn with `next`. As
 * messages of a kind are taken in order, a wrong or surplus one upsets the next expectation. Two
 * tests also reach into the server's own rooms to set how far the tables have got.
 */
import { describe, expect } from "vitest";
import {
  GameZoneMandateMsgSchema,
  GuandanGameOverMsgSchema,
  GuandanGameStartMsgSchema,
  GuandanNoticeSchema,
  GuandanPlayCardSchema,
  GuandanSelectCardSchema,
  ReqGDBuddyRoomActionSchema,
  RspGDBuddyRoomDismissInfoSchema,
  RspGDBuddyRoomInfoSchema,
  RspGDBuddyRoomPlayerSchema,
} from "../../src/wire/messages";
import { ERoomPlayerActionType as Did, EDismissType, EInviteRoomAction as Wants } from "../../src/wire/rooms";
import { EMandateType, ENoticeType } from "../../src/wire/table";
import { test as base } from "../testServer";
import { type Choice, enter, open } from "./rooms.fixture";

const test = base
  .extend("options", { hurries: true, seed: 3 })
  /** Opens a room where a player practises with robots. */
  .extend("practise", ({ join }) => async (changes: Choice = {}) => {
    const master = await join();
    // The changes are spread last, so a test can turn watching off or ask for two tables and keep
    // the rest.
    const { roomNo } = await open(master, { trainMode: 1, spectator: 1, ...changes });
    master.send(ReqGDBuddyRoomActionSchema, { reqType: Wants.eTrainModeStartGame, roomNo });
    const { playId } = await master.next(GuandanGameStartMsgSchema);
    master.send(GuandanNoticeSchema, { playId, type: ENoticeType.eReady });
    return { master, roomNo, playId };
  });

describe("who finds no seat in a friends' room", () => {
  test("watches the deal to its end, through a broken line, and has no say in it", async ({
    join,
    practise,
  }) => {
    const { master, roomNo, playId } = await practise();
    const watcher = await join();
    expect(await enter(watcher, roomNo)).toMatchObject({ mySeatNo: 0, spectatorCount: 1 });
    const start = await watcher.next(GuandanGameStartMsgSchema);
    expect(start).toMatchObject({ type: 1, playId, roomId: roomNo });
    // The size of each hand as the watcher is shown it at the start. An empty or hidden hand would
    // make the smallest count 0.
    const hands = new Map(start.players.map(({ userId, cards }) => [userId, cards.length]));
    expect(Math.min(...hands.values())).toBeGreaterThan(0);

    // Neither message may keep the deal from its end: the card lies in the first player's hand,
    // and the mandate is asked for by somebody who has no hand at all.
    watcher.send(GuandanPlayCardSchema, { playId, playSrcCard: start.players[0]!.cards.slice(0, 1) });
    watcher.send(GameZoneMandateMsgSchema, { playId, type: EMandateType.eOn });
    watcher.close();
    master.send(GameZoneMandateMsgSchema, { playId, type: EMandateType.eOn });
    const { players } = await master.next(GuandanGameOverMsgSchema);
    await watcher.resume();
    expect((await watcher.next(GuandanGameOverMsgSchema)).players).toEqual(players);
    // Takes off what was played, also while the watcher's line was broken. A hand of 27 cards with
    // plays of 5 and 2 comes down to 20; a lost or doubled message would leave a count that
    // differs from the final hands.
    for (const { message } of watcher.received) {
      const play = message.gameGuandanMsgBody?.playCard;
      if (play) hands.set(play.playUserId, hands.get(play.playUserId)! - play.playSrcCard.length);
    }
    // A Map keeps the order in which its keys were first set, so this compares the order of the
    // players too.
    expect(players.map(({ userId, cards }) => [userId, cards.length])).toEqual([...hands]);
  });

  test("sees which cards are raised, and nothing that can't be", async ({ join, practise }) => {
    const { master, roomNo, playId } = await practise();
    const watcher = await join();
    await enter(watcher, roomNo);
    const start = await watcher.next(GuandanGameStartMsgSchema);
    const hand = start.players.find(({ userId }) => userId === master.userId)!.cards;
    const raised = { playId, cards: hand.slice(0, 2), cardIdx: [0, 1] };
    // The indices run from 0 to 127 and then start over: 128 gives 0 again.
    const flood = Array.from({ length: 10_000 }, (_, i) => i & 0x7f);
    // The flood has to go first. If it were passed on, the watcher's next message would carry
    // 10,000 indices instead of two, and the match would fail.
    master.send(GuandanSelectCardSchema, { ...raised, cardIdx: flood });
    master.send(GuandanSelectCardSchema, raised);
    expect(await watcher.next(GuandanSelectCardSchema)).toMatchObject(raised);
  });

  test("is told when another goes on to watch a second room", async ({ join, practise }) => {
    const rooms = [await practise(), await practise()];
    const [first, second] = [await join(), await join()];
    await enter(first, rooms[0]!.roomNo);
    // The second watcher sends no request to leave. Entering the other room must take him out of
    // the first one by itself.
    for (const { roomNo } of rooms) await enter(second, roomNo);
    const heard = () => first.next(RspGDBuddyRoomPlayerSchema);
    expect((await heard()).action).toBe(Did.eEnterRoom);
    expect(await heard()).toMatchObject({ action: Did.eLeaveRoom, userID: second.userId });
  });

  test("is told who else comes and goes, and when the room ends", async ({ join, comeBack, practise }) => {
    const { master, roomNo } = await practise();
    const [first, second] = [await join(), await join()];
    await enter(first, roomNo);
    expect(await enter(second, roomNo)).toMatchObject({ spectatorCount: 2 });
    const who = { userID: second.userId, seatNo: 0 };
    const heard = () => first.next(RspGDBuddyRoomPlayerSchema);
    expect(await heard()).toMatchObject({ ...who, action: Did.eEnterRoom });
    // His page has loaded anew.
    const again = await comeBack(second);
    // A new page counts as leaving, unlike the line in the first test that breaks and is resumed.
    expect(await heard()).toMatchObject({ ...who, action: Did.eLeaveRoom });
    await enter(again, roomNo);
    // Entering twice counts nobody twice. It isn't announced again either: after one entry, the
    // next message heard is the departure.
    expect(await enter(again, roomNo)).toMatchObject({ spectatorCount: 2 });
    expect(await heard()).toMatchObject({ ...who, action: Did.eEnterRoom });
    await again.resultOf(ReqGDBuddyRoomActionSchema, { reqType: Wants.eLeaveRoom, roomNo });
    expect(await heard()).toMatchObject({ ...who, action: Did.eLeaveRoom });
    const room = { reqType: Wants.eReqMyRoomInfo, roomNo };
    expect(await first.ask(ReqGDBuddyRoomActionSchema, room, RspGDBuddyRoomInfoSchema)).toMatchObject({
      spectatorCount: 1,
    });

    master.send(ReqGDBuddyRoomActionSchema, { reqType: Wants.eDismissRoom, roomNo });
    expect(await first.next(RspGDBuddyRoomDismissInfoSchema)).toMatchObject({ dismissType: 1 });
    // The same question was answered while the room stood; now it has to fail.
    await expect(first.ask(ReqGDBuddyRoomActionSchema, room, RspGDBuddyRoomInfoSchema)).rejects.toThrow();
  });

  test("hears that the room ends when only robots still play", async ({ server, join, practise }) => {
    const { master, roomNo } = await practise({ mulTables: 2, playNum: 2, playLevel: 2 });
    const watcher = await join();
    await enter(watcher, roomNo);
    const { room } = server.rooms.of(server.players.get(master.userId)!)!;
    // The first table is done while the second still plays. This must be set before the master
    // leaves, because his leaving is what ends the room.
    for (const [no, stage] of (["over", "plays"] as const).entries()) room.tables[no]!.stage = stage;
    master.send(ReqGDBuddyRoomActionSchema, { reqType: Wants.eLeaveRoom, roomNo });
    const { dismissType } = await watcher.next(RspGDBuddyRoomDismissInfoSchema);
    expect([dismissType, server.rooms.houseOf(roomNo)]).toEqual([EDismissType.eIdle, undefined]);
  });

  test("hears that all is played when nobody is left who has", async ({ server, join, practise }) => {
    const { master, roomNo } = await practise({ mulTables: 2, playNum: 2, playLevel: 2 });
    const watcher = await join();
    await enter(watcher, roomNo);
    // It is the last deal at both tables.
    const { houses } = server.rooms.of(server.players.get(master.userId)!)!;
    for (const { table } of houses) table!.series.deals = 1;
    master.send(ReqGDBuddyRoomActionSchema, { reqType: Wants.eLeaveRoom, roomNo });
    const { dismissType } = await watcher.next(RspGDBuddyRoomDismissInfoSchema);
    // The master leaves as in the test before, but with no deal left to play another reason is
    // told.
    expect([dismissType, server.rooms.houseOf(roomNo)]).toEqual([EDismissType.ePlayedOut, undefined]);
  });

  test("stays outside where the master wants nobody to look on", async ({ join, practise }) => {
    const { roomNo } = await practise({ spectator: 0 });
    // He is turned away with the words for a full room.
    await expect(enter(await join(), roomNo)).rejects.toThrow("房间已满");
  });
});
