/** What players get without paying: bonuses, and awards for videos. */
import type { Values } from "./values";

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

/** Whose ads a build shows. */
export const EAdResourceType = {
  eAdResourceType_Unknown: 0,
  eAdResourceType_WX: 1001001,
  eAdResourceType_TX_RZGD: 1002001,
  eAdResourceType_TX_LMVGD: 1002002,
  eAdResourceType_HW: 1003001,
  eAdResourceType_HW_AN: 1003002,
  eAdResourceType_CSJ: 1004001,
  eAdResourceType_Google: 1005001,
  eAdResourceType_RY: 1006001,
} as const;
export type EAdResourceType = Values<typeof EAdResourceType>;
