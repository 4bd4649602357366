/*
 * Tests how a table in a friends' room reacts to news about its guests, its state and its end.
 * inRoom sets up a session, a mocked desk and pop layer and a room at one of three stages; a test
 * then calls a handler directly and checks toasts, dialogs, opened layers, requests and the data
 * kept. Time moves only as the tests advance the clock, so delayed steps need that, while steps
 * behind a promise need an await as well.
 */
import { create, type MessageInitShape } from "@bufbuild/protobuf";
import { describe, expect, test, vi } from "vitest";
import { PLAYERS, startDeal } from "../../../test/unit/deal";
import { endDeal } from "../../../test/unit/ending";
import { newSession } from "../../../test/unit/session";
import type { GameAnim } from "../../common/effects/GameAnim";
import { kl } from "../../core/kl";
import { PrefabConf } from "../../core/PrefabConf";
import { clock, node, scenes } from "../../engine";
import {
  type GDBuddyRoomRuleSchema,
  RspGDBuddyRoomDismissInfoSchema,
  RspGDBuddyRoomInfoSchema,
  RspGDBuddyRoomPlayerSchema,
} from "../../wire/messages";
import { ERoomPlayerActionType as Did, EDismissType, EInviteRoomAction as Wants } from "../../wire/rooms";
import type { GameDesk } from "../desk/GameDesk";
import { GameScene } from "./GameScene";
import { onBuddyRoomPlayer } from "./GameScene.guests";
import { onBuddyDismissInfo, onBuddyRoomInfo, openRoomResult } from "./GameScene.rooms";

const ROOM = 123456;
const [OWN, OTHER] = PLAYERS;
const PAUSE_SECONDS = 2.2;

type Stage = "gathers" | "plays" | "over";

/**
 * These two are shared by all tests, so exact call counts hold only if the mocks are cleared
 * between tests.
 */
const exit = vi.fn();
const roomActionReq = vi.fn();

/** The own player and three others in a room. */
function inRoom(stage: Stage, masterId: number, rule: MessageInitShape<typeof GDBuddyRoomRuleSchema> = {}) {
  const session = newSession();
  const { GAME_DATA, popLayer } = session;
  // Resolves to an object, because an undefined result counts as an opening that failed.
  const open = vi.fn().mockResolvedValue({});
  Object.assign(popLayer, {
    open,
    openOnce: open,
    // showGuest drops any news while invite_ui isn't open, so the tests of guests depend on this.
    isOpen: () => true,
    findPopComponentByName: vi.fn(),
    findPopNodeByName: vi.fn(),
    findPopNodeCountByNames: () => 0,
    removeAllPopNode: vi.fn(),
    removePopNodeByName: vi.fn(),
  });
  Object.assign(kl.NET, { GUANDAN_INVITE_PROXY: { roomActionReq }, resumeMsgConsume: vi.fn() });
  // Leaving for the hall is observed through this mock, and no scene is really loaded.
  vi.spyOn(kl, "loadScene").mockImplementation(exit);
  vi.spyOn(GameScene.prototype, "onLoad").mockResolvedValue();
  const clearTurn = vi.fn();
  const gameDesk = {
    playerList: [{ clearTurn }],
    hideMatchingLayer: vi.fn(),
    clearGameDesk: vi.fn(),
    onBuddyRoomInfo: vi.fn(),
    onBuddyRoomPlayer: vi.fn(),
  };
  const scene = Object.assign(node("GameScene").add(GameScene), {
    gameDesk: gameDesk as unknown as GameDesk,
  });
  const gameAnim: Partial<GameAnim> = { clear: vi.fn() };
  // gameAnim is a getter, so it is spied on, where the plain gameDesk can simply be assigned.
  vi.spyOn(scene, "gameAnim", "get").mockReturnValue(gameAnim as GameAnim);
  scenes.show(scene.node);
  // The deal carries the room's own number. With another one beside overData, onBuddyRoomInfo
  // would take the room for a newly opened one.
  startDeal({ roomId: ROOM });
  // Both "gathers" and "over" have a finished deal behind them. What sets them apart is
  // dismissInfo, which marks the whole room as played out.
  if (stage !== "plays") endDeal({ places: [1, 2, 3, 4] });
  if (stage === "over") GAME_DATA.dismissInfo = create(RspGDBuddyRoomDismissInfoSchema);
  GAME_DATA.buddyRoomInfo = create(RspGDBuddyRoomInfoSchema, {
    roomNo: ROOM,
    roomRule: rule,
    masterId,
    mySeatNo: 1,
    roomPlayers: PLAYERS.map((userId, i) => ({ userId, seatNo: i + 1, nickname: `<b>${userId}` })),
  });
  return { ...session, scene, open, clearTurn };
}

