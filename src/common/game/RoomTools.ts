import { kl } from "../../core/kl";
import type { GDBuddyRoomPlayer, RspGDBuddyRoomInfo, RspGDBuddyRoomPlayer } from "../../wire/messages";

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
};

/** In the order of the seats, as far as those before are taken. */
function list({ roomPlayer }: RspGDBuddyRoomPlayer, { roomPlayers }: RspGDBuddyRoomInfo) {
  if (!roomPlayer || roomPlayers.some(({ userId }) => userId === roomPlayer.userId)) return;
  roomPlayers.splice(roomPlayer.seatNo - 1, 0, roomPlayer);
}
