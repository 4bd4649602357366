/** Items: what they are, how they are used, and why players get them. */
import type { Values } from "./values";

/** What an item is, whatever its picture and price. */
export const EMagicFid = {
  eFid_Unknown: 0,
  eFid_Gd_Ticket: 10170001,
  eFid_Gd_Online_Ticket: 10170002,
  eFid_Loss_Protection_Card: 10170003,
  eFid_PLAY_ANYWAY_Card: 10170004,
  eFid_MONTH_Card: 10170009,
  eFid_AD_Card: 10170010,
  eFid_Win_Dbl_Card: 10170011,
  eFid_YEAR_Card: 10170012,
  eFid_Diamond: 20020001,
  eFid_Gold: 20020002,
  eFid_RMB: 20030001,
  eFid_POINT: 20030004,
  eFid_PIECE: 20030005,
  eFid_Gd_Offline_Ticket: 10170005,
  eFid_Gd_Offline_Ticket2: 10170006,
  eFid_Gd_SL_Ticket: 10170007,
  eFid_Gd_SL_Ticket2: 10170008,
  eFid_Gd_JPQ_DUR: 10171001,
  eFid_Gd_JPQ_CNT: 10171002,
  eFid_Gd_Flower: 10171003,
  eFid_Gd_Like: 10171004,
  eFid_Gd_Egg: 10171005,
  eFid_Gd_Brick: 10171006,
  eFid_Gd_FlowerX10: 10171007,
  eFid_Gd_LikeX10: 10171008,
  eFid_Gd_EggX10: 10171009,
  eFid_Gd_BrickX10: 10171010,
  eFid_Gd_QCL: 10171011,
  eFid_Obj: 20040001,
  eFid_ECard1: 20040002,
  eFid_ECard2: 20040003,
  eFid_ECard3: 20040004,
  eFid_Avatar_Frame: 20010001,
  eFid_Chat_Frame: 20010002,
  eFid_Card_Frame: 20010003,
  eFid_SJT: 20010004,
  eFid_CLOCK: 20010005,
  eFid_Solar_Term_LC: 20031002,
  eFid_Solar_Term_CF: 20031003,
  eFid_Solar_Term_QM: 20031004,
  eFid_Solar_Term_GY: 20031005,
} as const;
export type EMagicFid = Values<typeof EMagicFid>;

/** What the goods of advertisers are. Two of these numbers mean something else in `EMagicFid`. */
export const EAllFid = {
  eInvalid: 0,
  eZent: 10010996,
  eDiamondWX: 20011001,
  eDiamond: 20010990,
  eRecordCard: 10011107,
  eSpillMoney: 10012311,
  eFlower: 10012312,
  eScoreClean: 10011201,
  eStone: 10012309,
  eShoe: 10012310,
  ePrizeDrawTicket: 10020801,
  eCommonPackage: 20020002,
  ePerspective: 10011116,
  eRecordCardDay: 10011701,
  eGoodCards: 10011118,
  eLookBottomCards: 10011119,
  eSuperDouble: 10012304,
  eMaterialPrize: 20020001,
  eActivityScore: 20010211,
  eAloneLookBottomcards: 10011130,
  eAloneExchangeCards: 10011132,
  eAloneStrength: 10011113,
  eAloneSuperboom: 10011133,
  eAloneXrey: 10011131,
  eAloneClearScore: 10013201,
  eAloneRememberCard: 10011115,
  eBankruptPackage: 20020027,
  eBankruptGoodCard: 10011120,
  eWxRedPacketPatch: 20020114,
  eWxRedPacket: 20020115,
  eHfTaskRedPacket: 20020116,
  eHuafei: 20020101,
  eHuafeiPacket: 20020102,
} as const;
export type EAllFid = Values<typeof EAllFid>;

/** How an item is used; a pack is shown by what it holds. */
export const EMagicType = {
  eMagicTypeUNKNOWN: 0,
  eCommon: 1,
  ePresent: 2,
  eMaterial: 5,
  eGameCash: 8,
  ePACK: 9,
  eDressUp: 10,
} as const;
export type EMagicType = Values<typeof EMagicType>;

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

/** Why the server gave items, as a notice's `issueType` has it. */
export const EMagicIssueType = {
  eUnkownMIT: 0,
  eSignMIT: 1002,
  eShareMIT: 1003,
  eFavoriteMIT: 1004,
  eAdLobby: 1005,
  eNewUserMIT: 1007,
  eVisitModuleFirstMIT: 1008,
  /** What the wheel brings after a video. */
  eWheelAdMIT: 1009,
  eBrokenMIT: 1101,
  eAdLackMoney: 1102,
  eAdPlayLose: 1103,
  eAdPlayWin: 1104,
  edAdGameLoseAd: 1105,
  edAdLackMoneyAd: 1106,
  eLackMoneyMIT: 1107,
  eLackMoney2MIT: 1108,
  eWinMoneyAdMIT: 1109,
  eWinMoneyMIT: 1110,
  eCWLBMoneyMIT: 1111,
  eMonthCardMIT: 1112,
  eWinTJJJXAdMIT: 1113,
  eLoseJLJAdMIT: 1114,
  eGradeUpMIT: 1201,
  eGradeCompensateMIT: 1202,
  eInstMatchMIT: 2001,
  eJkjdMatchRoundMIT: 2004,
  eActivityMIT: 2101,
  eTaskMIT: 2102,
  ePlayTaskMIT: 2103,
  eTaskLotteryMIT: 2104,
  eAdvertMIT: 2132,
  eVelGameIT: 2184,
  ePlayADFail: 2192,
  eQQCollection: 2193,
} as const;
export type EMagicIssueType = Values<typeof EMagicIssueType>;

/** The same as its `eventSubType` has it: each has reasons that the other lacks. */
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

/** How a request about an item has ended. */
export const EItemResult = { eFailed: 0, eDone: 1 } as const;

/** The `expireType` of what lasts for days; other things last for hours. Clients take 1 for the same. */
export const IN_DAYS = 2;

/** What a notice's `eventType` says of its items. */
export const CAME = 1;
export const WENT = 2;

/** The `status` of what is worn, or has been used for good. */
export const IN_USE = 1;

/** Tickets to matches that are played in person, by their `fid`. First those of a team, which are for two. */
export const OfflineTeamTickets: ReadonlySet<number> = new Set([
  EMagicFid.eFid_Gd_Offline_Ticket2,
  EMagicFid.eFid_Gd_SL_Ticket2,
]);
export const OfflineTickets: ReadonlySet<number> = new Set([
  EMagicFid.eFid_Gd_Offline_Ticket,
  EMagicFid.eFid_Gd_SL_Ticket,
  ...OfflineTeamTickets,
]);
