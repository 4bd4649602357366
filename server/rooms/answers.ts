import { EInviteRoomAction } from "../../src/wire/kinds";
import { ReqGDBuddyRoomActionSchema } from "../../src/wire/messages";
import { onKinds } from "../answers/handler";
import { refused } from "../answers/outcome";

/** Private rooms. Nobody has one yet. */
export const roomAnswers = [
  onKinds(ReqGDBuddyRoomActionSchema, {
    [EInviteRoomAction.eReturnMyRoomInfo]: () => refused("您还没有好友房"),
  }),
];
