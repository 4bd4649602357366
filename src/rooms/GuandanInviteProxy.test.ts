/*
 * Checks what a client makes of news about friends' rooms: whether the player counts as seated or
 * watching, which events follow, and which rooms he is told of at all. Most tests feed messages
 * through a session and compare the record in GAME_DATA and the events heard. The last one calls
 * RoomTools directly, to see how the list of players follows those who come and move.
 */
import { create } from "@bufbuild/protobuf";
import { expect, test } from "vitest";
import { newSession, receive } from "../../test/unit/session";
import { RoomTools } from "../common/game/RoomTools";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { RspGDBuddyRoomInfoSchema, RspGDBuddyRoomPlayerSchema } from "../wire/messages";
import { EInviteRoomAction, ERoomPlayerActionType } from "../wire/rooms";
import { GuandanInviteProxy } from "./GuandanInviteProxy";

const { room_info, room_player, watch_room_info, watch_room_player } = EventDefs.Invite;
const { eEnterRoom, eLeaveRoom, eReturnMyRoomInfo } = EInviteRoomAction;
const { eContinueGame, eReady } = ERoomPlayerActionType;

const ROOM = 100_001;

/** A player's client, and which news it tells in turn. */
function listening() {
  // The session comes first, then the listeners, and the proxy last, so that they are in place
  // before any message arrives.
  const session = newSession();
  const heard: string[] = [];
  for (const key of [room_info, room_player, watch_room_info, watch_room_player]) {
    EventMgr.on(key, () => heard.push(key));
  }
  new GuandanInviteProxy();
  return { ...session, heard };
}

// One table has four seats and two have eight. Seat 5 at one table is therefore kept as 0, which
// makes the player a spectator.
test.each([
  [4, 1, 4, room_info],
  [5, 1, 0, watch_room_info],
  [8, 2, 8, room_info],
  [0, 2, 0, watch_room_info],
])("who sits at %i of a room with %i tables has seat %i", (mySeatNo, mulTables, kept, news) => {
  const { GAME_DATA, heard } = listening();
  // Begins the visit by hand, since no request is sent here that would do it.
  GAME_DATA.roomVisit.begin(ROOM);
  receive(RspGDBuddyRoomInfoSchema, { roomNo: ROOM, mySeatNo, roomRule: { mulTables } });
  expect([GAME_DATA.buddyRoomInfo?.mySeatNo, heard]).toEqual([kept, [news]]);
});

test("who asks for his own room after he has left one doesn't come back to that as a spectator", () => {
  const { GAME_DATA, heard } = listening();
  const proxy = new GuandanInviteProxy();
  for (const wish of [eEnterRoom, eLeaveRoom]) proxy.roomActionReq(wish, ROOM);
  // Asks without a room number, so the visit isn't tied to ROOM. News of ROOM without a seat is
  // then dropped, and with seat 2 it is taken as his own room.
  proxy.roomActionReq(eReturnMyRoomInfo);
  receive(RspGDBuddyRoomInfoSchema, { roomNo: ROOM });
  expect([GAME_DATA.buddyRoomInfo, heard]).toEqual([undefined, []]);
  receive(RspGDBuddyRoomInfoSchema, { roomNo: ROOM, mySeatNo: 2 });
  expect(GAME_DATA.buddyRoomInfo?.mySeatNo).toBe(2);
});

// The columns are the player's own seat, the seat the news is about, the action and the events in
// order. An unknown room doesn't count as watching, so its news goes to room_player.
test.each([
  ["a guest", 1, 3, eReady, [room_player]],
  ["a spectator", 1, 0, eReady, [watch_room_player]],
  ["a guest, to a spectator", 0, 3, eReady, [watch_room_player]],
  ["the room that goes on, to a spectator", 0, 3, eContinueGame, [watch_room_player, room_player]],
  ["a guest, before the room is known", undefined, 3, eReady, [room_player]],
])("news of %s", (_, mySeatNo, seatNo, action, news) => {
  const { GAME_DATA, heard } = listening();
  if (mySeatNo !== undefined) GAME_DATA.buddyRoomInfo = create(RspGDBuddyRoomInfoSchema, { mySeatNo });
  receive(RspGDBuddyRoomPlayerSchema, { seatNo, action });
  expect(heard).toEqual(news);
});

test("the record follows its guests: who comes is listed once, in his seat, and may change it", () => {
  // Makes user 1 the player himself, so that his move to seat 3 has to change mySeatNo as well.
  newSession().USER_DATA.userID = 1;
  const room = create(RspGDBuddyRoomInfoSchema, { mySeatNo: 1, roomPlayers: [{ userId: 1, seatNo: 1 }] });
  const news = (userId: number, seatNo: number) =>
    create(RspGDBuddyRoomPlayerSchema, { userID: userId, seatNo, roomPlayer: { userId, seatNo } });
  // User 2 comes twice, and the second time changes nothing: he stays listed once, in seat 2. He
  // is placed before user 4, who came earlier but sits higher.
  for (const [userId, seatNo] of [
    [4, 4],
    [2, 2],
    [2, 3],
  ] as const)
    RoomTools.enterRoom(news(userId, seatNo), room);
  RoomTools.changeSeatId(news(1, 3), room);
  // Seat 0 is no seat to move to, so user 4 keeps seat 4.
  RoomTools.changeSeatId(news(4, 0), room);
  expect([room.mySeatNo, room.roomPlayers.map(({ userId, seatNo }) => [userId, seatNo])]).toEqual([
    3,
    [
      [1, 3],
      [2, 2],
      [4, 4],
    ],
  ]);
});
