/*
 * Takes a player's question to customer service or, for any other type of request, sends him the
 * list of those he has asked. What is kept also serves to count his questions and to recognise a
 * repeated one.
 */
import { EReportCSQuestionType, LONGEST_QUESTION } from "../../src/wire/help";
import { ReportCSQuestionMsgSchema, RspCSQuestionListMsgSchema } from "../../src/wire/messages";
import { on } from "../answers/handler";
import { done, refused } from "../answers/outcome";
import { DAY_MS } from "../days";
import type { Player } from "../players/Player";
import { MOST_A_DAY } from "./content";
import { keepQuestion, questionsOf } from "./kept";

/** What players ask customer service. */
export const questionAnswers = [
  on(ReportCSQuestionMsgSchema, (player, { repType, subject, content }) => {
    if (repType === EReportCSQuestionType.eAsk) return take(player, subject.trim(), content.trim());
    player.send(RspCSQuestionListMsgSchema, { qList: [...questionsOf(player)] });
    return undefined;
  }),
];

function take(player: Player, subject: string, content: string) {
  const now = player.clock.now();
  if (!subject || !content) return refused("请填写问题的标题和内容");
  if (subject.length > LONGEST_QUESTION.subject || content.length > LONGEST_QUESTION.content) {
    return refused("问题太长了，请简短一些");
  }
  // The last 24 hours, not the calendar day. The newest stays in front, which the comparison with
  // today[0] relies on.
  const today = questionsOf(player).filter(({ createTime }) => createTime > now - DAY_MS);
  // He asks again because the answer was lost.
  if (today[0]?.subject === subject && today[0].content === content) return done();
  // Comes after the check for a repeat, so that even the tenth question can be sent again and is
  // answered as done.
  if (today.length >= MOST_A_DAY) return refused("您今天的问题我们都收到了，请明天再来");
  keepQuestion(player, { createTime: now, subject, content });
  return done();
}
