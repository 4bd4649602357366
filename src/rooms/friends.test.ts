/*
 * Plays friends' rooms from end to end: the client under test runs against a real server object in
 * the same process, and further players are bare `TestClient`s without screens. A test usually
 * opens a room through such a client, brings the player to the hall, joins, and then waits with
 * `until` for what the screens or the data centre show. Requests of the others go out through
 * `want`, those of the player through `kl.NET`. Some tests also reach into the server's room, to
 * shorten it or to see who is in it. Many concern messages that cross each other, so the order of
 * the awaits is part of what is tested.
 */
import { expect, vi } from "vitest";
import { offers } from "../../server/matches/content";
import { freeSeats, guestOf } from "../../server/rooms/Room";
import { type Choice, enter, getReady, open, rule, sitThrough, want } from "../../server/rooms/rooms.fixture";
import type { TestClient } from "../../server/TestClient";
import { dialog } from "../../test/unit/dialog";
import { line, newStart, test as online, pass, until } from "../../test/unit/online";
import { findShown } from "../../test/unit/player";
import { EPlayerPos } from "../cards/GameEnums";
import { GameMgr } from "../common/game/GameMgr";
import { joinRoom } from "../common/game/joinRoom";
import { PlayerHead } from "../common/players/PlayerHead";
import { kl } from "../core/kl";
import { LocalStorageMgr } from "../core/storage/LocalStorageMgr";
import { StorageKeys } from "../core/storage/StorageKeys";
import { press, scenes, stage } from "../engine";
import { HallScene } from "../hall/HallScene";
import { watchAgain } from "../hall/HallScene.launch";
import { GameScene } from "../table/scene/GameScene";
import { WatchUI } from "../table/watch/WatchUI";
import { EHallMiddleIconType } from "../wire/hall";
import { GuandanGameOverMsgSchema, GuandanGameStartMsgSchema, GuandanNoticeSchema } from "../wire/messages";
import { EInviteRoomAction as Wants } from "../wire/rooms";
import { EMandateType, ENoticeType } from "../wire/table";

const SECOND_MS = 1000;

/**
 * Before there is a pop layer this is false, so it can be polled from the start.
 */
const isOpen = (name: string) => !!kl.POPLAYER_MGR?.findPopNodeByName(name);

/** What a room shows. */
const SCREENS = ["InviteUI", "InviteDuplicateUI", "BuddyRoomStandingDuplicate", "WatchUI"];

const test = online
  .extend("options", { hurries: true, seed: 4 })
  /** The player stands in the hall. */
  .extend("enterHall", ({ net: _ }) => async () => {
    await scenes.load("FirstScene");
    // The scene alone isn't enough: the hall's zone list comes from the server and may arrive
    // later.
    await until(() => scenes.current === "HallScene" && kl.DATACENTER.HALL_DATA.hasGameZoneInfoList);
    await pass(2);
  })
  /** The player is in the middle of a deal in a friend's room, where robots have the other seats. */
  .extend("playWithFriend", ({ join, enterHall, server }) => async () => {
    const master = await join();
    const { roomNo } = await open(master, PLAIN);
    await enterHall();
    joinRoom(roomNo);
    await until(() => isOpen("InviteUI"));
    const player = server.players.get(kl.DATACENTER.USER_DATA.userID)!;
    const { room } = server.rooms.of(player)!;
    // `freeSeats` counts from 0 and the requests from 1, hence the `+ 1`.
    for (const seat of freeSeats(room)) await want(master, Wants.eInviteAi, roomNo, `${seat + 1}`);
    await getReady(roomNo, master);
    kl.NET.GUANDAN_INVITE_PROXY.roomActionReq(Wants.eReady, roomNo);
    // The deal starts only when all are ready, so both the master and the player have to say so
    // before this wait can end.
    await until(() => kl.DATACENTER.GAME_DATA.startData);
    return { master, roomNo, player };
  })
  /** A match begins for him. */
  .extend("beginMatch", ({ server: { clock, matches } }) => () => {
    const plan = { ...offers[0]!.plan, matchId: 900, least: 4, robots: 8, most: 64, rounds: 2, deals: 1 };
    const contest = matches.open(plan, clock.now() + SECOND_MS);
    const { userID } = kl.DATACENTER.USER_DATA;
    // The entry is written straight into the contest, without signing up. It has to be there
    // before the clock skips past the start, which is one second ahead.
    contest.entries.push({ players: [userID], payer: userID, signed: clock.now() });
    matches.changed(contest);
    clock.skip(10 * SECOND_MS);
  });

/**
 * Gives a condition that is false `count` times and then true: `times(3)` lets three rounds pass.
 * The count is used up by the calls, so every use needs its own.
 */
const times = (count: number) => () => count-- <= 0;

