/*
 * Runs InviteUI in a real pop layer and checks what is seen and what is asked of the server. Each
 * test enters a room with enter(), which spies on roomActionReq, and then taps buttons or plays
 * the server by calling the handlers or emitting events. Time moves only by clock.advance, so the
 * waits can be checked to a tenth of a second. Where something is loaded or answered
 * asynchronously, the tests also wait for real.
 */
import { create, type MessageInitShape } from "@bufbuild/protobuf";
import { expect, test, vi } from "vitest";
import { PLAYERS, startDeal } from "../../test/unit/deal";
import { endDeal } from "../../test/unit/ending";
import { newPopLayer } from "../../test/unit/popLayer";
import { GameOverData } from "../cards/GameOverData";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { PrefabConf } from "../core/PrefabConf";
import { clock, Label, type Node, press } from "../engine";
import {
  GuandanGameOverMsgSchema,
  RspGDBuddyRoomInfoSchema,
  RspGDBuddyRoomPlayerSchema,
  RspGDBuddyRoomStandingsSchema,
} from "../wire/messages";
import { EInviteRoomAction, ERoomPlayerActionType } from "../wire/rooms";
import { GuandanInviteProxy } from "./GuandanInviteProxy";
import { InviteUI } from "./InviteUI";

const ROOM = 205867;
const [OWN, RIGHT] = PLAYERS;

type Fields = Omit<MessageInitShape<typeof RspGDBuddyRoomInfoSchema>, "$typeName">;

/** The own player has opened the room, and so many sit there. */
async function enter(guests: number, fields: Fields = {}) {
  // The proxy has to be in place before the spy is set on it, and the user and the room before the
  // layer opens, because InviteUI reads them from the shared data.
  const session = await newPopLayer();
  Object.assign(kl.NET, { GUANDAN_INVITE_PROXY: new GuandanInviteProxy() });
  const roomActionReq = vi.spyOn(kl.NET.GUANDAN_INVITE_PROXY, "roomActionReq");
  session.USER_DATA.userID = OWN;
  // Guests fill the seats from 1 on, so two guests leave seats 3 and 4 empty. The given fields
  // come last and replace whole values: a roomRule passed in drops allowAI along with the rest.
  const room = create(RspGDBuddyRoomInfoSchema, {
    roomNo: ROOM,
    masterId: OWN,
    mySeatNo: 1,
    roomPlayers: PLAYERS.slice(0, guests).map((userId, i) => ({ userId, seatNo: i + 1 })),
    roomRule: { playType: 1, overNum: 14, allowAI: true },
    ...(fields as object),
  });
  session.GAME_DATA.buddyRoomInfo = room;
  const node = (await session.layer.open(PrefabConf.Guandan.invite_ui))!;
  const ui = node.get(InviteUI)!;
  ui.onBuddyRoomInfo(room);
  clock.advance(0.1);
  // Gives the arguments of the latest request: the action, the room number and, for a seat, its
  // number as a string.
  const asked = () => roomActionReq.mock.lastCall;
  const tap = (path: string) => {
    press(node.find(path)!);
    clock.advance(0.1);
  };
  return { ...session, room, node, ui, asked, tap };
}

const isSeen = (root: Node, ...paths: string[]) => paths.map((path) => root.find(path)!.activeInHierarchy);
const SEATS = ["head_1", "head_2", "head_3"];

test("an empty seat is for the player or a robot, and the master alone decides on robots", async () => {
  const { node, asked, tap } = await enter(2);
  // The own seat is 1, so head_1 stands for seat 2, which is taken, and head_2 and head_3 for the
  // empty seats 3 and 4.
  expect(isSeen(node, ...SEATS)).toEqual([false, true, true]);
  tap("head_2/btn_sit");
  expect(asked()).toEqual([EInviteRoomAction.eChangeSeatId, ROOM, "3"]);
  tap("head_3/btn_ai");
  expect(asked()).toEqual([EInviteRoomAction.eInviteAi, ROOM, "4"]);
  // Both seats could take a robot, but the tip stands at the first of them only.
  expect(isSeen(node, "head_2/tip_ai", "head_3/tip_ai")).toEqual([true, false]);
  const guest = await enter(2, { masterId: RIGHT });
  expect(isSeen(guest.node, "head_2/btn_sit", "head_2/btn_ai", "head_2/tip_ai")).toEqual([
    true,
    false,
    false,
  ]);
});

