/*
 * Gives names to the numbers of the texts, and a type that admits just these. `WapTools` takes
 * such a number as `subjectId`, sends it in the help address and stores the fetched text under it.
 */
import type { Values } from "../../wire/heads";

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