/** A friend who can't make up his mind, until it is so. */
async function bustle(friend: TestClient, roomNo: number, holds: () => unknown) {
  const moves = [
    () => enter(friend, roomNo),
    ...[Wants.eReady, Wants.eCancelReady, Wants.eLeaveRoom].map((wish) => () => want(friend, wish, roomNo)),
  ];
  // The friend enters, gets ready, takes that back and leaves, over and over. `holds` is asked
  // before each move, so after `times(3)` he is still in the room and not ready. Each call of
  // `bustle` begins again with entering.
  for (let i = 0; !holds(); i++) {
    await moves[i % moves.length]!();
    await pass(0.07);
  }
}

async function byMenu() {
  GameMgr.instance.onClickBtnExitGame();
  (await dialog()).tap("left");
}

/**
 * The choices are compared by identity further down, as in `choice === PLAIN`, so the tests have
 * to pass on these very objects and not copies.
 */
const PLAIN: Choice = { playNum: 5 };
const DUPLICATE: Choice = { mulTables: 2, playNum: 2, playLevel: 2, scoreShow: 1 };
/** Robots take the other seats. */
const WATCHED: Choice = { trainMode: 1, spectator: 1 };

async function practise(master: TestClient, roomNo: number) {
  await want(master, Wants.eTrainModeStartGame, roomNo);
  // The notice needs the number of the deal, which comes only with the start message.
  const { playId } = await master.next(GuandanGameStartMsgSchema);
  master.send(GuandanNoticeSchema, { playId, type: ENoticeType.eReady });
}

// These tests run with two delays, since a message can be overtaken by the friend's moves at one
// of them and not at the other.
for (const ms of [150, 300]) {
  test.for([
    ["plain", PLAIN, "InviteUI"],
    ["duplicate", DUPLICATE, "InviteDuplicateUI"],
    ["watched", WATCHED, "WatchUI"],
  ] as const)(
    `with ${ms} ms of line, a match takes the player out of a %s room`,
    async ([, choice, screen], { join, enterHall, beginMatch }) => {
      const [master, friend] = [await join(), await join()];
      const { roomNo } = await open(master, choice);
      // A room to be watched has to be playing before the player joins, as he is expected to land
      // in `WatchUI`.
      if (choice === WATCHED) await practise(master, roomNo);
      await enterHall();
      // The line slows down only once the hall is reached, so that entering it isn't part of the
      // test.
      line.ms = ms;
      joinRoom(roomNo);
      await until(() => isOpen(screen));
      const { GAME_DATA } = kl.DATACENTER;
      await bustle(friend, roomNo, times(3));
      beginMatch();
      await bustle(friend, roomNo, () => GAME_DATA.startData?.matchId);
      // Made outside the callback: a counter made inside would begin anew at each check, and the
      // loop would never end.
      const isOver = times(30);
      await bustle(friend, roomNo, () => {
        // Checked in every round, not just at the end, so a room screen that pops up for a moment
        // and closes again is noticed too.
        expect(SCREENS.filter(isOpen)).toEqual([]);
        return isOver();
      });
    },
  );

  test.for<[string, isMaster: boolean, leave: () => unknown]>([
    ["the guest by the menu", false, byMenu],
    ["the master by the menu", true, byMenu],
    ["the guest from its result", false, () => GameMgr.instance.leaveInviteRoom(true)],
  ])(
    `with ${ms} ms of line, %s leaves a room and stays in the hall`,
    async ([, isMaster, leave], { join, enterHall }) => {
      const [master, friend] = [await join(), await join()];
      await enterHall();
      // The master creates the room through his own client. The guest joins one that another
      // client has opened.
      if (isMaster) kl.NET.GUANDAN_INVITE_PROXY.createRoomReq(rule);
      else joinRoom((await open(master)).roomNo);
      line.ms = ms;
      const { roomNo } = await until(() => kl.DATACENTER.GAME_DATA.buddyRoomInfo);
      await until(() => isOpen("InviteUI"));
      await bustle(friend, roomNo, times(3));
      await leave();
      await bustle(friend, roomNo, () => scenes.current === "HallScene");
      // Spied on only after the hall is there, so the load that led to it doesn't count. The real
      // `load` still runs, and any call from here on means that the player was pulled out of the
      // hall.
      const load = vi.spyOn(scenes, "load");
      await bustle(friend, roomNo, times(20));
      expect([load.mock.calls, SCREENS.filter(isOpen)]).toEqual([[], []]);
    },
  );

  test.for([
    ["plain", PLAIN, "InviteResult/body/buttons/btn_leave"],
    ["duplicate", DUPLICATE, "BuddyRoomStandingDuplicate/btn_back"],
  ] as const)(
    `with ${ms} ms of line, who leaves a %s room at its end goes, though its master begins anew`,
    async ([, choice, way], { join, enterHall, server }) => {
      const master = await join();
      const { roomNo } = await open(master, choice);
      const { room } = server.rooms.of(server.players.get(master.userId)!)!;
      // Set on the server's own room, so that the first deal is also the last. The choices
      // themselves ask for 5 and 2 deals.
      room.rule.playNum = 1;
      await enterHall();
      line.ms = ms;
      joinRoom(roomNo);
      const { GAME_DATA } = kl.DATACENTER;
      await until(() => GAME_DATA.buddyRoomInfo);
      for (const seat of freeSeats(room)) await want(master, Wants.eInviteAi, roomNo, `${seat + 1}`);
      await getReady(roomNo, master);
      kl.NET.GUANDAN_INVITE_PROXY.roomActionReq(Wants.eReady, roomNo);
      await until(() => GAME_DATA.startData);
      await sitThrough(master);
      // With the mandate on, the player's hand needs no presses, and the deal comes to its end by
      // itself.
      kl.NET.LOBBY_PROXY.gameZoneMandateReq(EMandateType.eOn);
      const button = await until(() => kl.POPLAYER_MGR?.node.find(way));
      await pass(1);
      press(button);
      // A plain room is continued by its master, while one of two tables is closed and opened
      // again. Both happen right after the press, while the player's own leaving may still be
      // under way.
      if (choice === PLAIN) await want(master, Wants.eContinueGame, roomNo);
      else {
        await want(master, Wants.eDismissRoom, roomNo);
        room.rule.playNum = DUPLICATE.playNum!;
        // At this moment the room opened anew still counts the player. That he is gone in the end
        // is checked on the server below.
        expect(await open(master, choice)).toMatchObject({ roomPlayers: { length: 2 } });
      }
      await until(() => scenes.current === "HallScene");
      const load = vi.spyOn(scenes, "load");
      await pass(2);
      // No scene may be loaded, no room screen may be open, and the client must have forgotten the
      // room, even though it lives on with its master.
      expect([load.mock.calls, SCREENS.filter(isOpen), GAME_DATA.buddyRoomInfo]).toEqual([[], [], undefined]);
      expect(server.rooms.of(server.players.get(kl.DATACENTER.USER_DATA.userID)!)).toBeUndefined();
    },
  );

  test(`with ${ms} ms of line, who has watched a room sees no more of it`, async ({ join, enterHall }) => {
    const [master, friend] = [await join(), await join()];
    const { roomNo } = await open(master, WATCHED);
    await practise(master, roomNo);
    await enterHall();
    line.ms = ms;
    joinRoom(roomNo);
    await until(() => isOpen("WatchUI"));
    await bustle(friend, roomNo, () => kl.DATACENTER.GAME_DATA.startData);
    // The window is destroyed directly instead of by its back button, so closing it by itself has
    // to be enough to stop watching.
    kl.POPLAYER_MGR?.findPopNodeByName("WatchUI")?.destroy();
    await bustle(friend, roomNo, times(30));
    expect(SCREENS.filter(isOpen)).toEqual([]);
  });
}

