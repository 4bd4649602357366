import { Outline } from "../core/Outline";
import type { EInviteRoomAction } from "../core/TypeDefs";
import { NetMgr } from "../net/NetMgr";
import { wrap } from "../wire/envelope";
import { ReqGDBuddyRoomActionSchema } from "../wire/messages";

/** The messages of friends' rooms. */
export class GuandanInviteProxy extends Outline {
  roomActionReq(reqType: EInviteRoomAction, roomNo = 0, reqData = "", inviteUserId = 0) {
    const action = { reqType, roomNo, reqData, inviteUserId };
    NetMgr.instance.send(wrap(ReqGDBuddyRoomActionSchema, action));
  }
}
