import { nothing, Outline } from "../core/Outline";
import type { EInviteRoomAction } from "../core/TypeDefs";

/** The messages of friends' rooms. */
export class GuandanInviteProxy extends Outline {
  roomActionReq: (action: EInviteRoomAction, roomNo?: number, data?: string, inviteUserId?: number) => void =
    nothing;
}
