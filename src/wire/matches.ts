/** Matches: their kinds, what players ask of them and hear, and what a match may be set to. */
import { DAY_MS } from "./Calendar";
import type { ReqCreateMatch } from "./messages";
import { readable } from "./names";
import type { Values } from "./values";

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

export const EMatchBeginType = {
  eUnknown: 0,
  /** As soon as enough have signed up. */
  eSpecifyNum: 1,
  eSpecifyTime: 2,
} as const;
export type EMatchBeginType = Values<typeof EMatchBeginType>;

/** By what players drop out, or stand in the match's list. */
export const EMatchScoreType = {
  eUnknown: 0,
  eBaseScore: 1,
  eRoundScore: 2,
} as const;
export type EMatchScoreType = Values<typeof EMatchScoreType>;

/** How a match that a player has built finds its winner. */
export const EMatchMode = { ePoints: 0, eElimination: 1 } as const;
export type EMatchMode = Values<typeof EMatchMode>;

/** Where a match that a player has built stands. */
export const EMatchStatus = { eOpen: 0, eRunning: 1, eFinished: 2 } as const;
export type EMatchStatus = Values<typeof EMatchStatus>;

/**
 * The `shuffle` of a match in which all tables begin each deal together. Its players see what a deal has brought before
 * they wait for the others.
 */
export const DEALS_TOGETHER = 2;

/** The period of a board. */
export const EMatchRankType = {
  eUnknown: 0,
  eDay: 1,
  eWeek: 2,
  eMonth: 3,
  eCustom: 4,
} as const;
export type EMatchRankType = Values<typeof EMatchRankType>;

/** The `ticketId` of a match that a player enters by watching a video. */
export const Sign_VideoAD_ID = 99999;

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
  /** What the player has yet to hear of his matches. With the number of such news in `Param1`: that he has seen them. */
  eMatchNews: 17,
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

/** What a `RspGDMatchNotice` says. */
export const EMatchNoticeType = {
  eUnknown: 0,
  eAwardOnGameOver: 1,
  eMatchEndTime: 2,
  eMatchNoAward: 3,
  eZVRefreshScore: 4,
  eZVMatchCancel: 5,
  eZVMatchStart: 6,
  eZVEmptyRound: 7,
  eZVMatchQuit: 8,
  eZVMatchAbandon: 9,
  eZVOffline: 10,
  eZVNewSignUp: 11,
  /** `content` is the new count, here and in 21 and 30. */
  eIM_NewSignUp: 20,
  eIM_QuitSignUp: 21,
  eIM_Start: 22,
  eIM_NewRound: 23,
  eIM_CurrentRank: 24,
  eIM_Eliminate: 25,
  eIM_Promotion: 26,
  eIM_Over: 27,
  eIM_NotEnoughGold: 28,
  eIM_NewGameStart: 29,
  eIM_QuitSignUp_Team: 30,
  eIM_Eliminate_Team_Leave: 31,
  eIM_NotEnoughGold_Team: 32,
  eIM_QuitSignUp_NotEnough: 33,
  eIM_QuitSignUp_NoMatch: 34,
  eIM_Dismiss_SelfMatch: 35,
  eIM_EmptyPlay: 36,
} as const;
export type EMatchNoticeType = Values<typeof EMatchNoticeType>;

/** What a `RspGDMatchCountDown` counts down to. */
export const EMatchCountDown = { eNextDeal: 2, eStart: 3, eRoundEnd: 4 } as const;
export type EMatchCountDown = Values<typeof EMatchCountDown>;

/** What has changed in a team. */
export const EZVTeamInfoAction = {
  eUnknown: 0,
  eEnterSignMatch: 1,
  eLeaveSignMatch: 2,
  eSignUp: 3,
  eEnterWaitBeginMatch: 4,
  eLeaveWaitBeginMatch: 5,
  eJoinTeam: 6,
  eLeaveTeam: 7,
} as const;
export type EZVTeamInfoAction = Values<typeof EZVTeamInfoAction>;

/** Which of a match's pictures the resource server is asked for. */
export const EMatchIconType = {
  eUnknown: 0,
  eMatchIcon: 1,
  eMatchHall: 2,
  eMatchDetail: 3,
  eMatchAward: 4,
  eMatchDesk: 5,
  eMatchFirst: 6,
  eMatchSecond: 7,
  eMatchThird: 8,
  eMatchZone: 9,
  eMatchShare: 10,
  eMatchTypeIcon: 11,
} as const;
export type EMatchIconType = Values<typeof EMatchIconType>;

/** So many stand on a board. */
export const LAST_RANK = 100;

/** So many entries of a list of matches, or of their players, come at a time at most. */
export const LONGEST_PAGE = 50;

/** Why the server refuses a sign-up that would have to be tried with another password. */
export const WRONG_PASSWORD = "密码错误，请重新输入";

/** What a player may set a match of his own to. */
export const MATCH_SIZES = [8, 16, 32, 64, 128, 256, 512, 1024, 2048, 10_000];
export const MOST_ROUNDS = 5;
export const MOST_DEALS = 10;
/** Minutes between two rounds. */
export const RESTS = [10, 20, 30, 40, 50, 60];
export const LONGEST_MATCH_NAME = 16;
/** So many days ahead it may begin. */
export const MOST_DAYS_AHEAD = 30;

/** A match that a player wants to build. */
export type MatchWish = Omit<ReqCreateMatch, "$typeName" | "$unknown">;

const upTo = (most: number) => Array.from({ length: most }, (_, i) => i + 1);

const choices: Partial<Record<keyof MatchWish, readonly unknown[]>> = {
  matchMode: Object.values(EMatchMode),
  signType: [EMatchSignType.eSingle, EMatchSignType.eTeam],
  maxPlayer: MATCH_SIZES,
  round: upTo(MOST_ROUNDS),
  play: upTo(MOST_DEALS),
  individual: [0, 1],
  tributeLimit: [0, 1],
};

/** What the player has to change first, in words. */
export function faultOfMatch(wish: MatchWish, now: number): string | undefined {
  const name = readable(wish.matchName);
  if (!name) return "请输入比赛名称~";
  if (name.length > LONGEST_MATCH_NAME) return `比赛名称长度不能超过${LONGEST_MATCH_NAME}个字符`;
  if (!/^\d{6}$/.test(wish.pwd)) return "请输入6位数字密码";
  if (wish.beginTime <= now) return "开赛时间已过，请重新选择";
  if (wish.beginTime > now + (MOST_DAYS_AHEAD + 1) * DAY_MS) return `只能创建${MOST_DAYS_AHEAD}天内的比赛`;
  const isKnown = Object.entries(choices).every(([field, values]) =>
    values.includes(wish[field as keyof MatchWish]),
  );
  return isKnown && wish.roundRest.every((rest) => !rest || RESTS.includes(rest))
    ? undefined
    : "没有这样的比赛";
}