test.for(["in the middle of a deal", "between two deals"])(
  "who gets a room of two tables from its master %s can look after it",
  async (moment, { join, enterHall }) => {
    const master = await join();
    const { roomNo } = await open(master, DUPLICATE);
    await enterHall();
    joinRoom(roomNo);
    await until(() => isOpen("InviteDuplicateUI"));
    const { GAME_DATA } = kl.DATACENTER;

    const { GUANDAN_INVITE_PROXY, LOBBY_PROXY } = kl.NET;
    // Seat 5 is at the second table, so the player's deals run apart from the master's.
    GUANDAN_INVITE_PROXY.roomActionReq(Wants.eChangeSeatId, roomNo, "5");
    await until(() => GAME_DATA.buddyRoomInfo?.mySeatNo === 5);
    for (const seat of [2, 3, 4, 6, 7, 8]) await want(master, Wants.eInviteAi, roomNo, `${seat}`);
    // The master plays both his deals while the player hasn't begun his first. The game-over
    // message is awaited each time, as the next deal can't be asked for before it.
    for (const _ of [1, 2]) {
      await getReady(roomNo, master);
      await sitThrough(master);
      await master.next(GuandanGameOverMsgSchema);
    }
    GUANDAN_INVITE_PROXY.roomActionReq(Wants.eReady, roomNo);
    await until(() => GAME_DATA.startData);
    // Now the master goes while the player's table is still dealing. In the other case he goes
    // after the player's deal, while the button for the next one is on show.
    if (moment === "in the middle of a deal") await want(master, Wants.eLeaveRoom, roomNo);
    LOBBY_PROXY.gameZoneMandateReq(EMandateType.eOn);
    await until(() => findShown(scenes.root, "nd_btns_room") && findShown(scenes.root, "btn_ready"));
    if (moment === "between two deals") await want(master, Wants.eLeaveRoom, roomNo);
    // This button is the sign that the player is now the master.
    await until(() => findShown(scenes.root, "btn_roomdetail"));
  },
);

