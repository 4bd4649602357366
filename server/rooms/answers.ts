/*
 * Connects the requests about private rooms with Rooms and OpenRoom. Opening a room has a message
 * of its own; the other requests share one and are told apart by their action. Those in rights get
 * their handlers from a loop at the end, which leads to rooms.act and its checks. A handler
 * returns an outcome, or nothing once the answer is on its way.
 */
import {
  ReqGDBuddyCreateRoomSchema,
  ReqGDBuddyRoomActionSchema,
  RspGDBuddyRoomStandingsSchema,
  RspGDBuddyStandingsSchema,
  RspGdBuddyRoomPlayLogsSchema,
} from "../../src/wire/messages";
import { EInviteRoomAction } from "../../src/wire/rooms";
import { on } from "../answers/handler";
import { refused } from "../answers/outcome";
import { rights } from "./act";
import { dealMessage, seesAllScores, tablesFor } from "./messages";
import { standingsOf } from "./ownStandings";
import { guestOf, tableOf } from "./Room";

const {
  eBuddyRoomStaticsDuplicate,
  eChangeLookPlayTableNo,
  eEnterRoom,
  eReturnMyRoomInfo,
  eReqMyRoomInfo,
  eReqRoomLogs,
  eRoomStandings,
  eMyStandings,
} = EInviteRoomAction;

const noRoom = refused("您还没有好友房");

/** Private rooms, in which friends play by rules of their own. */
export const roomAnswers = [
  on(ReqGDBuddyCreateRoomSchema, (player, { roomRule }, { rooms }) => {
    if (!roomRule) return refused("没有这样的玩法");
    // The two $ fields belong to the protobuf message. Rooms compares what remains with the rule
    // of a closed room to find the friends again.
    const { $typeName, $unknown, ...rule } = roomRule;
    return rooms.open(player, rule);
  }),

  on(ReqGDBuddyRoomActionSchema, eEnterRoom, (player, { roomNo }, { rooms }) => rooms.enter(player, roomNo)),

  /** After the login, or from the hall. */
  on(ReqGDBuddyRoomActionSchema, eReturnMyRoomInfo, (player, _, { rooms }) => {
    if (!rooms.comeBack(player)) return noRoom;
  }),

  on(ReqGDBuddyRoomActionSchema, eReqMyRoomInfo, (player, _, { rooms }) => {
    const open = rooms.seenBy(player);
    if (!open) return noRoom;
    open.show(player);
  }),

  /** Of the player's own table, unless he names one. */
  on(ReqGDBuddyRoomActionSchema, eRoomStandings, (player, { reqData }, { rooms }) => {
    const open = rooms.of(player);
    if (!open) return noRoom;
    const { room } = open;
    // "2" picks index 1. Where tablesFor has no such entry, the player's own table is taken; he
    // has a seat, since rooms.of has found him by it.
    const { deals } =
      tablesFor(room, player.id)[Number(reqData) - 1] ?? tableOf(room, guestOf(room, player.id)!);
    // map has made a new array, so reverse leaves the room's own deals in their order.
    player.send(RspGDBuddyRoomStandingsSchema, { playResult: deals.map(dealMessage).reverse() });
  }),

  on(ReqGDBuddyRoomActionSchema, eBuddyRoomStaticsDuplicate, (player, _, { rooms }) => {
    // A spectator has no seat, so rooms.of wouldn't find him.
    const open = rooms.seenBy(player);
    if (!open) return noRoom;
    open.tellScores(player);
  }),

  on(ReqGDBuddyRoomActionSchema, eChangeLookPlayTableNo, (player, { reqData }, { rooms }) => {
    const open = rooms.seenBy(player);
    return open ? open.watchOther(player, Number(reqData) - 1) : noRoom;
  }),

  on(ReqGDBuddyRoomActionSchema, eMyStandings, (player, { reqData }) => {
    player.send(RspGDBuddyStandingsSchema, { buddyStandings: standingsOf(player, reqData) });
  }),

  on(ReqGDBuddyRoomActionSchema, eReqRoomLogs, (player, _, { games, rooms }) => {
    const open = rooms.of(player);
    const roomLogs = games.roomsFor(player.account);
    // Only the logs of the room he sits in are held back, until he may see all its scores.
    player.send(RspGdBuddyRoomPlayLogsSchema, {
      roomLogs: roomLogs.filter(
        ({ roomNo }) => !open || roomNo !== open.room.no || seesAllScores(open.room, player.id),
      ),
    });
  }),

  ...Object.keys(rights).map((action) => {
    // Object.keys gives text, but the action is a number.
    const kind = Number(action) as EInviteRoomAction;
    return on(ReqGDBuddyRoomActionSchema, kind, (player, { roomNo, reqData }, { rooms }) =>
      rooms.act(player, roomNo, kind, reqData),
    );
  }),
];
