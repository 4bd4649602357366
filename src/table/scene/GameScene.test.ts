/*
 * Plays whole deals through the client against a server whose accounts, players and tables the
 * tests can reach into. sitDown leads from the first scene to a table with cards in hand, play
 * follows the hints until the deal has a result, and playUntil strings deals together until one
 * starts as wanted. They share the state in kl.DATACENTER, which fills as news arrives, so a step
 * first waits with until for what it needs.
 */
import { expect, vi } from "vitest";
import { free, gold } from "../../../server/goods/catalogue";
import { exchange } from "../../../server/goods/exchange";
import { addTo } from "../../../server/goods/holdings";
import { rule } from "../../../server/rooms/rooms.fixture";
import { newStart, test as online, until } from "../../../test/unit/online";
import { findShown, move } from "../../../test/unit/player";
import type { GameStartData } from "../../cards/GameStartData";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { Node, press, scenes } from "../../engine";
import type { NetMgr } from "../../net/NetMgr";
import { ELobbyReqType } from "../../wire/hall";
import { EMagicFid } from "../../wire/items";
import { ReqLobbyMsgSchema } from "../../wire/messages";
import { EInviteRoomAction } from "../../wire/rooms";
import { EGameState, EMandateType } from "../../wire/table";
import type { MyPlayer } from "../hand/MyPlayer";
import { GameScene } from "./GameScene";

const { Guandan, Magic } = EventDefs;

const test = online.extend("options", { hurries: true, seed: 6 });

/** Whole deals take a while on a busy machine. */
const PATIENCE = { timeout: 60_000 };

/**
 * Compared with zoneAdaptID in sitDown; CLASSIC also goes straight into a matching request.
 */
const CLASSIC = 101;
const WITH_DOUBLING = 102;
const TURN_ROUND = 301;

/** Goes from the start of the app to the table, in the zone or where the player was. */
async function sitDown(zoneId?: number) {
  const { GAME_DATA, HALL_DATA, USER_DATA } = kl.DATACENTER;
  await scenes.load("FirstScene");
  if (zoneId) {
    await until(() => HALL_DATA.hasGameZoneInfoList && USER_DATA.gold > 0);
    const zones = [...HALL_DATA.gameZoneInfoMap.values()].flat();
    // Must be set before the scene loads: with no deal or room at hand, GameScene asks for a match
    // in this zone.
    GAME_DATA.zoneInfo = zones.find(({ zoneAdaptID }) => zoneAdaptID === zoneId);
    await kl.loadScene("GameScene");
  }
  // Without a zone nothing here leads to the table, so the app has to go there by itself, as it
  // does when a deal is still running.
  await until(() => scenes.current === "GameScene" && GAME_DATA.startData);
  const scene = scenes.root.get(GameScene)!;
  // The desk is set only after its prefab has loaded, and the cards come later still, hence two
  // waits.
  const seat = await until(() => scene.gameDesk?.getMyPlayer());
  await until(() => seat.cardSpriteArray.length > 0);
  return { scene, seat };
}

/** Plays by the hints until the deal is over, or as long as it is so. */
async function play(seat: MyPlayer, goesOn = () => true) {
  const { GAME_DATA } = kl.DATACENTER;
  while (!GAME_DATA.overData && goesOn()) {
    const button = await until(() => GAME_DATA.overData || move(seat));
    // The button has to vanish before the loop asks again, or one turn could be answered twice. If
    // the deal ended meanwhile, the first wait gave its result instead of a node.
    await until(() => GAME_DATA.overData || !(button instanceof Node && button.activeInHierarchy));
  }
}

/** Plays deal after deal until the cards fall so. */
async function playUntil(seat: MyPlayer, isSo: (start: GameStartData) => boolean) {
  const { GAME_DATA } = kl.DATACENTER;
  let start = GAME_DATA.startData!;
  // The deal that fits is returned unplayed, and if the current one fits already, none is played
  // at all.
  while (!isSo(start)) {
    await play(seat);
    press(await until(() => findShown(kl.POPLAYER_MGR!.node, "btn_continue")));
    // The old start data may still be there after the press, so only a different object counts as
    // the next deal.
    start = await until(() => (GAME_DATA.startData === start ? undefined : GAME_DATA.startData));
  }
  return start;
}