test("a robot goes before the first deal when its master says so", async ({ enterHall, server }) => {
  await enterHall();
  const { GUANDAN_INVITE_PROXY } = kl.NET;
  GUANDAN_INVITE_PROXY.createRoomReq({ ...rule, ...PLAIN });
  const { roomNo } = await until(() => kl.DATACENTER.GAME_DATA.buddyRoomInfo);
  await until(() => isOpen("InviteUI"));
  GUANDAN_INVITE_PROXY.roomActionReq(Wants.eInviteAi, roomNo, "2");
  // The player sits at seat 1, so the robot of seat 2 appears on his right.
  const seat = await until(() => scenes.root.get(GameScene)!.getPlayerByPos(EPlayerPos.eRightPlayer));
  // The place is there before anybody sits on it, so its user id is awaited before the head is
  // pressed.
  await until(() => seat.userId);
  press(seat.getHeadIcon()!);
  const panel = await until(() => kl.POPLAYER_MGR?.findPopNodeByName("PlayerInfoNode"));
  await pass(1);
  press(findShown(panel, "btn_kick")!);
  const { room } = server.rooms.of(server.players.get(kl.DATACENTER.USER_DATA.userID)!)!;
  // Of four seats the master keeps one. Three free ones mean that the robot is gone on the server
  // and not only from the screen.
  await until(() => freeSeats(room).length === 3);
});

test("robots who sit down as the cards of two tables are dealt look like robots at once", async ({
  enterHall,
}) => {
  await enterHall();
  const { GUANDAN_INVITE_PROXY } = kl.NET;
  // Later keys win in the spread: the common rule is overlaid by the two tables, and then by
  // training, where robots take the empty seats at the start.
  GUANDAN_INVITE_PROXY.createRoomReq({ ...rule, ...DUPLICATE, trainMode: 1 });
  const { GAME_DATA } = kl.DATACENTER;
  const { roomNo } = await until(() => GAME_DATA.buddyRoomInfo);
  await until(() => isOpen("InviteDuplicateUI"));
  GUANDAN_INVITE_PROXY.roomActionReq(Wants.eTrainModeStartGame, roomNo);
  await until(() => GAME_DATA.startData);
  const { eRightPlayer, eFacePlayer, eLeftPlayer } = EPlayerPos;
  // Read as soon as the start data is there, with no time passed in between, so a head that
  // changes its picture only later fails the test.
  const heads = [eRightPlayer, eFacePlayer, eLeftPlayer].map((pos) =>
    scenes.root.get(GameScene)!.getPlayerByPos(pos)!.getHeadIcon()!.get(PlayerHead)!.findHeadIconSpr(),
  );
  expect(heads.map(({ picture }) => picture)).toEqual(["heads/robot", "heads/robot", "heads/robot"]);
});

/** Robots take what is free; at each table sits one player. */
async function fill(master: TestClient, roomNo: number, seats: readonly number[]) {
  for (const seat of seats) await want(master, Wants.eInviteAi, roomNo, `${seat}`);
}

/** The player and the master of his room get ready, too. */
async function beginWithRobots(master: TestClient, roomNo: number, seats: readonly number[]) {
  await fill(master, roomNo, seats);
  await getReady(roomNo, master);
  kl.NET.GUANDAN_INVITE_PROXY.roomActionReq(Wants.eReady, roomNo);
  // Returns when the player's own table has its cards. The seats passed in must be all that are
  // still free, or nobody would get a deal.
  await until(() => kl.DATACENTER.GAME_DATA.startData);
}

test("who has watched one of two tables, and then the other that waits, has no deal when he leaves", async ({
  join,
  enterHall,
}) => {
  const [master, friend] = [await join(), await join()];
  const { roomNo } = await open(master, { ...DUPLICATE, spectator: 1 });
  await enter(friend, roomNo);
  // The friend moves to the second table and doesn't get ready. With robots on the other seats
  // only the master's table can begin, and the second one waits.
  await want(friend, Wants.eChangeSeatId, roomNo, "5");
  await fill(master, roomNo, [2, 3, 4, 6, 7, 8]);
  await getReady(roomNo, master);
  await enterHall();
  joinRoom(roomNo);
  const { GAME_DATA } = kl.DATACENTER;
  await until(() => GAME_DATA.startData);
  const table = kl.POPLAYER_MGR!.findPopNodeByName("WatchUI")!.get(WatchUI)!;
  table.clickBtnChangeDesk();
  // The change of desk is done when the window itself says so. Leaving earlier would test the
  // first table instead.
  await until(() => table.tableNo === 2);
  table.onClickBtnBack();
  // The first table's deal must not linger in the data when the player leaves from the one that
  // has none.
  expect([GAME_DATA.gamePlayID, GAME_DATA.buddyRoomInfo?.roomNo]).toEqual([0, undefined]);
});

