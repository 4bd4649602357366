import type { Values } from "../../wire/heads";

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

/** Kinds of requests for a player's information. */
export const EUserInfoReqType = {
  eUnknown: 0,
  eBasicUserInfo: 1,
  eGameUserInfo: 2,
  eGameStatics: 3,
  eAchievementStatus: 4,
  ePersonalFile: 5,
  eGuandanUserInfo: 6,
  eWechatService: 7,
  eLogoffAccount: 10000,
  eVipInfo: 9,
  eKovVipInfo: 10,
} as const;
export type EUserInfoReqType = Values<typeof EUserInfoReqType>;

/** Kinds of requests for item information. */
export const EMagicReqType = {
  eUnknown: 0,
  eUserMagicList: 1,
  eUserMagicInfo: 2,
  eMagicInfo: 3,
  eUserMagicListWithFid: 4,
  eStoreDeptList: 5,
} as const;
export type EMagicReqType = Values<typeof EMagicReqType>;

/** What to do with an item. */
export const EUseMagicReq = {
  eUnknown: 0,
  eUse: 1,
  eUnload: 2,
  eTesmo: 3,
  eSubmitAddress: 4,
} as const;
export type EUseMagicReq = Values<typeof EUseMagicReq>;

/** What a guest's account is bound to. */
export const EAccountBindType = {
  ePhone: 1,
  eWechat: 2,
  eQQ: 3,
  eGoogle: 5,
  eMobileSDK: 8,
  eKovVip: 101,
} as const;
export type EAccountBindType = Values<typeof EAccountBindType>;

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
