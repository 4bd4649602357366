/**
 * What a record's `reqType`, `type`, `action` or `moduleId` stands for: the tables by which client and server
 * understand each other's requests, lists and notices.
 */
import type { Values } from "./heads";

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

/** When the play types are asked for: each moment has its own pop-ups. */
export const EPlayTypeMoment = { eInHall: 0, eBackFromGame: 1 } as const;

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

/** Kinds of requests about activities. */
export const EActivityReqType = {
  eList: 1,
  eDetail: 2,
  eInviteAward: 3,
  eTaskAward: 4,
  eTaskAwardAfterVideo: 5,
  eWinners: 6,
} as const;

/** How far a player is with a task, and with its award. */
export const ETaskStatus = { eOpen: 0, eReady: 1, eTaken: 2 } as const;

/** What a client says or asks of what players do. */
export const EClientActionType = {
  eReport: 1,
  eKeywords: 2,
} as const;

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

/** What a letter says of itself while there is something in it to take. */
export const HOLDS_GOODS = { msgSubType: 11, refType: 1 } as const;

/** What a player wants of customer service: an answer to his question, or the questions that he has asked. */
export const EReportCSQuestionType = { eAsk: 0, eList: 1 } as const;

/** How many characters customer service reads of a question. */
export const LONGEST_QUESTION = { subject: 20, content: 200 } as const;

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

/** What a player asks of a friends' room. */
export const EInviteRoomAction = {
  eUnknown: 0,
  eEnterRoom: 1,
  eMyStandings: 2,
  eLeaveRoom: 3,
  eDismissRoom: 4,
  eContinueGame: 5,
  eChangeSeatId: 6,
  eReady: 7,
  eCancelReady: 8,
  eReturnMyRoomInfo: 9,
  eReqMyRoomInfo: 10,
  eRoomStandings: 11,
  eKickPlayer: 12,
  eCancelKickPlayer: 13,
  eInviteAi: 14,
  eEditTeamName: 15,
  eBuddyRoomStaticsDuplicate: 16,
  eChangeLookPlayTableNo: 17,
  eTrainModeStartGame: 20,
  eSwitchSeatAgree: 21,
  eReqRoomLogs: 30,
} as const;
export type EInviteRoomAction = Values<typeof EInviteRoomAction>;

/** What a player in a friends' room has done. The numbers are not those of the requests. */
export const ERoomPlayerActionType = {
  eUnknown: 0,
  eEnterRoom: 1,
  eLeaveRoom: 2,
  eChangeSeatId: 3,
  eReady: 4,
  eCancelReady: 5,
  eContinueGame: 6,
  eReturnRoom: 7,
  eOnline: 8,
  eOffline: 9,
  eLeaveRoomInGame: 10,
  eKickPlayer: 12,
  eCancelKickPlayer: 13,
  eEditTeamName: 15,
  eEndTable: 16,
  eSwitchSeatReq: 17,
  eSwitchSeat: 21,
} as const;
export type ERoomPlayerActionType = Values<typeof ERoomPlayerActionType>;

/** Kinds of requests for charge menus. */
export const EDepositeReqType = {
  eUnknown: 0,
  eMallMenu: 1,
  eFastChargeList: 2,
  eCharge: 4,
  eSurpriseGiftPackage: 5,
  eLimitedTimeDiscount: 6,
  eWinFirstFastCharge: 9,
  eBuyItemMenu: 12,
  eFirstRechargeBigGiftPackage: 13,
  eChargeActivity: 14,
  eDressUp4: 14,
  eChargeDailySup: 18,
  eChargeGodSup: 19,
  eChargeDailySup2: 20,
  eChargeGodSup2: 21,
} as const;
export type EDepositeReqType = Values<typeof EDepositeReqType>;

/** Where a purchase was begun. Travels as decimal text; four digits refine a scene of three. */
export const EChargeSceneID = {
  eUnknown: 0,
  eNormal: 101,
  eMallDiamond: 1011,
  eMallGift: 1012,
  eFastCharge: 102,
  eFastChargeLose: 1021,
  eFastChargeLoseTimesCard: 1022,
  eOneYuanPlayGift: 1023,
  eFastChargeWinDoubleCard: 1024,
  eFastChargeWinFirst: 1025,
  eFastChargeWinProtectCard: 1026,
  eTicketCharge: 103,
  eSurpriseGiftPackage: 104,
  eLimitedTimeDiscount: 105,
  eFirstRechargeBigGiftPackage: 106,
  eVideoAdCardCharge: 107,
  eFastChargeLostRecovery: 108,
  eFastChargeDegrade: 109,
  eGameGoldNotEnoughLeft: 1101,
  eGameGoldNotEnoughRight: 1102,
  eHallGoldNotEnoughLeft: 1103,
  eHallGoldNotEnoughRight: 1104,
  eSpringGift: 112,
  eFourChargeDailySup: 113,
  eFourChargeGoldNotEnough: 114,
  eFourChargeGodSup: 115,
  eUpgradeChargeADailySup: 116,
  eUpgradeChargeGoldNotEnough: 117,
  eUpgradeChargeAGodSup: 118,
  eMonthCard: 119,
  eDailySupMonthCard: 120,
  eDressup4: 121,
  eOnlyReqSecondChargeMenu: 2001,
  /** What customer service sells in the place of the game. */
  eFastChargeByService: 5102,
  eTicketChargeByService: 5103,
} as const;
export type EChargeSceneID = Values<typeof EChargeSceneID>;