test.for([
  ["plain", PLAIN, "nd_middle"],
  ["duplicate", DUPLICATE, "InviteDuplicateUI"],
] as const)(
  "who has watched a deal to its end and then sits down in a %s room may get ready at once",
  async ([, choice, place], { join, enterHall }) => {
    const [watched, master] = [await join(), await join()];
    const { roomNo } = await open(watched, WATCHED);
    await want(watched, Wants.eTrainModeStartGame, roomNo);
    await enterHall();
    joinRoom(roomNo);
    const { GAME_DATA } = kl.DATACENTER;
    await until(() => GAME_DATA.startData);
    await sitThrough(watched);
    await until(() => GAME_DATA.overData);
    // Left after the deal has ended, so its result is still in the data when the player joins the
    // next room.
    kl.POPLAYER_MGR!.findPopNodeByName("WatchUI")!.get(WatchUI)!.onClickBtnBack();
    joinRoom((await open(master, choice)).roomNo);
    // In a plain room the button belongs to `nd_middle` on the table, but `InviteUI` is what tells
    // that the room is open. In a duplicate room one screen serves for both.
    await until(() => GAME_DATA.buddyRoomInfo && isOpen(choice === PLAIN ? "InviteUI" : place));
    await pass(0.1);
    const screen = findShown(stage, place);
    expect(screen && findShown(screen, "btn_ready")).toBeDefined();
  },
);

test("who comes to watch a room while he asks for his own stays there", async ({ join, enterHall }) => {
  const master = await join();
  const { roomNo } = await open(master, WATCHED);
  await practise(master, roomNo);
  await enterHall();
  // The request for the own room and the joining go out without a wait between them, so both
  // answers are on their way at once.
  scenes.root.get(HallScene)!.hallMiddleIconClick(EHallMiddleIconType.eInviteIcon);
  joinRoom(roomNo);
  await until(() => isOpen("WatchUI"));
  // Gives a late answer to the first request time to arrive, because the screen for creating a
  // room must not open afterwards either.
  await pass(2);
  expect(isOpen("InviteCreateRoom")).toBe(false);
  expect(kl.DATACENTER.GAME_DATA.buddyRoomInfo?.roomNo).toBe(roomNo);
});

test("who is on his way to a friend's room isn't led back to one that he has watched before", async ({
  join,
  enterHall,
}) => {
  const { roomNo } = await open(await join());
  await enterHall();
  // A neighbouring number stands for the room watched before. It only has to differ from the one
  // that is joined.
  LocalStorageMgr.setItem(StorageKeys.Global.watched_room, roomNo + 1);
  joinRoom(roomNo);
  // Called while the joining is still unanswered. It must not replace the room that the player is
  // on his way to.
  watchAgain();
  await until(() => isOpen("InviteUI"));
});

test("who follows two invitations at once gets into the first room", async ({ join, enterHall }) => {
  const [first, second] = [await open(await join()), await open(await join())];
  await enterHall();
  // Neither joining is awaited, so the second starts while the first is under way, and it has to
  // give way.
  for (const { roomNo } of [first, second]) joinRoom(roomNo);
  await until(() => isOpen("InviteUI"));
  expect(kl.DATACENTER.GAME_DATA.buddyRoomInfo?.roomNo).toBe(first.roomNo);
});

test("who opens the game anew in his match doesn't come back to the room that he has left for it", async ({
  join,
  enterHall,
  beginMatch,
  server,
}) => {
  const master = await join();
  const { roomNo } = await open(master, PLAIN);
  await enterHall();
  joinRoom(roomNo);
  const { GAME_DATA, USER_DATA } = kl.DATACENTER;
  await until(() => GAME_DATA.buddyRoomInfo);
  // Master and player hold seats 1 and 2, so robots on 3 and 4 fill the table.
  await beginWithRobots(master, roomNo, [3, 4]);
  beginMatch();
  await until(() => GAME_DATA.matchId);
  await pass(1);
  const { room } = server.rooms.of(server.players.get(USER_DATA.userID)!)!;
  // Looks the guest up on the server at each call, so it can be compared before and after the new
  // start. It gives undefined once he is no longer a guest.
  const presence = () => guestOf(room, USER_DATA.userID)?.presence;
  expect(presence()).toBe("left");
  await newStart();
  await scenes.load("FirstScene");
  // Read through `kl` again, not through the constant above, which was taken before the client
  // started anew.
  await until(() => kl.DATACENTER.GAME_DATA.matchId);
  await pass(2);
  expect(presence()).not.toBe("here");
});

test("a guest is led out of a closed room, though somebody has left it just before", async ({
  join,
  enterHall,
}) => {
  const [master, friend] = [await join(), await join()];
  const { roomNo } = await open(master, PLAIN);
  await enterHall();
  joinRoom(roomNo);
  await until(() => isOpen("InviteUI"));
  await enter(friend, roomNo);
  // The friend's leaving and the closing follow at once, so the news of the first may still be on
  // show or on its way when the second arrives.
  await want(friend, Wants.eLeaveRoom, roomNo);
  await want(master, Wants.eDismissRoom, roomNo);
  await pass(3);
  const { text, tap } = await dialog("WayOnDialog");
  // The dialog has to speak of the closed room and not of the friend who left. Its button then
  // leads to the hall.
  expect(text).toBe("房间已被房主解散");
  tap("right");
  await until(() => scenes.current === "HallScene");
});

