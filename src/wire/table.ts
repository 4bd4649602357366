/** The table: what is played there, the course of a deal, and games that are watched again. */
import type { Values } from "./values";

/** The ways to play; 0 asks for all. */
export const EGuandanPlayType = {
  eGdUnkown: 0,
  eGdClassic: 1,
  eGdAnyOne: 2,
  eGdTurnRound: 3,
  eBombMultiple: 4,
  eBombSeq: 5,
} as const;
export type EGuandanPlayType = Values<typeof EGuandanPlayType>;

/** What a zone plays for. */
export const EGameWinType = {
  eUnkownWT: 0,
  eNormal: 1,
  eGold: 2,
  /** Gold as well, until a side has passed A. */
  eOverA: 3,
} as const;
export type EGameWinType = Values<typeof EGameWinType>;

/** The phase of a deal. */
export const EGameState = {
  eUnknown: -1,
  /** Seated, the deal has not begun. */
  eGameReady: 0,
  /** The losers pay tribute. */
  eTribute: 1,
  /** The winners return a card. */
  eHuangong: 2,
  ePlayCard: 3,
  /** Each player may double. */
  eDouble: 5,
  eGameOver: 9,
} as const;
export type EGameState = Values<typeof EGameState>;

/** How the next deal is joined. */
export const EContinueType = {
  eNoChangeDesk: 0,
  eChangeDesk: 1,
  /** The server places the player by history. */
  eByUserHistory: 2,
  /** The scripted deal that teaches consecutive bombs. */
  eLesson: 99,
} as const;
export type EContinueType = Values<typeof EContinueType>;

/** The `type` of a start message to who comes in the middle of a deal. */
export const RESUMED = 1;

/** What a table notice says. */
export const ENoticeType = {
  /** The client is ready for the deal. */
  eReady: 1,
  /** Arranges a hand of this deal. */
  eSortCards: 2,
  eDouble: 3,
  eNoDouble: 4,
  /** Arranges a hand that it brings along. */
  eSortGivenCards: 5,
} as const;
export type ENoticeType = Values<typeof ENoticeType>;

/** What a player has said when he could double. */
export const EDoubling = { eOpen: 0, eDoubled: 1, eDeclined: 2 } as const;

/** What follows, as the `exParam` of the last such notice tells. */
export const EAfterDoubling = { eTribute: 1, ePlay: 2 } as const;

/** The `flag` of a play or pass after which the partner of a player without cards leads. */
export const CATCHES_WIND = 1;

/** Who plays for a player. */
export const EMandateType = {
  /** The server does. */
  eOn: 1,
  /** He does so himself again. */
  eOff: 2,
} as const;
export type EMandateType = Values<typeof EMandateType>;

/** The `msgType` of a phrase that players choose from a list. */
export const PRESET_CHAT = 1;

/** Where a thrown item comes from: clients take the price of a bought one off the gold that they show. */
export const EFromWay = { eOwned: 1, eBought: 2 } as const;
export type EFromWay = Values<typeof EFromWay>;

/** What is special about the gold that a player has won or lost. */
export const EFortuneFlag = {
  eNone: 0,
  /** The win has reached what the room allows, or what the losers have. */
  eTop: 1,
  eMax: 2,
  eBankrupt: 3,
  /** New players do not lose, nor do those who have a card for it. */
  eNewcomer: 4,
  eProtected: 5,
  /** A card adds as much again to the win. */
  eDoubled: 6,
} as const;
export type EFortuneFlag = Values<typeof EFortuneFlag>;

/** Whether a card may double what a player wins. */
export const EWinDouble = { eNone: 0, eOffered: 1, eUsed: 2 } as const;

/** Kinds of requests for recorded games. */
export const EGoodPlayReqType = {
  eUnknown: 0,
  eRecommend: 1,
  eGoodPlayList: 2,
  eFamousRecommend: 3,
  eMyAttentionList: 4,
  ePersonList: 5,
  eSpecificGoodPlay: 6,
  eSpecificPlayBack: 7,
  eRecommendList: 8,
  eGameZonePlayLogs: 9,
} as const;
export type EGoodPlayReqType = Values<typeof EGoodPlayReqType>;

/** The `type` of a list that brings games to be watched. */
export const RECORDED_GAMES = 1;

/** How many of his games a player can look back at, with a month or year card and without. */
export const KEPT_GAMES = { withCard: 300, withoutCard: 10 } as const;

/** The `playMode` of what a robot would play: an answer, and no play of the table. */
export const BY_ROBOT = 1;
