/** Letters and notices. */
import type { Values } from "./values";

/** Kinds of mail-box requests. */
export const EMsgBoxReqType = {
  eUnknown: 0,
  eNewMsgCount: 1,
  eUnReadMsgList: 2,
  eMsgAck: 3,
  eMsgAttachment: 4,
  eMsgAttachmentBatch: 5,
  eDeleteMsg: 6,
  eDeleteAllReadMsg: 7,
  eNoticeList: 20,
} as const;
export type EMsgBoxReqType = Values<typeof EMsgBoxReqType>;

/** What a letter says of itself while there is something in it to take. */
export const HOLDS_GOODS = { msgSubType: 11, refType: 1 } as const;

/** So many letters are listed at a time. The others follow when the player is done with these. */
export const MOST_LETTERS = 50;