test("the master of two tables is free for other games when he leaves after his own last deal", async ({
  join,
  enterHall,
  server,
}) => {
  const friend = await join();
  await enterHall();
  const { GUANDAN_INVITE_PROXY, LOBBY_PROXY } = kl.NET;
  const { GAME_DATA, USER_DATA } = kl.DATACENTER;
  GUANDAN_INVITE_PROXY.createRoomReq({ ...rule, ...DUPLICATE });
  const { roomNo } = await until(() => GAME_DATA.buddyRoomInfo);
  const player = server.players.get(USER_DATA.userID)!;
  const { room } = server.rooms.of(player)!;
  // With one deal to play, the master's own first deal is also his last.
  room.rule.playNum = 1;
  await enter(friend, roomNo);
  await want(friend, Wants.eChangeSeatId, roomNo, "5");
  for (const seat of [2, 3, 4, 6, 7, 8])
    GUANDAN_INVITE_PROXY.roomActionReq(Wants.eInviteAi, roomNo, `${seat}`);
  // The friend at seat 5 doesn't get ready, so only the first table plays and the second still has
  // its deal ahead when the master leaves.
  GUANDAN_INVITE_PROXY.roomActionReq(Wants.eReady, roomNo);
  await until(() => GAME_DATA.startData);
  LOBBY_PROXY.gameZoneMandateReq(EMandateType.eOn);
  await until(() => isOpen("BuddyRoomStandingDuplicate"));
  await byMenu();
  await until(() => scenes.current === "HallScene");
  // The player must be free on the server as well as in his own data. Were he still counted in the
  // room, he couldn't be free for other games.
  expect([server.rooms.of(player), GAME_DATA.buddyRoomInfo?.roomNo]).toEqual([undefined, undefined]);
});

test("a friend who has left a deal of two tables is missed once its scores are there", async ({
  join,
  enterHall,
}) => {
  const friend = await join();
  await enterHall();
  const { GUANDAN_INVITE_PROXY, LOBBY_PROXY } = kl.NET;
  const { GAME_DATA } = kl.DATACENTER;
  GUANDAN_INVITE_PROXY.createRoomReq({ ...rule, ...DUPLICATE });
  const { roomNo } = await until(() => GAME_DATA.buddyRoomInfo);
  await enter(friend, roomNo);
  // The friend has seat 2, at the player's own table. Robots take the remaining six seats.
  for (const seat of [3, 4, 5, 6, 7, 8])
    GUANDAN_INVITE_PROXY.roomActionReq(Wants.eInviteAi, roomNo, `${seat}`);
  await getReady(roomNo, friend);
  GUANDAN_INVITE_PROXY.roomActionReq(Wants.eReady, roomNo);
  await until(() => GAME_DATA.startData);
  await sitThrough(friend);
  // The friend goes before the player's mandate is switched on, so the deal is still running and
  // his absence can only matter after it.
  await want(friend, Wants.eLeaveRoom, roomNo);
  LOBBY_PROXY.gameZoneMandateReq(EMandateType.eOn);
  await until(() => GAME_DATA.overData);
  await until(() => findShown(stage, "nd_middle"));
  // The scores have to stay on show behind the buttons, although somebody is missing for the next
  // deal.
  expect(scenes.root.get(GameScene)?.shownEnd).toBe("scores");
});

test.for([
  ["closes the room", "BuddyRoomStandingDuplicate", false],
  ["plays again", "InviteResult", true],
] as const)(
  "who has just played the last deal of two tables sees how they have ended, though their master %s at once",
  async ([, screen, playsAgain], { join, enterHall, server }) => {
    const master = await join();
    const { roomNo } = await open(master, DUPLICATE);
    const { room } = server.rooms.of(server.players.get(master.userId)!)!;
    room.rule.playNum = 1;
    await enterHall();
    joinRoom(roomNo);
    const { GAME_DATA } = kl.DATACENTER;
    await until(() => GAME_DATA.buddyRoomInfo);
    kl.NET.GUANDAN_INVITE_PROXY.roomActionReq(Wants.eChangeSeatId, roomNo, "5");
    await until(() => GAME_DATA.buddyRoomInfo?.mySeatNo === 5);
    await fill(master, roomNo, [2, 3, 4, 6, 7, 8]);
    await getReady(roomNo, master);
    await sitThrough(master);
    // The first table has to be through before the player starts, so that his deal at the second
    // one is the last of the room.
    await master.next(GuandanGameOverMsgSchema);
    kl.NET.GUANDAN_INVITE_PROXY.roomActionReq(Wants.eReady, roomNo);
    await until(() => GAME_DATA.startData);
    kl.NET.LOBBY_PROXY.gameZoneMandateReq(EMandateType.eOn);
    await until(() => GAME_DATA.overData);
    // Sent as soon as the result has reached the player, so the closing arrives while he is still
    // looking at how the deal has ended.
    await want(master, Wants.eDismissRoom, roomNo);
    await pass(1);
    // The news of the closed room must not cover the result.
    expect(isOpen("WayOnDialog")).toBe(false);
    if (playsAgain) {
      // The rule was cut to one deal above, and is put back before the room is opened again with
      // the usual choice.
      room.rule.playNum = DUPLICATE.playNum!;
      await open(master, DUPLICATE);
    }
    await until(() => isOpen(screen));
    // A room that plays again has its waiting room open along with the result. A closed one shows
    // the scores alone.
    expect(isOpen("InviteDuplicateUI")).toBe(playsAgain);
  },
);