/** Two red jokers spare the losers of a deal. */
const owesTribute = ({ userDatas }: GameStartData) =>
  userDatas.some(({ tributeStatus }) => tributeStatus === 1);

test("deals follow each other, with tribute after the first", PATIENCE, async ({ net: _ }) => {
  const { seat } = await sitDown(CLASSIC);
  const { gamePlayID } = await playUntil(seat, owesTribute);
  await play(seat);
  // The matching id shows that this result belongs to the deal with tribute, not to the one
  // before.
  expect(kl.DATACENTER.GAME_DATA.overData?.guandanOverMsg.playId).toBe(gamePlayID);
});

test("tribute is owed after the doubling as well", PATIENCE, async ({ server, net: _ }) => {
  await scenes.load("FirstScene");
  const account = await until(() => server.accounts.get(kl.DATACENTER.USER_DATA.userID));
  // Raised on the server before the new start, so that the next login already brings this amount.
  account.gold = 200_000;
  await newStart();
  const { seat } = await sitDown(WITH_DOUBLING);
  await playUntil(seat, owesTribute);
});

test("a deal goes on after a restart, and so does a card recorder that lasts for days", async ({
  server,
  net: _,
}) => {
  const { seat } = await sitDown(CLASSIC);
  const { account, clock } = server.players.get(kl.DATACENTER.USER_DATA.userID)!;
  addTo(account, EMagicFid.eFid_Gd_JPQ_DUR, 1, clock.now());
  // The condition is checked between moves, so the hand may end well below 15: five cards played
  // from 17 leave 12.
  await play(seat, () => seat.cardSpriteArray.length > 15);
  await until(() => !seat.currPlayTipInfo);
  const hand = kl.CARD_UTILS.cardNodesToCards(seat.cardSpriteArray);
  await newStart();
  // No zone is given, so only the running deal can bring the player back to a table.
  const { scene, seat: sameSeat } = await sitDown();
  await until(() => scene.gameDesk.cardRecorder.node.active);
  expect(kl.DATACENTER.GAME_DATA.startData?.isResume).toBe(true);
  expect(kl.CARD_UTILS.compareCardValues(hand, sameSeat.cardSpriteArray)).toBe(true);
  await play(sameSeat);
});

/** The server has forgotten the connection, and leads the player to a new table. */
async function logInAgain(net: NetMgr) {
  const { root } = scenes;
  net.channelId = 424_242;
  net.restartNetWork();
  // The scene may have the same name before and after, so the change shows only in its root.
  await until(() => scenes.root !== root);
  return until(() => scenes.root.get(GameScene)?.gameDesk?.getMyPlayer());
}

test("a deal goes on at once when the player has to log in again", async ({ net }) => {
  await sitDown(CLASSIC);
  const { gamePlayID } = kl.DATACENTER.GAME_DATA;
  // Spied on only now, so that requests made on the way to the table don't count. The exact list
  // below then rules out a new match beside the one resume.
  const lobbyReq = vi.spyOn(kl.NET.LOBBY_PROXY, "lobbyReq");
  const seat = await logInAgain(net);
  await until(() => seat.cardSpriteArray.length > 0);
  expect(kl.DATACENTER.GAME_DATA.gamePlayID).toBe(gamePlayID);
  expect(lobbyReq.mock.calls).toEqual([[ELobbyReqType.eResumeGame]]);
});

