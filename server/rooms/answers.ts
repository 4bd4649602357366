import { EInviteRoomAction } from "../../src/wire/kinds";
import { ReqGDBuddyCreateRoomSchema, ReqGDBuddyRoomActionSchema } from "../../src/wire/messages";
import { on } from "../answers/handler";
import { refused } from "../answers/outcome";

const { eEnterRoom, eReturnMyRoomInfo, eReqMyRoomInfo } = EInviteRoomAction;
const { eLeaveRoom, eReady, eCancelReady, eChangeSeatId } = EInviteRoomAction;

/** Private rooms, in which friends play by rules of their own. */
export const roomAnswers = [
  on(ReqGDBuddyCreateRoomSchema, (player, { roomRule }, { rooms }) => {
    if (!roomRule) return refused("没有这样的玩法");
    const { $typeName, $unknown, ...rule } = roomRule;
    return rooms.open(player, rule);
  }),

  on(ReqGDBuddyRoomActionSchema, eEnterRoom, (player, { roomNo }, { rooms }) => rooms.enter(player, roomNo)),

  ...[eReturnMyRoomInfo, eReqMyRoomInfo].map((kind) =>
    on(ReqGDBuddyRoomActionSchema, kind, (player, _, { rooms }) => {
      const room = rooms.of(player);
      return room ? rooms.enter(player, room.no) : refused("您还没有好友房");
    }),
  ),

  ...[eLeaveRoom, eReady, eCancelReady, eChangeSeatId].map((kind) =>
    on(ReqGDBuddyRoomActionSchema, kind, (player, { roomNo, reqData }, { rooms }) =>
      rooms.act(player, roomNo, kind, reqData),
    ),
  ),
];
