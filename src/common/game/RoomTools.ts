import { kl } from "../../core/kl";
import type {
  GDBuddyRoomPlayer,
  RspGDBuddyRoomDismissInfo,
  RspGDBuddyRoomInfo,
  RspGDBuddyRoomPlayer,
} from "../../wire/messages";
import { ERoomPlayerActionType } from "../../wire/rooms";

const { eKickPlayer, eLeaveRoom, eOffline, eOnline, eReturnRoom } = ERoomPlayerActionType;

/** Whether a guest is there after that, as a room's end lists it. */
const PRESENCE: Partial<Record<number, number>> = {
  [eKickPlayer]: 0,
  [eLeaveRoom]: 0,
  [eOffline]: 0,
  [eOnline]: 1,
  [eReturnRoom]: 1,
};

/** Bring the record of a friends' room up to date with what a player has done, until the next record arrives. */
export const RoomTools = {
  changeSeatId({ seatNo, userID, roomPlayer }: RspGDBuddyRoomPlayer, room: RspGDBuddyRoomInfo) {
    if (seatNo === 0) return;
    if (kl.DATACENTER.USER_DATA.isMyUserId(userID)) room.mySeatNo = seatNo;
    const listed = room.roomPlayers.find(({ userId }) => userId === roomPlayer?.userId);
    if (listed) listed.seatNo = seatNo;
  },

  enterRoom: list,
  returnRoom: list,

  /** What is known of a guest now. */
  updateGuest(guest: GDBuddyRoomPlayer, { roomPlayers }: RspGDBuddyRoomInfo) {
    const index = roomPlayers.findIndex(({ userId }) => userId === guest.userId);
    if (index >= 0) roomPlayers[index] = guest;
  },

  /** A room that is over can only go on when all are there. Says whether one of them has come or gone. */
  notePresence(
    { action, userID }: RspGDBuddyRoomPlayer,
    { roomPlayers }: RspGDBuddyRoomDismissInfo,
  ): boolean {
    const presence = PRESENCE[action];
    const guest = roomPlayers.find(({ userId }) => userId === userID);
    if (presence === undefined || !guest) return false;
    guest.onlineStatus = presence;
    return true;
  },
};

/** In the order of the seats, as far as those before are taken. */
function list({ roomPlayer }: RspGDBuddyRoomPlayer, { roomPlayers }: RspGDBuddyRoomInfo) {
  if (!roomPlayer || roomPlayers.some(({ userId }) => userId === roomPlayer.userId)) return;
  roomPlayers.splice(roomPlayer.seatNo - 1, 0, roomPlayer);
}
