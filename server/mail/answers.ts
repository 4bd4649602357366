import { EMsgBoxReqType } from "../../src/wire/kinds";
import { RespUserMsgListSchema, UserMsgBoxActionSchema } from "../../src/wire/messages";
import { on } from "../answers/handler";
import { done } from "../answers/outcome";

/** The mail box, in which nothing has come yet. */
export const mailAnswers = [
  on(UserMsgBoxActionSchema, EMsgBoxReqType.eNewMsgCount, () => done("0")),

  on(UserMsgBoxActionSchema, EMsgBoxReqType.eUnReadMsgList, (player) => {
    player.send(RespUserMsgListSchema, {});
  }),
];
