/** The hall: its entries, its zones, and what pops up there. */
import type { Values } from "./values";

/** Kinds of lobby requests; a refusal names them too. */
export const ELobbyReqType = {
  eUnknown: 0,
  eMatchingGame: 1,
  eLeaveGameZone: 2,
  eContinueGame: 3,
  eResumeGame: 4,
  eInviteRoom: 5,
  eGamePlayTypeMsg: 10,
  eModuleEntryInfo: 11,
  eCancelMatching: 12,
} as const;
export type ELobbyReqType = Values<typeof ELobbyReqType>;

/** Which entries of the hall are asked for. */
export const EEntryCategory = { eMiddle: 0, eMatches: 1, eLeft: 2 } as const;
export type EEntryCategory = Values<typeof EEntryCategory>;

/** Modules of the hall. */
export const EHallModuleId = {
  eMatch: 801,
  eRoomFriend: 802,
  eRoomMatching: 1017,
  eMatchNormal: 8011,
  eMatchPrize: 8012,
  eMatchSelfBuild: 8013,
  eKovVipZone: 2001,
  eVipZone: 702,
  eHallLeftSmallIconMonthCard: 3001,
  eHallLeftSmallIconFirstRecharge: 3002,
  eHallLeftSmallIconLimitedTimeDiscount: 3003,
  eHallLeftSmallIconDailyReward: 3004,
  eHallLeftSmallIconActivity: 3005,
  eHallLeftSmallIconDailyMandatory: 3006,
  eHallLeftSmallIconVideoAd: 3007,
  eHallLeftSmallIconCollectReward: 3008,
  eHallLeftSmallIconDailySup: 3009,
  eHallLeftSmallIconGodSup: 3010,
  eHallLeftSmallIconDailySup2: 3011,
  eHallLeftSmallIconGodSup2: 3012,
  eHallLeftSmallIconDressup4: 3013,
} as const;
export type EHallModuleId = Values<typeof EHallModuleId>;

/** Kinds of entries in the middle of the hall. */
export const EHallMiddleIconType = {
  eDefault: 0,
  eMatchIcon: 1,
  eInviteIcon: 2,
  eClassicIcon: 3,
} as const;
export type EHallMiddleIconType = Values<typeof EHallMiddleIconType>;

/** The `recommend` of a play type: what its tab is marked with. */
export const ETabMark = { eNone: 0, eNew: 1, eHot: 2 } as const;

/** When the play types are asked for: each moment has its own pop-ups. */
export const EPlayTypeMoment = { eInHall: 0, eBackFromGame: 1 } as const;

/** Pop-ups that the server lists for a moment such as login. */
export const EPopUpId = {
  ePopUp_Unknown: 0,
  ePopUp_LZ_Propaganda: 101,
  ePopUp_Solar_Term_Charge: 201,
  ePopUp_Welfare_TL: 202,
  ePopUp_MYCard_Sale: 301,
  ePopUp_Vip_Propaganda: 302,
  ePopUp_First_Charge: 401,
  ePopUp_Limit_Charge: 402,
  ePopUp_Daily_Sup_Charge: 403,
  ePopUp_God_Sup_Charge: 404,
  ePopUp_Daily_Sup2_Charge: 405,
  ePopUp_God_Sup2_Charge: 406,
  ePopUp_Daily_Start_Money: 501,
  ePopUp_New_Version: 601,
  ePopUp_Notice: 701,
} as const;
export type EPopUpId = Values<typeof EPopUpId>;

/** How a control point shows itself. */
export const ECtrlPointMsgType = {
  eTxtCMT: 0,
  ePicCMT: 1,
  eStreamCMT: 2,
  eH5CMT: 3,
} as const;
export type ECtrlPointMsgType = Values<typeof ECtrlPointMsgType>;