describe("when a guest goes", () => {
  const KEPT = true;
  const FORGOTTEN = false;
  const waits = "请等待房主解散房间或继续等待其他用户加入";
  const leads = "可点击桌面左上角功能图标里的解散房间或继续邀请其他用户";

  // An empty toast or dialog means that none may appear, and the last column tells whether
  // buddyRoomInfo is still there afterwards. The same action gives different rows because the
  // outcome depends on the stage, on who is master and on whether the own player is the one
  // concerned.
  test.each<
    [string, number, Stage, master: number, who: number, toast: string, dialog: string, keeps: boolean]
  >([
    ["the own player leaves", Did.eLeaveRoom, "gathers", OTHER, OWN, "离开房间成功", "", FORGOTTEN],
    ["its master leaves", Did.eLeaveRoom, "gathers", OWN, OWN, "离开房间成功", "", KEPT],
    ["its master leaves for good", Did.eLeaveRoom, "over", OWN, OWN, "离开房间成功", "", FORGOTTEN],
    ["the own player leaves a deal", Did.eLeaveRoomInGame, "plays", OTHER, OWN, "离开房间成功", "", KEPT],
    ["the own player is thrown out", Did.eKickPlayer, "gathers", OTHER, OWN, "", "你已被踢出房间", FORGOTTEN],
    ["that will happen after the deal", Did.eKickPlayer, "plays", OTHER, OWN, "", "", KEPT],
    ["a friend leaves", Did.eLeaveRoom, "gathers", OWN, OTHER, "", `已离开，${leads}`, KEPT],
    ["the master is told", Did.eLeaveRoom, "gathers", OTHER, OTHER, "", `已离开，${waits}`, KEPT],
    ["a friend is thrown out", Did.eKickPlayer, "gathers", OWN, OTHER, "", `被踢出房间，${leads}`, KEPT],
    ["he plays to the end", Did.eKickPlayer, "plays", OWN, OTHER, "本局结束后将被踢出房间", "", KEPT],
    ["a friend leaves a deal", Did.eLeaveRoomInGame, "plays", OWN, OTHER, "", "", KEPT],
    ["all is played", Did.eLeaveRoom, "over", OTHER, OTHER, "", "牌局已结束，房间解散", FORGOTTEN],
  ])("%s", (_, action, stage, master, userID, toast, dialog, keeps) => {
    const { GAME_DATA, popLayer, scene } = inRoom(stage, master);
    onBuddyRoomPlayer(scene, create(RspGDBuddyRoomPlayerSchema, { action, userID, seatNo: 1 }));
    // Whatever the handler puts off by up to 2.2 seconds has run before the checks.
    clock.advance(PAUSE_SECONDS);
    const said = [
      popLayer.showToast.mock.lastCall?.[0],
      popLayer.showCommonDialog1.mock.lastCall?.[0].contentText,
    ];
    // A mock that was never called yields undefined here, so an empty text in the table demands
    // silence. For "a friend leaves" the pair is undefined and a text containing the hint for the
    // master.
    expect(said).toEqual([toast, dialog].map((text) => (text ? expect.stringContaining(text) : undefined)));
    expect(!!GAME_DATA.buddyRoomInfo).toBe(keeps);
    // The way to the hall is expected at once only when the own player leaves, which comes with a
    // toast. Thrown out, he gets a dialog instead, and nobody has closed it yet.
    expect(exit).toHaveBeenCalledTimes(userID === OWN && toast ? 1 : 0);
  });

  test("his name stands in the dialog as he has written it", () => {
    const { popLayer, scene } = inRoom("gathers", OWN);
    onBuddyRoomPlayer(scene, create(RspGDBuddyRoomPlayerSchema, { action: Did.eLeaveRoom, userID: OTHER }));
    clock.advance(PAUSE_SECONDS);
    // The nicknames made by inRoom start with a bold tag, which must not reach the dialog's text
    // unchanged.
    expect(popLayer.showCommonDialog1.mock.lastCall?.[0].contentText).not.toContain("<b>");
  });
});

