import { EReportCSQuestionType, LONGEST_QUESTION } from "../../src/wire/kinds";
import { ReportCSQuestionMsgSchema, RspCSQuestionListMsgSchema } from "../../src/wire/messages";
import { accountPart } from "../accounts/accountPart";
import { on } from "../answers/handler";
import { done, refused } from "../answers/outcome";
import { DAY_MS } from "../days";
import { MOST_A_DAY, MOST_KEPT } from "./content";

interface Question {
  createTime: number;
  subject: string;
  content: string;
}

/** The newest first. */
const questions = accountPart("questions", () => ({ asked: [] as Question[] }));

/** What players ask customer service. */
export const questionAnswers = [
  on(ReportCSQuestionMsgSchema, (player, { repType, subject, content }, { clock }) => {
    const kept = questions.of(player.account);
    if (repType === EReportCSQuestionType.eList) {
      player.send(RspCSQuestionListMsgSchema, { qList: kept.asked });
      return undefined;
    }

    const now = clock.now();
    const question = { createTime: now, subject: subject.trim(), content: content.trim() };
    if (!question.subject || !question.content) return refused("请填写问题的标题和内容");
    if (subject.length > LONGEST_QUESTION.subject || content.length > LONGEST_QUESTION.content) {
      return refused("问题太长了，请简短一些");
    }
    const today = kept.asked.filter(({ createTime }) => createTime > now - DAY_MS);
    if (today.length >= MOST_A_DAY) return refused("您今天的问题我们都收到了，请明天再来");
    kept.asked = [question, ...kept.asked].slice(0, MOST_KEPT);
    player.save();
    return done();
  }),
];
