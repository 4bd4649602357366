/*
 * Sends a WeChat invitation to a friend room. The room's info first goes into the share menu as an
 * updatable message with the head count and the limit, and once that call completes the message
 * itself is shared. Duplicate rooms differ in limit, title, picture and scene. Outside WeChat, or
 * without a rule, nothing happens.
 */
import { NetAddress } from "../core/NetAddress";
import { DUDAV } from "../core/phone/DUDAV";
import { SystemMgr } from "../core/phone/SystemMgr";
import { ERoomType } from "../core/TypeDefs";
import type { RspGDBuddyRoomInfo } from "../wire/messages";
import { isDuplicateRule } from "../wire/rooms";

/**
 * Titles are looked up without a fallback, so a new play type needs an entry.
 */
const TITLES: Readonly<Record<number, string>> = {
  [ERoomType.eClassicRoom]: "经典掼蛋",
  [ERoomType.eNoShuffle]: "休闲掼蛋",
  [ERoomType.eTuanTuan]: "团团转",
};

/** The message in the chat goes on telling how many have come. */
export function inviteFriends({ roomNo, roomRule, roomPlayers, activityId }: RspGDBuddyRoomInfo) {
  if (!SystemMgr.isWechatGame || !roomRule) return;
  const isDuplicate = isDuplicateRule(roomRule);
  const watched = roomRule.spectator === 1 ? " 可观战" : "";
  DUDAV.updateShareMenu({
    withShareTicket: true,
    isUpdatableMessage: true,
    activityId,
    templateInfo: {
      parameterList: [
        { name: "member_count", value: `${roomPlayers.length}` },
        { name: "room_limit", value: isDuplicate ? "8" : "4" },
      ],
    },
    complete: () =>
      DUDAV.shareAppMessage({
        shareTitle: `${isDuplicate ? "掼蛋复式玩法" : TITLES[roomRule.playType]}${watched}\r\n房间号：${roomNo}`,
        shareImageUrl: NetAddress.instance.getBuddyRoomShareImageByMode(isDuplicate),
        shareScene: isDuplicate ? "InviteDuplicateUI" : "InviteUI",
        roomNo,
      }),
  });
}
