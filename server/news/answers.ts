/*
 * Answers a request for the notice board with the whole list, returning the request's transmit
 * value unchanged beside it.
 */
import { EMsgBoxReqType } from "../../src/wire/mail";
import { RspNoticeMsgListSchema, UserMsgBoxActionSchema } from "../../src/wire/messages";
import { on } from "../answers/handler";
import { notices } from "./content";

/** The notice board. */
export const newsAnswers = [
  on(UserMsgBoxActionSchema, EMsgBoxReqType.eNoticeList, (player, { transmit }) => {
    player.send(RspNoticeMsgListSchema, { noticeList: notices, transmit });
  }),
];
