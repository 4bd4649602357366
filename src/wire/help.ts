/** Help texts, and what players ask or report. */
import type { Values } from "./values";

/** Help and legal texts of the web service. */
export const ESubjectID = {
  eAboutUs: 3,
  eDisclaimer: 4,
  ePrivacypolicy: 5,
  eServiceagree: 8,
  eWorldChatReport: 20,
  eQuestionCharge: 24,
  eQuestionAccount: 25,
  eQuestionLogin: 26,
  eQuestionOther: 27,
  eQuestionRule: 28,
  eUpStarRule: 36,
  eLogoffAccount: 51,
  eRightAge: 52,
  ePrivacypolicyChild: 53,
  eThirdPartSDKInfos: 54,
  eExchangeIntegral: 55,
  ePersonalInfo: 56,
} as const;
export type ESubjectID = Values<typeof ESubjectID>;

/** What a player wants of customer service: an answer to his question, or the questions that he has asked. */
export const EReportCSQuestionType = { eAsk: 0, eList: 1 } as const;

/** How many characters customer service reads of a question. */
export const LONGEST_QUESTION = { subject: 20, content: 200 } as const;

/** What a client says or asks of what players do. */
export const EClientActionType = {
  eReport: 1,
  eKeywords: 2,
} as const;