test("who comes back while the room is still being opened is seen there", async () => {
  const { GAME_DATA, popLayer, scene } = inRoom("gathers", OWN);
  const overlay = { onBuddyRoomInfo: vi.fn(), onBuddyRoomPlayer: vi.fn() };
  // No overlay can be found yet, so this call waits for the opening, and so does the one for the
  // news below.
  onBuddyRoomInfo(scene, GAME_DATA.buddyRoomInfo!);
  const news = create(RspGDBuddyRoomPlayerSchema, { action: Did.eReturnRoom, userID: OTHER, seatNo: 2 });
  onBuddyRoomPlayer(scene, news);
  // The desk is told without waiting; only the overlay's share is held back.
  expect(scene.gameDesk.onBuddyRoomPlayer).toHaveBeenCalledWith(news);
  // The overlay turns up only after both calls have begun. Each looks for it again after its wait,
  // and that is how the news still arrives.
  Object.assign(popLayer, { findPopComponentByName: () => overlay });
  await vi.waitFor(() => expect(overlay.onBuddyRoomPlayer).toHaveBeenCalledWith(news));
});

test("who comes back while the room's result is still being opened is there for another round", () => {
  const { GAME_DATA, open, scene } = inRoom("gathers", OWN);
  // Without startData no deal will end and open the result, so onBuddyDismissInfo opens it
  // immediately.
  GAME_DATA.clearGameData();
  const dismissInfo = create(RspGDBuddyRoomDismissInfoSchema, { roomPlayers: [{ userId: OTHER }] });
  onBuddyDismissInfo(scene, dismissInfo);
  const news = { action: Did.eReturnRoom, userID: OTHER, seatNo: 2 };
  onBuddyRoomPlayer(scene, create(RspGDBuddyRoomPlayerSchema, news));
  const [, end] = open.mock.calls.find(([screen]) => screen === PrefabConf.Guandan.invite_result)!;
  // The mock holds a reference to what open was given, so a change made to the guest list after
  // the call shows here.
  expect(end.dismissInfo.roomPlayers).toMatchObject([{ userId: OTHER, onlineStatus: 1 }]);
});

/** The room's way out lies there, and the table has none. */
test.each([
  ["of one table", {}, PrefabConf.Guandan.invite_ui],
  ["of two tables", { mulTables: 2, playNum: 2 }, PrefabConf.Guandan.invite_duplicate_ui],
])("what lies over the table in a room %s is tried again until it is there", async (_, rule, screen) => {
  const { GAME_DATA, open, scene } = inRoom("gathers", OWN, rule);
  GAME_DATA.clearGameData();
  const room = GAME_DATA.buddyRoomInfo!;
  // The first opening fails; later ones fall back to the mock's default and succeed.
  open.mockResolvedValueOnce(undefined);
  onBuddyRoomInfo(scene, room);
  // The retry is timed only after a promise has settled, so one advance could come too early. Each
  // poll moves the clock a little further until the request for the room is out.
  await vi.waitFor(() => {
    clock.advance(1, 1);
    expect(roomActionReq.mock.calls).toEqual([[Wants.eReqMyRoomInfo, ROOM]]);
  });
  // Plays the server's answer to that request, which starts the second attempt.
  onBuddyRoomInfo(scene, room);
  // Lets the pending promises settle first, so that a further retry, if one were timed, would fall
  // within the ten seconds below.
  await new Promise(setImmediate);
  clock.advance(10);
  expect(open.mock.calls.map(([entry]) => entry)).toEqual([screen, screen]);
  expect(roomActionReq).toHaveBeenCalledOnce();
});

