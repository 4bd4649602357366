import { EInviteRoomAction } from "../../src/wire/kinds";
import { ReqGDBuddyRoomActionSchema } from "../../src/wire/messages";
import { on } from "../answers/handler";
import { refused } from "../answers/outcome";

/** Private rooms. Nobody has one yet. */
export const roomAnswers = [
  on(ReqGDBuddyRoomActionSchema, EInviteRoomAction.eReturnMyRoomInfo, () => refused("您还没有好友房")),
];