test("who leaves the scores that he has come back to stays in the hall, though the room opens anew", async ({
  join,
  enterHall,
  server,
}) => {
  const master = await join();
  const { roomNo } = await open(master, DUPLICATE);
  const { room } = server.rooms.of(server.players.get(master.userId)!)!;
  room.rule.playNum = 1;
  await enterHall();
  joinRoom(roomNo);
  await until(() => kl.DATACENTER.GAME_DATA.buddyRoomInfo);
  await beginWithRobots(master, roomNo, [3, 4, 5, 6, 7, 8]);
  await sitThrough(master);
  kl.NET.LOBBY_PROXY.gameZoneMandateReq(EMandateType.eOn);
  await until(() => kl.DATACENTER.GAME_DATA.overData);
  await newStart();
  await scenes.load("FirstScene");
  // After the new start the client finds its way back to the scores by itself; the test only waits
  // for their button.
  const wayOut = await until(() => kl.POPLAYER_MGR?.node.find("BuddyRoomStandingDuplicate/btn_back"));
  await pass(1);

  await want(master, Wants.eDismissRoom, roomNo);
  await pass(1);
  // The button was found before the room closed. That it still leads out shows that the closing
  // hasn't taken the scores away.
  press(wayOut);
  await until(() => scenes.current === "HallScene");
  room.rule.playNum = DUPLICATE.playNum!;
  // Only the master is counted in the room opened anew, so the player's leaving has reached the
  // server too.
  expect(await open(master, DUPLICATE)).toMatchObject({ roomPlayers: { length: 1 } });
});

test.for([
  ["comes back", 0],
  ["is replaced by the last who was missing", 1],
] as const)(
  "nobody is told to wait for a friend who %s in a moment",
  async ([, who], { join, enterHall }) => {
    const [master, ...friends] = [await join(), await join(), await join()];
    const { roomNo } = await open(master, PLAIN);
    await enter(friends[0]!, roomNo);
    await enterHall();
    joinRoom(roomNo);
    await until(() => isOpen("InviteUI"));
    // In the second case a robot takes seat 4, so the place that the first friend leaves is the
    // only free one, and the newcomer fills the room.
    if (who) await want(master, Wants.eInviteAi, roomNo, "4");
    await want(friends[0]!, Wants.eLeaveRoom, roomNo);
    // With `who` 0 the same friend returns, with 1 the other one comes in his place.
    await enter(friends[who]!, roomNo);
    // A dialog about the missing friend might come with a delay, so time has to pass before its
    // absence proves anything.
    await pass(3);
    expect(isOpen("WayOnDialog")).toBe(false);
  },
);

test("two friends who swap seats leave the third, who reads the result of the deal, his way on", async ({
  join,
  enterHall,
}) => {
  const [master, friend] = [await join(), await join()];
  const { roomNo } = await open(master, PLAIN);
  await enter(friend, roomNo);
  await enterHall();
  joinRoom(roomNo);
  const mayGetReady = () => findShown(stage, "btn_ready");
  await until(mayGetReady);
  await want(master, Wants.eInviteAi, roomNo, "4");
  kl.NET.GUANDAN_INVITE_PROXY.roomActionReq(Wants.eReady, roomNo);
  await getReady(roomNo, master, friend);
  await until(() => kl.DATACENTER.GAME_DATA.startData);
  kl.NET.LOBBY_PROXY.gameZoneMandateReq(EMandateType.eOn);
  // Both sit through the deal side by side and are awaited only after the result is on show, as
  // the test goes on meanwhile with the player's own screen.
  const plays = [master, friend].map(sitThrough);
  await until(() => isOpen("GameResult"));
  await Promise.all(plays);
  // Whoever goes on from there sees at once what it has brought.
  const { GAME_DATA } = kl.DATACENTER;
  await until(() => GAME_DATA.buddyRoomInfo?.playNum === 1);

  // Kept to compare it at the end: the swap must leave the same node open, not close it and open
  // another.
  const room = kl.POPLAYER_MGR?.findPopNodeByName("InviteUI");
  await want(friend, Wants.eChangeSeatId, roomNo, "1");
  // The friend at seat 2 asks for the master's seat 1, and the master agrees to that. The player
  // at seat 3 takes no part, yet gets the new room info.
  await want(master, Wants.eSwitchSeatAgree, roomNo, "2");
  // The result has to give way to the button for the next deal without a press by the player.
  await until(() => !isOpen("GameResult") && mayGetReady());
  expect(kl.POPLAYER_MGR?.findPopNodeByName("InviteUI")).toBe(room);
});

