/**
 * The kinds of matches, of their lists and of the questions about them. The older matches have their own tables
 * in `enums.ts`, one of them under the same name.
 */
import type { Values } from "./heads";

export const EMatchType = {
  eUnknown: 0,
  eInstMatch: 4,
  eSelfBuild: 5,
  eESport: 6,
} as const;
export type EMatchType = Values<typeof EMatchType>;

/** Who signs up for a match: a player, or a team of two. */
export const EMatchSignType = {
  eUnknown: 0,
  eSingle: 1,
  eTeam: 2,
} as const;
export type EMatchSignType = Values<typeof EMatchSignType>;

/** By what players drop out, or stand in the match's list. */
export const EMatchScoreType = {
  eUnknown: 0,
  eBaseScore: 1,
  eRoundScore: 2,
} as const;
export type EMatchScoreType = Values<typeof EMatchScoreType>;

/** From 11 on the client's own lists: they never travel. */
export const EMatchListType = {
  eUnknown: 0,
  eSBMatchList: 1,
  eMySBMatchList: 2,
  eSBSearchResult: 3,
  eMySBSearchResult: 4,
  eInstMatchList: 11,
  ePrizeMatchList: 12,
  eInstPrizeMatchList: 13,
  eMatchArea: 99,
} as const;
export type EMatchListType = Values<typeof EMatchListType>;

/** What a `ReqInstMatchData` asks. */
export const EInstMatchReqType = {
  eUnknown: 0,
  eMatchList: 1,
  eSignUp: 2,
  eMatchInfoDetail: 3,
  eQuitSignUp: 4,
  eQuitMatch: 5,
  eRefreshSignCnt: 6,
  eEnterTeamUI: 7,
  eJoinTeam: 8,
  eLeaveTeam: 9,
  eLeaveTeamUI: 10,
  eUserTop: 11,
  eLeaveInRoundOver: 12,
  eReturnInRoundOver: 13,
  eSignTeamList: 14,
  eSignUserList: 15,
  eMatchStandings: 16,
  eSBMatchList: 20,
  eMySBMatchList: 21,
  eSBMyMatchStandings: 22,
  eSBSearchMatchList: 23,
  eSBMatchDismiss: 24,
  eSBMatchStopSignUp: 25,
  eSBMatchResumeSignUp: 26,
  eDjsTopInfo: 27,
  eDjsTopScore: 28,
  eMySBSearchMatchList: 29,
  eWatchTable: 30,
  eLeaveWatchTable: 31,
  eMatchArea: 32,
  eMatchAreaList: 33,
} as const;
export type EInstMatchReqType = Values<typeof EInstMatchReqType>;
