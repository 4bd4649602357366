import { EMsgBoxReqType } from "../../src/wire/kinds";
import {
  RespUserMsgListSchema,
  RspNoticeMsgListSchema,
  UserMsgBoxActionSchema,
} from "../../src/wire/messages";
import { onKinds } from "../answers/handler";
import { done } from "../answers/outcome";
import { notices } from "../news/content";

/** The mail box, in which nothing has come yet, and the notice board. */
export const mailAnswers = [
  onKinds(UserMsgBoxActionSchema, {
    [EMsgBoxReqType.eNewMsgCount]: () => done("0"),

    [EMsgBoxReqType.eUnReadMsgList](player) {
      player.send(RespUserMsgListSchema, {});
    },

    [EMsgBoxReqType.eNoticeList](player, { transmit }) {
      player.send(RspNoticeMsgListSchema, { noticeList: notices, transmit });
    },
  }),
];
