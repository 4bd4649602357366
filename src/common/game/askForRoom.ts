import { kl } from "../../core/kl";
import type { RspGDBuddyRoomInfo } from "../../wire/messages";
import { EInviteRoomAction } from "../../wire/rooms";

/** The room as it is now comes as news. */
export function askForRoom({ roomNo }: Pick<RspGDBuddyRoomInfo, "roomNo">) {
  kl.NET.GUANDAN_INVITE_PROXY.roomActionReq(EInviteRoomAction.eReqMyRoomInfo, roomNo);
}