test.for(["btn_ready", "btn_back"])(
  "who hears that somebody has gone after a deal still sees how that has ended, and goes on by %s",
  async (way, { playWithFriend, server }) => {
    const { master, roomNo, player } = await playWithFriend();
    const { GAME_DATA } = kl.DATACENTER;
    kl.NET.LOBBY_PROXY.gameZoneMandateReq(EMandateType.eOn);
    await sitThrough(master);
    await until(() => GAME_DATA.overData);
    const robot = server.rooms.of(player)!.room.guests.find(({ robot }) => robot)!;
    // Robots are guests with an id of their own, so the master throws one out like a player. This
    // makes a place free while the result is on show.
    await want(master, Wants.eKickPlayer, roomNo, `${robot.id}`);
    (await dialog("WayOnDialog")).tap("right");
    // Leaves enough time for the result to vanish, if the dialog or the news of the free seat were
    // to close it.
    await pass(6);
    press(findShown(kl.POPLAYER_MGR!.findPopNodeByName("GameResult")!, way)!);
    // Either button has to clear the finished deal from the data and bring back the middle of the
    // table.
    await until(() => findShown(stage, "nd_middle") && !GAME_DATA.overData);
  },
);

test("who is thrown out of a room whose deal he has left has his seat until that is over", async ({
  playWithFriend,
  server,
}) => {
  const { master, roomNo, player } = await playWithFriend();
  const { GAME_DATA } = kl.DATACENTER;
  await byMenu();
  await until(() => scenes.current === "HallScene");
  await pass(1);

  // The player is in the hall, but his deal goes on without him. Thrown out now, he stays in the
  // room both on the server and in his own data.
  await want(master, Wants.eKickPlayer, roomNo, `${player.id}`);
  await pass(1);
  expect([server.rooms.of(player)?.room.no, GAME_DATA.buddyRoomInfo?.roomNo]).toEqual([roomNo, roomNo]);
  await sitThrough(master);
  // When the deal ends the server lets him go first, and his client learns of it afterwards.
  await until(() => !server.rooms.of(player));
  await until(() => !GAME_DATA.buddyRoomInfo);
});

test("who is thrown out after a match has called him away from the deal has his seat until that is over", async ({
  playWithFriend,
  server,
  beginMatch,
}) => {
  const { master, roomNo, player } = await playWithFriend();
  const { GAME_DATA } = kl.DATACENTER;
  beginMatch();
  // The start data has to be that of the match. While it still belongs to the room, the menu would
  // lead out of the wrong game.
  await until(() => GAME_DATA.matchId && GAME_DATA.startData?.roomId !== roomNo);
  await byMenu();
  await until(() => scenes.current === "HallScene");
  await pass(1);
  // He comes back to the deal that he was called away from, and has to be at the table again
  // before he is thrown out.
  joinRoom(roomNo);
  await until(() => scenes.current === "GameScene" && GAME_DATA.buddyRoomInfo);
  await pass(2);

  await want(master, Wants.eKickPlayer, roomNo, `${player.id}`);
  await pass(1);
  expect([server.rooms.of(player)?.room.no, GAME_DATA.buddyRoomInfo?.roomNo]).toEqual([roomNo, roomNo]);
});

test("who waits for the end of the first deal of two tables, from which a match has called him away, then sees his own", async ({
  join,
  enterHall,
  beginMatch,
}) => {
  const master = await join();
  const { roomNo } = await open(master, DUPLICATE);
  await enterHall();
  joinRoom(roomNo);
  await until(() => isOpen("InviteDuplicateUI"));
  await beginWithRobots(master, roomNo, [3, 4, 5, 6, 7, 8]);
  const { GAME_DATA } = kl.DATACENTER;
  beginMatch();
  await until(() => GAME_DATA.matchId);
  await byMenu();
  await until(() => scenes.current === "HallScene");
  await pass(1);
  joinRoom(roomNo);
  // Back in the room he gets the waiting room of the two tables first, since the deal that he left
  // is still being played.
  await until(() => isOpen("InviteDuplicateUI"));
  await sitThrough(master);
  // When that deal is over his own table's room takes the place of the waiting room, and the two
  // must not be open together.
  await until(() => isOpen("InviteUI"));
  expect(isOpen("InviteDuplicateUI")).toBe(false);
});
