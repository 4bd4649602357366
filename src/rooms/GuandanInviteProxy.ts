import { SEATS_AT_A_TABLE } from "../cards/GameEnums";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import type { EInviteRoomAction } from "../core/TypeDefs";
import { MessageProxy } from "../net/MessageProxy";
import {
  ReqGDBuddyRoomActionSchema,
  type RspGDBuddyRoomInfo,
  RspGDBuddyRoomInfoSchema,
} from "../wire/messages";

const { Invite } = EventDefs;

declare module "../core/EventDefs" {
  interface EventArgs {
    "Invite.room_info": [room: RspGDBuddyRoomInfo];
    "Invite.watch_room_info": [room: RspGDBuddyRoomInfo];
  }
}

/** The messages of friends' rooms. So far a player finds the room again that he was in. */
export class GuandanInviteProxy extends MessageProxy {
  declare readonly isOutline: true;

  constructor() {
    super();
    this.hear(RspGDBuddyRoomInfoSchema, this.onBuddyRoomInfo);
  }

  roomActionReq(reqType: EInviteRoomAction, roomNo = 0, reqData = "", inviteUserId = 0) {
    this.send(ReqGDBuddyRoomActionSchema, { reqType, roomNo, reqData, inviteUserId });
  }

  /** A player without a seat in the room watches. */
  private onBuddyRoomInfo(room: RspGDBuddyRoomInfo) {
    const { GAME_DATA } = kl.DATACENTER;
    const seats = (room.roomRule?.mulTables ?? 1) > 1 ? 2 * SEATS_AT_A_TABLE : SEATS_AT_A_TABLE;
    if (room.mySeatNo > seats) room.mySeatNo = 0;
    GAME_DATA.buddyRoomInfoDuplicate = { ...room };
    GAME_DATA.setMySeatNoDuplicate(room.mySeatNo);
    GAME_DATA.buddyRoomInfo = room;
    EventMgr.emit(room.mySeatNo > 0 ? Invite.room_info : Invite.watch_room_info, room);
  }
}
