import { EMsgBoxReqType, HOLDS_GOODS, MOST_LETTERS } from "../../src/wire/mail";
import {
  RespUserMsgListSchema,
  type UserMsgBoxAction,
  UserMsgBoxActionSchema,
} from "../../src/wire/messages";
import { on } from "../answers/handler";
import { done, refused } from "../answers/outcome";
import { dateText } from "../days";
import { empty, goodsIn, isFull, lettersOf, listLetters, putAway } from "../players/mailBox";
import type { Player } from "../players/Player";

/** The mail box. The server has only what is new: what a player has read stays on his device. */
export const mailAnswers = [
  on(UserMsgBoxActionSchema, EMsgBoxReqType.eNewMsgCount, (player) => done(`${lettersOf(player).length}`)),

  on(UserMsgBoxActionSchema, EMsgBoxReqType.eUnReadMsgList, (player, { msgCount }) => {
    const userMsgList = listLetters(player, Math.min(msgCount, MOST_LETTERS)).map((letter) => ({
      msgID: letter.id,
      subject: letter.subject,
      createTime: dateText(letter.sent),
      content: letter.content,
      signature: letter.signature,
      ...(isFull(letter) && HOLDS_GOODS),
      magicList: goodsIn(letter),
    }));
    player.send(RespUserMsgListSchema, { userMsgList });
  }),

  on(UserMsgBoxActionSchema, EMsgBoxReqType.eMsgAttachment, (player, { msgID }) => {
    const letter = lettersOf(player).find(({ id }) => id === msgID);
    if (!letter || !isFull(letter)) return refused("附件已经领取过了");
    empty(player, [letter]);
    return done();
  }),

  /** Only of letters that the player has seen. */
  on(UserMsgBoxActionSchema, EMsgBoxReqType.eMsgAttachmentBatch, (player) => {
    const full = lettersOf(player).filter((letter) => letter.isListed && isFull(letter));
    if (full.length === 0) return refused("没有可以领取的附件");
    empty(player, full);
    return done();
  }),

  on(UserMsgBoxActionSchema, EMsgBoxReqType.eMsgAck, close),
  on(UserMsgBoxActionSchema, EMsgBoxReqType.eDeleteMsg, close),
];

/** The player is done with a letter; one that he has closed before is no fault. */
function close(player: Player, { msgID }: UserMsgBoxAction) {
  const letter = lettersOf(player).find(({ id }) => id === msgID);
  if (letter && isFull(letter)) return refused("请先领取附件");
  if (letter) putAway(player, [letter]);
  return done();
}
