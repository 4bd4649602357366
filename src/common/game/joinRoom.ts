import { ask } from "../../core/ask";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { EInviteRoomAction } from "../../wire/rooms";

const { room_info, watch_room_info } = EventDefs.Invite;

interface Details {
  /** Who has sent the player there. */
  inviteUserId?: number;
  /** What the player reads after a refusal instead of the server's reason. */
  refused?: string;
}

/** Who finds no seat there watches its first table. Says whether he is in; the scene leads him to the room. */
export async function joinRoom(roomNo: number, { inviteUserId, refused }: Details = {}): Promise<boolean> {
  const { GAME_DATA, HALL_DATA } = kl.DATACENTER;
  GAME_DATA.lookPlayTableNo = 1;
  // Who was about to play for gold would be dealt cards there as well.
  HALL_DATA.clickZoneInfo = undefined;
  const { answer } = await ask({
    send: () =>
      kl.NET.GUANDAN_INVITE_PROXY.roomActionReq(EInviteRoomAction.eEnterRoom, roomNo, "", inviteUserId),
    answer: [room_info, watch_room_info],
    text: "正在加入房间",
    refused,
  });
  return !!answer;
}