test("friends keep their seats while the room goes on", () => {
  const { scene } = inRoom("over", OTHER);
  const steps: string[] = [];
  Object.assign(scene.gameDesk, {
    clearGameDesk: () => steps.push("clear"),
    onBuddyRoomInfo: () => steps.push("seat"),
  });
  onBuddyRoomPlayer(scene, create(RspGDBuddyRoomPlayerSchema, { action: Did.eContinueGame, userID: OTHER }));
  // The guests have to be seated after the clearing, as clearTable does it.
  expect(steps).toEqual(["clear", "seat"]);
});

test.each([
  ["sees the end of the last deal", false, true],
  ["reads the scores", true, true],
  ["has come back to them", true, false],
])("who %s comes along when two tables begin anew", (_, isReading, hasPlayed) => {
  const { GAME_DATA, popLayer, scene, open } = inRoom("over", OTHER);
  // Stands for the open scores, which are gone once everything is removed from the pop layer.
  const isOpen = vi.fn().mockReturnValue(isReading);
  Object.assign(popLayer, {
    findPopNodeByName: isOpen,
    removeAllPopNode: () => isOpen.mockReturnValue(false),
  });
  // Without startData, beginsAnew relies on the scores being open; with it, on overData and a
  // differing room number, here ROOM against ROOM + 1.
  if (!hasPlayed) GAME_DATA.startData = undefined;
  const roomRule = { mulTables: 2, playNum: 2 };
  const room = create(RspGDBuddyRoomInfoSchema, { roomNo: ROOM + 1, mySeatNo: 1, roomRule });
  // The room has no guests, which together with dismissInfo would make a room of one table count
  // as over. isDuplicateMatch exempts this one.
  GAME_DATA.buddyRoomInfo = room;
  onBuddyRoomInfo(scene, room);
  expect(GAME_DATA.startData).toBeUndefined();
  expect(open.mock.calls).toEqual([[PrefabConf.Guandan.invite_duplicate_ui, { from: 1 }]]);
});

test.each([
  ["closed", undefined, [["房间已被房主解散"]]],
  ["opened anew", ROOM + 1, []],
])("who reads the scores of a room that is %s hears no more than that", (_, next, said) => {
  const { GAME_DATA, popLayer, scene } = inRoom("over", OTHER);
  Object.assign(popLayer, { findPopNodeByName: () => ({}) });
  const end = { dismissType: EDismissType.eByMaster, masterUserId: OTHER };
  onBuddyDismissInfo(scene, create(RspGDBuddyRoomDismissInfoSchema, end));
  // The reason is held back for three seconds: after two nothing may be said, and after four it is
  // out, unless a new room has been stored in between.
  clock.advance(2);
  expect(popLayer.showToast).not.toHaveBeenCalled();
  if (next) GAME_DATA.buddyRoomInfo = create(RspGDBuddyRoomInfoSchema, { roomNo: next });
  clock.advance(2);
  expect(popLayer.showToast.mock.calls).toEqual(said);
});

test("who agrees to change seats tells with whom", () => {
  const { popLayer, scene } = inRoom("gathers", OTHER);
  const news = { action: Did.eSwitchSeatReq, userID: OTHER, seatNo: 2, roomPlayer: { nickname: "阿杰" } };
  onBuddyRoomPlayer(scene, create(RspGDBuddyRoomPlayerSchema, news));
  const dialog = popLayer.showCommonDialog1.mock.lastCall?.[0];
  expect(dialog.contentText).toBe("阿杰请求和你换位置，是否进行更换？");
  dialog.rightCallback();
  // The seat number 2 of the one who asked goes back as a string.
  expect(roomActionReq).toHaveBeenCalledWith(Wants.eSwitchSeatAgree, ROOM, "2");
});