/** Which offer dialog presents a menu item. */
export const EChargeInstMenu = {
  eNormal: 0,
  eFastCharge: 1,
  eItemPurchase: 2,
  eStepUp: 3,
  eLimit: 4,
  eWechatPurchase: 5,
  eDowngrade: 6,
  eLose: 7,
  eWin: 8,
  eHead: 9,
  ePlay: 10,
  eLimitDaily: 11,
  eFirstCharge: 13,
  eLunarActivity: 14,
  eLoseFree: 15,
  eWinDouble: 16,
  eSubCard: 17,
  eDailySurprise: 18,
  eGodSup: 19,
  eDailySurprise2: 20,
  eGodSup2: 21,
} as const;
export type EChargeInstMenu = Values<typeof EChargeInstMenu>;

/** Kinds of bonus requests; award dialogs and shares carry them on. */
export const EBonusReqType = {
  eUnknown: 0,
  eSigninList: 1,
  eWheelList: 2,
  eShareList: 3,
  eCollection: 4,
  eHallVideoAdList: 5,
  eSignin: 10,
  eBookTomorrow: 11,
  eTurnWheel: 12,
  eShareAward: 13,
  eCollectonAward: 14,
  eTaskShareAward: 15,
  eVideoAdAward: 20,
  eContinuousSigninList: 21,
  eContinuousSignin: 22,
  eBookTomorrowContinuousSignin: 23,
  eWinDirectGold: 36,
  eLoginPop: 100,
  eTicketPrizePool: 101,
  eRegisterAward: 102,
  eFirstVisitIntegralShopAward: 103,
  eActivityLotteryList: 104,
  eActivityToLottery: 105,
  eCalendarSigninList: 201,
  eCalendarSigninAward: 202,
  eCalendarContinuousSigninAward: 203,
  eCalendarSigninFill: 204,
  eMiguExchangeCodeAward: 302,
  eVipFreeGift: 303,
  eVipSuperGift: 304,
  eTimesCardAward: 401,
  eMonthCardAward: 402,
  eYearCardAward: 403,
} as const;
export type EBonusReqType = Values<typeof EBonusReqType>;

/** Kinds of bonus lists. From 21 on they are offers after a game or without gold. */
export const EBonusListType = {
  eUnknown: 0,
  eSign: 1,
  eWheel: 2,
  eShare: 3,
  eCollection: 4,
  eHallVideoAd: 5,
  eContinuousSign: 11,
  eWinVideoAd: 21,
  eLoseVideoAd_Old: 22,
  eNoGoldVideoAd: 23,
  eNoGoldRecharge: 24,
  eNewUserVideoAd: 25,
  eBrokenDoubleVideoAd: 26,
  eLoseVideoAd: 27,
  eLoseVideoAdForNewUser: 28,
  eBrokenDoubleVideoAdForNewUser: 29,
  eNoGoldAddGift: 30,
  eNoGoldGift: 31,
  eNoGoldVideoAdGift: 32,
  eNoGoldDegrade: 33,
  eStartNoGoldVideoAdRecharge: 34,
  eWinVideoAdGold: 35,
  eWinDirectGold: 36,
  eWinSurpriseAd: 37,
  eLoseIncentiveFundAd: 38,
} as const;
export type EBonusListType = Values<typeof EBonusListType>;

/** Awards that a player claims after a video, or for want of gold. */
export const EAdAwardType = {
  eWin: 1,
  eLose: 2,
  eNotEnough: 3,
  eBankrupt: 4,
  eHallAd: 5,
  eSignIn: 6,
  eBigWheel: 7,
  eSignupMatch: 8,
  eBankrupt2: 9,
  eBankruptDouble2: 10,
  eLoseNew: 11,
  eNotEnoughAddEnough: 20,
  eNotEnoughAdd: 21,
  eNotEnoughAddWithAd: 22,
  eWinVideoAdGold: 25,
  eWinDirectGold: 26,
  eWinSurpriseAd: 37,
  eLoseIncentiveFundAd: 38,
} as const;
export type EAdAwardType = Values<typeof EAdAwardType>;

/** Why items were granted. */
export const EMagicEventSubType = {
  eUnknown: 0,
  eBroken: 13,
  eBrokenDouble: 17,
  eMonthCardDailyAward: 20,
  eTimesCard: 21,
  eSignin: 31,
  eLuckDraw: 32,
  eWatchAd: 40,
  eShareTask: 43,
  eCalendarSignin: 45,
  eAdCardAward: 46,
  eContinuousSignin: 47,
  eVipFreeGift: 53,
  eVipSuperGift: 54,
  eYearCardDailyAward: 57,
  /** Bought with money. */
  eCharge: 101,
  eFirstAccessModule: 995,
  eRegisterAward: 996,
  eRegisterAssignAward: 997,
  eNewUserDailyAward: 998,
} as const;
export type EMagicEventSubType = Values<typeof EMagicEventSubType>;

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

/** What a notice to the player is. */
export const EUserNotice = {
  /** The mini game's platform knows who he is, the game does not yet. */
  eProfileWanted: 3,
  /** Both do. */
  eKnownOnWechat: 4,
  eTextMessage: 100,
} as const;

/** What a code that comes by text message is for. */
export const ECodePurpose = { eKovVip: 3 } as const;
export type ECodePurpose = Values<typeof ECodePurpose>;
