/*
 * Sends requests about mail and notices and passes the answers on as events. Every request goes
 * out as the same message, told apart by `reqType`, while the answers come in through the table
 * given to `tell`.
 */
import { EventDefs } from "../core/EventDefs";
import { EMsgBoxReqType } from "../wire/mail";
import {
  NewMsgReceiveSchema,
  RespUserMsgListSchema,
  RspNoticeMsgListSchema,
  UserMsgBoxActionSchema,
} from "../wire/messages";
import { answer, type NewsOf } from "./answers";
import { MessageProxy } from "./MessageProxy";

const { Msgbox } = EventDefs;

const answers = {
  [Msgbox.newmail_notify]: answer(NewMsgReceiveSchema),
  [Msgbox.unread_mail_list]: answer(RespUserMsgListSchema),
  [Msgbox.notice_list]: answer(RspNoticeMsgListSchema, ({ COMMON_DATA }, list) => {
    // Replaces the whole list, and does so before the event goes out; the two mail answers above
    // are only emitted.
    COMMON_DATA.noticeMsgList = list;
  }),
};

declare module "../core/EventDefs" {
  interface EventArgs extends NewsOf<typeof answers> {}
}

/** Mail and notices. */
export class MsgboxProxy extends MessageProxy {
  constructor() {
    super();
    this.tell(answers);
  }

  msgBoxActionReq(reqType: EMsgBoxReqType, msgID = "", msgCount = 0, transmit = "") {
    return this.send(UserMsgBoxActionSchema, { reqType, msgID, msgCount, transmit });
  }

  noticeListReq() {
    // The middle arguments repeat the defaults only to reach `transmit`, the fourth.
    return this.msgBoxActionReq(EMsgBoxReqType.eNoticeList, "", 0, "1");
  }
}
