import { kl } from "../../core/kl";

/** While the player has a friends' room he can start nothing else, and is told so. */
export function checkRoomInfo(): boolean {
  const { GAME_DATA, USER_DATA } = kl.DATACENTER;
  const room = GAME_DATA.buddyRoomInfo;
  if (!room) return true;
  kl.POPLAYER_MGR?.showToast(
    USER_DATA.isMyUserId(room.masterId)
      ? "你好友房未解散无法进行其他游戏，请先解散好友房哦~"
      : "你当前还有未打完的对局哦~",
  );
  return false;
}