test.each([
  [EDismissType.eByMaster, OWN, "房间解散成功"],
  [EDismissType.eByMaster, OTHER, "房间已被房主解散"],
  [EDismissType.eMasterAway, OTHER, "房主离开超时解散"],
  [EDismissType.eIdle, OTHER, "房间已解散"],
])("a room that ends before its time (%i) leads to the hall", (dismissType, masterUserId, text) => {
  const { GAME_DATA, popLayer, scene, clearTurn } = inRoom("plays", masterUserId);
  onBuddyDismissInfo(scene, create(RspGDBuddyRoomDismissInfoSchema, { dismissType, masterUserId }));
  expect(clearTurn).toHaveBeenCalled();
  const dialog = popLayer.showCommonDialog1.mock.lastCall?.[0];
  expect([GAME_DATA.buddyRoomInfo, dialog.contentText]).toEqual([undefined, text]);
  // The room's data is gone already, but the hall has to wait until the dialog is closed.
  expect(exit).not.toHaveBeenCalled();
  dialog.closeCallback();
  // The number was kept before leaveRoom cleared the room, so the request can still name it.
  expect(roomActionReq).toHaveBeenLastCalledWith(Wants.eLeaveRoom, ROOM);
  expect(exit).toHaveBeenCalledWith("HallScene");
});

// In the first row the rule has no playNum, so 6 < 0 fails and the text comes from overNum. With
// playNum 8, eight deals give the count, while five are fewer than eight, so a side must have
// passed A. A playType of 2 gets the fixed text whatever the count.
test.each([
  [{ playType: 1, overNum: 8 }, 6, "本局已过8，对局结束"],
  [{ playType: 1, playNum: 8 }, 8, "本局已打8局，对局结束"],
  [{ playType: 1, playNum: 8 }, 5, "本局已过A，对局结束"],
  [{ playType: 2, playNum: 5 }, 5, "总局数已打满，对局结束"],
])("the result of a room with %j tells after %i deals why it is over", (rule, playNum, progress_info) => {
  const { GAME_DATA, scene, open } = inRoom("gathers", OWN, rule);
  const over = GAME_DATA.overData!;
  // No room end is stored yet, so the deal's own result opens.
  openRoomResult(scene, over);
  expect(open).toHaveBeenLastCalledWith(PrefabConf.Guandan.game_result, over);
  const dismissInfo = create(RspGDBuddyRoomDismissInfoSchema, { roomPlayers: [{ playNum }] });
  onBuddyDismissInfo(scene, dismissInfo);
  openRoomResult(scene, over);
  // showRoomEnd also passes seconds as undefined, which this matcher treats like a missing
  // property.
  expect(open).toHaveBeenLastCalledWith(PrefabConf.Guandan.invite_result, { dismissInfo, progress_info });
});

test.each([
  ["has to wait for the result until the master goes on", Did.eContinueGame],
  ["has to wait for it until somebody leaves", Did.eLeaveRoom],
] as const)("who %s sees it all the same", (_, action) => {
  const { GAME_DATA, scene, open } = inRoom("gathers", OTHER);
  const over = GAME_DATA.overData!;
  const dismissInfo = create(RspGDBuddyRoomDismissInfoSchema, { roomPlayers: [{ playNum: 1 }] });
  onBuddyDismissInfo(scene, dismissInfo);
  onBuddyRoomPlayer(scene, create(RspGDBuddyRoomPlayerSchema, { action, userID: OTHER, seatNo: 2 }));
  clock.advance(PAUSE_SECONDS);
  openRoomResult(scene, over);
  const results = open.mock.calls.filter(([path]) => path === PrefabConf.Guandan.invite_result);
  // Exactly one opening is expected: showRoomEnd takes roomEnd off the scene, so openRoomResult
  // can't show it twice. Only dismissInfo is compared, since seconds is set when the result is
  // shown in passing.
  expect(results).toEqual([[PrefabConf.Guandan.invite_result, expect.objectContaining({ dismissInfo })]]);
});