test(
  "who has to log in again after a deal among friends is back in their room",
  PATIENCE,
  async ({ net }) => {
    const { GAME_DATA, HALL_DATA } = kl.DATACENTER;
    const { GUANDAN_INVITE_PROXY, LOBBY_PROXY } = kl.NET;
    await scenes.load("FirstScene");
    await until(() => scenes.current === "HallScene" && HALL_DATA.hasGameZoneInfoList);
    GUANDAN_INVITE_PROXY.createRoomReq(rule);
    const { roomNo } = await until(() => GAME_DATA.buddyRoomInfo);
    await until(() => scenes.current === "GameScene");
    for (const seat of ["2", "3", "4"]) {
      GUANDAN_INVITE_PROXY.roomActionReq(EInviteRoomAction.eInviteAi, roomNo, seat);
    }
    GUANDAN_INVITE_PROXY.roomActionReq(EInviteRoomAction.eReady, roomNo);
    await until(() => GAME_DATA.startData);
    // With the mandate on, the deal reaches its result without a move from the test.
    LOBBY_PROXY.gameZoneMandateReq(EMandateType.eOn);
    await until(() => kl.POPLAYER_MGR?.findPopNodeByName("GameResult"));
    await logInAgain(net);
    await until(() => kl.POPLAYER_MGR?.findPopNodeByName("InviteUI"));
    // The finished deal must not come back, while the room must be the same one.
    expect([GAME_DATA.startData, GAME_DATA.buddyRoomInfo?.roomNo]).toEqual([undefined, roomNo]);
  },
);

test("nothing is heard while the level card is shown, however the scene began", async ({
  server,
  net: _,
}) => {
  const { USER_DATA } = kl.DATACENTER;
  const news: string[] = [];
  // Gold is handed out at the very moment the deal starts, so its news competes with the level
  // card.
  EventMgr.on(Guandan.game_start, () => exchange(server.players.get(USER_DATA.userID)!, free, [gold(500)]));
  await scenes.load("FirstScene");
  await until(() => scenes.current === "HallScene" && USER_DATA.gold > 0);
  EventMgr.on(Magic.magic_notify, () => news.push("gold"));
  EventMgr.on(Guandan.ani_level_card_finish, () => news.push("level card"));
  kl.NET.LOBBY_PROXY.lobbyReq(ELobbyReqType.eMatchingGame, CLASSIC);
  await until(() => news.length === 2);
  // The order is the point: the gold is given first but heard only after the level card is done.
  expect(news).toEqual(["level card", "gold"]);
});

test("without another deal the player chooses another zone", async ({ server, net: _ }) => {
  const { seat } = await sitDown(CLASSIC);
  await play(seat);
  const toast = vi.spyOn(kl.POPLAYER_MGR!, "showToast");
  const next = await until(() => findShown(kl.POPLAYER_MGR!.node, "btn_continue"));
  // Refused only from here on, so that the first match went through and just the request for the
  // next deal fails.
  server.refusals.add(ReqLobbyMsgSchema);
  press(next);
  await until(() => scenes.current === "HallScene");
  expect(toast).toHaveBeenCalledWith("测试");
});

test("the holders of the turned-up card become partners", PATIENCE, async ({ server, net: _ }) => {
  const { GAME_DATA, USER_DATA } = kl.DATACENTER;
  const { scene, seat } = await sitDown(TURN_ROUND);
  await playUntil(seat, ({ tcMoveUserId }) => tcMoveUserId > 0);
  // The start data arrives before the seats change, so the order is read only once play is under
  // way.
  await until(() => seat.curState === EGameState.ePlayCard || GAME_DATA.startData?.lastPlayData);
  const { table } = server.tables.find(server.players.get(USER_DATA.userID)!, GAME_DATA.gamePlayID)!;
  const ids = table.sitters.map(({ account }) => account.id);
  const own = ids.indexOf(USER_DATA.userID);
  // The desk counts from the own seat: with sitters a, b, c, d and c as the own player, it lists
  // c, d, a, b.
  expect(scene.gameDesk.playerList.map(({ userId }) => userId)).toEqual([
    ...ids.slice(own),
    ...ids.slice(0, own),
  ]);
  await play(seat);
});