test("the button turns with what the server says of the player", async () => {
  const { node, ui, asked, tap } = await enter(4);
  const button = "nd_middle/buttons/btn_ready";
  tap(button);
  expect(asked()).toEqual([EInviteRoomAction.eReady, ROOM, undefined]);
  const news = (action: number, readyStatus: number) =>
    create(RspGDBuddyRoomPlayerSchema, {
      action,
      seatNo: 1,
      roomPlayer: { userId: OWN, seatNo: 1, readyStatus },
    });
  // The tap alone changes nothing on the button. Its text follows the readyStatus that comes back
  // for the own player.
  ui.onBuddyRoomPlayer(news(ERoomPlayerActionType.eReady, 1));
  expect(node.find(`${button}/txt`)!.get(Label)!.text).toBe("取消准备");
  clock.advance(1);
  tap(button);
  expect(asked()).toEqual([EInviteRoomAction.eCancelReady, ROOM, undefined]);
});

test("nobody waits for an answer over the cards of the last who gets ready", async () => {
  const { layer, tap } = await enter(4);
  tap("nd_middle/buttons/btn_ready");
  // The deal starts instead of an answer to the request, and that has to end the wait as well.
  EventMgr.emit(EventDefs.Guandan.game_start, startDeal({ roomId: ROOM }));
  // Lets pending promises run before the clock moves on. The second such wait does the same for
  // whatever the clock has set off.
  await new Promise((done) => setImmediate(done));
  clock.advance(1);
  await new Promise((done) => setImmediate(done));
  expect(layer.findPopNodeByName("LoadingLayer")).toBeUndefined();
});

test("in a practice room every guest may begin", async () => {
  // RIGHT is the master here, so the start button shows that trainMode decides and not who owns
  // the room.
  const { node, asked, tap } = await enter(2, { masterId: RIGHT, roomRule: { playType: 2, trainMode: 1 } });
  expect(isSeen(node, "nd_middle/buttons/btn_ready")).toEqual([false]);
  tap("nd_middle/buttons/btn_start");
  expect(asked()).toEqual([EInviteRoomAction.eTrainModeStartGame, ROOM, undefined]);
});

test("a deal leaves only what stands at the upper edge, and its result comes before the next", async () => {
  const { GAME_DATA, node, room, ui } = await enter(4);
  const parts = ["nd_middle", "nd_top/rule", "nd_top/btn_standings", "nd_top/topMenu"];
  expect(isSeen(node, ...parts)).toEqual([true, false, false, true]);
  ui.onGameStart(startDeal({ roomId: ROOM }), room);
  expect(isSeen(node, ...parts)).toEqual([false, true, true, true]);

  GAME_DATA.overData = endDeal({ places: [1, 3, 2, 4], gold: [0, 0, 0, 0] });
  // With four seated, the middle stays hidden for as long as there is startData, so it has to go
  // before the result can give way.
  GAME_DATA.startData = undefined;
  ui.onBuddyRoomInfo(room);
  clock.advance(2);
  // The second room info starts the wait of 2.1 seconds again, so the middle is due at 2 + 2.1 =
  // 4.1. It is still hidden at 4 and seen at 4.2. If the first timer had survived, it would be
  // back at 2.1.
  ui.onBuddyRoomInfo(room);
  clock.advance(2);
  expect(isSeen(node, "nd_middle")).toEqual([false]);
  clock.advance(0.2);
  expect(isSeen(node, "nd_middle")).toEqual([true]);
});

test("the standings open with what the server has answered, until that is no longer all", async () => {
  const { layer, room, ui, tap, asked } = await enter(4);
  ui.onGameStart(startDeal({ roomId: ROOM }), room);
  tap("nd_top/btn_standings");
  expect(asked()).toEqual([EInviteRoomAction.eRoomStandings, ROOM, undefined]);
  // The scores are 3, 1, -1 and -3, so the labels show both a plus and a minus sign.
  const resultUser = PLAYERS.map((userId, i) => ({
    userId,
    seatNo: i + 1,
    ranking: i + 1,
    addScore: 3 - 2 * i,
  }));
  const standings = create(RspGDBuddyRoomStandingsSchema, { playResult: [{ resultUser }, { resultUser }] });
  EventMgr.emit(EventDefs.Invite.room_standings, standings);
  // The dialog opens only after the answer has passed through promises, so this waits in real time
  // and not on the clock.
  const dialog = await vi.waitUntil(() => layer.findPopNodeByName("InviteStandings"), 20_000);
  clock.advance(0.5);
  const labels = dialog.inChildren(Label).map(({ text }) => text);
  expect(labels).toEqual(expect.arrayContaining(["第1局", "第2局", "+3", "-3"]));

  // Another finished deal makes the list incomplete, and the dialog closes itself on this event.
  EventMgr.emit(EventDefs.Guandan.game_over, new GameOverData(create(GuandanGameOverMsgSchema)));
  clock.advance(0.5);
  expect(layer.findPopNodeByName("InviteStandings")).toBeUndefined();
});
