/** What is bought, for gold, diamonds, points or money, and where it was offered. */
import type { Values } from "./values";

/** The stores: items, tickets, gold, points. */
export const EStoreType = {
  eStoreType_Unknown: 0,
  eST_Magic: 1001,
  eST_Ticket: 1002,
  eST_Gold: 2001,
  eST_Point: 3001,
} as const;
export type EStoreType = Values<typeof EStoreType>;

/** The `hot` of goods. */
export const EGoodsMark = {
  eNone: 0,
  eHot: 1,
  /** Not on the shelves, but offered to players who lack just so much. */
  eHidden: 3,
} as const;

/** How a purchase in a store ended. */
export const EBuyResult = { eDone: 1, eTooLittle: 2, eDailyLimit: 3, eTooOften: 4, eSoldOut: 5 } as const;
export type EBuyResult = Values<typeof EBuyResult>;

/** What is paid with or bought. */
export const EBankID = {
  eUnkownBank: 0,
  eIgnoreBank: -1,
  eBankDiamond: 1001,
  eBankGold: 1002,
} as const;
export type EBankID = Values<typeof EBankID>;

/** The road that a payment takes. */
export const EChargeType = {
  eUnkownChargeType: 0,
  eAliPayCharge: 1,
  eWeChatCharge: 2,
  eGoogleCharge: 3,
  eOrbelCharge: 5,
  eAppleStoreCharge: 6,
  eYSDKCharge: 7,
  eHWCharge: 8,
  eHWAZCharge: 9,
  eRYSDKCharge: 10,
  eWeChatSDKCharge: 11,
} as const;
export type EChargeType = Values<typeof EChargeType>;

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
  eOfferByService: 503,
  eFastChargeByService: 5102,
  eTicketChargeByService: 5103,
  eFirstRechargeByService: 5106,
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
